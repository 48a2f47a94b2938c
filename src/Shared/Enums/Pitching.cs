/// <summary>
/// Names pitches, ball materials and pitcher poses by number.
/// </summary>
public enum PitchingBallType
{
    None = 0,
    BallType_S_FourSeamFastball = 1,
    BallType_S_TwoSeamFastball = 2,
    BallType_S_CircleChange = 3,
    BallType_S_CurveBall = 4,
    BallType_S_Slider = 5,
    BallType_S_ForkBall = 6,
    /// <summary>
    /// Materials follow another order, so no fixed offset converts a pitch to its BallMaterialType:
    /// DropBall is 7 and Drop 2, but TennisBall is 8 and Tennis 1.
    /// </summary>
    BallType_S_Ev_DropBall = 7,
    BallType_S_Ev_TennisBall = 8,
    BallType_S_Ev_TabletennisBall = 9,
    BallType_S_Ev_NinjaBall = 10,
    BallType_S_Ev_FogBall = 11,
    BallType_S_Ev_PhantomBall = 12,
    BallType_S_Ev_FlareBall = 13,
    BallType_S_Ev_LightningBall = 14,
    End = 15,
}

/// <summary>The materials of balls. All except <see cref="Normal"/> belong to a special pitch.</summary>
public enum BallMaterialType { Normal, Tennis, Drop, Tabletennis, Ninja, Fog, Phantom, Firefly, End }

public enum PitcherPoseType
{
    None = 0,
    Pitcher_LeftOver = 1,
    Pitcher_LeftSide = 2,
    Pitcher_LeftUnder = 3,
    Pitcher_RightOver = 4,
    Pitcher_RightSide = 5,
    Pitcher_RightUnder = 6,
    /// <summary>
    /// Left and right are one apart here, but three apart in the poses above, such as LeftOver 1
    /// and RightOver 4.
    /// </summary>
    Pitcher_LeftTQ = 7,
    Pitcher_RightTQ = 8,
    Pitcher_MachinePos = 9,
    End = 10,
}
