namespace Native;

/// <summary>What the game lacks on this computer.</summary>
public enum MissingPart { Display, Graphics }

/// <summary>The game can't begin on this computer, and nothing in it is broken.</summary>
/// <param name="cause">What the system says of it.</param>
public sealed class NoStartException(MissingPart missing, string cause) : Exception($"Missing: {missing} ({cause})")
{
    public MissingPart Missing => missing;

    public string Cause => cause;
}
