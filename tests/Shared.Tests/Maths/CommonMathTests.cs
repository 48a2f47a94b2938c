using System.Numerics;

public class CommonMathTests
{
    [Fact]
    public void SineTable_HasStepsOfHalfADegree()
    {
        for (var angle = -720f; angle <= 720; angle += 0.5f)
        {
            Assert.Equal(MathF.Sin(angle * MathF.PI / 180), Common.Sin(angle), 1e-5f);
            Assert.Equal(MathF.Cos(angle * MathF.PI / 180), Common.Cos(angle), 1e-5f);
        }
        Assert.Equal(0.5f, Common.Sin(-210), 1e-5f);
        Assert.Equal(1, Common.Tan(-135), 1e-5f);
    }

    [Theory]
    [InlineData(10.29f, 20)]
    [InlineData(10.3f, 21)]
    [InlineData(10.7f, 21)]
    [InlineData(10.71f, 22)]
    [InlineData(180f, 360)]
    public void Angles_MapToTheRightSineTableEntries(float angle, int entry) => Assert.Equal(entry, Common.GetSamIndex(angle));

    [Theory]
    [InlineData(2.45f, 2)]
    [InlineData(2.5f, 3)]
    [InlineData(2.96f, 3)]
    [InlineData(-1.6f, -1)]
    public void RoundToInt_RoundsPositiveNumbersAndTruncatesNegativeOnes(float number, int rounded)
    {
        Assert.Equal(rounded, Common.RoundToInt(number));
        Assert.Equal(rounded, Common.RoundToInt((double)number));
    }

    [Fact]
    public void MetricUnits_AreConvertedToFeetAndMilesPerHour()
    {
        Assert.Equal(328, Common.MeterToFeet(100));
        Assert.Equal(328f, Common.MeterToFit(100, 1));
        Assert.Equal(2.7, Common.ToMilesPerHour(1.2));
        Assert.Equal(102, Common.GetFrame(10, 0, 35, Common.FlightFrameTime));
        var speed = Common.GetArcV0(120, 40, 9.8f);
        Assert.Equal(120, Common.GetArcDistance(speed, 40, 9.8f), 3);
        Assert.Equal(90, Common.AngleReflection(1, 0));
    }

    [Fact]
    public void LineSegments_IntersectEvenIfTheyOnlyShareTheirStart()
    {
        var at = new Vector3(0, 7, 0);
        Assert.True(Common.GetIntersectPoint(new(0, 0, 0), new(4, 0, 4), new(4, 0, 0), new(0, 0, 4), ref at));
        Assert.Equal(new Vector3(2, 7, 2), at);
        Assert.True(Common.GetIntersectPoint(new(1, 0, 1), new(4, 0, 4), new(1, 0, 1), new(0, 0, 4), ref at));
        Assert.Equal(new Vector3(1, 7, 1), at);
        Assert.False(Common.GetIntersectPoint(new(0, 0, 0), new(1, 0, 1), new(1, 0, 0), new(2, 0, 1), ref at));
        Assert.False(Common.GetIntersectPoint(new(0, 0, 0), new(1, 0, 1), new(4, 0, 0), new(0, 0, 4), ref at));
    }

    [Fact]
    public void PolygonChecks_DetectInnerPointsAndCrossingLines()
    {
        Vector3[] square = [new(0, 0, 0), new(2, 2, 0), new(2, 2, 2), new(0, 0, 2)];
        Assert.True(Common.PolygonInsidePointCheckerXZ(new(1, 9, 1), square));
        Assert.False(Common.PolygonInsidePointCheckerXZ(new(3, 0, 1), square));
        Assert.True(Common.GetIntersectionPolygon3D(square, new(1, 5, 1.5f), new(1, 4, 1.5f), out var hit));
        Assert.True(Vector3.Distance(new(1, 1, 1.5f), hit) < 1e-5f);
        Assert.False(Common.GetIntersectionPolygon3D(square, new(1, 5, 1.5f), new(1, 6, 1.5f), out _));
    }

    [Fact]
    public void Ellipse_ContainsPointsInsideItsEdge()
    {
        for (var angle = 0; angle < 360; angle += 15)
        {
            var rim = Common.GetEllipseXY(2, 1, 30, new(5, 5), angle);
            var way = rim - new Vector2(5, 5);
            Assert.True(Common.IsInEllipse(2, 1, 30, new(5, 5), rim - way * 0.01f));
            Assert.False(Common.IsInEllipse(2, 1, 30, new(5, 5), rim + way * 0.01f));
            Assert.True(Vector2.Distance(rim, Common.CheckAreaEllipse(2, 1, 30, new(5, 5), rim + way)) < 1e-3f);
        }
    }

    [Fact]
    public void MovementInSteps_NeverGoesPastItsTarget()
    {
        Assert.Equal(new Vector2(1, 0), Common.GetMoveTargetFrame(Vector2.Zero, new Vector2(1, 0), 5));
        Assert.Equal(new Vector2(-3, -4), Common.GetMoveTargetFrame(Vector2.Zero, new Vector2(-3, -4), 9));
        Assert.True(Vector2.Distance(new(-0.6f, -0.8f), Common.GetMoveTargetFrame(Vector2.Zero, new Vector2(-3, -4), 1)) < 0.01f);
    }

    [Fact]
    public void RandomChoices_FollowTheirWeights()
    {
        var random = new Random(5);
        Assert.Equal(-1, Common.GetRandList(random, [0, 0]));
        Assert.Equal(-1, Common.GetRandList(random, Array.Empty<int>()));
        var picks = new int[4];
        for (var i = 0; i < 40000; i++)
        {
            picks[Common.GetRandList(random, [1, 0, 1, 2])]++;
            Assert.False(Common.RandRatio(random, 0));
            Assert.True(Common.RandRatio(random, 100));
        }
        Assert.Equal(0, picks[1]);
        Assert.InRange(picks[0], 9500, 10500);
        Assert.InRange(picks[3], 19500, 20500);
        Assert.Equal(3, Common.GetRandomNotRepetition(random, 1, 5, [1, 2, 4]));
    }
}
