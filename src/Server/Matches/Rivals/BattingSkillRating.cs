namespace Server;

/// <summary>The result of a match, as used to estimate a player's batting skill.</summary>
/// <param name="OpponentLevel">The opponent's skill level.</param>
/// <param name="Victories">The number of wins that the match counts as. Negative numbers are losses.</param>
public readonly record struct BattingSkillRating(float OpponentLevel, int Victories)
{
    /// <summary>The share of all points that makes a win clear. A clear win counts several times.</summary>
    const float ClearShare = 0.8f;

    const int ClearVictories = 4;

    /// <summary>
    /// Bots that are ahead play below their skill to keep a match close. A player who loses to a bot that has played this many
    /// levels below its skill has clearly lost.
    /// </summary>
    const float ClearEase = 6;

    /// <param name="isWon">Whether the player has won, or null for a draw.</param>
    /// <param name="share">The player's share of all points at the end.</param>
    /// <param name="effort">The average number of levels by which the bots have played above their own skill.</param>
    internal static BattingSkillRating OfPair(float opponent, bool? isWon, float share, float effort) =>
        new(opponent, isWon switch
        {
            true => share >= ClearShare ? ClearVictories : 1,
            false => share <= 1 - ClearShare || effort <= -ClearEase ? -ClearVictories : -1,
            null => 0,
        });

    /// <summary>Rates a match of four players. Only the first and the last place count.</summary>
    internal static BattingSkillRating OfRoyale(float opponents, int rank) =>
        new(opponents, rank switch { 1 => 1, 4 => -1, _ => 0 });
}
