using Engine;

namespace Tamrik;

/// <summary>The ways to log in. Each ends in one outcome.</summary>
public static partial class Account
{
    static readonly NoOutsideLogin none = new();

    /// <param name="blockRemainTime">For a blocked account, how long it stays so.</param>
    public delegate void OnLoggedIn(bool result, WebClient.AuthCode code, TimeSpan blockRemainTime, long blockSuid);

    /// <summary>Services whose accounts can be used too; their buttons show only where there are some.</summary>
    public static IOutsideLogin OutsideLogin => App.Current.ServiceOrNull<IOutsideLogin>() ?? none;

    public static void LoginAccount(TamrikAccountType kind, OnLoggedIn onLoggedIn)
    {
        if (kind == TamrikAccountType.Guest)
            LoginAccountGuest(onLoggedIn);
        else
            OutsideLogin.LogIn(kind, onLoggedIn);
    }

    /// <summary>Logs in with this device's account. A device without one gets a new account.</summary>
    public static void LoginAccountGuest(OnLoggedIn onLoggedIn) => WebClient.GetInstance().RequestAuth(
        (error, code, accountType, blockRemainTime, blockSuid) =>
        {
            if (error == WebClient.ErrorCode.SUCCESS)
                State.IsGuest = accountType == Swingvale.AccountType.None;
            onLoggedIn(code == WebClient.AuthCode.SUCCESS, code, blockRemainTime, blockSuid);
        });
}
