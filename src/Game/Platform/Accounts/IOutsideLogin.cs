namespace Tamrik;

/// <summary>Logins with accounts of other services. A build that has some sets its own in the App.</summary>
public interface IOutsideLogin
{
    bool IsAvailable(TamrikAccountType kind);

    void LogIn(TamrikAccountType kind, Account.OnLoggedIn onLoggedIn);
}

/// <summary>There are none here.</summary>
public sealed class NoOutsideLogin : IOutsideLogin
{
    public bool IsAvailable(TamrikAccountType kind) => false;

    public void LogIn(TamrikAccountType kind, Account.OnLoggedIn onLoggedIn) =>
        onLoggedIn(false, WebClient.AuthCode.FAILED, TimeSpan.Zero, 0);
}
