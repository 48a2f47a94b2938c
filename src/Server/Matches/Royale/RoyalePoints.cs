namespace Server;

/// <summary>
/// The scores of a battle royale: what one player wins, the others lose in equal parts. The sum never changes until only two are
/// left.
/// </summary>
public static class RoyalePoints
{
    /// <summary>
    /// The others give as much together as the winner was told. Who has too little gives all, and those with more the rest.
    /// The last two have full bars, and neither could win anything: there the other loses even what the winner has no room for.
    /// </summary>
    /// <param name="scores">Of all players, by seat. They are changed.</param>
    /// <param name="winner">The seat of the player who takes points.</param>
    /// <param name="most">No player may have more.</param>
    /// <param name="guard">What a seat still gives of its part once its skills have acted. What they save is saved.</param>
    public static void Take(int[] scores, int winner, int points, int most, Func<int, int, int> guard)
    {
        var givers = Enumerable.Range(0, scores.Length).Where(seat => seat != winner && scores[seat] > 0)
            .OrderBy(seat => scores[seat]).ToList();
        var open = givers.Count == 1 ? points : Math.Min(points, most - scores[winner]);
        for (var i = 0; i < givers.Count && open > 0; i++)
        {
            var (giver, left) = (givers[i], givers.Count - i);
            var part = (open + left - 1) / left; // odd points come from those with little: nobody stays in with the last one
            var given = guard(giver, part);
            var taken = Math.Min(given, scores[giver]);
            scores[giver] -= taken;
            scores[winner] = Math.Min(scores[winner] + taken, most);
            open -= part - (given - taken);
        }
    }

    /// <summary>A player has gone: their points go to those who are still in, in equal parts.</summary>
    /// <param name="isIn">By seat; false for the one who leaves.</param>
    public static void Leave(int[] scores, int leaver, IReadOnlyList<bool> isIn, int most)
    {
        while (scores[leaver] > 0)
        {
            var heirs = 0;
            for (var seat = 0; seat < scores.Length; seat++)
                heirs += isIn[seat] && scores[seat] < most ? 1 : 0;
            if (heirs == 0)
                return;
            var part = Math.Max(1, scores[leaver] / heirs); // what one can't take is shared by the others in the next round
            for (var seat = 0; seat < scores.Length; seat++)
            {
                var taken = isIn[seat] ? Math.Min(part, Math.Min(scores[leaver], most - scores[seat])) : 0;
                scores[seat] += taken;
                scores[leaver] -= taken;
            }
        }
    }
}
