/// <summary>More sounds of the ballpark, in addition to those of <see cref="SoundType"/>.</summary>
public enum BallparkSound
{
    /// <summary>The crowd cheers, for example for a home run.</summary>
    Roar,

    /// <summary>The opponent hits a ball. Not played if there are several opponents.</summary>
    FarHit,

    /// <summary>The opponent gets points. Not played if there are several opponents.</summary>
    RivalScores,

    Foul,

    /// <summary>A pitch lands in the catcher's mitt, because the batter didn't swing.</summary>
    Mitt,

    End,
}
