/// <summary>The effects that the match logic can show at a position in the ballpark.</summary>
public enum BallparkEffect
{
    /// <summary>No effect, because a cutscene shows the hit.</summary>
    None = 0,

    HitBad,
    HitGood,
    HitGreat,
    LandSmoke,
    PoleHit,
    EventHit,
    DisplayHit,
    DisplayText,
    MissionHit,
    MissionDissolve,
    SingleBoxHit,
}
