public enum CameraAngletype
{
    None = -1,
    Team = 0,

    /// <summary>The view from behind the plate.</summary>
    Hitter = 1,

    Tutorial13 = 2,
    Tutorial14 = 3,
    Scuffle = 4,

    /// <summary>The view of a batted ball. The angle depends on the flight.</summary>
    HittingBall = 5,

    HittingBall_1 = 6,
    HittingBall_13 = 18,
    HittingBall_21 = 26,

    /// <summary>The view of the local player's batter from the front.</summary>
    Face = 27,

    HittingBall_30 = 35,
    Max = 36,
}
