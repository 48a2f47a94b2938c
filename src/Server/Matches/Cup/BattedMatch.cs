using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>A ball of a match that nobody watches.</summary>
/// <param name="Time">Seconds from the first pitch of the match to the end of this ball's turn.</param>
/// <param name="IsSeconds">The second player has batted it.</param>
/// <param name="First">The first player's score after it.</param>
/// <param name="Second">The second player's.</param>
readonly record struct BattedBall(double Time, bool IsSeconds, RivalBall Ball, int First, int Second);

/// <summary>
/// A match between two players of the server. Both bat by the rules that hold for everybody, and as long as a person's match
/// takes, but all at once. The same seed always brings the same balls.
/// </summary>
sealed class BattedMatch
{
    readonly List<BattedBall> balls = [];

    BattedMatch(int seed, int goalScore) => (Seed, First, Second) = (seed, goalScore, goalScore);

    public int Seed { get; }

    public IReadOnlyList<BattedBall> Balls => balls;

    public int First { get; private set; }

    public int Second { get; private set; }

    /// <summary>Seconds until the match was over.</summary>
    public double Length { get; private set; }

    /// <summary>For the first player.</summary>
    public WinLoseType Outcome => First == Second ? WinLoseType.Draw : First > Second ? WinLoseType.Win : WinLoseType.Lose;

    public static BattedMatch Play(
        TableManager tables, PitchCurves curves, BaseballStadium park,
        UserSlimInfo first, UserSlimInfo second, double gameTime, int seed)
    {
        var random = new Random(seed);
        var (pitcher, _) = park.DrawPitcher(tables, random.NextSingle());
        MatchBatter[] batters = [BatterProfile.Of(tables, first.Batter), BatterProfile.Of(tables, second.Batter)];
        var power = (int)batters.Average(batter => batter.Stats.Power);
        RivalBat[] bats =
        [
            new(tables, curves, random, batters[0], pitcher, power, first.Trophy),
            new(tables, curves, random, batters[1], pitcher, power, second.Trophy),
        ];
        var match = new BattedMatch(seed, park.GoalScore);
        double[] times = [Rival.StartTime + random.NextDouble(), Rival.StartTime + random.NextDouble()];
        while (match is { First: > 0, Second: > 0 } && times.Min() < gameTime)
        {
            var striker = times[0] <= times[1] ? 0 : 1;
            var ball = bats[striker].Choose();
            times[striker] += Rival.TimeOf(ball);
            match.Count(ball, times[striker], striker == 1, batters[1 - striker].Passives, random);
        }
        return match;
    }

    void Count(in RivalBall ball, double time, bool isSeconds, IEnumerable<Passive> guards, Random random)
    {
        var points = ball.Points > 0 ? TugOfWar.Guard(guards, ball.Points, random, []) : 0;
        if (isSeconds)
            (Second, First) = TugOfWar.Pull(Second, First, points);
        else
            (First, Second) = TugOfWar.Pull(First, Second, points);
        Length = Math.Max(Length, time);
        balls.Add(new(time, isSeconds, ball, First, Second));
    }
}
