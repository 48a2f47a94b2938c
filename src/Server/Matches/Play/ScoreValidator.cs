using System.Numerics;
using Swingvale;

namespace Server;

/// <summary>
/// Limits the points that a player reports in a match. For every hit, it calculates the most points that the ball can have earned
/// by the rules of the game.
/// </summary>
/// <param name="items">IDs of the special balls that the player can choose. Not all protocols say which one was pitched.</param>
sealed class ScoreValidator(TableManager tables, MatchBatter batter, BallPark park, IEnumerable<int> items)
{
    /// <summary>Shortest possible time from one hit to the next, without the flight of the ball, in seconds.</summary>
    const double MinTurn = 2;

    /// <summary>Maximum number of balls that earn points without a reported hit, because the player was disconnected.</summary>
    const int MaxUnseen = 3;

    /// <summary>
    /// If a ball's direction differs by less than this angle from that of a foul pole, in degrees, the ball is assumed to hit the
    /// pole. Otherwise, it is assumed to hit the ballpark's landmark.
    /// </summary>
    const float PoleAngle = 6;

    /// <summary>Assumed flight distance of a ball whose hit wasn't reported, in metres.</summary>
    const float GoodDistance = 150;

    /// <summary>Two opposite corners of the space in which the bat can hit the ball, in metres.</summary>
    static readonly Vector3 nearest = new(-1, 0, 0.5f), farthest = new(1, 2.5f, 4);

    readonly GameModifierTable tuning = tables.GameModifier;
    readonly BallItem[] balls = [.. items.Append(BallItem.Plain).Select(id => BallItem.Of(tables, id))];
    readonly BatterSkills skills = new(batter.Passives);
    readonly bool keepsStreak = batter.Passives.Any(static skill => skill.Has(SkillEFBatterType.SEbatter_bf_ComboBlock));
    readonly HomeRunDirectionTracker cycle = new();
    readonly List<HittableObjectType> hitObjects = [];
    BallData flight = new(), other = new();

    DateTimeOffset start, earliest;
    BallMaterialType material;
    HitSpot spot;
    bool isPitched, isHit, isUnseen;
    int unseen, homeruns, booster;

    /// <summary>Number of balls whose points were reported, limited to the number that the elapsed time allows.</summary>
    public int Reported { get; private set; }

    /// <summary>The longest distance that any ball can have flown so far, in metres.</summary>
    public float Farthest { get; private set; }

    public void Begin(DateTimeOffset now) => (start, earliest) = (now, now);

    public void Pitch(IPitchMessage pitch)
    {
        (isPitched, isHit) = (true, false);
        hitObjects.Clear();
        material = (BallMaterialType)(tables.PitchingBallTable.Item(pitch.BallType)?.BallMaterialType ?? 0);
    }

    public void Hit(IHitMessage hit)
    {
        isHit = isPitched && PlayerActionRelay.IsValid(hit.V, hit.BallPosX, hit.BallPosY, hit.BallPosZ);
        if (!isHit)
            return;
        spot = hit.HitSpot is > (int)HitSpot.None and < (int)HitSpot.Miss ? (HitSpot)hit.HitSpot : HitSpot.BAD;
        hit.V = Math.Min(hit.V, HitLaunchCalculator.GetMaxSpeed(batter, balls.Max(static ball => ball.Speed), tuning));
        FindBestFlight(hit);
        Farthest = MathF.Max(Farthest, flight.Distance);
        booster += BoosterPointCalculator.GetPoints(spot, batter.Stats, tuning)
            + (int)batter.Passives.Where(static skill => skill.Has(SkillEFBatterType.SEbatter_bf_PHRCharger))
                .Sum(static skill => skill.Skill.EffectValue1);
    }

    public void Miss()
    {
        homeruns = keepsStreak ? homeruns : 0;
        booster += BoosterPointCalculator.GetPoints(HitSpot.Miss, batter.Stats, tuning);
    }

    public void AddObjectHit(SkillObjectType type) =>
        hitObjects.Add(type == SkillObjectType.Fixed ? HittableObjectType.FixedItem : HittableObjectType.Scoreboard);

    /// <summary>Called after a reconnection. The player may have hit the current ball while disconnected.</summary>
    public void HandleReconnect()
    {
        isUnseen = !isHit;
        (isPitched, material) = (true, isHit ? material : BallMaterialType.Normal);
        booster += BoosterPointCalculator.GetPoints(HitSpot.CRITICAL, batter.Stats, tuning);
    }

    /// <summary>Ends the current ball. Returns the reported points, limited to what the ball can have earned.</summary>
    public int EndBall(DateTimeOffset now, IScoreReport report)
    {
        Reported = Math.Min(Reported, (int)((now - start).TotalSeconds / MinTurn)) + 1;
        if (!isHit && isUnseen && unseen++ < MaxUnseen)
            AssumeGoodHit(report);
        var maxPoints = isHit ? MaxPoints(now, report) : 0;
        isPitched = isHit = isUnseen = false;
        return Math.Clamp(report.AddScore, 0, maxPoints);
    }

    public override string ToString() =>
        $"{spot} to {flight.StartHitAngleX:0}, {flight.StartHitAngleY:0} at {flight.StartHitV:0.0}, {material}, "
            + $"{flight.Distance:0} m, {flight.BallCheckResult}, {homeruns} in a row, round {string.Join(' ', cycle.Areas)}, "
            + $"{booster} of the gauge";

    int MaxPoints(DateTimeOffset now, IScoreReport report)
    {
        // Add to the previous limit, not to the current time, because a bad connection can deliver several reports at once.
        var next = earliest + TimeSpan.FromSeconds(MinTurn + (flight.BoundFrame * Common.PhysicsStep / 2));
        if (flight.IsFoul || now < next)
            return 0;
        earliest = next;
        if (report.ResultType < (int)BallResultType.Homerun)
            flight.BallCheckResult = BallData.FenceResult.None; // the player reported no home run, so don't count one
        if (!flight.IsHomeRun)
        {
            homeruns = keepsStreak ? homeruns : 0;
        }
        else
        {
            homeruns++;
            flight.CyclingHR = cycle.Mark(flight.PredictedHomerunArea) && cycle.IsComplete;
        }
        var isAnnounced = booster >= BoosterPointCalculator.FullGauge
            && report.ResultType is (int)BallResultType.PredictedHR or (int)BallResultType.PredictedCyclingHR;
        if (isAnnounced)
            booster -= BoosterPointCalculator.FullGauge;
        hitObjects.Add(IsNearPole(flight.StartHitAngleX) ? HittableObjectType.Pole : HittableObjectType.Symbol);
        return BallPoints.OfMatch(
            flight, spot, homeruns, hitObjects, isAnnounced ? flight.PredictedHomerunArea : null, skills.Bonus, tuning)
            .GetTotal(1 + batter.Passives.Where(static skill => skill.Has(SkillEFBatterType.SEbatter_bf_Berserk))
                .Sum(static skill => skill.Skill.EffectValue1));
    }

    /// <summary>
    /// Calculates the flight of a hit for each ball that the player can have chosen, and keeps the best one. Not all protocols
    /// say which ball was pitched.
    /// </summary>
    void FindBestFlight(IHitMessage hit)
    {
        var start = Vector3.Clamp(new(hit.BallPosX, hit.BallPosY, hit.BallPosZ), nearest, farthest);
        flight.BallCheckResult = BallData.FenceResult.None;
        flight.Distance = -1;
        foreach (var acceleration in balls.Select(static ball => ball.Acceleration).Distinct())
        {
            foreach (var isLiner in (ReadOnlySpan<bool>)[false, true])
            {
                var launch = new HittingBallParameter
                {
                    AngX = hit.X,
                    AngY = hit.Y,
                    V = hit.V,
                    StPos = start,
                    Type = material,
                    HitSpot = spot,
                    BLiner = isLiner && spot is HitSpot.CRITICAL or HitSpot.PERFECT,
                };
                BallFlight.Compute(
                    BallFlightStart.FromHit(launch, batter.Stats.BallflightTime + acceleration, tuning), park, other);
                if (Worth(other) > Worth(flight))
                    (flight, other) = (other, flight);
            }
        }

        static float Worth(BallData ball) => ball.IsFoul ? 0 : ball.Distance + (ball.IsHomeRun ? 1000 : 0);
    }

    /// <summary>Assumes a good hit for a ball that the player hit while disconnected.</summary>
    void AssumeGoodHit(IScoreReport report)
    {
        isHit = true;
        spot = HitSpot.CRITICAL;
        var area = (report.CyclingDirections ?? []).Zip(cycle.Areas).ToList()
            .FindIndex(static pair => pair.First && !pair.Second);
        flight.IsFoul = false;
        flight.BallCheckResult =
            report.ResultType >= (int)BallResultType.Homerun ? BallData.FenceResult.HomeRun : BallData.FenceResult.None;
        (flight.PredictedHomerunArea, flight.Distance, flight.BoundFrame) = ((PredictedHomerunArea)area, GoodDistance, 0);
        Farthest = MathF.Max(Farthest, GoodDistance);
    }

    static bool IsNearPole(float direction) =>
        MathF.Abs(direction - BallPark.FoulAngle) < PoleAngle || MathF.Abs(direction - 180 + BallPark.FoulAngle) < PoleAngle;
}
