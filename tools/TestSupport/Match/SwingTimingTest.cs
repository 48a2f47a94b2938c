using Engine;

/// <summary>Measures the delay between a key press and the swing, for keys that are pressed between two frames.</summary>
public static class SwingTimingTest
{
    /// <summary>Returns the delay of each swing in seconds. It is negative if a swing counts too early.</summary>
    public static IReadOnlyList<float> Lateness(FrameTiming pace, int swings)
    {
        using var match = new HeadlessMatch(GameMode.PVP) { FrameTiming = pace };
        match.Server!.LastTurn = swings;
        match.Controller.ControlStart();
        return [.. Enumerable.Range(0, swings).Select(_ => Swing(match))];
    }

    static float Swing(HeadlessMatch match)
    {
        var (play, input) = (match.Controller, match.App.Input);
        var ball = play.Mine.PitchingBall;
        match.Play(() => ball.IsFlying, atMost: 30);
        // Miss the ball on purpose, because the flight of a hit ball would take time.
        play.HitCursor.SetAimPoint((2 * play.StrikeZone.Area.Center) - ball.Pitch.Arrive.ArrivePos);

        var best = Tables.GameModifier.GetFloat(GMType.TimingDegreeN);
        match.Play(() => PlaceAfter(match.NextFrame) <= best);
        var speed = (PlaceAfter(0) - PlaceAfter(GameTime.PhysicsStep)) / GameTime.PhysicsStep;
        input.ReportKey(Key.Space, down: true);
        match.Play(() => play.Mine.Hitter.SwingAniPlay, atMost: match.NextFrame);
        input.ReportKey(Key.Space, down: false);
        var lateness = (best - play.Swing.BallZ) / speed;
        match.Play(() => !ball.IsFlying);
        return lateness;

        float PlaceAfter(float seconds) => ball.Flight.GetBallZ(match.App.Time.StepFraction + (seconds / GameTime.PhysicsStep));
    }
}
