namespace Tamrik;

/// <summary>A service in which players have accounts that outlive this computer's files.</summary>
public interface ISignInService
{
    /// <summary>What the service calls itself on buttons.</summary>
    SysMessageType Name { get; }

    bool IsSignedIn { get; }

    /// <summary>The signed-in player's number at the service; 0 for nobody.</summary>
    long PlayerId { get; }

    string PlayerName { get; }

    /// <summary>Lets the player say who they are. Reports the outcome once, whatever it is.</summary>
    void SignIn(Action<SignInEnd> ended);

    void SignOut();

    /// <summary>Asks for a fresh proof for the servers; an empty one means that there is none.</summary>
    void AskToken(Action<string> answered);
}

public enum SignInEnd { SignedIn, Cancelled, Failed }

/// <summary>The services of this build. Where there are none, everybody is a guest.</summary>
/// <param name="Game">Keeps the account safe.</param>
/// <param name="Social">Keeps it safe, too, and knows the player's friends.</param>
public sealed record SignInServices(ISignInService Game, ISignInService Social);
