using Engine;
using Swingvale;

namespace Tamrik;

/// <summary>Logs the player in with the account of this device or with a sign-in service.</summary>
public static partial class Account
{
    public enum DialogType { Link, Select, Logout, CannotLogin, LoginFromIOSSetting }

    /// <summary>The player's answer in an account dialog. <c>NONE</c> means that they closed it without a choice.</summary>
    public enum SelectButton { YES, NO, NONE }

    /// <param name="blockRemainTime">The remaining time of the suspension, if the account is suspended.</param>
    public delegate void OnLoggedIn(bool result, WebClient.AuthCode code, TimeSpan blockRemainTime, long blockSuid);

    /// <summary>Shows an account dialog of the given type, and then reports the player's answer.</summary>
    /// <param name="accountInfo">The accounts to choose from, as serialised <see cref="AuthInfos"/>, or null.</param>
    public delegate void OpenSelectDialog(
        DialogType type, AccountType localAccountType, string localAccountName, string authAccountName, byte[]? accountInfo,
        Action<SelectButton> onSelect);

    /// <summary>The available sign-in services, or null if players can only use guest accounts.</summary>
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
            onLoggedIn(false, WebClient.AuthCode.FAILED, TimeSpan.Zero, 0); // the game doesn't support this sign-in service
    }

    /// <summary>Logs in with the account of this device. If there is none, the server creates one.</summary>
    public static void LoginAccountGuest(OnLoggedIn onLoggedIn) => WebClient.GetInstance().RequestAuth(WithIndicator(answer =>
    {
        var isSuccess = answer.Code == WebClient.AuthCode.SUCCESS;
        if (isSuccess)
            SetGuest(answer.LocalAccountType == AccountType.None);
        onLoggedIn(isSuccess, answer.Code, answer.BlockRemainTime, answer.BlockSuid);
    }));

    /// <summary>Shows the loading indicator. Returns a callback that hides it and passes on the result of the login.</summary>
    internal static Action<WebClient.AuthResult> WithIndicator(Action<WebClient.AuthResult> answered)
    {
        Web.SetIndicator(true);
        return answer =>
        {
            Web.SetIndicator(false);
            var isExpired = answer.Code == WebClient.AuthCode.FAILED_AuthExpired;
            answered(isExpired ? answer with { Code = WebClient.AuthCode.FAILED } : answer);
        };
    }
}
