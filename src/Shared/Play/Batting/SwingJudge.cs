using System.Numerics;
using static GMType;

/// <summary>Judges the timing and the aim of a swing, and calculates the direction, elevation and speed of the hit.</summary>
public static class SwingJudge
{
    const float SlowBelow = 75;
    const float FastAbove = 105;

    /// <param name="cursor">The position of the cursor over the plate, in world coordinates.</param>
    public static void Judge(
        Swing swing, in SwingConditions context, in PitchFlight pitch, Vector3 cursor, GameModifierTable tuning,
        InGameRandom random)
    {
        swing.BallZ = pitch.Position.Z;
        swing.HitTiming = HitTiming.Good;
        swing.AimError = AimErrorDirection.None;
        SetSwingTiming(swing, context, pitch, cursor, tuning);
        if (!swing.HitsBall)
            return;

        swing.ResultX = SwingFormulas.GetResultX(swing, context, tuning);
        swing.ResultY = SwingFormulas.GetResultY(swing, context.Batter, tuning, random);
        swing.ResultV = SwingFormulas.GetResultV(swing, context.Batter, tuning);
    }

    static void SetSwingTiming(
        Swing swing, in SwingConditions context, in PitchFlight pitch, Vector3 cursor, GameModifierTable tuning)
    {
        var tooLate = pitch.GetBallZ(2) < tuning.GetFloat(HittingCheckMinZ);
        if (tooLate || pitch.GetBallZ(4) > tuning.GetFloat(HittingCheckMaxZ))
        {
            swing.Timing = SwingTiming.Miss;
            swing.Spot = HitSpot.Miss;
            swing.TimingGauge = tooLate ? 100 : -100;
            return;
        }

        swing.TimingX = SwingFormulas.GetTimingX(swing.BallZ, tuning);
        swing.TimingGauge = (int)(90 - swing.TimingX);
        JudgeAim(swing, context, PitchMarkerPosition.At(context.Arrive, context.BallType, pitch.Position), cursor, tuning);
        if (swing.Spot == HitSpot.Miss)
        {
            swing.Timing = SwingTiming.Miss;
            return;
        }
        swing.HitTiming = SwingTimingZone.Of(tuning).GetTiming(swing.BallZ);
        swing.Timing = swing.TimingX switch
        {
            < SlowBelow => SwingTiming.Slow,
            > FastAbove => SwingTiming.Fast,
            _ => SwingTiming.Good,
        };
    }

    static void JudgeAim(Swing swing, in SwingConditions context, Vector3 target, Vector3 cursor, GameModifierTable tuning)
    {
        var offset = BattingCamera.ToScreen(target) - BattingCamera.ToScreen(cursor);
        var distance = offset.Length() * BattingCamera.ScreenRate;
        var bonus = context.Skills.KillBallDistance(context.BallType, context.Batter, tuning);
        swing.Spot = context.HitArea.GetHitSpot(distance);
        swing.Distance = MathF.Max((distance * context.HitArea.Reciprocal) - bonus, 0);
        if (swing.Spot != HitSpot.Miss)
            swing.Offset = offset * context.HitArea.Reciprocal;
        // Only report a bad aim if the timing was good, so that players improve their timing first.
        else if (Math.Abs(swing.TimingGauge) <= Swing.TimingTolerance)
            swing.AimError = AimErrorCalculator.GetAimError(offset);
    }
}
