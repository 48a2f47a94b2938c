using Engine;

/// <summary>Tests that the tool for balancing the game calculates the same hits as the game itself.</summary>
public class BattingSimulatorAccuracyTests
{
    [Fact]
    public void HitsInBattingSimulator_MatchHitsInGame()
    {
        using var match = new HeadlessMatch(GameMode.PVP);
        var (tables, hand) = (Tables, new BattingAccuracy(0.06f, 0.09f));
        var plain = match.Match.MyInfo.Batter! with { Passives = [] };
        plain = plain with { Stats = plain.Stats with { BatterAbilityLiner = 0 } };
        match.Match.MyInfo.Batter = plain;
        match.Server!.HoldsTurns = true;
        match.Server.LastTurn = int.MaxValue;
        match.Controller.ControlStart();
        var simulator = new BattingSimulator(tables, match.Match.PitchCurves, plain, match.Match.SelectPitcher!, seed: 9)
        {
            Release = match.Controller.Mine.Pitcher.ThrowDummy.Position,
        };

        var hits = 0;
        for (var i = 0; i < 100; i++)
        {
            var attempt = simulator.ChooseSwing(hand);
            var isHit = simulator.PerformSwing(attempt);
            var ball = PlayInPark(match, attempt, turn: i + 1);
            Assert.Equal(isHit, ball is not null);
            Assert.Equal(
                (simulator.Swing.Timing, simulator.Swing.Spot), (match.Controller.Swing.Timing, match.Controller.Swing.Spot));
            if (ball is null)
                continue;
            hits++;
            Assert.Equal(EndOf(simulator.Ball), EndOf(ball));
        }
        Assert.InRange(hits, 80, 100);
    }

    static (BallData.FenceResult, bool, int, float) EndOf(BallData ball) =>
        (ball.BallCheckResult, ball.IsFoul, ball.FrameTotal, ball.GetHittingDistance());

    /// <summary>Repeats a simulated swing in the game. Returns the flight of the ball, or null if the batter misses.</summary>
    static BallData? PlayInPark(HeadlessMatch match, SimulatedSwing attempt, int turn)
    {
        var (controller, app) = (match.Controller, match.App);
        var (hitter, pitcher, pitched) = controller.Mine;
        Assert.True(app.RunUntil(() => match.Server!.TurnStarts == turn, atMost: 20));
        hitter.TurnStart();
        pitcher.PitchingStart(attempt.Ball.PitchingBallId, attempt.Speed, attempt.Arrive, ballItemId: 0);
        Assert.True(app.RunUntil(() => pitched.IsFlying, atMost: 5, GameTime.PhysicsStep));

        for (var step = 1; step < attempt.Steps; step++)
            app.Step(GameTime.PhysicsStep);
        controller.HitCursor.SetAimPoint(attempt.Cursor);
        match.Match.Random.InitRandom(attempt.Seed);
        controller.SetSwing();
        var hitsBefore = match.Server!.Hits.Count;
        Assert.True(app.RunUntil(() => !controller.IsSwinging, atMost: 1, GameTime.PhysicsStep));
        return match.Server!.Hits.Count == hitsBefore
            ? null
            : controller.HittingBallMgr.HittingBalls.First(ball => ball is { IsFlying: true, Data.Frame: <= 1 }).Data;
    }
}
