using Engine;
using Swingvale;
using AuthCode = Tamrik.WebClient.AuthCode;

namespace Tamrik;

/// <summary>
/// A single login with the account of a sign-in service. If the server can't decide which account to use, the player is
/// asked. The result is reported exactly once.
/// </summary>
sealed class SignInFlow(
    TamrikAccountType kind, ISignInService service, ISignInService other,
    Account.OpenSelectDialog openDialog, Account.OnLoggedIn onLoggedIn)
{
    /// <summary>The value of <see cref="Account.LastPlayer"/> before this login changes it.</summary>
    readonly long previousPlayer = Account.LastPlayer;

    /// <summary>Whether the player has just signed in to the service. If the login then fails, they are signed out.</summary>
    bool hasJustSignedIn;

    bool IsSocial => kind == TamrikAccountType.Facebook;

    public void Begin()
    {
        if (service.IsSignedIn)
        {
            RequestLogin(LinkOption.None, Decide);
            return;
        }
        service.SignIn(end =>
        {
            if (end != SignInResult.SignedIn)
            {
                End(end == SignInResult.Cancelled ? AuthCode.Cancel : AuthCode.FAILED);
                return;
            }
            hasJustSignedIn = true;
            SetPending();
            RequestLogin(LinkOption.None, Decide);
        });
    }

    void RequestLogin(LinkOption option, Action<WebClient.AuthResult> answered) => service.RequestToken(token =>
    {
        var client = WebClient.GetInstance();
        if (token.Length == 0)
        {
            End(AuthCode.FAILED);
        }
        else if (IsSocial)
        {
            client.RequestFacebookAuth(
                service.PlayerId, token, Account.GetAccountId(), service.PlayerName, option, Account.WithIndicator(answered));
        }
        else
        {
            client.RequestAuthGoogle(token, Account.GetAccountId(), service.PlayerName, option, Account.WithIndicator(answered));
        }
    });

    void Decide(WebClient.AuthResult answer)
    {
        switch (answer.Code)
        {
            case AuthCode.NEED_TO_LINK:
                AskPlayer(Account.DialogType.Link, answer, LinkOption.Link, no: () => SignOutAndEnd(AuthCode.Cancel));
                break;
            case AuthCode.NEED_TO_SELECT:
                AskPlayer(Account.DialogType.Select, answer, LinkOption.Auth, no: () => RequestLogin(LinkOption.Local, Complete));
                break;
            case AuthCode.NEED_TO_LOGOUT or AuthCode.NEED_TO_LOGOUT_CLEAR:
                AskPlayer(Account.DialogType.Logout, answer, LinkOption.Auth, no: () => SignOutAndEnd(answer.Code));
                break;
            default:
                Complete(answer);
                break;
        }
    }

    /// <summary>Opens a dialog that asks the player how to continue the login.</summary>
    /// <param name="yes">The option for the next login request if the player answers "yes".</param>
    void AskPlayer(Account.DialogType type, WebClient.AuthResult answer, LinkOption yes, Action no)
    {
        SetPending();
        openDialog(
            type, answer.LocalAccountType, answer.LocalAccountName, Account.TypedName(service), answer.AccountInfo,
            button =>
            {
                if (button != Account.SelectButton.YES)
                {
                    if (button == Account.SelectButton.NO)
                        no();
                    else
                        SignOutAndEnd(AuthCode.Cancel);
                    return;
                }
                if (type == Account.DialogType.Logout)
                    other.SignOut();
                RequestLogin(yes, result => Complete(result, replacesAccount: type == Account.DialogType.Logout));
            });
    }

    void SetPending()
    {
        if (IsSocial)
            Account.SetFBLoginSelect();
    }

    void Complete(WebClient.AuthResult answer) => Complete(answer, replacesAccount: false);

    /// <summary>Reports the result of the login. The stored account only changes if the login was successful.</summary>
    /// <param name="replacesAccount">Whether this login replaces an account that was linked to a sign-in service.</param>
    void Complete(WebClient.AuthResult answer, bool replacesAccount)
    {
        if (answer.Code == AuthCode.SUCCESS)
        {
            if (IsSocial)
                Account.ResetFBLoginSelect();
            // A login with the social network doesn't change the saved game service. Replacing a linked account resets it.
            var stored = !IsSocial ? kind : replacesAccount ? TamrikAccountType.Guest : Account.GameServiceAccountType;
            Account.SetAccountId(answer.AccountId, stored);
            if (replacesAccount)
                Account.SwitchPreviousAccounts(from: previousPlayer, to: User.Suid);
            Account.SetGuest(false);
        }
        else if (hasJustSignedIn)
        {
            service.SignOut();
        }
        onLoggedIn(answer.Code == AuthCode.SUCCESS, answer.Code, answer.BlockRemainTime, answer.BlockSuid);
    }

    void SignOutAndEnd(AuthCode code)
    {
        service.SignOut();
        End(code);
    }

    void End(AuthCode code)
    {
        if (hasJustSignedIn)
            service.SignOut();
        onLoggedIn(false, code, TimeSpan.Zero, 0);
    }
}
