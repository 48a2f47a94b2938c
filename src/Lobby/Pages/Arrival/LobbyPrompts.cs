/// <summary>Decides when the lobby asks the player for a review or to link the account.</summary>
public static class LobbyPrompts
{
    public const int ReviewDone = 2;
    const int LinkDone = 3;

    /// <summary>Checks whether it is time to ask the player for a review.</summary>
    /// <param name="stage">
    /// The stored stage: 0 if the player was never asked, 1 if the player can be asked once more, 2 if not.
    /// </param>
    /// <returns>The stage to store when asking now, or null if the player shouldn't be asked now.</returns>
    public static int? GetNextReview(int wins, int stage) => wins switch
    {
        >= 10 when stage < ReviewDone => ReviewDone,
        >= 5 and < 10 when stage == 0 => 1,
        _ => null,
    };

    /// <summary>Returns the stage to store if a guest should now be asked to link the account, or null otherwise.</summary>
    public static int? GetNextLink(int games, int stage) => games switch
    {
        >= 2 and <= 4 when stage == 0 => 1,
        >= 8 and <= 10 when stage == 1 => 2,
        >= 20 when stage < LinkDone => LinkDone,
        _ => null,
    };
}
