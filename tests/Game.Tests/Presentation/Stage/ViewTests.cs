using System.Numerics;
using Engine;

public class ViewTests
{
    const float Aspect = 16f / 9;

    // Every flight that a view can be asked to follow must be seen, from the moment the view shows it.
    [Theory]
    [InlineData(90, 38, 46)]
    [InlineData(112, 36, 44)]
    [InlineData(66, 42, 44)]
    [InlineData(84, 34, 40)]
    [InlineData(128, 30, 30)]
    [InlineData(72, 8, 30)]
    [InlineData(95, 70, 25)]
    [InlineData(150, 40, 35)]
    [InlineData(180, 50, 30)]
    public void TheBallStaysInThePictureOfEveryView(float direction, float elevation, float speed)
    {
        var flight = new BallData();
        Flight.Compute(
            new(direction, elevation, speed, new Vector3(0, 0.85f, 0.45f)), new BallPark(BallPark.StandardFence), flight);
        var last = Math.Min(flight.BoundFrame, flight.FrameTotal);
        for (var angle = CameraAngletype.HittingBall_1; angle <= CameraAngletype.HittingBall_21; angle++)
        {
            if ((direction is < 45 or > 135) && angle != CameraAngletype.HittingBall + 6)
                continue; // fouls have a view of their own
            var view = InGameViews.All[(int)angle];
            for (var frame = (int)(view.WaitTime / GameTime.PhysicsStep); frame < last; frame++)
            {
                var ball = flight.Position[frame];
                var place = view.PlaceFor(ball);
                var (towards, width) = view.Frame(place, ball);
                var seen = Vector3.Transform(ball - place, Quaternion.Inverse(Angles.LookAlong(towards, Vector3.UnitY)));
                var half = MathF.Tan(width * Angles.ToRadians / 2) * seen.Z;
                Assert.True(
                    seen.Z > 0 && MathF.Abs(seen.Y) < half && MathF.Abs(seen.X) < half * Aspect,
                    $"{angle}, frame {frame}: {seen}");
                Assert.True(place.Y > BallPark.GetBottomHeight(place) + 0.5f, $"{angle} is under the ground at frame {frame}.");
            }
        }
    }

    // Behind the wall lie hedges and stands. Whoever went along with the ball wants to see it come down.
    [Theory]
    [InlineData(90)]
    [InlineData(112)]
    public void AHomeRunIsSeenOverTheWallUntilItLands(float direction)
    {
        const float outside = 120, hedge = 6;
        var flight = new BallData();
        Flight.Compute(
            new(direction, 38, 46, new Vector3(0, 0.85f, 0.45f)), new BallPark(BallPark.StandardFence), flight);
        var view = InGameViews.All[(int)CameraAngletype.HittingBall + 12];
        var frame = Array.FindIndex(flight.Position, ball => Over(ball) > outside);
        for (; flight.Position[frame].Y > 2; frame++)
        {
            var ball = flight.Position[frame];
            var place = view.PlaceFor(ball);
            var sight = float.Lerp(place.Y, ball.Y, (outside - Over(place)) / (Over(ball) - Over(place)));
            Assert.True(sight > hedge, $"Frame {frame}: {ball} is hidden from {place}.");
        }

        static float Over(Vector3 point) => new Vector2(point.X, point.Z).Length();
    }

    /// <summary>It stands in right centre field, in every park at about the same place.</summary>
    [Theory]
    [InlineData(5, 112)]
    [InlineData(8, 60)]
    [InlineData(8, 66)]
    [InlineData(8, 73)]
    public void TheScoreboardHidesNoHomeRunFromTheTower(int view, float direction)
    {
        const float left = 17, right = 34, top = 15, depth = 112;
        var flight = new BallData();
        Flight.Compute(new(direction, 36, 44, new Vector3(0, 0.85f, 0.45f)), new BallPark(BallPark.StandardFence), flight);
        Assert.True(flight.IsHomeRun);
        for (var frame = flight.FenceOverFrame; frame <= flight.BoundFrame; frame++)
        {
            var ball = flight.Position[frame];
            var place = InGameViews.All[(int)CameraAngletype.HittingBall + view].PlaceFor(ball);
            var sight = Vector3.Lerp(place, ball, (depth - place.Z) / (ball.Z - place.Z));
            var isHidden = ball.Z > depth && sight.X is > left and < right && sight.Y < top;
            Assert.False(isHidden, $"Frame {frame}: {ball} is hidden from {place}.");
        }
    }

    [Theory]
    [InlineData(true, 90, 100, false, false, 6)]
    [InlineData(false, 90, 18.4f, false, false, 7)]
    [InlineData(false, 90, 59.9f, false, false, 9)]
    [InlineData(false, 91, 59.9f, false, false, 10)]
    [InlineData(false, 105, 100, true, false, 14)]
    [InlineData(false, 105, 100, false, true, 21)]
    [InlineData(false, 74.9f, 100, true, true, 16)]
    [InlineData(false, 74.9f, 100, false, true, 20)]
    [InlineData(false, 75, 100, true, true, 15)]
    [InlineData(false, 89, 60, false, true, 21)]
    [InlineData(false, 90, 60, false, true, 20)]
    public void EachFlightHasItsView(bool isFoul, float direction, float distance, bool hitsFence, bool isLiner, int view)
    {
        var ball = new BallData
        {
            IsFoul = isFoul,
            StartAngleX = direction,
            Distance = distance,
            BoundFrame = 100,
            FenceHitFrame = hitsFence ? 100 : BallData.Never,
        };
        Assert.Equal(CameraAngletype.HittingBall + view, InGameViews.Choose(ball, isLiner, new InGameRandom()));
    }
}
