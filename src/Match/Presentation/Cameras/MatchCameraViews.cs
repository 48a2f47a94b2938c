using System.Numerics;

/// <summary>The camera angles of a match, indexed by <see cref="CameraAngletype"/>.</summary>
public static class MatchCameraViews
{
    static readonly Vector3 field = new(0, 3, 60);

    // Angles for batted balls. They are slightly off-centre, so that the ball's path looks curved.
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
        MaxTurn = 70,
    };
    static readonly InGameVirtualCamera chase = new(new(5, 5, -11), field, 58)
    {
        WaitTime = 0.3f,
        GlideTime = 0.35f,
        FollowShare = 0.86f,
        RiseShare = 0.8f,
        MinFieldOfView = 34,
    };
    // A camera that looks up at the ball from the side, without much lawn or wall in the picture.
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
    // The camera looks along the top of the wall, while the ball comes from the plate and hits the wall. For a home run, the
    // camera starts in the infield.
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
    // A camera above the infield, which shows the ball landing behind the cheering spectators.
    static readonly InGameVirtualCamera overInfield = new(new(10, 15, 8), field, 58)
    {
        FollowShare = 0.12f,
        MinFieldOfView = 25,
    };

    public static readonly InGameVirtualCamera[] All =
    [
        new(new(0, 9, -17), new(0, 2, 26), 42), // Team
        new(BattingCamera.CameraPosition, BattingCamera.Target, BattingCamera.FieldOfView) // Hitter
        {
            GlideTime = 0.3f,
            WaitTime = 0.2f,
            Detour = new(0, 2.5f, -5), // a straight way back from the field would lead through the batter's head
        },
        // Tutorial13: shows an object in front of the wall
        new(new(0, 4, 24), new(-8, 7.5f, 100), 34) { GlideTime = 0.5f, WaitTime = 0.1f },
        new(new(0, 4, 24), new(22, 8, 112), 34) { GlideTime = 0.5f, WaitTime = 0.1f }, // Tutorial14: shows the scoreboard
        new(new(0, 3.4f, -9), new(0, 2.2f, 12), 40) { GlideTime = 0.6f, WaitTime = 0 }, // Scuffle: shows the targets
        fromPlate, // HittingBall: always replaced by one of the angles from 1 to 21
        fromPlate, // 1: from high above, to the left
        fromPlate, // 2: from high above, to the right
        chase, // 3: follows a ball to the left
        chase with { Position = new(-5, 5, -11) }, // 4: follows a ball to the right
        overInfield with { Position = new(-10, 15, 8) }, // 5: from above the infield, to the left
        foul, // 6: follows a foul ball
        new(new(0, 2.6f, -7), new(0, 1, 6), 48) { GlideTime = 0.2f, MinFieldOfView = 34 }, // 7: shows a ball that lands close by
        overInfield, // 8: from above the infield, to the right
        liner, // 9: follows a ball that rolls to the right
        liner, // 10: follows a ball that rolls to the left
        fromPlate, // 11: from high above, to centre field
        chase, // 12: follows a ball to centre field
        betweenTargets, // 13: passes between the targets
        alongLeftWall, // 14: along the left wall
        alongCentreWall, // 15: along the centre wall
        alongRightWall, // 16: along the right wall
        fromPlate, fromPlate, fromPlate, // 17 to 19: unused
        liner, // 20: follows a line drive to the right
        liner, // 21: follows a line drive to the left
        new(new(0, 1.5f, 4.6f), new(0, 1.6f, 0), 33) { WaitTime = 0 }, // Face: shows the batter in front of the stands
    ];

    /// <summary>Returns a camera angle, adjusted to the batter and the ball.</summary>
    public static InGameVirtualCamera Of(CameraAngletype angle, BallData? ball = null)
    {
        var view = All[(int)angle];
        return angle switch
        {
            CameraAngletype.Tutorial14 =>
                view with { LookAt = view.LookAt with { X = view.LookAt.X * SpectatorSeating.ScoreboardSide } },
            // Single play uses this angle for all balls. Fouls get another angle, because this one would follow them into the
            // stands. Otherwise, the camera is on the opposite side of the field from the ball.
            CameraAngletype.HittingBall_13 when ball is { IsFoul: true } => foul,
            CameraAngletype.HittingBall_13 when ball is { StartAngleX: < 90 } =>
                view with { Position = view.Position with { X = -view.Position.X } },
            _ => view,
        };
    }

    /// <summary>Chooses the angle for a batted ball by its flight. If several angles fit, one is chosen at random.</summary>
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
