using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Time.Testing;
using Server;
using Swingvale;
using SwingvaleBattle;

/// <summary>Plays many duels against rivals, without sockets and as fast as they go.</summary>
public class RivalTests
{
    // A person's turn in seconds, from the wait before the pitch to the end.
    const double HomerunTurn = 7.2;
    const double HitTurn = 6.2;
    const double FoulTurn = 4.6;
    const double MissTurn = 3.5; // and now and then a ball is let pass

    [Theory]
    [InlineData(0, 0.090f, 0.13f, 0.55, 0.78)] // a beginner wins about two of three
    [InlineData(1400, 0.050f, 0.07f, 0.50, 0.75)] // and so does everybody who has found his place
    [InlineData(0, 0.050f, 0.07f, 0.80, 1.00)] // who bats better climbs
    [InlineData(1400, 0.090f, 0.13f, 0.00, 0.40)] // and who has climbed too far comes back
    public void RivalsFollowThePlayersTrophies(int trophies, float timing, float aim, double least, double most)
    {
        const int Duels = 100;
        var won = Enumerable.Range(0, Duels).Count(seed => Wins(seed, trophies, new(timing, aim)));
        Assert.InRange((double)won / Duels, least, most);
    }

    static bool Wins(int seed, int trophies, BattingHand hand)
    {
        var clock = new FakeTimeProvider();
        var hall = new MatchHall(GameFiles.ForMatches(GameFiles.Tables, clock, seed, NullLogger.Instance), new Lock());
        var player = new TestLedger().FindPlayer(TestLedger.Pass, 7)!;
        player.Profile.Trophy = trophies;
        player.Profile.CurrentLeagueGrade = trophies == 0 ? LeagueGrade.Rookie : LeagueGrade.MajorBegin;
        player.Profile.Batter!.Level = 1 + (trophies / 350); // nobody comes far without raising his card
        var equal = hall.FindRival([player.Profile]).Profile.Batter!; // nor without the gear that others wear by then
        (player.Profile.Batter.Equipments, player.Profile.Batter.Skills) = (equal.Equipments, equal.Skills);
        var person = player.TakeSeat(hall);
        var rival = hall.FindRival([player.Profile]).TakeSeat(hall);
        var duel = new Duel(hall, new TestLedger(), DuelGround.Park, person, rival) { Over = () => { } };
        duel.Begin();
        duel.Handle(person, new LoadingEndQ());
        duel.Handle(person, new GameStartQ());

        var pitcher = hall.Tables.PitcherBasicTable.Item(DuelGround.Park.PitcherId1)!;
        var cage = new BattingCage(
            hall.Tables, hall.Curves, person.Batter, pitcher, seed + 5000)
        { BallPower = person.Batter.Stats.Power };
        clock.Advance(TimeSpan.FromSeconds(3));
        var streak = 0;
        while (duel.GoesOnFor(person))
        {
            var isHit = cage.Bat(cage.Choose(hand));
            Pass(!isHit ? MissTurn : cage.Ball.IsFoul ? FoulTurn : cage.Ball.IsHomeRun ? HomerunTurn : HitTurn);
            streak = isHit && cage.Ball.IsHomeRun ? streak + 1 : 0;
            if (!isHit || cage.Ball.IsFoul)
                continue;
            var points = BallPoints.OfMatch(
                cage.Ball, cage.Swing.Spot, streak, [], predicted: null, cage.Skills.Bonus, hall.Tables.GameModifier);
            duel.Score(person, points.Total(), (int)points.ResultType, []);
        }
        return person.Score > rival.Score;

        void Pass(double seconds)
        {
            for (var left = seconds; left > 0; left -= 0.25)
                clock.Advance(TimeSpan.FromSeconds(0.25));
        }
    }
}
