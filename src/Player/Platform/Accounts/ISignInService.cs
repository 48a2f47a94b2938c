namespace Tamrik;

/// <summary>A service with its own player accounts, which still exist if the files on this computer are lost.</summary>
public interface ISignInService
{
    /// <summary>The name of the service, as shown on buttons.</summary>
    SysMessageType Name { get; }

    bool IsSignedIn { get; }

    /// <summary>The ID of the signed-in player at the service, or 0.</summary>
    long PlayerId { get; }

    string PlayerName { get; }

    /// <summary>Lets the player sign in. The callback is called exactly once, regardless of the result.</summary>
    void SignIn(Action<SignInResult> ended);

    void SignOut();

    /// <summary>Requests a new token that proves the player's identity.</summary>
    void RequestToken(Action<string> answered);
}

public enum SignInResult { SignedIn, Cancelled, Failed }

/// <summary>The sign-in services of this build. In builds without them, players can only use guest accounts.</summary>
/// <param name="Game">The service that restores an account if this computer's files are lost.</param>
/// <param name="Social">The service that also provides the player's friends.</param>
public sealed record SignInServices(ISignInService Game, ISignInService Social);
