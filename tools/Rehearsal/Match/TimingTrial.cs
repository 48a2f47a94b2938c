using Engine;

/// <summary>
/// Somebody presses a key just when the ball is at its best place, at a moment that has nothing to do with frames. How late is
/// the moment that counts?
/// </summary>
public static class TimingTrial
{
    /// <returns>Seconds for each swing; less than 0 for those that count too early.</returns>
    public static IReadOnlyList<float> Lateness(Pace pace, int swings)
    {
        using var match = new Rehearsal(GameMode.PVP) { Pace = pace };
        match.Server!.LastTurn = swings;
        match.Controller.ControlStart();
        return [.. Enumerable.Range(0, swings).Select(_ => Swing(match))];
    }

    static float Swing(Rehearsal match)
    {
        var (play, input) = (match.Controller, match.App.Input);
        var ball = play.Mine.PitchingBall;
        match.Play(() => ball.IsFlying, atMost: 30);
        play.HitCursor.Place((2 * play.StrikeZone.Area.Center) - ball.Pitch.Arrive.ArrivePos); // a miss is soon over

        var best = Tables.GameModifier.GetFloat(GMType.TimingDegreeN);
        match.Play(() => PlaceAfter(match.NextFrame) <= best);
        var speed = (PlaceAfter(0) - PlaceAfter(GameTime.PhysicsStep)) / GameTime.PhysicsStep;
        input.ReportKey(Key.Space, down: true);
        match.Play(() => play.Mine.Hitter.SwingAniPlay, atMost: match.NextFrame);
        input.ReportKey(Key.Space, down: false);
        var lateness = (best - play.Swing.BallZ) / speed;
        match.Play(() => !ball.IsFlying);
        return lateness;

        float PlaceAfter(float seconds) => ball.Flight.GetBallZ(match.App.Time.StepShare + (seconds / GameTime.PhysicsStep));
    }
}
