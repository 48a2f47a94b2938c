using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The daily rankings of the challenge, with real and simulated players.</summary>
static class ChallengeRanking
{
    const int ShownRanks = 100;

    /// <summary>
    /// Typical points of the first and the last simulated player in the ranking. The values come from simulated runs with
    /// <c>tools/Economy</c>. The last value is so low that even players who hit only one or two balls appear in the ranking.
    /// </summary>
    const int FirstPoint = 70_000, LastPoint = 300;

    const double Steepness = 3.5;

    /// <summary>Returns the player's result for a day that is over.</summary>
    public static DailyChallengeResult CreateResult(RequestContext context, DateTime day, long point)
    {
        var rank = StandingsOn(context, day, point).RankOf(context.Account.Suid);
        return new(day, rank, point, GetRewardBoxId(context, rank));
    }

    public static List<ChallengeRank> GetTopRows(RequestContext context, DateTime day, long own) =>
        StandingsOn(context, day, own).CreateRows(
            Enumerable.Range(1, ShownRanks),
            (person, place) => CreateRow(context, person, place),
            (simulated, place) => WithRank(context, CreateSimulatedRow(context, day, simulated), place));

    public static ChallengeRank GetPlayerRow(RequestContext context, DateTime day, long own) =>
        CreateRow(context, new(context.Account.Suid, own, ""), StandingsOn(context, day, own).RankOf(context.Account.Suid));

    /// <param name="own">The player's points, which may not have been saved yet.</param>
    static RankingWithSimulatedPlayers StandingsOn(RequestContext context, DateTime day, long own) => new(
        context.Services.Store.FindStandings(Ranking.Challenge, day).Where(person => person.Suid != context.Account.Suid)
            .Append(new(context.Account.Suid, own, "")),
        ShownRanks, points => Enumerable.Range(1, ShownRanks).Count(place => GetSimulatedPoints(day, place) >= points) + 1);

    static ChallengeRank CreateRow(RequestContext context, RankingScore person, int place) =>
        WithRank(
            context, PublicProfileFactory.FillIn(context.Find(person.Suid)!, new ChallengeRank { Point = person.Points }), place);

    static ChallengeRank WithRank(RequestContext context, ChallengeRank row, int place)
    {
        (row.Rank, row.RewardBasicId) = (place, GetRewardBoxId(context, place));
        return row;
    }

    static ChallengeRank CreateSimulatedRow(RequestContext context, DateTime day, int place)
    {
        const int people = SimulatedPlayers.Population / 10;
        // Each rank gets a different simulated player: the one whose index is "step" higher than that of the previous rank. No
        // player appears twice, because "step" always ends in 1 and so has no common divisor with "people".
        var (first, step) = (
            SimulatedPlayers.Hash(day.Ticks) % people,
            1 + (10 * (SimulatedPlayers.Hash(day.Ticks + 1) % (people / 10))));
        var suid = SimulatedPlayers.FirstSuid + ((first + (place * step)) % people);
        return PublicProfileFactory.FillIn(context, suid, new ChallengeRank { Point = GetSimulatedPoints(day, place) });
    }

    static long GetSimulatedPoints(DateTime day, int place)
    {
        var strength = 0.85 + (SimulatedPlayers.Hash(day.Ticks) % 1000 / 4000.0);
        var share = Math.Pow(1 - ((place - 1) / (double)ShownRanks), Steepness);
        return (long)(strength * double.Lerp(LastPoint, FirstPoint, share)) / 10 * 10;
    }

    static int GetRewardBoxId(RequestContext context, int rank) => context.ServerTables.RankRewards.Container
        .Find(row => row.Ranking == (int)Ranking.Challenge && row.RankMin <= rank && rank <= row.RankMax)?.BoxId ?? 0;
}
