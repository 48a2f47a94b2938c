using static GMType;

/// <summary>The points for hits, either in normal matches or in the challenge.</summary>
public sealed class HitScoreTable
{
    readonly GameModifierTable tuning;
    readonly bool challenge;

    public HitScoreTable(GameModifierTable tuning, bool challenge)
    {
        this.tuning = tuning;
        this.challenge = challenge;
    }

    public int Homerun => tuning.GetInt(challenge ? Challenge_Homerun : PointHomerun);

    public float CyclingHomerun => tuning.GetFloat(challenge ? Challenge_CyclingHR : PointCyclingHomerun);

    /// <summary>Returns the points for the rating of a hit. The table lists them from a miss to a critical hit.</summary>
    public int GetSpotPoints(HitSpot spot) => spot == HitSpot.None ? 0
        : tuning.GetInt((challenge ? Challenge_Miss : PointBattingDecisionMiss) + (HitSpot.Miss - spot));

    public int GetObjectPoints(HittableObjectType type) => type switch
    {
        HittableObjectType.Scoreboard => tuning.GetInt(challenge ? Challenge_BoardHit : PointScoreboardHit),
        HittableObjectType.Pole => tuning.GetInt(challenge ? Challenge_PoleHit : PointPoleHit),
        HittableObjectType.Symbol => tuning.GetInt(challenge ? Challenge_SymbolHit : PointSymbolHit),
        HittableObjectType.ScoreObj500 => 500,
        HittableObjectType.ScoreObj800 => 800,
        HittableObjectType.ScoreObj1000 => 1000,
        HittableObjectType.FixedItem =>
            tuning.GetInt(PointFixedItemOBJ) * (challenge ? tuning.GetInt(ChallengeScuffleTime_Point) : 1),
        HittableObjectType.RandomBox => tuning.GetInt(Challenge_RandomchestHit),
        HittableObjectType.Clock => tuning.GetInt(Challenge_ClockHit),
        _ => 0,
    };
}
