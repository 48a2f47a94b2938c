using System.Numerics;
using static BallData;

public class BallFlightTests
{
    static readonly Vector3 bat = new(0, 0.8f, 0.5f);

    readonly BallPark park = new(BallPark.StandardFence);
    readonly BallData ball = new();

    [Theory]
    [InlineData(90, 32, 42, FenceResult.HomeRun, false)]
    [InlineData(90, 18, 44, FenceResult.FenceHit, false)]
    [InlineData(90, 60, 12, FenceResult.None, false)]
    [InlineData(48, 32, 40, FenceResult.HomeRun, false)]
    [InlineData(42, 32, 40, FenceResult.FoulOver, true)]
    [InlineData(138, 32, 40, FenceResult.FoulOver, true)]
    [InlineData(20, 20, 20, FenceResult.FenceHit, true)]
    [InlineData(100, -10, 30, FenceResult.FenceHit, false)]
    [InlineData(90, 88, 20, FenceResult.None, false)]
    [InlineData(270, 40, 15, FenceResult.None, true)]
    public void LaunchAngleAndSpeed_DetermineHomeRunOrFoul(float x, float y, float v, FenceResult result, bool foul)
    {
        Fly(new(x, y, v, bat));
        Assert.Equal((result, foul), (ball.BallCheckResult, ball.IsFoul));
        Assert.True(ball.CheckTotalFrame <= ball.FrameTotal);
        var flown = ball.Position[..(ball.FrameTotal + 1)];
        Assert.All(flown, place => Assert.True(float.IsFinite(place.LengthSquared()) && place.Y >= 0));
    }

    [Fact]
    public void HitDistance_IsMeasuredToFirstGroundOrFenceContact()
    {
        Fly(new(90, 45, 25, bat));
        var free = 25f * 25 / 9.8f;
        Assert.InRange(ball.GetHittingDistance(), free, free + 1.5f);
        Assert.Equal(ball.Position[0], ball.Position[1]);
        Assert.InRange(ball.MaxHeightFrame * 0.035f, 1.8f, 1.9f);

        Fly(new(90, 18, 44, bat));
        Assert.Equal(ball.FenceHitFrame, ball.BoundFrame);
        Assert.Equal(116.6f - 0.5f, ball.GetHittingDistance(), 0.5f);
        Assert.True(ball.Velocity[ball.BoundFrame] < 44 * 0.21f);
        Assert.True(ball.Position[ball.FrameTotal].Z < 116);
    }

    /// <summary>The player's turn only continues after the ball has touched the ground.</summary>
    [Fact]
    public void WeaklyHitBall_ReachesTheGround()
    {
        for (var speed = 0f; speed < 4; speed += 0.25f)
        {
            for (var elevation = -40; elevation <= 90; elevation += 10)
            {
                Fly(new(90, elevation, speed, bat));
                Assert.InRange(ball.BoundFrame, 1, ball.FrameTotal);
            }
        }
    }

    [Fact]
    public void BallHitSteeperThanVertical_FliesBackwards()
    {
        Fly(new(90, 100, 20, bat));
        Assert.Equal((270f, 80f), (ball.StartAngleX, ball.StartAngleY));
        Assert.True(ball.Position[20].Z < 0);
    }

    [Fact]
    public void BallBouncingOverTheFence_IsADouble()
    {
        var low = new BallPark(BallPark.StandardFence.Select(point => point with { Y = 0.2f }));
        BallFlight.Compute(new(90, 14, 46, bat), low, ball);
        Assert.Equal(FenceResult.GroundRuleDouble, ball.BallCheckResult);
        Assert.True(ball.BoundFrame < ball.FenceOverFrame);
    }

    [Fact]
    public void LineDrive_RisesInAStraightLineBeforeItFalls()
    {
        Fly(new(75, 40, 34, bat) { FlyType = FlyType.LinearArc, FlyTypeValue = 0.95f });
        var top = ball.Position[ball.MaxHeightFrame];
        for (var i = 1; i < ball.MaxHeightFrame; i++)
            Assert.True(Vector3.Distance(ball.Position[i], Vector3.Lerp(bat, top, (float)i / ball.MaxHeightFrame)) < 0.01f);
        var plain = ball.GetHittingDistance();
        Fly(new(75, 40, 34, bat));
        Assert.True(plain > ball.GetHittingDistance() + 5);
    }

    [Fact]
    public void LineDriveHitDownwards_IsAGroundBall()
    {
        Fly(new(90, -8, 30, bat) { Type = BallMaterialType.Tabletennis, FlyType = FlyType.LinearArc, FlyTypeValue = 0.85f });
        Assert.True(ball.Position[10].Z > 3);
        Assert.True(ball.FrameTotal < Never);
    }

    [Fact]
    public void TennisBall_DoesNotSpeedUpAfterHittingTheFence()
    {
        Fly(new(90, 16, 46, bat) { Type = BallMaterialType.Tennis, FlyType = FlyType.DecreaseArc, FlyTypeValue = 1 });
        Assert.Equal(FenceResult.FenceHit, ball.BallCheckResult);
        Assert.True(ball.Velocity[ball.FrameTotal] < 46 * 0.2f);
        Assert.True(ball.Position[ball.FrameTotal].Z > 80);
    }

    [Fact]
    public void DeflectedHomeRunBall_StillCountsAsAHomeRun()
    {
        Fly(new(90, 32, 42, bat));
        var distance = ball.GetHittingDistance();
        Fly(new(250, 20, 8, new(0, 10, 120)) { IsBatted = false });
        Assert.True(ball.IsHomeRun);
        Assert.Equal(distance, ball.Distance);
        Assert.Equal((250f, 90f), (ball.StartAngleX, ball.StartHitAngleX));
    }

    [Fact]
    public void RandomlyHitBalls_NeverFlyImpossiblyFar()
    {
        var random = new InGameRandom(seed: 5);
        for (var i = 0; i < 2_000; i++)
        {
            var launch = new BallFlightStart(
                random.RandomRange(0, 360), random.RandomRange(-90, 120), random.RandomRange(0f, 45f),
                new(random.RandomRange(-0.3f, 0.3f), random.RandomRange(0.4f, 1.1f), 0.5f))
            {
                FlyType = (FlyType)(i % 3),
                FlyTypeValue = 0.85f,
            };
            Fly(launch);
            var last = ball.Position[ball.FrameTotal];
            Assert.True(float.IsFinite(last.LengthSquared()) && last.Length() < 600, $"{launch} ends at {last}");
        }
    }

    [Theory]
    [InlineData(0, 0.15f)]
    [InlineData(1.2725f, 0.106f)]
    [InlineData(2.545f, 0)]
    [InlineData(5, 0)]
    public void PitchersMound_RisesTowardsItsMiddle(float offset, float height) =>
        Assert.Equal(height, BallPark.GetBottomHeight(new(offset, 0, BallPark.MoundDistance)), 0.001f);

    [Theory]
    [InlineData(90, 0, 116.6f)]
    [InlineData(45, 68.7f, 68.7f)]
    [InlineData(135, -68.7f, 68.7f)]
    public void TopOfTheFence_IsFoundInEveryDirection(float direction, float x, float z)
    {
        var top = park.GetFenceTop(direction);
        Assert.Equal(x, top.X, 0.2f);
        Assert.Equal(z, top.Z, 0.2f);
        Assert.InRange(top.Y, 3.8f, 4.1f);
    }

    /// <summary>Where the fence bends inwards, a ball close to it could pass through in a single simulation step.</summary>
    [Fact]
    public void BallFlyingOverABentFence_IsAlwaysDetected()
    {
        const float step = 0.01f;
        var bent = new BallPark(BallPark.StandardFence.Select(
            static point => point.Z == 94.5f ? new(MathF.CopySign(47.5f, point.X), point.Y, 86) : point));
        for (var direction = 45.01f; direction < 135; direction += 0.01f)
        {
            var wall = bent.GetFenceTop(direction);
            for (var before = 0.0002f; before < step; before += 0.0005f)
            {
                var crossing = bent.FenceCheck(wall * (1 - before), (wall * (1 - before + step)) with { Y = 30 });
                Assert.True(crossing >= BallPark.Cleared, $"Direction {direction}, {before} before the wall: {crossing}");
            }
        }
    }

    [Fact]
    public void FenceCollisionPoint_LiesOnTheFence()
    {
        var random = new InGameRandom(seed: 8);
        var (found, differ) = (0, 0);
        for (var i = 0; i < 2_000; i++)
        {
            var wall = park.GetFenceTop(random.RandomRange(46f, 134f));
            var before = wall with { Y = random.RandomRange(0.5f, 9f) } * 0.99f;
            var after = before * 1.02f;
            var crossing = park.FenceCollisionCheck(before, after, out var place);
            if (crossing < 0)
                continue;
            found++;
            Assert.InRange(Common.DistanceXZ(place, wall), 0, 0.1f);
            Assert.Equal(crossing >= BallPark.Cleared, place.Y > wall.Y);
            differ += crossing == park.FenceCheck(before, after) ? 0 : 1;
        }
        Assert.InRange(found, 1_900, 2_000);
        Assert.InRange(differ, 0, 40);
        Assert.Equal(-1, park.FenceCollisionCheck(bat, bat * 1.1f, out _));
    }

    [Fact]
    public void RaisedFenceSection_StopsBallsUntilItIsDestroyed()
    {
        const int centre = 8;
        var high = park.SetFenceHigh(centre).SetFenceHigh(centre);
        Assert.Equal(park.GetFenceTop(95).Y + 6, high.GetFenceTop(95).Y, 0.01f);
        Assert.Equal(park.GetFenceTop(85), high.GetFenceTop(85));
        var (before, after) = (park.GetFenceTop(95) * 0.99f, (park.GetFenceTop(95) * 1.01f) with { Y = 8 });
        Assert.Equal(centre + BallPark.Cleared, park.FenceCheck(before, after));
        Assert.Equal(centre, high.FenceCheck(before, after));
        Assert.Equal(centre + BallPark.Cleared, high.DestroyFenceBlock().FenceCheck(before, after));
    }

    [Theory]
    [InlineData(Base.Base1, 0.1f, 0)]
    [InlineData(Base.Base2, -0.3f, 1)]
    [InlineData(Base.Base3, 0, 1)]
    [InlineData(Base.Base3, 0.6f, -1)]
    [InlineData(Base.Home, 0, -1)]
    public void BaseCollision_ReturnsWhichSideOfTheBaseWasHit(Base which, float offset, int side) =>
        Assert.Equal(side, BallPark.CollisionBase(BallPark.GetBasePos(which) + new Vector3(offset, 0, 0)));

    void Fly(BallFlightStart launch) => BallFlight.Compute(launch, park, ball);
}
