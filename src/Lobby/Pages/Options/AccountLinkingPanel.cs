using Engine;
using Tamrik;
using Account = Tamrik.Account;
using AuthCode = Tamrik.WebClient.AuthCode;

/// <summary>Links the player's account to an external sign-in, so that the player can't lose the account.</summary>
public sealed class AccountLinkingPanel : Component
{
    public required AccountLinkRow Game { get; init; }
    public required AccountLinkRow Social { get; init; }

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

    void Refresh()
    {
        Game.Show(isLinked: Account.GameServiceAccountType == TamrikAccountType.GooglePlayGameService, canUnlink: false);
        Social.Show(isLinked: Account.IsLoggedInFacebook(), canUnlink: true);
    }

    void Unlink()
    {
        Account.LogoutFacebook();
        if (LobbyController.Current is { CurrentPage: LobbyPage.Ranking } lobby)
            lobby.GetPage<LobbyRankingUI>(LobbyPage.Ranking)?.ResetTab(); // reloads the ranking without friends from Facebook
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
                Global.Instance.IsLoginFromOptions = true;
                ControllerManager.Instance.ChangeState(GameState.Title);
            }
            else if (code == AuthCode.FAILED)
            {
                // The servers may have started a new session although their response was lost. The old session is then invalid,
                // so the game logs in again.
                Account.LoginAccountGuest((_, _, _, _) => Global.Instance.LoginFailProcess(code, null, rTime, blockSuid));
            }
            else if (!code.IsPlayersChoice)
            {
                Global.Instance.LoginFailProcess(code, null, rTime, blockSuid);
            }
        });
    }
}

public sealed class AccountLinkRow : Component
{
    public required Button Button { get; init; }

    public required Widget Linked { get; init; }

    public void Show(bool isLinked, bool canUnlink)
    {
        Linked.SetActive(isLinked && !canUnlink);
        Button.SetActive(!isLinked || canUnlink);
        Button.SetLook(isLinked ? ButtonLook.Plain : ButtonLook.Confirm);
        Button.Caption.Show(isLinked ? SysMessageType.Settings_Unlink : SysMessageType.Common_AccountConnectButton);
    }
}
