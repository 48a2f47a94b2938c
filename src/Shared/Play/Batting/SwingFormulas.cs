using static GMType;

/// <summary>Calculates the direction, elevation and speed of a hit from the timing, the aim and the batter's abilities.</summary>
static class SwingFormulas
{
    /// <summary>Returns the direction that a hit gets from the timing alone. Early swings hit the ball to the left.</summary>
    public static float GetTimingX(float ballZ, GameModifierTable tuning) => tuning.GetFloat(TimingDegree1)
        - ((tuning.GetFloat(TimingDegreeN) - ballZ) * tuning.GetFloat(TimingDegree2) / tuning.GetFloat(TimingDegree3));

    public static float GetResultX(Swing swing, in SwingConditions context, GameModifierTable tuning)
    {
        var aimX = swing.Offset.X
            * tuning.GetFloat(HitareaDegreeRev1) * tuning.GetFloat(HitareaDegreeRev2) / tuning.GetFloat(HitareaDegreeRev3);
        var x = aimX + swing.TimingX + (tuning.GetFloat(CatchareaDegreeRevN1) - context.Arrive.SpotX);

        // The batter's contact ability turns foul balls back towards the field.
        var contact = context.Batter.Contact;
        return x + DegreeTrigonometry.Floor2(x switch
        {
            > 135 => MathF.Pow(
                (DegreeTrigonometry.Sin(contact * tuning.GetFloat(ContactDegreeRev135X1)) * tuning.GetFloat(
                    ContactDegreeRev135X2))
                    + tuning.GetFloat(ContactDegreeRev135X3),
                tuning.GetFloat(ContactDegreeRev135X4)) * tuning.GetFloat(ContactDegreeRev135X5),
            < 45 => MathF.Pow(
                (DegreeTrigonometry.Sin(contact * tuning.GetFloat(ContactDegreeRev45X1)) * tuning.GetFloat(ContactDegreeRev45X2))
                    + tuning.GetFloat(ContactDegreeRev45X3),
                tuning.GetFloat(ContactDegreeRev45X4)),
            _ => 0,
        });
    }

    public static float GetResultY(Swing swing, BatterStats batter, GameModifierTable tuning, InGameRandom random)
    {
        var (low, high) = swing.Offset.Y >= 0
            ? (tuning.GetFloat(HeightDegree0overMin4) + GetCurve(HeightDegree0overMin1),
                tuning.GetFloat(HeightDegree0overMax4) + GetCurve(HeightDegree0overMax1))
            : (tuning.GetFloat(HeightDegree0underMin1) - GetCurve(HeightDegree0underMin2),
                tuning.GetFloat(HeightDegree0underMax1) - GetCurve(HeightDegree0underMax2));

        var contact = DegreeTrigonometry.Floor2(
            (tuning.GetFloat(HeightDegreeRev1) * DegreeTrigonometry.Sin(batter.Contact * tuning.GetFloat(HeightDegreeRev2)))
                + tuning.GetFloat(HeightDegreeRev3));
        return random.RandomRange(ApplyContact(low, HeightDegreeMin1), ApplyContact(high, HeightDegreeMax1));

        // Each curve has three consecutive rows in the table: the steepness, the exponent (+ 1) and the factor (+ 2).
        float GetCurve(GMType steepness) => tuning.GetFloat(steepness + 2)
            * MathF.Pow(
                DegreeTrigonometry.Sin(MathF.Abs(swing.Offset.Y * tuning.GetFloat(steepness))), tuning.GetFloat(steepness + 1));

        // Moves the elevation of the hit towards the best one, depending on the batter's contact ability.
        float ApplyContact(float angle, GMType best)
        {
            angle = DegreeTrigonometry.Floor2(angle);
            return DegreeTrigonometry.Floor2(angle - (tuning.GetFloat(best + 1) * (contact * (angle - tuning.GetFloat(best)))));
        }
    }

    public static float GetResultV(Swing swing, BatterStats batter, GameModifierTable tuning)
    {
        var regained = DegreeTrigonometry.Floor2(
            (tuning.GetFloat(PowDownrateRev1) * DegreeTrigonometry.Atan(batter.Impact * tuning.GetFloat(PowDownrateRev2)))
                - tuning.GetFloat(PowDownrateRev3));
        var loss = DegreeTrigonometry.Floor2(tuning.GetFloat(PowDownrate3)
            * MathF.Pow(DegreeTrigonometry.Sin(swing.Distance * tuning.GetFloat(PowDownrate1)), tuning.GetFloat(PowDownrate2)));
        var power = batter.CalculationPower(tuning);
        return batter.SwingSpeed
            + GetIncrease(
                batter.Grade, DegreeTrigonometry.Floor2(power - ((loss - (regained * loss * 0.01f)) * power * 0.01f)), tuning);
    }

    static float GetIncrease(GradeType grade, float power, GameModifierTable tuning)
    {
        if (grade is < GradeType.Normal or > GradeType.Legend)
            return 0;
        var first = HballVelocityUpNormal1 + ((grade - GradeType.Normal) * 3);
        return DegreeTrigonometry.Floor2(
            (tuning.GetFloat(first) * DegreeTrigonometry.Sin(tuning.GetFloat(first + 1) * power)) - tuning.GetFloat(first + 2));
    }
}
