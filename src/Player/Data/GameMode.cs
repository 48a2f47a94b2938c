public enum GameMode
{
    Single = 0,

    /// <summary>The duel.</summary>
    PVP = 1,

    CameraTest = 2,
    PitchingBallTest = 3,
    SkillTest = 4,
    Tournament = 5,
    BattleRoyale = 6,
    Tutorial = 7,

    /// <summary>The missions of a new player.</summary>
    Opening = 8,

    Challenge = 9,
    None = 10,
}
