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
    /// <summary>
    /// The ID of the player who was logged in before. The ID comes from the stored settings, because no
    /// player is logged in at the title screen.
    /// </summary>
    readonly long before = Account.LastPlayer;

    /// <summary>
    /// Whether the player has just signed in to the service. If the login then fails, the player is signed out of it again.
    /// </summary>
    bool isNew;

    bool IsSocial => kind == TamrikAccountType.Facebook;

    public void Begin()
    {
        if (service.IsSignedIn)
        {
            Ask(LinkOption.None, Decide);
            return;
        }
        service.SignIn(end =>
        {
            if (end != SignInEnd.SignedIn)
            {
                End(end == SignInEnd.Cancelled ? AuthCode.Cancel : AuthCode.FAILED);
                return;
            }
            isNew = true;
            SetPending();
            Ask(LinkOption.None, Decide);
        });
    }

    void Ask(LinkOption option, Action<WebClient.AuthResult> answered) => service.AskToken(token =>
    {
        var client = WebClient.GetInstance();
        if (token.Length == 0)
        {
            End(AuthCode.FAILED);
        }
        else if (IsSocial)
        {
            client.RequestFacebookAuth(
                service.PlayerId, token, Account.GetAccountId(), service.PlayerName, option, Account.Awaited(answered));
        }
        else
        {
            client.RequestAuthGoogle(token, Account.GetAccountId(), service.PlayerName, option, Account.Awaited(answered));
        }
    });

    void Decide(WebClient.AuthResult answer)
    {
        switch (answer.Code)
        {
            case AuthCode.NEED_TO_LINK:
                Open(Account.DialogType.Link, answer, LinkOption.Link, no: () => Leave(AuthCode.Cancel));
                break;
            case AuthCode.NEED_TO_SELECT:
                Open(Account.DialogType.Select, answer, LinkOption.Auth, no: () => Ask(LinkOption.Local, Keep));
                break;
            case AuthCode.NEED_TO_LOGOUT or AuthCode.NEED_TO_LOGOUT_CLEAR:
                Open(Account.DialogType.Logout, answer, LinkOption.Auth, no: () => Leave(answer.Code));
                break;
            default:
                Keep(answer);
                break;
        }
    }

    /// <param name="yes">The option for the next request if the player agrees.</param>
    void Open(Account.DialogType type, WebClient.AuthResult answer, LinkOption yes, Action no)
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
                        Leave(AuthCode.Cancel);
                    return;
                }
                if (type == Account.DialogType.Logout)
                    other.SignOut();
                Ask(yes, result => Keep(result, isNewHere: type == Account.DialogType.Logout));
            });
    }

    void SetPending()
    {
        if (IsSocial)
            Account.SetFBLoginSelect();
    }

    void Keep(WebClient.AuthResult answer) => Keep(answer, isNewHere: false);

    /// <summary>Reports the result of the login. The stored account only changes if the login was successful.</summary>
    /// <param name="isNewHere">Whether the device's previous account was replaced.</param>
    void Keep(WebClient.AuthResult answer, bool isNewHere)
    {
        if (answer.Code == AuthCode.SUCCESS)
        {
            if (IsSocial)
                Account.ResetFBLoginSelect();
            // The social network stores its own sign-in, so the account type doesn't change for it.
            var stored = !IsSocial ? kind : isNewHere ? TamrikAccountType.Guest : Account.GameServiceAccountType;
            Account.SetAccountId(answer.AccountId, stored);
            if (isNewHere)
                Account.SwitchPreviousAccounts(from: before, to: User.Suid);
            Account.SetGuest(false);
        }
        else if (isNew)
        {
            service.SignOut();
        }
        onLoggedIn(answer.Code == AuthCode.SUCCESS, answer.Code, answer.BlockRemainTime, answer.BlockSuid);
    }

    void Leave(AuthCode code)
    {
        service.SignOut();
        End(code);
    }

    void End(AuthCode code)
    {
        if (isNew)
            service.SignOut();
        onLoggedIn(false, code, TimeSpan.Zero, 0);
    }
}
