/// <summary>What else is heard in the park, beside the calls and effects of <see cref="SoundType"/>.</summary>
public enum ParkSound
{
    /// <summary>Everybody is on their feet: the ball is out.</summary>
    Roar,

    /// <summary>The rival's bat, on the other side of the seam.</summary>
    FarHit,

    /// <summary>The rival's points have arrived.</summary>
    RivalScores,

    Foul,

    /// <summary>A ball that nobody swings at ends in the catcher's mitt.</summary>
    Mitt,

    End,
}
