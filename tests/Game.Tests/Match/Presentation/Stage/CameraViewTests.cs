/*
 * Checks that the cameras which follow a batted ball keep it in the picture, unobstructed and well
 * framed. Fly computes a flight without a running scene, MatchCameraViews supplies or chooses a
 * view, and HomeRunCamera takes over the view for home runs. The tests then step through the
 * frames of the flight and project points with ToCameraSpace and InPicture. Some tests log in a
 * batter first, because the scoreboard's side, and with it the expected picture, depends on the
 * batting hand.
 */
using System.Numerics;
using Engine;

public sealed class CameraViewTests : IDisposable
{
    const float Aspect = 16f / 9;

    /// <summary>Names of a right- and a left-handed batter. The scoreboard stands on a different side for each.</summary>
    const string RightHander = "Pippa", LeftHander = "June";

    /// <summary>
    /// xUnit creates a new instance of this class for each test case, so each case gets its own
    /// match, which Dispose ends.
    /// </summary>
    readonly HeadlessMatch match = new(GameMode.Single);
    readonly BallPark park = new(BallPark.StandardFence);

    public void Dispose() => match.Dispose();

    // The ball must be visible from the moment when the camera starts to follow it.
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
    public void FlyingBall_IsVisibleInEveryCameraView(float direction, float elevation, float speed)
    {
        var flight = Fly(direction, elevation, speed);
        var last = Math.Min(flight.BoundFrame, flight.FrameTotal);
        for (var angle = CameraAngletype.HittingBall_1; angle <= CameraAngletype.HittingBall_21; angle++)
        {
            // Fouls are checked only in these two views. The first is the one that Choose returns
            // for a foul in the test of chosen views below.
            if (flight.IsFoul && angle is not (CameraAngletype.HittingBall + 6 or CameraAngletype.HittingBall_13))
                continue;
            var view = MatchCameraViews.Of(angle, flight);
            var end = flight.IsHomeRun ? new HomeRunCamera(flight, park) : null;
            // WaitTime is in seconds, so dividing by the physics step gives the index of the first
            // frame that the camera follows. The cast rounds down, which includes the frame in
            // progress at that moment.
            for (var frame = (int)(view.WaitTime / GameTime.PhysicsStep); frame < last; frame++)
            {
                var ball = flight.Position[frame];
                // Without a home run, end is null, so the whole expression before ?? is null and
                // the plain following view is used.
                var (place, towards, width) = end?.GetView(view, ball) ?? view.GetFollowingView(ball);
                var seen = ToCameraSpace(ball, place, towards);
                // Half of the picture's height in metres at the distance of the ball. With an
                // angle of 60 degrees and a ball 10 m ahead, this is 10 * tan(30°), about 5.8 m up
                // or down and 10.3 m to each side.
                var half = MathF.Tan(width * AngleMath.ToRadians / 2) * seen.Z;
                Assert.True(
                    seen.Z > 0 && MathF.Abs(seen.Y) < half && MathF.Abs(seen.X) < half * Aspect,
                    $"{angle}, frame {frame}: the ball is out of view at {seen}");
                Assert.True(place.Y > BallPark.GetBottomHeight(place) + 0.5f, $"{angle}, frame {frame}: camera below ground");
            }
        }
    }

    [Theory]
    [InlineData(RightHander)]
    [InlineData(LeftHander)]
    public void SpectatorStands_DoNotHideBall(string batter)
    {
        const int draws = 12, framesBetween = 30;
        TestDuel.LogIn(batter, GameMode.Single);
        var fences = new BallParkLoader(App.Current.Assets.FindBytes);
        var wrong = new List<string>();
        foreach (var name in Tables.BaseballStadiumTable.Container.Select(static row => row.StadiumResource).Distinct())
        {
            var (field, random) = (fences.Load(name), new InGameRandom());
            var stands = new CameraViewChecker(name, field);
            // 16 directions with 4 hits each make 64 flights for each ballpark.
            for (var direction = 0; direction <= 180; direction += 12)
            {
                foreach (var (elevation, speed) in ((int, int)[])[(6, 30), (38, 26), (38, 38), (55, 44)])
                {
                    var flight = Fly(direction, elevation, speed, field);
                    // The choice of a view is partly random, so several draws are made for the
                    // same flight, the first of them as a liner. Distinct then keeps a view that
                    // was drawn repeatedly from being watched twice.
                    var views = Enumerable.Range(0, draws)
                        .Select(draw => MatchCameraViews.Choose(flight, isLiner: draw == 0, random));
                    foreach (var angle in views.Distinct())
                        Watch(flight, angle, flight.IsHomeRun ? new HomeRunCamera(flight, field) : null);
                    // This view is also watched without the home run camera, even if the flight is
                    // a home run. Watch then continues to the last frame of the flight instead of
                    // stopping at the landing.
                    Watch(flight, CameraAngletype.HittingBall_13, end: null);
                }
            }

            void Watch(BallData flight, CameraAngletype angle, HomeRunCamera? end)
            {
                var view = MatchCameraViews.Of(angle, flight);
                var last = end is null ? flight.FrameTotal : flight.BoundFrame;
                // Samples every 30th frame, because each check can test many triangles of the
                // stands. The last frame may be included, so Position needs an entry at that
                // index.
                for (var frame = (int)(view.WaitTime / GameTime.PhysicsStep); frame <= last; frame += framesBetween)
                {
                    var ball = flight.Position[frame];
                    var (eye, _, _) = end?.GetView(view, ball) ?? view.GetFollowingView(ball);
                    if (stands.Find(eye, ball) is { } stand)
                        wrong.Add($"{name}, {angle}, ball to {flight.StartAngleX} at {ball}: {stand} hides it from {eye}");
                }
            }
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong.Take(10)));
    }

    // The landing point must be in the part of the picture that the HUD leaves free, with spectators who face the camera.
    [Theory]
    [InlineData(RightHander, 36, 37)]
    [InlineData(RightHander, 34, 41)]
    [InlineData(RightHander, 30, 50)]
    [InlineData(LeftHander, 34, 41)]
    public void HomeRunCamera_ShowsLandingPointAndSpectators(string batter, float elevation, float speed)
    {
        const int fewest = 3, boardEnds = 70, hedgeEnds = 106;
        const float lastRow = 1.07f;
        TestDuel.LogIn(batter, GameMode.Single);
        // Takes the directions 46 to 69 and 107 to 134, which leaves out the scoreboard and the
        // hedge. If the scoreboard is on the other side, each direction is mirrored, so 46 becomes
        // 134. Each seat lies 7% farther out than the top of the fence, at a fixed height of 9 m.
        // ToArray evaluates this after the login, which the side depends on.
        var seats = Enumerable.Range(46, 89).Where(static direction => direction is < boardEnds or > hedgeEnds)
            .Select(static direction => SpectatorSeating.ScoreboardSide > 0 ? direction : 180 - direction)
            .Select(direction => (park.GetFenceTop(direction) * lastRow) with { Y = 9 }).ToArray();
        var wrong = new List<string>();
        var seen = 0;
        for (var direction = 47f; direction <= 133; direction += 2)
        {
            var flight = Fly(direction, elevation, speed);
            if (!flight.IsHomeRun)
                continue;
            seen++;
            var end = new HomeRunCamera(flight, park);
            // Only the position of the camera at the moment of landing is needed here.
            // GetLandingView then turns the camera from this position towards the landing point.
            var (eye, _, _) = end.GetView(
                MatchCameraViews.All[(int)CameraAngletype.HittingBall_1], flight.Position[flight.BoundFrame]);
            var (towards, width) = end.GetLandingView(eye);
            var landing = InPicture(end.DisplayedLanding, eye, towards, width);
            // Counts the seats that are within the sides of the picture, above its lower edge and
            // lower than the landing point.
            var people = seats.Count(
                seat => InPicture(seat, eye, towards, width) is { X: > -1 and < 1, Y: > -1 } place && place.Y < landing.Y);
            // Compares the horizontal line of sight with the direction into the rows. For unit
            // vectors, the limit of 0.6 below corresponds to an angle of about 53 degrees.
            var facing = Vector3.Dot(
                Vector3.Normalize((end.SpectatorCentre - eye) with { Y = 0 }), SpectatorSeating.GetDirectionIntoRows(
                    end.SpectatorCentre, park));
            if (MathF.Abs(landing.X) > 0.1f || landing.Y is < -0.3f or > 0.2f || people < fewest || facing < 0.6f)
                wrong.Add($"{direction}: landing at {landing}, {people} seats, facing {facing}");
        }
        // Hits that stay in the park are skipped, so without this check the test would also pass
        // if none of the 44 directions gave a home run.
        Assert.True(seen > 20);
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    [Theory]
    [InlineData(RightHander)]
    [InlineData(LeftHander)]
    public void Scoreboard_CoversOnlySmallPartOfHomeRunView(string batter)
    {
        const float most = 0.2f;
        TestDuel.LogIn(batter, GameMode.Single);
        var crowded = new List<string>();
        for (var direction = 50; direction <= 130; direction += 2)
        {
            var flight = Fly(direction, 34, 41);
            for (var angle = CameraAngletype.HittingBall_1; angle <= CameraAngletype.HittingBall_21; angle++)
            {
                var view = MatchCameraViews.All[(int)angle];
                var end = new HomeRunCamera(flight, park);
                // Keeps the largest share over all frames, both while the camera follows the ball
                // and after it has turned from the same position to the landing point.
                var covered = 0f;
                for (var frame = flight.FenceOverFrame; frame <= flight.BoundFrame; frame++)
                {
                    var (eye, towards, width) = end.GetView(view, flight.Position[frame]);
                    covered = MathF.Max(covered, BoardShare(eye, towards, width));
                    (towards, width) = end.GetLandingView(eye);
                    covered = MathF.Max(covered, BoardShare(eye, towards, width));
                }
                if (covered > most)
                    crowded.Add($"{direction} {angle}: the board covers {covered:0.00} of the view");
            }
        }
        Assert.True(crowded.Count == 0, string.Join("\n", crowded));
    }

    /// <summary>Converts a position in the world to camera coordinates: right, up and forward.</summary>
    static Vector3 ToCameraSpace(Vector3 point, Vector3 eye, Vector3 towards) =>
        Vector3.Transform(point - eye, Quaternion.Inverse(AngleMath.LookAlong(towards, Vector3.UnitY)));

    /// <summary>Returns where a position in the world appears in the picture, from -1 at the left and lower edges to 1.</summary>
    static Vector2 InPicture(Vector3 point, Vector3 eye, Vector3 towards, float width)
    {
        var seen = ToCameraSpace(point, eye, towards);
        // Half of the picture's height at the depth of the point. The depth is at least 0.1 m, so
        // a point beside or behind the camera neither causes a division by zero nor flips the
        // signs of the result.
        var reach = MathF.Max(0.1f, seen.Z) * MathF.Tan(width * AngleMath.ToRadians / 2);
        return new Vector2(seen.X / Aspect, seen.Y) / reach;
    }

    /// <summary>Returns the share of the picture that the scoreboard covers, from 0 to 1.</summary>
    static float BoardShare(Vector3 eye, Vector3 towards, float width)
    {
        // The centre of the board and half of its size. X and Z change sign with the side of the
        // scoreboard, so position and slant are mirrored together.
        Vector3 middle = new(25.5f * SpectatorSeating.ScoreboardSide, 10.6f, 112.4f), half = new(
            8.4f, 4.3f, -1.8f * SpectatorSeating.ScoreboardSide);
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var (x, y) in ((int, int)[])[(-1, -1), (-1, 1), (1, -1), (1, 1)])
        {
            // Z uses the factor of X, because the board is a flat, slanted rectangle. With
            // ScoreboardSide at 1, the corner (1, 1) is at (33.9, 14.9, 110.6).
            var corner = middle + new Vector3(half.X * x, half.Y * y, half.Z * x);
            var place = InPicture(corner, eye, towards, width);
            (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
        }
        // Cuts the rectangle around the corners to the picture, which is 2 wide and 2 high, hence
        // the division by 4. A board from -0.5 to 0.5 across and from 0 to 0.8 in height covers 1
        // * 0.8 / 4 = 0.2. A board outside the picture has both edges clamped to the same value
        // and gives 0.
        var covered = Vector2.Clamp(high, -Vector2.One, Vector2.One) - Vector2.Clamp(low, -Vector2.One, Vector2.One);
        return covered.X * covered.Y / 4;
    }

    /// <summary>
    /// Several rows lie on either side of a limit. For hits against the fence, 74.9 and 75 degrees
    /// give views 16 and 15, and for short hits, 90 and 91 degrees give 9 and 10. The row with both
    /// a fence hit and a liner gives 16 instead of 20, so the fence takes precedence.
    /// </summary>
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
    public void CameraView_IsChosenByDirectionAndDistanceOfHit(
        bool isFoul, float direction, float distance, bool hitsFence, bool isLiner, int view)
    {
        var ball = new BallData
        {
            IsFoul = isFoul,
            StartAngleX = direction,
            Distance = distance,
            BoundFrame = 100,
            FenceHitFrame = hitsFence ? 100 : BallData.Never,
        };
        Assert.Equal(CameraAngletype.HittingBall + view, MatchCameraViews.Choose(ball, isLiner, new InGameRandom()));
    }

    /// <summary>
    /// Computes a complete flight that starts 0.85 m above the ground. Compute writes its result
    /// into the given BallData, so each call needs a new one. The standard park is used unless
    /// another is passed.
    /// </summary>
    BallData Fly(float direction, float elevation, float speed, BallPark? over = null)
    {
        var flight = new BallData();
        BallFlight.Compute(new(direction, elevation, speed, new Vector3(0, 0.85f, 0.45f)), over ?? park, flight);
        return flight;
    }
}
