using System.Numerics;

public class PitchTests
{
    static readonly Vector3 hand = new(-0.85f, 1.93f, 16.9f);
    static readonly PitchCurve slider = new(
        [
            new(new(0, 0, 18.4f), new(0, 0, 18.4f), new(0.2f, 0.3f, 12)),
            new(new(0, 0, 0), new(0.4f, 0.2f, 6), new(-0.2f, -0.1f, -1)),
            new(new(-0.3f, -0.4f, -3.5f), new(-0.2f, -0.3f, -2.5f), new(-0.3f, -0.4f, -3.5f)),
        ],
        new(0, 20, 0), []);

    readonly InGameRandom random = new(seed: 7);

    [Fact]
    public void PointsOnStraightPitchPath_AreEvenlySpaced()
    {
        var path = new BezierCalculator(
        [
            new(new(0, 0, 18), new(0, 0, 18), new(0, 0, 12)),
            new(new(0, 0, 0), new(0, 0, 6), new(0, 0, -1)),
            new(new(0, 0, -3), new(0, 0, -2), new(0, 0, -3)),
        ]);

        Assert.Equal(3f / 21, path.DummyRate, 1e-4f);
        foreach (var share in (float[])[-1, 0, 0.1f, 0.5f, 0.857f, 0.9f, 1, 2])
            Assert.Equal(18 - (21 * Math.Clamp(share, 0, 1)), path.GetPointInBezierCurve(share).Z, 0.02f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Pitches_ReachTheirTargetInTime(bool leftHand)
    {
        var path = new BezierCalculator();
        for (var cell = 0; cell < 9; cell++)
        {
            var target = StrikeZoneArea.Standard.GetArrivePos(cell, random).ArrivePos;
            slider.Fit(path, hand, target, leftHand, default, random);
            var pitch = PitchFlight.Start(path, ballMph: 86, standardSpeed: 86, stepLength: 0.02f);
            Assert.Equal(51, pitch.TotalFrame);

            for (var step = 0; step < pitch.TotalFrame; step++)
                pitch.Step();
            Assert.True(Vector3.Distance(target, pitch.Position) < 0.03f, $"Cell {cell}: {pitch.Position}, not {target}");
        }
    }

    [Fact]
    public void LeftHandedPitch_CurvesOppositeToARightHandedOne()
    {
        var right = BreakOf(leftHand: false);
        var left = BreakOf(leftHand: true);
        Assert.True(right > 0.05f);
        Assert.Equal(right, -left, 0.001f);

        float BreakOf(bool leftHand)
        {
            var path = new BezierCalculator();
            slider.Fit(path, new(0, 0.75f, 16.9f), new(0, 0.75f, 0), leftHand, default, random);
            return path.GetPointInBezierCurve(0.5f).X;
        }
    }

    [Fact]
    public void PitchTargets_LieInTheChosenStrikeZoneCell()
    {
        var zone = StrikeZoneArea.Standard;
        for (var i = 0; i < 900; i++)
        {
            var arrive = zone.GetArrivePos(i % 9, random);
            var (column, row) = (i % 3, i % 9 / 3);
            Assert.InRange(arrive.ArrivePos.X, -0.3f + (0.2f * column) + 0.0099f, -0.3f + (0.2f * (column + 1)) - 0.0099f);
            Assert.InRange(arrive.ArrivePos.Y, 1.08f - (0.22f * (row + 1)) + 0.0099f, 1.08f - (0.22f * row) - 0.0099f);
            Assert.Equal((column, row), ((arrive.SpotX - 1) / 3, (arrive.SpotY + 1) / 3));
            Assert.Equal((i % 9) + 1, arrive.ZondId);
            Assert.Equal(arrive.SpotX + (10 * arrive.SpotY), arrive.SpotID);
        }
    }
}
