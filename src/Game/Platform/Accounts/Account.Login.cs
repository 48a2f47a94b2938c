namespace Tamrik;

/// <summary>The ways to log in. Each ends in one outcome.</summary>
public static partial class Account
{
    /// <param name="blockRemainTime">For a blocked account, how long it stays so.</param>
    public delegate void OnLoggedIn(bool result, WebClient.AuthCode code, TimeSpan blockRemainTime, long blockSuid);

    /// <summary>Logs in with this device's account. A device without one gets a new account.</summary>
    public static void LoginAccountGuest(OnLoggedIn onLoggedIn) => WebClient.GetInstance().RequestAuth(
        (error, code, accountType, blockRemainTime, blockSuid) =>
        {
            if (error == WebClient.ErrorCode.SUCCESS)
                State.IsGuest = accountType == Swingvale.AccountType.None;
            onLoggedIn(code == WebClient.AuthCode.SUCCESS, code, blockRemainTime, blockSuid);
        });
}
