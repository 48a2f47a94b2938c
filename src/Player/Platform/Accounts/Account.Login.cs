using Engine;
using Swingvale;

namespace Tamrik;

/// <summary>The ways to log in. Each ends in one outcome.</summary>
public static partial class Account
{
    public enum DialogType { Link, Select, Logout, CannotLogin, LoginFromIOSSetting }

    /// <summary>NONE when the question went without an answer: then everything stays as it was.</summary>
    public enum SelectButton { YES, NO, NONE }

    /// <param name="blockRemainTime">For a blocked account, how long it stays so.</param>
    public delegate void OnLoggedIn(bool result, WebClient.AuthCode code, TimeSpan blockRemainTime, long blockSuid);

    /// <summary>Asks the player which account they mean.</summary>
    /// <param name="accountInfo">Both accounts, as <see cref="AuthInfos"/>.</param>
    public delegate void OpenSelectDialog(
        DialogType type, AccountType localAccountType, string localAccountName, string authAccountName, byte[]? accountInfo,
        Action<SelectButton> onSelect);

    /// <summary>Services whose accounts can be used too; null where everybody is a guest.</summary>
    public static SignInServices? SignInServices => App.Current.ServiceOrNull<SignInServices>();

    public static void LoginAccount(TamrikAccountType kind, OpenSelectDialog openSelectDialog, OnLoggedIn onLoggedIn)
    {
        CheckIfFBLogoutNeeded();
        if (SignInServices is not { } services)
            LoginAccountGuest(onLoggedIn);
        else if (kind == TamrikAccountType.Facebook || (kind == TamrikAccountType.Guest && services.Social.IsSignedIn))
            new SignInFlow(TamrikAccountType.Facebook, services.Social, services.Game, openSelectDialog, onLoggedIn).Begin();
        else if (kind == TamrikAccountType.GooglePlayGameService)
            new SignInFlow(kind, services.Game, services.Social, openSelectDialog, onLoggedIn).Begin();
        else if (kind == TamrikAccountType.Guest)
            LoginAccountGuest(onLoggedIn);
        else
            onLoggedIn(false, WebClient.AuthCode.FAILED, TimeSpan.Zero, 0); // no desktop has these services
    }

    /// <summary>Logs in with this device's account. A device without one gets a new account.</summary>
    public static void LoginAccountGuest(OnLoggedIn onLoggedIn) => WebClient.GetInstance().RequestAuth(Awaited(answer =>
    {
        var isIn = answer.Code == WebClient.AuthCode.SUCCESS;
        if (isIn)
            SetGuest(answer.LocalAccountType == AccountType.None);
        onLoggedIn(isIn, answer.Code, answer.BlockRemainTime, answer.BlockSuid);
    }));

    /// <summary>Shows that the game waits, until the answer is there.</summary>
    internal static Action<WebClient.AuthResult> Awaited(Action<WebClient.AuthResult> answered)
    {
        Web.SetIndicator(true);
        return answer =>
        {
            Web.SetIndicator(false);
            var isExpired = answer.Code == WebClient.AuthCode.FAILED_AuthExpired; // as good as any failure: another try may do
            answered(isExpired ? answer with { Code = WebClient.AuthCode.FAILED } : answer);
        };
    }
}
