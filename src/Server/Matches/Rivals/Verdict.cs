namespace Server;

/// <summary>What a match says about how well somebody bats.</summary>
/// <param name="Rival">The level of the one they met.</param>
/// <param name="Victories">That it counts for; below zero it counts as that many defeats.</param>
public readonly record struct Verdict(float Rival, int Victories)
{
    /// <summary>A player with this share of all points is far better.</summary>
    const float Clear = 0.8f;

    const int ClearVictories = 4;

    /// <summary>
    /// A rival who is ahead takes it easy, so that even hopeless matches stay close. Whoever loses to one who has batted this
    /// many levels below their own is far worse, too.
    /// </summary>
    const float Ease = 6;

    /// <summary>What a match of two says.</summary>
    /// <param name="isWon">None for a draw.</param>
    /// <param name="share">Of all points, at the end.</param>
    /// <param name="effort">How many levels better than their own the rivals have batted.</param>
    internal static Verdict OfPair(float rival, bool? isWon, float share, float effort) => new(rival, isWon switch
    {
        true => share >= Clear ? ClearVictories : 1,
        false => share <= 1 - Clear || effort <= -Ease ? -ClearVictories : -1,
        null => 0,
    });

    /// <summary>What a match of four says: only its first place and its last count.</summary>
    internal static Verdict OfRoyale(float rivals, int rank) => new(rivals, rank switch { 1 => 1, 4 => -1, _ => 0 });
}
