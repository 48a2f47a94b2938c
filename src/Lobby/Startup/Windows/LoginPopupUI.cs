using Engine;
using Tamrik;
using AuthCode = Tamrik.WebClient.AuthCode;

/// <summary>
/// A popup for choosing an account. New players see it on the title screen. In the lobby, guests can use it to
/// protect their account with a sign-in.
/// </summary>
public sealed class LoginPopupUI : Component
{
    public const string Path = "UI/Prefabs/LoginPopupUI";

    public required PopupFrame Frame { get; init; }

    /// <summary>The title of the popup, hidden on the title screen.</summary>
    public required Widget Title { get; init; }
    public required Button BtnGoogleLogin { get; init; }
    public required Button BtnFacebookLogin { get; init; }
    public required Button BtnGuestLogin { get; init; }
    public required Button BtnClose { get; init; }
    public required Label WarningLabel { get; init; }

    static Global State => Global.Instance;

    static bool IsInTitle => ControllerManager.Instance.CurrentState == GameState.Title;

    public void OnLoggedIn(bool result, AuthCode code, TimeSpan rTime, long blockSuid)
    {
        State.IsLoginProcess = false;
        if (!result)
        {
            if (!code.IsPlayersChoice)
                State.LoginFailProcess(code, null, rTime, blockSuid);
            return;
        }
        State.FirstLogin = (int)State.LogAccount;
        CountChoice();
        Owner.Destroy();
        (ControllerManager.Instance.Controller as TitleController)?.OnLoggedIn(true, code, rTime, blockSuid);
    }

    static void CountChoice()
    {
        const string existing = "LoginSelectedExist";
        if (State.LogAccount != TamrikAccountType.Guest && SwingvaleDialogController.Instance.HasChosenExisting)
            State.RequestKeyCount(existing);
        else if (!State.HasCounted(existing))
            State.RequestKeyCount("LoginSelected");
    }

    protected override void OnCreated()
    {
        BtnGoogleLogin.Clicked = () => LogIn(TamrikAccountType.GooglePlayGameService);
        BtnFacebookLogin.Clicked = () => LogIn(TamrikAccountType.Facebook);
        BtnGuestLogin.Clicked = () => LogIn(TamrikAccountType.Guest);
        BtnGuestLogin.SetActive(IsInTitle);
        Title.SetActive(!IsInTitle);
        BtnClose.SetActive(!IsInTitle);
        if (!IsInTitle)
            ResizeForLobby();
    }

    /// <summary>Makes the popup smaller for the lobby, where the guest button is missing.</summary>
    void ResizeForLobby()
    {
        const float height = 396, words = 126, first = 34, step = 130;
        Frame.Resize(height);
        WarningLabel.LocalPosition = new(0, words, 0);
        BtnGoogleLogin.LocalPosition = new(0, first, 0);
        BtnFacebookLogin.LocalPosition = new(0, first - step, 0);
        WarningLabel.Show(SysMessageType.Login_Info);
        Frame.ReduceHeight(WarningLabel, spare: MathF.Min(0, WarningLabel.Style.Size - WarningLabel.PrintedSize.Y));
        Frame.AddHost("Hopper");
    }

    void LogIn(TamrikAccountType kind)
    {
        if (!IsInTitle)
        {
            AccountLinkingPanel.Link(kind);
            return;
        }
        if (State.IsLoginProcess)
            return;
        State.IsLoginProcess = true;
        State.LogAccount = kind;
        if (kind == TamrikAccountType.Guest)
            Account.LoginAccountGuest(OnLoggedIn);
        else
            Account.LoginAccount(kind, SwingvaleDialogController.Instance.OpenSelectDialog, OnLoggedIn);
    }
}
