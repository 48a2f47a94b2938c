using System.Numerics;
using static GMType;

/// <summary>Calculates how a ball leaves the bat, and rates the hit.</summary>
public static class HitLaunchCalculator
{
    /// <summary>The minimum z position from which a hit ball starts, in metres.</summary>
    const float MinBallZ = 0.5f;

    /// <summary>The elevations between which balls fly farthest, in degrees.</summary>
    const float MinHomerunElevation = 35, MaxHomerunElevation = 50;

    /// <summary>The elevation below which a hit ball touches the ground after a short distance, in degrees.</summary>
    const float MinFlightElevation = 6;

    /// <param name="ball">The position of the pitched ball.</param>
    /// <param name="chance">Decides at random whether the hit is a line drive.</param>
    public static HittingBallParameter Launch(
        Swing swing, in SwingConditions context, Vector3 ball, GameModifierTable tuning, InGameRandom random, Random chance)
    {
        var normal = context.Material == BallMaterialType.Normal;
        var liner = (normal || swing.Spot == HitSpot.CRITICAL)
            && IsLiner(swing, context, normal ? context.Item.Liner : 0, tuning, chance);
        swing.ResultV = GetSpeed(swing, context, liner, tuning, random);
        return new()
        {
            AngX = (int)swing.ResultX,
            AngY = (int)swing.ResultY,
            V = swing.ResultV,
            StPos = ball with { Z = MathF.Max(ball.Z, MinBallZ) },
            ConsumableBallId = context.Item.Id,
            Type = context.Material,
            HitSpot = swing.Spot,
            BLiner = liner,
        };
    }

    /// <summary>Returns an upper limit for the speed of this batter's hits, with the best random values and all skills.</summary>
    /// <param name="itemSpeed">The speed that the selected ball item adds to a hit.</param>
    public static float GetMaxSpeed(MatchBatter batter, float itemSpeed, GameModifierTable tuning)
    {
        var best = MathF.Max(tuning.GetFloat(HballVelocity_Critical), tuning.GetFloat(HballVelocity_CriticalLiner))
            + tuning.GetFloat(HballVelocity_HTExact);
        var speed = best * tuning.GetFloat(HballVelocityRanMax)
            * (tuning.GetFloat(HballVelocityChangeLimit1) + SwingFormulas.GetResultV(new Swing(), batter.Stats, tuning));
        return speed + itemSpeed + batter.Passives.Where(AddsSpeed).Sum(static passive => passive.Skill.EffectValue1);

        static bool AddsSpeed(Passive passive) => passive.Has(SkillEFBatterType.SEbatter_bf_MonsterBat)
            || passive.Has(SkillEFBatterType.SEbatter_bf_PullingHit) || passive.Has(SkillEFBatterType.SEbatter_bf_PushingHit)
            || passive.Has(SkillEFBatterType.SEbatter_bf_HotZone) || passive.Has(SkillEFBatterType.SEbatter_bf_KillerBall);
    }

    /// <summary>Changes the rating to <see cref="HitSpot.BAD"/> if the ball is a foul or flies much too low or high.</summary>
    public static void UpdateRating(Swing swing, BallData ball)
    {
        if (ball.IsFoul || swing.ResultY is <= -22.5f or > 73)
            swing.Spot = HitSpot.BAD;
    }

    /// <summary>
    /// Returns the rating of a hit that is displayed to all players. If a fair ball isn't a home run, this rating can be worse
    /// than that of the swing.
    /// </summary>
    public static HitSpot GetDisplayedRating(HitSpot spot, BallData ball) =>
        ball.IsHomeRun || ball.IsFoul || spot is < HitSpot.CRITICAL or > HitSpot.GOOD ? spot
        : !ball.FliesToFence && ball.StartHitAngleY is < MinHomerunElevation or > MaxHomerunElevation ? HitSpot.BAD
        : HitSpot.GOOD;

    /// <summary>Returns the reason why a hit wasn't a home run, or <c>None</c> for home runs, fouls and bad hits.</summary>
    public static MissedHomeRunReason GetMissedHomeRunReason(Swing swing, BallData ball) =>
        ball.IsHomeRun || ball.IsFoul ? MissedHomeRunReason.None
        : swing.Spot == HitSpot.GOOD ? GetEdgeHitReason(swing)
        : swing.Spot is not (HitSpot.CRITICAL or HitSpot.PERFECT or HitSpot.GREAT) ? MissedHomeRunReason.None
        : swing.ResultY < MinHomerunElevation ? MissedHomeRunReason.TooLow
        : swing.ResultY > MaxHomerunElevation ? MissedHomeRunReason.TooHigh
        : swing.HitTiming == HitTiming.Good ? swing.TimingGauge < 0 ? MissedHomeRunReason.TooEarly : MissedHomeRunReason.TooLate
        : MissedHomeRunReason.TooShort;

    /// <summary>Returns the reason why a hit with the rating <see cref="HitSpot.GOOD"/> wasn't a home run.</summary>
    static MissedHomeRunReason GetEdgeHitReason(Swing swing) => swing.ResultY < MinFlightElevation ? MissedHomeRunReason.TooLow
        : AimErrorCalculator.GetAimError(swing.Offset) switch
        {
            AimErrorDirection.TooHigh => MissedHomeRunReason.TooLow,
            AimErrorDirection.TooLow => MissedHomeRunReason.TooHigh,
            AimErrorDirection.TooFarLeft => MissedHomeRunReason.TooFarLeft,
            _ => MissedHomeRunReason.TooFarRight,
        };

    static bool IsLiner(Swing swing, in SwingConditions context, float itemLiner, GameModifierTable tuning, Random chance)
    {
        if (swing.ResultY is < 32 or > 50 || swing.Spot is not (HitSpot.CRITICAL or HitSpot.PERFECT))
            return false;
        var rate = tuning.GetFloat(swing.Spot == HitSpot.CRITICAL ? Liner_Critical_Constant : Liner_Perfect_Constant);
        return Common.RandRatio(chance, rate * (itemLiner + context.Batter.BatterAbilityLiner));
    }

    static float GetSpeed(Swing swing, in SwingConditions context, bool liner, GameModifierTable tuning, InGameRandom random)
    {
        var quality = tuning.GetFloat(swing.Spot switch
        {
            HitSpot.CRITICAL => liner ? HballVelocity_CriticalLiner : HballVelocity_Critical,
            HitSpot.PERFECT => liner ? HballVelocity_PerfectLiner : HballVelocity_Perfect,
            HitSpot.GREAT => HballVelocity_Great,
            HitSpot.GOOD => HballVelocity_Good,
            _ => HballVelocity_Bad,
        });
        var timing = swing.HitTiming switch
        {
            HitTiming.Exact => tuning.GetFloat(HballVelocity_HTExact),
            HitTiming.Center => tuning.GetFloat(HballVelocity_HTCenter),
            _ => 0,
        };
        var limit = tuning.GetFloat(HballVelocityChangeLimit1);
        var ballPower = context.BallPower * (1 - context.Skills.Bonus.FriendlyPitcherRate);
        var pitcher = MathF.Min(limit * (context.Batter.CalculationPower(tuning) - ballPower), limit);

        var debuff = context.Skills.Debuff?.GetSpeedFactor(swing.Spot) ?? 1;
        var speed = debuff * ((quality + timing) * ((pitcher + swing.ResultV)
            * random.RandomRange(tuning.GetFloat(HballVelocityRanMin), tuning.GetFloat(HballVelocityRanMax))));
        if (context.Material == BallMaterialType.Normal)
            speed += context.Item.Speed;

        speed += context.Skills.Turn.MonsterBat;
        speed += context.Skills.PullingHit(swing.ResultX, random);
        speed += context.Skills.PushingHit(swing.ResultX, random);
        speed += context.Skills.UseHotZone(context.Arrive.ZondId);
        speed += context.Skills.UseKillerBall(context.BallType);
        return DegreeTrigonometry.Floor2(speed * (1 - context.Skills.Turn.Exhaustion));
    }
}
