using System.Numerics;
using Swingvale;

namespace Server;

/// <summary>
/// A player's balls in one game, as the server sees them. From each hit that is reported it works out, by the rules of play,
/// what the ball can have brought; what is claimed beyond that isn't the player's.
/// </summary>
/// <param name="items">The ball items that they may throw. Not every protocol says which one it was.</param>
sealed class BallWatch(TableManager tables, MatchBatter batter, BallPark park, IEnumerable<int> items)
{
    /// <summary>From the end of one ball's flight to the next hit, in the quickest game.</summary>
    const double LeastTurn = 2;

    /// <summary>Balls of a game that may count unseen: pitch or hit was reported while the line was lost.</summary>
    const int MostUnseen = 3;

    /// <summary>Degrees between which a ball can touch a pole; its landmark stands anywhere.</summary>
    const float PoleAngle = 6;

    /// <summary>Metres that a ball flies which nobody has seen.</summary>
    const float GoodDistance = 150;

    /// <summary>Bat and ball meet in this part of the field.</summary>
    static readonly Vector3 nearest = new(-1, 0, 0.5f), farthest = new(1, 2.5f, 4);

    readonly GameModifierTable tuning = tables.GameModifier;
    readonly BallItem[] balls = [.. items.Append(BallItem.Plain).Select(id => BallItem.Of(tables, id))];
    readonly BatterSkills skills = new(batter.Passives);
    readonly bool keepsRow = batter.Passives.Any(static skill => skill.Has(SkillEFBatterType.SEbatter_bf_ComboBlock));
    readonly CyclingRound round = new();
    readonly List<HittingColliderType> struck = [];
    BallData flight = new(), other = new();

    DateTimeOffset start, earliest;
    BallMaterialType material;
    HitSpot spot;
    bool isPitched, isHit, isUnseen;
    int unseen, homeruns, booster;

    /// <summary>Balls whose points were reported, and no more than can have been batted by then.</summary>
    public int Reported { get; private set; }

    /// <summary>Metres that the best ball can have flown.</summary>
    public float Farthest { get; private set; }

    public void Begin(DateTimeOffset now) => (start, earliest) = (now, now);

    public void Pitch(IPitch pitch)
    {
        (isPitched, isHit) = (true, false);
        struck.Clear();
        material = (BallMaterialType)(tables.PitchingBallTable.Item(pitch.BallType)?.BallMaterialType ?? 0);
    }

    public void Hit(IHit hit)
    {
        isHit = isPitched && Relay.IsSound(hit.V, hit.BallPosX, hit.BallPosY, hit.BallPosZ);
        if (!isHit)
            return;
        spot = hit.HitSpot is > (int)HitSpot.None and < (int)HitSpot.Miss ? (HitSpot)hit.HitSpot : HitSpot.BAD;
        hit.V = Math.Min(hit.V, Launcher.HardestHit(batter, balls.Max(static ball => ball.Speed), tuning));
        FindBestFlight(hit);
        Farthest = MathF.Max(Farthest, flight.Distance);
        booster += BoosterPoints.Of(spot, batter.Stats, tuning)
            + (int)batter.Passives.Where(static skill => skill.Has(SkillEFBatterType.SEbatter_bf_PHRCharger))
                .Sum(static skill => skill.Skill.EffectValue1);
    }

    public void Miss()
    {
        homeruns = keepsRow ? homeruns : 0;
        booster += BoosterPoints.Of(HitSpot.Miss, batter.Stats, tuning);
    }

    /// <summary>An object of the park was struck, as all have seen.</summary>
    public void Strike(SkillObjectType type) =>
        struck.Add(type == SkillObjectType.Fixed ? HittingColliderType.FixedItem : HittingColliderType.Scoreboard);

    /// <summary>The player is back from a lost connection.</summary>
    public void Forgive()
    {
        isUnseen = !isHit;
        (isPitched, material) = (true, isHit ? material : BallMaterialType.Normal);
        booster += BoosterPoints.Of(HitSpot.CRITICAL, batter.Stats, tuning);
    }

    /// <summary>Uses the ball up.</summary>
    /// <returns>The points that it brings.</returns>
    public int Take(DateTimeOffset now, IScoreResultQ told)
    {
        Reported = Math.Min(Reported, (int)((now - start).TotalSeconds / LeastTurn)) + 1;
        if (!isHit && isUnseen && unseen++ < MostUnseen)
            Imagine(told);
        var most = isHit ? Most(now, told) : 0;
        isPitched = isHit = isUnseen = false;
        return Math.Clamp(told.AddScore, 0, most);
    }

    public override string ToString() =>
        $"{spot} to {flight.StartHitAngleX:0}, {flight.StartHitAngleY:0} at {flight.StartHitV:0.0}, {material}, "
            + $"{flight.Distance:0} m, {flight.BallCheckResult}, {homeruns} in a row, round {string.Join(' ', round.Areas)}, "
            + $"{booster} of the gauge";

    int Most(DateTimeOffset now, IScoreResultQ told)
    {
        // A bad line brings reports late, and together: what counts is the time of all balls so far.
        var next = earliest + TimeSpan.FromSeconds(LeastTurn + (flight.BoundFrame * Common.PhysicsStep / 2));
        if (flight.IsFoul || now < next)
            return 0;
        earliest = next;
        if (told.ResultType < (int)BallResultType.Homerun)
            flight.BallCheckResult = BallData.FenceResult.None; // the farthest flight that was possible wasn't the real one
        if (!flight.IsHomeRun)
        {
            homeruns = keepsRow ? homeruns : 0;
        }
        else
        {
            homeruns++;
            flight.CyclingHR = round.Mark(flight.PredictedHomerunArea) && round.IsComplete;
        }
        var isAnnounced = booster >= BoosterPoints.FullGauge
            && told.ResultType is (int)BallResultType.PredictedHR or (int)BallResultType.PredictedCyclingHR;
        if (isAnnounced)
            booster -= BoosterPoints.FullGauge;
        struck.Add(IsNearPole(flight.StartHitAngleX) ? HittingColliderType.Pole : HittingColliderType.Symbol);
        return BallPoints.OfMatch(
            flight, spot, homeruns, struck, isAnnounced ? flight.PredictedHomerunArea : null, skills.Bonus, tuning)
            .Total(1 + batter.Passives.Where(static skill => skill.Has(SkillEFBatterType.SEbatter_bf_Berserk))
                .Sum(static skill => skill.Skill.EffectValue1));
    }

    /// <summary>Nobody proves that it was a line drive, or which ball was thrown: the farthest flight counts.</summary>
    void FindBestFlight(IHit hit)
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
                Flight.Compute(
                    FlightLaunch.FromHit(launch, batter.Stats.BallflightTime + acceleration, tuning), park, other);
                if (Worth(other) > Worth(flight))
                    (flight, other) = (other, flight);
            }
        }

        static float Worth(BallData ball) => ball.IsFoul ? 0 : ball.Distance + (ball.IsHomeRun ? 1000 : 0);
    }

    /// <summary>The line was lost while this ball was batted: it may have been a good one.</summary>
    void Imagine(IScoreResultQ told)
    {
        isHit = true;
        spot = HitSpot.CRITICAL;
        var area = (told.CyclingDirections ?? []).Zip(round.Areas).ToList().FindIndex(static pair => pair.First && !pair.Second);
        flight.IsFoul = false;
        flight.BallCheckResult =
            told.ResultType >= (int)BallResultType.Homerun ? BallData.FenceResult.HomeRun : BallData.FenceResult.None;
        (flight.PredictedHomerunArea, flight.Distance, flight.BoundFrame) = ((PredictedHomerunArea)area, GoodDistance, 0);
        Farthest = MathF.Max(Farthest, GoodDistance);
    }

    static bool IsNearPole(float direction) =>
        MathF.Abs(direction - BallPark.FoulAngle) < PoleAngle || MathF.Abs(direction - 180 + BallPark.FoulAngle) < PoleAngle;
}
