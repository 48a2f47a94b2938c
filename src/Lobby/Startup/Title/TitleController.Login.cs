using Engine;
using Swingvale;
using Tamrik;
using AuthCode = Tamrik.WebClient.AuthCode;

/// <summary>The part of the title screen for the login, the terms of use, and the account and name of new players.</summary>
public sealed partial class TitleController
{
    const int NotChosen = -1;

    bool areTermsChecked;
    int logins, unknownAccounts;

    static SwingvaleDialogController Dialogs => SwingvaleDialogController.Instance;

    /// <summary>Continues after an attempt to log in. If the servers don't know the account, other accounts are tried.</summary>
    public void OnLoggedIn(bool result, AuthCode code, TimeSpan rTime, long blockSuid)
    {
        if (code == AuthCode.FAILED_NotExist)
            TryOtherAccounts();
        else if (!result)
            State.LoginFailProcess(code, RetryLogin, rTime, blockSuid);
        else if (areTermsChecked)
            EnterGame();
        else
            EULA.CheckEULA(AskToAccept, OnCheckEULA);
    }

    /// <summary>Returns to the choice of an account. Called when a new player goes back without entering a name.</summary>
    public void ChooseLoginAgain()
    {
        Account.SignOutOfGameService();
        State.FirstLogin = NotChosen;
        EnterGame();
    }

    void Login()
    {
        State.RequestKeyCount3("LoadingEnd");
        var kind = Account.GameServiceAccountType;
        if (Account.GetAccountId() == ProjectSettings.AccountIdToCreate && logins == 0 && !FindExistingAccount())
            return;
        var isNew = Account.AccountId == ProjectSettings.AccountIdToCreate;
        if (!isNew && State.FirstLogin == NotChosen)
            State.FirstLogin = (int)kind;
        if (State.IsLoginFromOptions)
        {
            OnLoggedIn(true, AuthCode.SUCCESS, TimeSpan.Zero, 0);
            return;
        }
        var attempt = ++logins;
        Account.LoginAccount(kind, Dialogs.OpenSelectDialog, (result, code, rTime, blockSuid) =>
        {
            if (attempt != logins)
                return; // the login was started again in the meantime
            // Falls back to the account that is stored on this device if the sign-in service fails or the player cancels.
            if (code.IsPlayersChoice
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
    /// Looks for an existing account before a new one is created. The player may have removed the old account without creating
    /// another, or may only have lost the settings. Returns false if an error has occurred and the player must try again.
    /// </summary>
    bool FindExistingAccount()
    {
        if (Account.PreviousAccountCount == 0)
            return RestoreLastAccount() is not null;
        Account.SwitchToPreviousAccount();
        return true;
    }

    /// <summary>
    /// Restores the account that was last used on this computer. This helps if the settings were lost, or if the accounts were
    /// copied from another computer.
    /// </summary>
    /// <returns>
    /// Returns whether there was such an account, or null if the game can't write its files. In this case, the player gets a
    /// message and can try again.
    /// </returns>
    bool? RestoreLastAccount()
    {
        try
        {
            if (App.Service<PlayerHostedServers>().CreateReplacementPass?.Invoke() is not { } pass)
                return false;
            Account.SetAccountId(pass, TamrikAccountType.Guest);
            return true;
        }
        catch (StorageException error)
        {
            Log.Warn($"The account can't be restored: {error}");
            StartupErrorPopup.Show(error, RetryLogin);
            return null;
        }
    }

    /// <summary>
    /// Looks for another account if the servers don't know the current one. For example, players who have joined a friend's game
    /// have one account in the friend's game and another in their own.
    /// </summary>
    void TryOtherAccounts()
    {
        if (Account.PreviousAccountCount > 0)
            Account.SwitchToPreviousAccount();
        if (++unknownAccounts <= Account.PreviousAccountCount)
        {
            Login();
            return;
        }
        unknownAccounts = 0;
        if (RestoreLastAccount() is not { } isFound)
            return;
        if (isFound)
            Login();
        else if (Account.HasOnlyPlayedOnFriendsServers && !App.Service<PlayerHostedServers>().IsFriendsGame)
            CreateAccount(); // the player has no account on this computer yet, only in friends' games
        else
            AskToCreateAccount();
    }

    void CreateAccount()
    {
        Account.Delete();
        Login();
    }

    void AskToCreateAccount()
    {
        var message = App.Service<PlayerHostedServers>().IsFriendsGame
            ? SysMessageType.Login_NewHere : SysMessageType.Login_AccountGone;
        var popup = Screens.CreateDefaultPopup(TextOf(message), DefaultPopupUI.ButtonType.YesNo, RetryLogin, CreateAccount);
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

    /// <summary>Continues after the check of the terms of use, even if the servers didn't respond.</summary>
    void OnCheckEULA(bool result)
    {
        Web.SetIndicator(false);
        Dialogs.DestroyEULAPopup();
        areTermsChecked = true;
        EnterGame();
    }

    void EnterGame()
    {
        if (State.FirstLogin == NotChosen && Account.SignInServices is not null)
        {
            ChooseLogin();
            return;
        }
        if (State.FirstLogin == NotChosen)
            State.FirstLogin = (int)TamrikAccountType.Guest;
        User.AccountId = Account.GetAccountId();
        User.Suid = WebClient.GetInstance().Client.Suid;
        State.IsLoginFromOptions = false;
        Notification.RegisterPushNotificationDevice();
        LoadData();
    }

    void ChooseLogin() => AfterQuestion(() =>
    {
        Account.LogoutFacebook();
        titleUI.HideProgress();
        titleUI.SetStageHidden(false);
        titleUI.LiftLogo(true);
        Screens.Create<LoginPopupUI>(UIPanelName.Popup, LoginPopupUI.Path, withBack: false)!
            .Owner.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
    });

    void AskName()
    {
        loading?.Stop();
        AfterQuestion(() =>
        {
            titleUI.HideProgress();
            titleUI.SetStageHidden(true);
            var popup = Screens.Create<NicknamePopupUI>(UIPanelName.Popup, NicknamePopupUI.Path, withBack: false)!;
            // The back key returns to the choice of an account, if there is such a choice.
            popup.Owner.Get<PopupBase>()!.SetBackKeyAction(
                Account.SignInServices is null ? PopupBase.BackKeyAction.None : PopupBase.BackKeyAction.Callback,
                popup.OnClickPrevious);
        });
    }
}
