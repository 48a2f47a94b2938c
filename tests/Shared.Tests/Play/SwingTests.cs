using System.Numerics;

public class SwingTests
{
    const float BestZ = 1.8f;

    static readonly GameModifierTable tuning = TestTables.Tuning;
    static readonly BatterStats batter = new() { SwingSpeed = 30 };
    static readonly PitchingArrive arrive = new() { ArrivePos = new(0, StrikeZoneArea.CenterHeight, 0), SpotX = 5, ZondId = 5 };

    readonly InGameRandom random = new(seed: 3);
    readonly Swing swing = new();

    static SwingConditions Context => new()
    {
        Batter = batter,
        Skills = new([]),
        HitArea = HitArea.Of(batter, growth: 0, tuning),
        Arrive = arrive,
        BallType = PitchingBallType.BallType_S_FourSeamFastball,
        BallPower = 545,
    };

    [Theory]
    [InlineData(8, SwingTiming.Miss, -100, 5)]
    [InlineData(3.0f, SwingTiming.Fast, -29, 4)]
    [InlineData(2.2f, SwingTiming.Good, -10, 3)]
    [InlineData(BestZ, SwingTiming.Good, 0, 3)]
    [InlineData(1.4f, SwingTiming.Good, 10, 3)]
    [InlineData(0.7f, SwingTiming.Slow, 27, 2)]
    [InlineData(-1.5f, SwingTiming.Miss, 100, 5)]
    public void SwingTime_DeterminesWhetherASwingIsEarlyGoodOrLate(float ballZ, SwingTiming timing, int gauge, int contact)
    {
        Judge(ballZ, Vector2.Zero);
        Assert.Equal(timing, swing.Timing);
        Assert.InRange(swing.TimingGauge, gauge - 5, gauge + 5);
        Assert.Equal(contact, FirstContact());
    }

    [Theory]
    [InlineData(0, 0.01f, HitSpot.CRITICAL)]
    [InlineData(0.04f, 0.02f, HitSpot.PERFECT)]
    [InlineData(0, -0.12f, HitSpot.GREAT)]
    [InlineData(0.19f, 0, HitSpot.GOOD)]
    [InlineData(0.18f, -0.18f, HitSpot.Miss)]
    public void Aim_DeterminesTheHitQuality(float x, float y, HitSpot spot)
    {
        Judge(BestZ, new(x, y));
        Assert.Equal(spot, swing.Spot);
        Assert.Equal(spot != HitSpot.Miss, swing.HitsBall);
    }

    [Theory]
    [InlineData(0.05f, 0.4f, AimErrorDirection.TooHigh)]
    [InlineData(0.05f, -0.4f, AimErrorDirection.TooLow)]
    [InlineData(-0.4f, 0.1f, AimErrorDirection.TooFarLeft)]
    [InlineData(0.4f, 0.1f, AimErrorDirection.TooFarRight)]
    [InlineData(0, 0, AimErrorDirection.None)]
    public void MissWithGoodTiming_ReportsWhichWayTheAimWasOff(float x, float y, AimErrorDirection error)
    {
        Judge(BestZ, new(x, y));
        Assert.Equal(error, swing.AimError);
        foreach (var outOfTime in (ReadOnlySpan<float>)[8, 4.5f, -0.7f])
        {
            Judge(outOfTime, new(x, y));
            Assert.Equal(AimErrorDirection.None, swing.AimError);
        }
    }

    [Fact]
    public void SwingSpeed_DependsOnTheBattersRarity()
    {
        Assert.Equal(tuning.GetFloat(GMType.SwingSpeed_Legend), BatterStats.GetSwingSpeed(GradeType.Legend, tuning));
        Assert.Equal(tuning.GetFloat(GMType.SwingSpeed_Normal), BatterStats.GetSwingSpeed(GradeType.End, tuning));
    }

    [Fact]
    public void HitExactlyOnARatingsBoundary_GetsTheLowerRating()
    {
        var area = Context.HitArea;
        Assert.Equal(HitSpot.PERFECT, area.GetHitSpot(area.CriticalRadius));
        Assert.Equal(HitSpot.GOOD, area.GetHitSpot(area.GreatRadius));
        Assert.Equal(HitSpot.Miss, area.GetHitSpot(area.HitRadius + HitArea.BallRadius));
        Assert.Equal(area.HitRadius * 1.3f, HitArea.Of(batter, growth: 0.3f, tuning).HitRadius, 1e-5f);
    }

    [Fact]
    public void SwingTimingAndAim_DetermineTheBallsDirection()
    {
        Judge(BestZ + 0.8f, Vector2.Zero);
        var early = swing.ResultX;
        Judge(BestZ - 0.8f, Vector2.Zero);
        Assert.True(early > 100 && swing.ResultX < 80);

        Judge(BestZ, new(0, -0.12f));
        var under = swing.ResultY;
        Judge(BestZ, new(0, 0.12f));
        Assert.True(under > swing.ResultY + 10, $"{under} should be above {swing.ResultY} + 10");
    }

    [Fact]
    public void BallsHitLessPrecisely_FlySlower()
    {
        var speeds = new List<float>();
        foreach (var offset in (float[])[0.01f, 0.05f, 0.09f, 0.18f])
        {
            Judge(BestZ, new(offset, 0));
            speeds.Add(HitLaunchCalculator.Launch(swing, Context, new(0, 0.75f, 0.2f), tuning, random, new(1)).V);
        }
        Assert.Equal(speeds.OrderDescending(), speeds);
        Assert.InRange(speeds[0], 35, 50);
    }

    [Theory]
    [InlineData(BallMaterialType.Normal, 2)]
    [InlineData(BallMaterialType.Tennis, 0)]
    public void BallWithSpeedBonus_FliesFasterUnlessItIsATennisBall(BallMaterialType material, float more)
    {
        Assert.Equal(more, SpeedWith(new(Id: 1, Speed: 2)) - SpeedWith(default), 0.02f);

        float SpeedWith(BallItem item)
        {
            Judge(BestZ, new(0.09f, 0));
            var context = Context with { Material = material, Item = item };
            return HitLaunchCalculator.Launch(swing, context, new(0, 0.75f, 0.2f), tuning, new(seed: 3), new(1)).V;
        }
    }

    [Fact]
    public void LateHit_StartsBallFlightHalfAMetreInFrontOfPlate()
    {
        Judge(BestZ, Vector2.Zero);
        Assert.Equal(0.5f, HitLaunchCalculator.Launch(swing, Context, new(0, 0.75f, 0.2f), tuning, random, new(1)).StPos.Z);
    }

    [Theory]
    [InlineData(HitSpot.PERFECT, 20, 42, -60, MissedHomeRunReason.TooLow)]
    [InlineData(HitSpot.GREAT, 68, 36, 0, MissedHomeRunReason.TooHigh)]
    [InlineData(HitSpot.GREAT, 42, 28, -60, MissedHomeRunReason.TooEarly)]
    [InlineData(HitSpot.GREAT, 42, 28, 60, MissedHomeRunReason.TooLate)]
    [InlineData(HitSpot.GREAT, 42, 28, 0, MissedHomeRunReason.TooShort)]
    [InlineData(HitSpot.PERFECT, 38, 44, 0, MissedHomeRunReason.None)]
    [InlineData(HitSpot.GOOD, 30, 30, 0, MissedHomeRunReason.TooFarRight)]
    [InlineData(HitSpot.GOOD, -4, 30, 0, MissedHomeRunReason.TooLow)]
    public void HitThatIsNoHomeRun_ReportsWhatWentWrong(
        HitSpot spot, int elevation, float speed, int timing, MissedHomeRunReason reason)
    {
        var ball = new BallData();
        BallFlight.Compute(new(90, elevation, speed, new(0, 0.8f, 0.5f)), new BallPark(BallPark.StandardFence), ball);
        (swing.Spot, swing.ResultY, swing.Offset) = (spot, elevation, new(-80, 0));
        (swing.TimingGauge, swing.HitTiming) = (timing, timing == 0 ? HitTiming.Exact : HitTiming.Good);
        Assert.Equal(reason, HitLaunchCalculator.GetMissedHomeRunReason(swing, ball));
    }

    /// <summary>The rating displayed after a hit, such as "Perfect", also depends on the flight of the ball.</summary>
    [Theory]
    [InlineData(38, 44, HitSpot.PERFECT)]
    [InlineData(20, 42, HitSpot.GOOD)]
    [InlineData(2, 42, HitSpot.BAD)]
    [InlineData(42, 28, HitSpot.GOOD)]
    public void LowOrShortFlight_ReducesDisplayedRatingOfPerfectSwing(int elevation, float speed, HitSpot spot)
    {
        var ball = new BallData();
        BallFlight.Compute(new(90, elevation, speed, new(0, 0.8f, 0.5f)), new BallPark(BallPark.StandardFence), ball);
        Assert.Equal(spot, HitLaunchCalculator.GetDisplayedRating(HitSpot.PERFECT, ball));
    }

    [Theory]
    [InlineData(90, false, 30, HitSpot.PERFECT)]
    [InlineData(40, true, 30, HitSpot.BAD)]
    [InlineData(90, false, 73, HitSpot.PERFECT)]
    [InlineData(90, false, 73.5f, HitSpot.BAD)]
    [InlineData(90, false, -22.5f, HitSpot.BAD)]
    public void FoulsAndVerySteepHits_AreRatedBad(float x, bool foul, float y, HitSpot spot)
    {
        swing.Spot = HitSpot.PERFECT;
        swing.ResultY = y;
        HitLaunchCalculator.UpdateRating(swing, new() { IsFoul = foul, StartAngleX = x });
        Assert.Equal(spot, swing.Spot);
    }

    /// <summary>The ball's angle is just outside the foul line. It stays fair because it was hit in front of the plate.</summary>
    [Fact]
    public void HomeRunJustInsideTheLeftPole_CountsAsAHitToTheLeft()
    {
        var ball = new BallData();
        BallFlight.Compute(new(136, 32, 40, new(0, 0.8f, 2.8f)), new BallPark(BallPark.StandardFence), ball);
        Assert.True(ball.IsHomeRun);
        HitLaunchCalculator.UpdateRating(swing, ball);
        Assert.Equal(PredictedHomerunArea.Left, ball.PredictedHomerunArea);
    }

    void Judge(float ballZ, Vector2 aimError)
    {
        var pitch = PitchFlight.Start(new([Straight(18), Straight(0), Straight(-3.5f)]), 86, 86, 0.02f);
        while (pitch.Position.Z > ballZ + 0.18f)
            pitch.Step();
        var cursor = arrive.ArrivePos + new Vector3(aimError, 0);
        SwingJudge.Judge(swing, Context, pitch, cursor, tuning, random);
    }

    int FirstContact() => Enumerable.Range(0, 10).First(swing.HitsBallAt);

    static BezierSegment Straight(float z)
    {
        var point = new Vector3(0, StrikeZoneArea.CenterHeight, z);
        return new(point, point + Vector3.UnitZ, point - Vector3.UnitZ);
    }
}
