namespace Server;

/// <summary>
/// The scores of a battle royale: what one player wins, the others lose in equal parts. However it goes, the sum never changes.
/// </summary>
public static class RoyalePoints
{
    /// <param name="scores">Of all players, by seat. They are changed.</param>
    /// <param name="winner">The seat of the player who takes points.</param>
    /// <param name="parts">What each of the others should give, by seat. Nobody falls below 0.</param>
    /// <param name="most">No player may have more. If it holds points back, players with little give their part first.</param>
    public static void Take(int[] scores, int winner, IReadOnlyList<int> parts, int most)
    {
        var givers = Enumerable.Range(0, scores.Length).Where(seat => seat != winner).OrderBy(Part).ToList();
        for (var i = 0; i < givers.Count; i++)
        {
            var left = givers.Count - i;
            var taken = Math.Min(Part(givers[i]), (most - scores[winner] + left - 1) / left);
            scores[givers[i]] -= taken;
            scores[winner] += taken;
        }

        int Part(int seat) => Math.Clamp(parts[seat], 0, scores[seat]);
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
