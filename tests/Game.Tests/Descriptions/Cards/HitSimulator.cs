using System.Numerics;
using Server;
using SwingvaleTable;

/// <summary>Simulates a hit with or without certain skills.</summary>
sealed class HitSimulator
{
    static readonly TableManager tables = GameFiles.Tables;
    static readonly GameModifierTable tuning = tables.GameModifier;

    readonly BallData ball = new() { BoundFrame = 80, Distance = 120 };

    /// <summary>Number of points that opponents take in the simulation if the player has no skill that protects points.</summary>
    public const int PointsAtStake = 1000;

    public static BatterStats Batter { get; } = new() { SwingSpeed = 32 };

    /// <summary>Simulates a hit, and returns a value for each <see cref="DescribedSkillEffect"/>, such as its speed.</summary>
    /// <param name="seed">The seed for the random numbers, which are the same with and without skills.</param>
    public float[] Play(SimulatedHit situation, IReadOnlyList<Passive> passives, ulong seed = 1)
    {
        var skills = new BatterSkills(passives);
        skills.TurnStart(situation.IsBehind, CreateRandom(seed), OpponentSkill.Of(tables, situation.OpponentSkill?.SkillId ?? 0));
        var gains = new float[(int)DescribedSkillEffect.End];
        gains[(int)DescribedSkillEffect.Circle] = HitArea.Of(Batter, skills.Turn.CircleGrowth, tuning).Diameter;
        gains[(int)DescribedSkillEffect.Speed] = Hit(Batter, skills, situation, CreateRandom(seed)).V;
        gains[(int)DescribedSkillEffect.Points] = PointsOf(situation, skills);
        gains[(int)DescribedSkillEffect.Gauge] = BoosterPointCalculator.GetPoints(situation.Spot, Batter, tuning)
            + BoosterPointCalculator.GetBonus(situation.Spot, skills.Turn);
        gains[(int)DescribedSkillEffect.SavedPoints] = PointsAtStake - TwoPlayerScoring.ProtectPoints(
            passives, PointsAtStake, new Random((int)seed), []);
        gains[(int)DescribedSkillEffect.SavedCombo] = skills.Turn.ComboBlock ? 1 : 0;
        return gains;
    }

    /// <summary>Simulates a hit with a fixed quality, independent of the batter's swing.</summary>
    public static HittingBallParameter Hit(
        BatterStats batter, BatterSkills skills, SimulatedHit situation, InGameRandom random, Random? chance = null,
        BallItem item = default)
    {
        var swing = new Swing { Spot = situation.Spot, ResultX = situation.Direction, ResultY = 40, ResultV = 36 };
        var at = new SwingConditions
        {
            Batter = batter,
            Skills = skills,
            HitArea = default,
            BallType = situation.Pitch,
            Arrive = new() { ZondId = situation.Cell },
            BallPower = PitcherExtensions.CalculatePower(batter, tuning) * situation.PitcherPower,
            Item = item,
        };
        return HitLaunchCalculator.Launch(swing, at, Vector3.UnitY, tuning, random, chance ?? new(1));
    }

    /// <summary>Simulates a swing at a fastball.</summary>
    /// <param name="offset">The distance between the batter's aim and the centre of the ball, in metres.</param>
    /// <param name="early">Number of simulation steps by which the swing is too early.</param>
    public static Swing Swing(BatterStats batter, Vector2 offset, int early = 0)
    {
        var at = new SwingConditions
        {
            Batter = batter,
            Skills = new([]),
            HitArea = HitArea.Of(batter, growth: 0, tuning),
            BallType = PitchingBallType.BallType_S_FourSeamFastball,
        };
        var pitch = PitchFlight.Start(new(), ballMph: 80, tuning.GetFloat(GMType.StandardPitchingBallSpeed), Common.PhysicsStep);
        while (pitch.GetBallZ(early) > tuning.GetFloat(GMType.TimingDegreeN))
            pitch.Step();
        var swing = new Swing();
        SwingJudge.Judge(swing, at, pitch, new(offset, 0), tuning, new InGameRandom(seed: 1));
        return swing;
    }

    /// <summary>Returns the number of physics steps until a long hit lands.</summary>
    public static int GetFlightTime(float quickness)
    {
        var flight = new BallData();
        var hit = new HittingBallParameter { AngX = 90, AngY = 31, V = 34, StPos = Vector3.UnitY };
        BallFlight.Compute(BallFlightStart.FromHit(hit, quickness, tuning), new(BallPark.StandardFence), flight);
        return flight.BoundFrame;
    }

    /// <summary>Returns the percentage of critical hits that become line drives.</summary>
    public static double LineDrives(BatterStats batter, BallItem item)
    {
        const int Hits = 4000;
        var (skills, random, chance) = (new BatterSkills([]), new InGameRandom(), new Random(1));
        var situation = new SimulatedHit { Spot = HitSpot.CRITICAL };
        return 100.0 * Enumerable.Range(0, Hits).Count(_ => Hit(batter, skills, situation, random, chance, item).BLiner) / Hits;
    }

    /// <summary>Creates a random generator and skips its first numbers, which are similar for similar seeds.</summary>
    static InGameRandom CreateRandom(ulong seed)
    {
        var random = new InGameRandom(seed);
        for (var i = 0; i < 50; i++)
            random.GetRandom();
        return random;
    }

    int PointsOf(SimulatedHit situation, BatterSkills skills)
    {
        ball.BallCheckResult = situation.IsHomerun ? BallData.FenceResult.HomeRun : BallData.FenceResult.None;
        ball.PredictedHomerunArea = FieldAreaFinder.GetArea(situation.Direction);
        ball.CyclingHR = situation.IsCycle;
        PredictedHomerunArea? called = situation.IsCalled ? ball.PredictedHomerunArea : null;
        return BallPoints.OfMatch(ball, situation.Spot, situation.IsInARow ? 2 : 1, [], called, skills.Bonus, tuning)
            .GetTotal(skills.Turn.BerserkerPointUP);
    }
}
