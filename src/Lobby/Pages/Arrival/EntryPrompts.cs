/// <summary>When the lobby asks for a favour, and when it stops asking.</summary>
public static class EntryPrompts
{
    public const int ReviewDone = 2;
    const int LinkDone = 3;

    /// <param name="wins">In duels.</param>
    /// <param name="asked">0 for never, 1 for once, 2 for never again.</param>
    /// <returns>What to remember after asking now; null to keep still.</returns>
    public static int? NextReview(int wins, int asked) => wins switch
    {
        >= 10 when asked < ReviewDone => ReviewDone,
        >= 5 and < 10 when asked == 0 => 1,
        _ => null,
    };

    /// <summary>Asks guests to tie their account to a sign-in.</summary>
    /// <param name="games">Duels played.</param>
    /// <returns>What to remember after asking now; null to keep still.</returns>
    public static int? NextLink(int games, int asked) => games switch
    {
        >= 2 and <= 4 when asked == 0 => 1,
        >= 8 and <= 10 when asked == 1 => 2,
        >= 20 when asked < LinkDone => LinkDone,
        _ => null,
    };
}
