using Swingvale;

namespace Tamrik;

/// <summary>Small questions about the services to which the account may be tied.</summary>
public static partial class Account
{
    const string SelectPendingKey = "FBLSF";

    public static bool IsLoggedInGameService() => SignInServices?.Game.IsSignedIn == true;

    public static bool IsLoggedInFacebook() => SignInServices?.Social.IsSignedIn == true;

    public static void LogoutFacebook() => SignInServices?.Social.SignOut();

    /// <summary>The next sign-in asks again who it is. Until then this device's pass opens the account.</summary>
    public static void LeaveGameService()
    {
        SignInServices?.Game.SignOut();
        SetAccountId(AccountId, TamrikAccountType.Guest);
    }

    /// <summary>
    /// Remembers that the servers don't know of the sign-in yet. Should the game end now, the next start leaves it: nobody should
    /// count on a link that isn't there.
    /// </summary>
    public static void SetFBLoginSelect() => RememberSelect(true);

    public static void ResetFBLoginSelect() => RememberSelect(false);

    public static void CheckIfFBLogoutNeeded()
    {
        if (Store.GetInt(SelectPendingKey) == 0 || !IsLoggedInFacebook())
            return;
        LogoutFacebook();
        ResetFBLoginSelect();
    }

    /// <summary>Who is signed in to a service, behind its name.</summary>
    public static string TypedName(ISignInService service) => $"{TextOf(service.Name)} {service.PlayerName}";

    /// <summary>The same player's name alone.</summary>
    public static string PlainName(string typedName)
    {
        var heads = SignInServices is { } services
            ? new[] { services.Game, services.Social }.Select(static service => $"{TextOf(service.Name)} ")
            : [];
        var head = heads.FirstOrDefault(head => typedName.StartsWith(head, StringComparison.Ordinal)) ?? "";
        return typedName[head.Length..];
    }

    static void RememberSelect(bool isPending)
    {
        Store.Set(SelectPendingKey, isPending ? 1 : 0);
        Store.Flush();
    }
}
