namespace Tamrik;

/// <summary>A service with its own player accounts, with which players can log in to the game.</summary>
public interface ISignInService
{
    /// <summary>The name of the service, as shown to players.</summary>
    SysMessageType Name { get; }

    bool IsSignedIn { get; }

    /// <summary>The ID of the signed-in player at the service, or 0.</summary>
    long PlayerId { get; }

    string PlayerName { get; }

    /// <summary>Lets the player sign in. The callback is called exactly once, regardless of the result.</summary>
    void SignIn(Action<SignInResult> ended);

    void SignOut();

    /// <summary>Requests a new token that proves the player's identity. The token is empty if no player is signed in.</summary>
    void RequestToken(Action<string> answered);
}

public enum SignInResult { SignedIn, Cancelled, Failed }

/// <summary>The available sign-in services. Friends' servers don't offer any, so players use guest accounts on them.</summary>
/// <param name="Game">The game service, which stores the player's achievements and scores.</param>
/// <param name="Social">The social network, which provides friends who can be invited.</param>
public sealed record SignInServices(ISignInService Game, ISignInService Social);
