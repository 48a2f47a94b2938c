using Engine;
using Swingvale;
using Tamrik;
using AuthCode = Tamrik.WebClient.AuthCode;

/// <summary>Who is playing: the login, the house rules, and for somebody new the choice of an account and of a name.</summary>
public sealed partial class TitleController
{
    const int NotChosen = -1;

    bool areTermsChecked;
    int logins, unknownAccounts;

    static SwingvaleDialogController Dialogs => SwingvaleDialogController.Instance;

    /// <summary>From the login here, and from the window in which a new player chooses an account.</summary>
    public void OnLoggedIn(bool result, AuthCode code, TimeSpan rTime, long blockSuid)
    {
        if (code == AuthCode.FAILED_NotExist)
            SeekAccount();
        else if (!result)
            State.LoginFailProcess(code, RetryLogin, rTime, blockSuid);
        else if (areTermsChecked)
            ComeIn();
        else
            EULA.CheckEULA(AskToAccept, OnCheckEULA);
    }

    /// <summary>A new player who doesn't want to choose a name yet may choose another account.</summary>
    public void ChooseLoginAgain()
    {
        Account.LeaveGameService();
        State.FirstLogin = NotChosen;
        ComeIn();
    }

    void Login()
    {
        State.RequestKeyCount3("LoadingEnd");
        var kind = Account.GameServiceAccountType;
        if (Account.GetAccountId() == ProjectSettings.AccountIdToCreate && logins == 0 && !SeekEarlierAccount())
            return;
        var isNew = Account.AccountId == ProjectSettings.AccountIdToCreate;
        if (!isNew && State.FirstLogin == NotChosen)
            State.FirstLogin = (int)kind; // a player with an account has chosen, whatever this device remembers
        if (State.OptionLogin)
        {
            OnLoggedIn(true, AuthCode.SUCCESS, TimeSpan.Zero, 0);
            return;
        }
        var attempt = ++logins;
        Account.LoginAccount(kind, Dialogs.OpenSelectDialog, (result, code, rTime, blockSuid) =>
        {
            if (attempt != logins)
                return; // the title has started over in the meantime
            // A service that is out of order keeps nobody out, nor does a "no": this device's pass opens the account, too.
            if (code.IsOwnWish
                || (code == AuthCode.FAILED && (kind != TamrikAccountType.Guest || Account.IsLoggedInFacebook())))
            {
                Account.LoginAccountGuest(OnLoggedIn);
            }
            else
            {
                OnLoggedIn(result, code, rTime, blockSuid);
            }
        });
    }

    /// <summary>
    /// Somebody wished to start over, and the servers never answered: those here may know the account from before. Or the
    /// settings are lost, and only the accounts are still there.
    /// </summary>
    /// <returns>False when that has to be tried again.</returns>
    bool SeekEarlierAccount()
    {
        if (Account.FormerCount == 0)
            return TakeLost() is not null;
        Account.TakeFormer();
        return true;
    }

    /// <summary>
    /// Takes the account that was last played at home, if there is one. A synchronised folder may have brought the accounts of
    /// another computer, and left this one's settings.
    /// </summary>
    /// <returns>
    /// Whether there was one; none where nothing can be saved: the player hears of it, and gets their account once there is room.
    /// </returns>
    bool? TakeLost()
    {
        try
        {
            if (App.Service<OwnServers>().ReplaceLostPass?.Invoke() is not { } pass)
                return false;
            Account.SetAccountId(pass, TamrikAccountType.Guest);
            return true;
        }
        catch (NoRoomException trouble)
        {
            Log.Warn($"The account can't be given back: {trouble}");
            StartTrouble.Tell(trouble, RetryLogin);
            return null;
        }
    }

    /// <summary>
    /// Whoever has played on a friend's servers has an account there and one at home, and each servers know only their own.
    /// </summary>
    void SeekAccount()
    {
        if (Account.FormerCount > 0)
            Account.TakeFormer();
        if (++unknownAccounts <= Account.FormerCount)
        {
            Login();
            return;
        }
        unknownAccounts = 0;
        if (TakeLost() is not { } isFound)
            return;
        if (isFound)
            Login(); // first: whoever has lost their settings may have been at a friend's since
        else if (Account.IsOnlyElsewhere && !App.Service<OwnServers>().IsGuest)
            BeginAnew(); // nothing is lost, and there is nothing to choose
        else
            AskToBeginAnew();
    }

    void BeginAnew()
    {
        Account.Delete();
        Login();
    }

    void AskToBeginAnew()
    {
        var news = App.Service<OwnServers>().IsGuest ? SysMessageType.Login_NewHere : SysMessageType.Login_AccountGone;
        var popup = Screens.CreateDefaultPopup(TextOf(news), DefaultPopupUI.ButtonType.YesNo, RetryLogin, BeginAnew);
        popup.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
        var box = popup.Get<DefaultPopupUI>()!;
        box.DisableClose();
        box.SetOkButtonText(TextOf(SysMessageType.Common_Retry));
        box.SetCancelButtonText(TextManager.GetString(StringTag.AccountLink3));
    }

    void AskToAccept(IReadOnlyList<EULA.Document> documents, Action<IReadOnlyList<bool>> onConfirm) => AfterQuestion(() =>
    {
        titleUI.HideProgress();
        titleUI.LiftLogo(true);
        Dialogs.OpenEULADialog(documents, onConfirm);
    });

    /// <summary>Even when the servers didn't take it: then they ask again at the next start.</summary>
    void OnCheckEULA(bool result)
    {
        Web.SetIndicator(false);
        Dialogs.DestroyEULAPopup();
        areTermsChecked = true;
        ComeIn();
    }

    void ComeIn()
    {
        if (State.FirstLogin == NotChosen && Account.SignInServices is not null)
        {
            ChooseLogin();
            return;
        }
        if (State.FirstLogin == NotChosen)
            State.FirstLogin = (int)TamrikAccountType.Guest; // there is no other way in
        User.AccountId = Account.GetAccountId();
        User.Suid = WebClient.GetInstance().Client.Suid;
        State.OptionLogin = false;
        Notification.RegisterPushNotificationDevice();
        LoadData();
    }

    void ChooseLogin() => AfterQuestion(() =>
    {
        Account.LogoutFacebook();
        titleUI.HideProgress();
        titleUI.ClearStage(false);
        titleUI.LiftLogo(true);
        Screens.Create<LoginPopupUI>(UIPanelName.Popup, LoginPopupUI.Path, withBack: false)!
            .Owner.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
    });

    /// <summary>Nobody goes into the park without a name.</summary>
    void AskName()
    {
        loading?.Stop();
        AfterQuestion(() =>
        {
            titleUI.HideProgress();
            titleUI.ClearStage(true);
            var popup = Screens.Create<NicknamePopupUI>(UIPanelName.Popup, NicknamePopupUI.Path, withBack: false)!;
            // Without a choice of accounts there is nothing to go back to.
            popup.Owner.Get<PopupBase>()!.SetBackKeyAction(
                Account.SignInServices is null ? PopupBase.BackKeyAction.None : PopupBase.BackKeyAction.Callback,
                popup.OnClickPrevious);
        });
    }
}
