/// <summary>Decides when the lobby asks the player for a review or to link the account.</summary>
public static class ReviewAndSignInPrompts
{
    public const int ReviewDone = 2;
    const int LinkDone = 3;

    /// <summary>Returns the new stage to store if the player should be asked for a review now, otherwise null.</summary>
    /// <param name="stage">The stored stage: 0 before the first question, 1 after it, 2 if no more questions are allowed.</param>
    public static int? GetNextReview(int wins, int stage) => wins switch
    {
        >= 10 when stage < ReviewDone => ReviewDone,
        >= 5 and < 10 when stage == 0 => 1,
        _ => null,
    };

    /// <summary>Returns the new stage to store if the lobby should suggest a sign-in now, otherwise null.</summary>
    /// <param name="stage">The stored stage: 0 before the first suggestion, 3 if no more suggestions are allowed.</param>
    public static int? GetNextLink(int games, int stage) => games switch
    {
        >= 2 and <= 4 when stage == 0 => 1,
        >= 8 and <= 10 when stage == 1 => 2,
        >= 20 when stage < LinkDone => LinkDone,
        _ => null,
    };
}
