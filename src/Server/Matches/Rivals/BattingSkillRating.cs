namespace Server;

/// <summary>The result of a match, as used to estimate a player's batting skill.</summary>
/// <param name="OpponentLevel">The opponent's skill level.</param>
/// <param name="Victories">The number of wins that the match counts as. Negative numbers are losses.</param>
public readonly record struct BattingSkillRating(float OpponentLevel, int Victories)
{
    /// <summary>Minimum share of both players' points for a clear win, which changes the estimated skill more strongly.</summary>
    const float ClearShare = 0.8f;

    const int ClearVictories = 4;

    /// <summary>
    /// Bots play worse while they are ahead. If a bot wins although it played at least this many levels worse than its own skill
    /// on average, its win counts as clear.
    /// </summary>
    const float ClearEase = 6;

    /// <summary>Returns the result of a match of two players, from the point of view of one of them.</summary>
    /// <param name="opponent">The opponent's skill level.</param>
    /// <param name="isWon">Whether the player has won, or null for a draw.</param>
    /// <param name="share">The player's share of both players' points at the end.</param>
    /// <param name="effort">How many levels better than their own skill the bots played on average. Negative if worse.</param>
    internal static BattingSkillRating OfPair(float opponent, bool? isWon, float share, float effort) =>
        new(opponent, isWon switch
        {
            true => share >= ClearShare ? ClearVictories : 1,
            false => share <= 1 - ClearShare || effort <= -ClearEase ? -ClearVictories : -1,
            null => 0,
        });

    /// <summary>Rates a match of four players. The first place counts as a win, the last one as a loss.</summary>
    internal static BattingSkillRating OfRoyale(float opponents, int rank) =>
        new(opponents, rank switch { 1 => 1, 4 => -1, _ => 0 });
}
