namespace Server;

/// <summary>The scores of a battle royale. The points that one player wins are taken from the others in equal parts.</summary>
public static class RoyaleScoring
{
    /// <summary>
    /// Gives points to a player and takes them from the others in equal parts. If an opponent has too few points, the remaining
    /// opponents lose more.
    /// </summary>
    /// <param name="scores">The scores of all players, by index. The array is changed.</param>
    /// <param name="most">The maximum score of a player.</param>
    /// <param name="guard">
    /// Returns how many points an opponent really loses, because some skills save points. The arguments are the opponent's index
    /// and the points to take. Saved points aren't taken from the others.
    /// </param>
    public static void Transfer(int[] scores, int winner, int points, int most, Func<int, int, int> guard)
    {
        var givers = Enumerable.Range(0, scores.Length).Where(seat => seat != winner && scores[seat] > 0)
            .OrderBy(seat => scores[seat]).ToList();
        // The last opponent loses points even if the winner already has the maximum. Otherwise, the match couldn't end early.
        var open = givers.Count == 1 ? points : Math.Min(points, most - scores[winner]);
        for (var i = 0; i < givers.Count && open > 0; i++)
        {
            var (giver, left) = (givers[i], givers.Count - i);
            // Round up, so that the opponents with the fewest points, who come first, lose the remainder. Otherwise, they could
            // stay in the match with a single point.
            var part = (open + left - 1) / left;
            var given = guard(giver, part);
            var taken = Math.Min(given, scores[giver]);
            scores[giver] -= taken;
            scores[winner] = Math.Min(scores[winner] + taken, most);
            open -= part - (given - taken);
        }
    }

    /// <summary>Distributes the points of a player who has left equally among the remaining players.</summary>
    /// <param name="isIn">Whether each player is still in the match, by index. False for the player who has left.</param>
    /// <param name="most">The maximum score of a player.</param>
    public static void DistributePoints(int[] scores, int leaver, IReadOnlyList<bool> isIn, int most)
    {
        while (scores[leaver] > 0)
        {
            var receivers = 0;
            for (var seat = 0; seat < scores.Length; seat++)
                receivers += isIn[seat] && scores[seat] < most ? 1 : 0;
            if (receivers == 0)
                return;
            // Give each remaining player an equal part of the leaver's points. If a player reaches the maximum score before that,
            // the next pass distributes the rest.
            var part = Math.Max(1, scores[leaver] / receivers);
            for (var seat = 0; seat < scores.Length; seat++)
            {
                var taken = isIn[seat] ? Math.Min(part, Math.Min(scores[leaver], most - scores[seat])) : 0;
                scores[seat] += taken;
                scores[leaver] -= taken;
            }
        }
    }
}
