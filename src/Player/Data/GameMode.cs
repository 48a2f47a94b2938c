public enum GameMode
{
    Single = 0,

    /// <summary>Duels between two players.</summary>
    PVP = 1,

    CameraTest = 2,
    PitchingBallTest = 3,
    SkillTest = 4,
    Tournament = 5,
    BattleRoyale = 6,
    Tutorial = 7,

    /// <summary>The missions for new players.</summary>
    Opening = 8,

    Challenge = 9,
    None = 10,
}
