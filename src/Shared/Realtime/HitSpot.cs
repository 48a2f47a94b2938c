/// <summary>How well the bat met the ball.</summary>
public enum HitSpot
{
    None = 0,
    CRITICAL = 1,
    PERFECT = 2,
    GREAT = 3,
    GOOD = 4,
    BAD = 5,
    Miss = 6,
}
