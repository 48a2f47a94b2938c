namespace Server;

/// <summary>The result of a match, as used to estimate a player's batting skill.</summary>
/// <param name="OpponentLevel">The opponent's skill level.</param>
/// <param name="Victories">The number of wins that the match counts as. Negative numbers are losses.</param>
public readonly record struct BattingSkillRating(float OpponentLevel, int Victories)
{
    /// <summary>Minimum share of both players' points for a clear win. It changes the estimated skill more strongly.</summary>
    const float ClearShare = 0.8f;

    const int ClearVictories = 4;

    /// <summary>
    /// A defeat by a bot is clear if the bot has played at least this many skill levels below its own skill on average. Bots play
    /// worse while they are ahead.
    /// </summary>
    const float ClearEase = 6;

    /// <summary>Returns the result of a match of two players, from the point of view of one of them.</summary>
    /// <param name="opponent">The opponent's skill level.</param>
    /// <param name="isWon">Whether the player has won, or null for a draw.</param>
    /// <param name="share">The player's share of both players' points at the end.</param>
    /// <param name="effort">Number of skill levels by which the bots played above their own skill. Negative if below.</param>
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
