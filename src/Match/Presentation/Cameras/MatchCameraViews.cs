using System.Numerics;

/// <summary>The camera views of a match. <see cref="CameraAngletype"/> contains their indexes.</summary>
public static class MatchCameraViews
{
    static readonly Vector3 field = new(0, 3, 60);

    // A camera behind the plate for batted balls. It stands slightly to the side, so that the ball's path looks curved.
    static readonly InGameVirtualCamera fromPlate = new(new(5, 3.4f, -9), field, 56)
    {
        WaitTime = 0.3f,
        GlideTime = 0.35f,
        FollowShare = 0.25f,
        RiseShare = 0.3f,
    };
    static readonly InGameVirtualCamera foul = fromPlate with
    {
        Position = new(0, 15, -13),
        FollowShare = 0.1f,
        FieldOfView = 60,
        MaxTurn = 70, // a camera that turns further would show the empty area behind the stands
    };
    static readonly InGameVirtualCamera chase = new(new(5, 5, -11), field, 58)
    {
        WaitTime = 0.3f,
        GlideTime = 0.35f,
        FollowShare = 0.86f,
        RiseShare = 0.8f,
        MinFieldOfView = 34,
    };
    // A camera that looks up at the ball from the side and shows little of the lawn. It suits matches with targets in the air.
    static readonly InGameVirtualCamera betweenTargets = fromPlate with
    {
        Position = new(24, 5, -6),
        FollowShare = 0.3f,
        RiseShare = 0.35f,
        MinFieldOfView = 14,
        LookUp = 0.12f,
    };
    static readonly InGameVirtualCamera liner = new(new(0, 2.2f, -7), field, 50)
    {
        WaitTime = 0.25f,
        GlideTime = 0.25f,
        FollowShare = 0.85f,
        RiseShare = 0.6f,
        MinFieldOfView = 30,
    };
    // A camera in the outfield that shows the left wall from the side. For a home run, it starts beside the infield instead.
    static readonly InGameVirtualCamera alongLeftWall = new(new(12, 14, 76), field, 54)
    {
        MinFieldOfView = 26,
        HomeRunPosition = new(25, 5, 4),
    };
    static readonly InGameVirtualCamera alongCentreWall = new(new(-44, 16, 68), field, 54)
    {
        MinFieldOfView = 26,
        HomeRunPosition = new(-20, 6, 2),
    };
    static readonly InGameVirtualCamera alongRightWall = alongLeftWall with
    {
        Position = new(-12, 14, 76),
        HomeRunPosition = new(-25, 5, 4),
    };
    // A camera high above the infield.
    static readonly InGameVirtualCamera overInfield = new(new(10, 15, 8), field, 58)
    {
        FollowShare = 0.12f,
        MinFieldOfView = 25,
    };

    public static readonly InGameVirtualCamera[] All =
    [
        new(new(0, 9, -17), new(0, 2, 26), 42), // view "Team", from high behind the plate
        new(BattingCamera.CameraPosition, BattingCamera.Target, BattingCamera.FieldOfView) // view "Hitter", from behind the plate
        {
            GlideTime = 0.3f,
            WaitTime = 0.2f,
            Detour = new(0, 2.5f, -5), // on a straight path from the field, the camera would fly through the batter's head
        },
        // The view "Tutorial13" shows a target in the air while the tutorial explains it.
        new(new(0, 4, 24), new(-8, 7.5f, 100), 34) { GlideTime = 0.5f, WaitTime = 0.1f },
        // The view "Tutorial14" shows the scoreboard while the tutorial explains it.
        new(new(0, 4, 24), new(22, 8, 112), 34) { GlideTime = 0.5f, WaitTime = 0.1f },
        // The view "Scuffle" shows the field at the start of the challenge mode.
        new(new(0, 3.4f, -9), new(0, 2.2f, 12), 40) { GlideTime = 0.6f, WaitTime = 0 },
        fromPlate, // view "HittingBall", which the method Choose replaces with one of the numbered views below
        fromPlate, // camera view 1, for a long ball to the left
        fromPlate, // camera view 2, for a long ball to the right
        chase, // camera view 3, which flies along with a long ball to the left
        chase with { Position = new(-5, 5, -11) }, // camera view 4, which flies along with a long ball to the right
        overInfield with { Position = new(-10, 15, 8) }, // camera view 5, from above, for a long ball to the left
        foul, // camera view 6, for a foul ball
        // Camera view 7 shows a ball that lands between the plate and the pitcher.
        new(new(0, 2.6f, -7), new(0, 1, 6), 48) { GlideTime = 0.2f, MinFieldOfView = 34 },
        overInfield, // camera view 8, from above, for a long ball to the right
        liner, // camera view 9, for short hits to the right. They use the same camera as line drives.
        liner, // camera view 10, for short hits to the left. They use the same camera as line drives.
        fromPlate, // camera view 11, for a long ball to centre field
        chase, // camera view 12, which flies along with a long ball to centre field
        betweenTargets, // camera view 13, from the side, for a long ball to centre field or a match with targets in the air
        alongLeftWall, // camera view 14, for a ball towards the left wall
        alongCentreWall, // camera view 15, for a ball towards the wall in centre field
        alongRightWall, // camera view 16, for a ball towards the right wall
        fromPlate, fromPlate, fromPlate, // camera views 17 to 19, which are unused
        liner, // camera view 20, for a line drive
        liner, // camera view 21, also for a line drive
        new(new(0, 1.5f, 4.6f), new(0, 1.6f, 0), 33) { WaitTime = 0 }, // view "Face", which shows the batter from the front
    ];

    /// <summary>Returns a camera view, adjusted to the batter and the ball.</summary>
    public static InGameVirtualCamera Of(CameraAngletype angle, BallData? ball = null)
    {
        var view = All[(int)angle];
        return angle switch
        {
            CameraAngletype.Tutorial14 =>
                view with { LookAt = view.LookAt with { X = view.LookAt.X * SpectatorSeating.ScoreboardSide } },
            // Fouls need another camera view, because this camera could follow them into the stands.
            CameraAngletype.HittingBall_13 when ball is { IsFoul: true } => foul,
            // For a ball to the right, the camera stands on the left side instead of the right.
            CameraAngletype.HittingBall_13 when ball is { StartAngleX: < 90 } =>
                view with { Position = view.Position with { X = -view.Position.X } },
            _ => view,
        };
    }

    /// <summary>Chooses the camera view for a batted ball by its flight. If several views fit, one is chosen at random.</summary>
    public static CameraAngletype Choose(BallData ball, bool isLiner, InGameRandom random)
    {
        var hitsFenceFirst = ball.BoundFrame >= ball.FenceHitFrame;
        var direction = ball.StartAngleX;
        if (ball.IsFoul)
            return View(6);
        if (ball.Distance < BallPark.MoundDistance)
            return View(7);
        if (ball.Distance < 60)
            return View(direction <= 90 ? 9 : 10);
        if (direction >= 105)
            return hitsFenceFirst ? View(14) : isLiner ? View(21) : ChooseOne(1, 3, 5, 14);
        if (direction < 75)
            return hitsFenceFirst ? View(16) : isLiner ? View(20) : ChooseOne(2, 4, 8, 16);
        return hitsFenceFirst ? View(15) : isLiner ? View(direction < 90 ? 21 : 20) : ChooseOne(11, 12, 15, 13);

        CameraAngletype ChooseOne(params ReadOnlySpan<int> views) => View(views[random.RandomRange(0, views.Length)]);

        static CameraAngletype View(int number) => CameraAngletype.HittingBall + number;
    }
}
