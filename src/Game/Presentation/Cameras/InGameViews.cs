using System.Numerics;

/// <summary>All views of a match, by the number of their angle.</summary>
static class InGameViews
{
    static readonly Vector3 field = new(0, 3, 60);

    // Ways to see a batted ball.
    static readonly InGameVirtualCamera fromPlate = new(new(0, 3.2f, -9), field, 46) { Glide = 0.35f, NarrowestView = 16, RoomAroundBall = 22 };
    static readonly InGameVirtualCamera chase = new(new(0, 5, -10), field, 44) { Glide = 0.35f, Chase = 0.62f, NarrowestView = 24, RoomAroundBall = 20 };
    static readonly InGameVirtualCamera liner = new(new(0, 1.8f, -6), field, 40) { Glide = 0.2f, Chase = 0.75f, NarrowestView = 26, RoomAroundBall = 14 };
    static readonly InGameVirtualCamera overLeftWall = new(new(-66, 17, 112), new(0, 2, 20), 42) { NarrowestView = 20, RoomAroundBall = 30 };
    static readonly InGameVirtualCamera overCentreWall = new(new(7, 19, 139), new(0, 2, 20), 42) { NarrowestView = 20, RoomAroundBall = 30 };
    static readonly InGameVirtualCamera overRightWall = overLeftWall with { Place = new(66, 17, 112) };
    static readonly InGameVirtualCamera leftTower = new(new(-44, 15, 8), field, 48) { NarrowestView = 18, RoomAroundBall = 24 };
    static readonly InGameVirtualCamera rightTower = leftTower with { Place = new(44, 15, 8) };

    public static readonly InGameVirtualCamera[] All =
    [
        new(new(0, 9, -17), new(0, 2, 26), 42), // Team
        new(BattingView.Eye, BattingView.Target, BattingView.FieldOfView) { Glide = 0.3f, WaitTime = 0.2f }, // Hitter
        new(new(0, 1.3f, -4), new(0, 1, 0)), // Tutorial13
        new(new(0, 1.3f, -4), new(0, 1, 0)), // Tutorial14
        new(new(0, 1.5f, -4.6f), new(0, 1.25f, 0), 32), // Scuffle
        fromPlate, // stands for the request to follow a ball; never shown itself
        fromPlate, // 1: high to the left
        fromPlate, // 2: high to the right
        chase, // 3: left
        chase, // 4: right
        rightTower, // 5: left, seen across the field
        fromPlate with { Place = new(0, 6, -14), FieldOfView = 54 }, // 6: foul
        new(new(0, 2.6f, -7), new(0, 1, 6), 44) { Glide = 0.2f, NarrowestView = 24 }, // 7: just before the plate
        leftTower, // 8: right, seen across the field
        liner, // 9: rolls to the right
        liner, // 10: rolls to the left
        fromPlate, // 11: centre
        chase, // 12: centre
        fromPlate with { Place = new(0, 7, -16), NarrowestView = 20 }, // 13: from high behind the plate
        overLeftWall, // 14
        overCentreWall, // 15
        overRightWall, // 16
        fromPlate, fromPlate, fromPlate, // 17 to 19 are never asked for
        liner, // 20: line drive to the right
        liner, // 21: line drive to the left
    ];

    /// <summary>Chooses the view of a batted ball by its flight. Some choices are drawn, from the match's own numbers.</summary>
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
            return hitsFenceFirst ? View(14) : isLiner ? View(21) : Draw(1, 3, 5, 14);
        if (direction < 75)
            return hitsFenceFirst ? View(16) : isLiner ? View(20) : Draw(2, 4, 8, 16);
        return hitsFenceFirst ? View(15) : isLiner ? View(direction < 90 ? 21 : 20) : Draw(11, 12, 15, 13);

        CameraAngletype Draw(params ReadOnlySpan<int> views) => View(views[random.RandomRange(0, views.Length)]);

        static CameraAngletype View(int number) => CameraAngletype.HittingBall + number;
    }
}
