using Engine;
using Tamrik;
using Account = Tamrik.Account;
using AuthCode = Tamrik.WebClient.AuthCode;

/// <summary>
/// Ties the account to a sign-in, so that it outlives this computer's settings. After that the game starts from the title.
/// </summary>
public sealed class AccountLinks : Component
{
    public required LinkRow Game { get; init; }
    public required LinkRow Social { get; init; }

    protected override void OnCreated()
    {
        Owner.SetActive(Account.SignInServices is not null);
        Game.Button.Clicked = () => Link(TamrikAccountType.GooglePlayGameService);
        Social.Button.Clicked = () =>
        {
            if (Account.IsLoggedInFacebook())
                Unlink();
            else
                Link(TamrikAccountType.Facebook);
        };
        Refresh();
    }

    /// <summary>The game account stays tied for good; the friends' can be left.</summary>
    void Refresh()
    {
        Game.Show(isLinked: Account.GameServiceAccountType == TamrikAccountType.GooglePlayGameService, canLeave: false);
        Social.Show(isLinked: Account.IsLoggedInFacebook(), canLeave: true);
    }

    void Unlink()
    {
        Account.LogoutFacebook();
        if (LobbyController.Current is { CurrentPage: LobbyPage.Ranking } lobby)
            lobby.GetPage<LobbyRankingUI>(LobbyPage.Ranking)?.ResetTab(); // its friends have gone
        Refresh();
    }

    public static void Link(TamrikAccountType kind)
    {
        if (Global.Instance.IsLoginProcess)
            return;
        Global.Instance.IsLoginProcess = true;
        Account.LoginAccount(kind, SwingvaleDialogController.Instance.OpenSelectDialog, (result, code, rTime, blockSuid) =>
        {
            Global.Instance.IsLoginProcess = false;
            if (result)
            {
                Global.Instance.FirstLogin = (int)kind;
                Global.Instance.OptionLogin = true;
                ControllerManager.Instance.ChangeState(GameState.Title);
            }
            else if (code == AuthCode.FAILED)
            {
                // Servers whose answer got lost have begun a new session for the player, and ended this one.
                Account.LoginAccountGuest((_, _, _, _) => Global.Instance.LoginFailProcess(code, null, rTime, blockSuid));
            }
            else if (!code.IsOwnWish)
            {
                Global.Instance.LoginFailProcess(code, null, rTime, blockSuid);
            }
        });
    }
}

public sealed class LinkRow : Component
{
    public required Button Button { get; init; }

    /// <summary>Stands for the button of what is tied for good.</summary>
    public required Widget Linked { get; init; }

    public void Show(bool isLinked, bool canLeave)
    {
        Linked.SetActive(isLinked && !canLeave);
        Button.SetActive(!isLinked || canLeave);
        Button.SetLook(isLinked ? ButtonLook.Plain : ButtonLook.Confirm);
        Button.Caption.Show(isLinked ? SysMessageType.Settings_Unlink : SysMessageType.Common_AccountConnectButton);
    }
}
