namespace Native;

/// <summary>The part of the computer that doesn't meet the game's requirements.</summary>
public enum MissingSystemRequirement { Display, Graphics }

/// <summary>Thrown if the game can't start because of the computer, and not because of an error in the game.</summary>
/// <param name="cause">A description of the problem from the system.</param>
public sealed class UnsupportedSystemException(MissingSystemRequirement missing, string cause)
    : Exception($"Missing: {missing} ({cause})")
{
    public MissingSystemRequirement Missing => missing;

    public string Cause => cause;
}
