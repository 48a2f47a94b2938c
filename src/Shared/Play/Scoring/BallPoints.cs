using static GMType;

/// <summary>
/// The result of a hit. "CyclingHR" is a home run after which the player has hit home runs to left, centre and right field.
/// "PredictedHR" is a home run to the part of the field that earns a bonus.
/// </summary>
public enum BallResultType { Foul, Hit, Homerun, CyclingHR, PredictedHR, PredictedCyclingHR }

/// <summary>The points for a fair ball. The parts are separate so that each one can be displayed.</summary>
public readonly record struct BallPoints
{
    public BallResultType ResultType { get; init; }

    /// <summary>The points for the distance of the hit. Only full metres count.</summary>
    public int Distance { get; init; }

    public int Spot { get; init; }

    public int Objects { get; init; }

    public int Homerun { get; init; }
    public int PredictedHR { get; init; }
    public int CyclingHR { get; init; }

    /// <summary>The points that skills add for a fair ball that isn't a home run.</summary>
    public int HitBonus { get; init; }

    public int Sum => Distance + Spot + Objects + Homerun + PredictedHR + CyclingHR + HitBonus;

    /// <param name="homeruns">The number of home runs in a row, including this one.</param>
    /// <param name="predicted">The part of the field where a home run earns a bonus, or null.</param>
    public static BallPoints OfMatch(
        BallData ball, HitSpot spot, int homeruns, IReadOnlyList<HittableObjectType> objects,
        PredictedHomerunArea? predicted, SkillScoreBonus bonus, GameModifierTable tuning)
    {
        var distance = (int)ball.GetHittingDistance();
        if (!ball.IsHomeRun)
            return new() { ResultType = BallResultType.Hit, Distance = distance, HitBonus = (int)bonus.HitPointUP };

        var points = new HitScoreTable(tuning, challenge: false);
        var asPredicted = predicted is { } area && ball.PredictedHomerunArea == area;
        return new()
        {
            ResultType = (asPredicted, ball.CyclingHR) switch
            {
                (true, true) => BallResultType.PredictedCyclingHR,
                (true, false) => BallResultType.PredictedHR,
                (false, true) => BallResultType.CyclingHR,
                _ => BallResultType.Homerun,
            },
            Distance = distance,
            Spot = SpotPoints(spot, points, bonus),
            Objects = objects.Sum(points.GetObjectPoints),
            Homerun = HomerunPoints(ball, homeruns, points, bonus),
            PredictedHR = asPredicted ? tuning.GetInt(PointPredictedHomerun) + (int)bonus.PredictedHRPointUP : 0,
            CyclingHR = CyclingPoints(ball, points, bonus),
        };
    }

    /// <summary>Returns the points for a fair ball in the timed phase of the challenge.</summary>
    public static BallPoints OfScuffle(BallData ball, HitSpot spot, int homeruns, SkillScoreBonus bonus, GameModifierTable tuning)
    {
        var distance = tuning.GetInt(ChallengeScuffleTime_Point) * (int)ball.GetHittingDistance();
        if (!ball.IsHomeRun)
            return new() { ResultType = BallResultType.Hit, Distance = distance, HitBonus = (int)bonus.HitPointUP };

        var points = new HitScoreTable(tuning, challenge: true);
        return new()
        {
            ResultType = ball.CyclingHR ? BallResultType.CyclingHR : BallResultType.Homerun,
            Distance = distance,
            Spot = SpotPoints(spot, points, bonus),
            Homerun = HomerunPoints(ball, homeruns, points, bonus),
            CyclingHR = CyclingPoints(ball, points, bonus),
        };
    }

    /// <param name="factor">The factor from a skill that helps batters who are far behind, or 1.</param>
    public int GetTotal(float factor = 1) => (int)(Sum * factor);

    static int SpotPoints(HitSpot spot, HitScoreTable points, SkillScoreBonus bonus) =>
        points.GetSpotPoints(spot) + (spot == HitSpot.CRITICAL ? (int)bonus.CriticalPointUP : 0);

    static int HomerunPoints(BallData ball, int homeruns, HitScoreTable points, SkillScoreBonus bonus) =>
        (homeruns > 1 ? (points.Homerun * homeruns) + (int)bonus.ComboPointUP : points.Homerun)
        + (int)bonus.HomerunPointUP(ball.PredictedHomerunArea);

    static int CyclingPoints(BallData ball, HitScoreTable points, SkillScoreBonus bonus) => ball.CyclingHR
        ? (int)bonus.CyclingHRPointUP(ball.PredictedHomerunArea) + (int)(points.CyclingHomerun + bonus.CyclingPointUP)
        : 0;
}
