/// <summary>Effects that play shows at a place in the park.</summary>
public enum StageEffect
{
    /// <summary>Nothing of its own: a film shows the hit.</summary>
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
