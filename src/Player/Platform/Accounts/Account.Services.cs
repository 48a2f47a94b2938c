using Swingvale;

namespace Tamrik;

/// <summary>The state of the sign-in services that can be linked to the account.</summary>
public static partial class Account
{
    const string SelectPendingKey = "FBLSF";

    public static bool IsLoggedInGameService() => SignInServices?.Game.IsSignedIn == true;

    public static bool IsLoggedInFacebook() => SignInServices?.Social.IsSignedIn == true;

    public static void LogoutFacebook() => SignInServices?.Social.SignOut();

    /// <summary>Signs out of the game service. This device keeps its account, but logs in without the service.</summary>
    public static void SignOutOfGameService()
    {
        SignInServices?.Game.SignOut();
        SetAccountId(AccountId, TamrikAccountType.Guest);
    }

    /// <summary>
    /// Saves that a login with the social network has begun. If it is never completed, the next login first signs out of the
    /// social network.
    /// </summary>
    public static void SetFBLoginSelect() => SetSelectPending(true);

    public static void ResetFBLoginSelect() => SetSelectPending(false);

    public static void CheckIfFBLogoutNeeded()
    {
        if (Store.GetInt(SelectPendingKey) == 0 || !IsLoggedInFacebook())
            return;
        LogoutFacebook();
        ResetFBLoginSelect();
    }

    /// <summary>Returns the name of a service, followed by the name of its signed-in player.</summary>
    public static string TypedName(ISignInService service) => $"{TextOf(service.Name)} {service.PlayerName}";

    /// <summary>Removes the service's name from the result of <see cref="TypedName"/>, which leaves the player's name.</summary>
    public static string GetPlainName(string typedName)
    {
        var prefixes = SignInServices is { } services
            ? new[] { services.Game, services.Social }.Select(static service => $"{TextOf(service.Name)} ")
            : [];
        var prefix = prefixes.FirstOrDefault(prefix => typedName.StartsWith(prefix, StringComparison.Ordinal)) ?? "";
        return typedName[prefix.Length..];
    }

    static void SetSelectPending(bool isPending)
    {
        Store.Set(SelectPendingKey, isPending ? 1 : 0);
        Store.Flush();
    }
}
