using System.Numerics;
using SwingvaleTable;

/// <summary>A pitch and the swing at it, with the values from which the hit is simulated.</summary>
/// <param name="Steps">The number of physics steps from the release of the ball to the start of the swing.</param>
/// <param name="Cursor">The point that the batter aimed at, in world coordinates.</param>
/// <param name="Seed">The seed of the match's random number generator at the start of the swing.</param>
public readonly record struct SimulatedSwing(
    PitchingBall Ball, int Speed, PitchingArrive Arrive, int Steps, Vector3 Cursor, ulong Seed);

/// <summary>Simulates pitches and swings by the rules of the game, without a scene.</summary>
public sealed class BattingSimulator(TableManager tables, PitchCurves curves, MatchBatter batter, PitcherBasic pitcher, int seed)
{
    readonly GameModifierTable tuning = tables.GameModifier;
    readonly PitchingBall[] pitches = [.. pitcher.GetBallIds().Select(tables.PitchingBallTable.Item).OfType<PitchingBall>()];

    readonly InGameRandom random = new((ulong)seed);
    readonly Random chance = new(seed);
    readonly BatterSkills skills = new(batter.Passives);
    readonly BezierCalculator path = new();

    public Swing Swing { get; } = new();

    /// <summary>The flight of the last ball that was hit.</summary>
    public BallData Ball { get; } = new();

    /// <summary>The pitcher's strength. By default, it is slightly higher than the batter's strength.</summary>
    public float BallPower { get; init; } = PitcherExtensions.CalculatePower(batter.Stats, tables.GameModifier);

    public BallPark Park { get; init; } = new(BallPark.StandardFence);

    /// <summary>The point where the ball leaves the pitcher's hand.</summary>
    public Vector3 Release { get; init; } = new(-0.85f, 1.93f, 16.9f);

    public BatterSkills Skills => skills;

    /// <summary>Starts the batter's turn, selects a pitch, and chooses the time and aim of the swing.</summary>
    /// <param name="opponentSkill">The skill that an opponent uses in this turn, or null.</param>
    /// <param name="isBehind">Whether the batter is far behind, which activates some skills.</param>
    public SimulatedSwing ChooseSwing(
        BattingAccuracy playerSkill, OpponentSkill? opponentSkill = null, bool isBehind = false)
    {
        var ball = pitches[random.RandomRange(0, pitches.Length)];
        var speed = random.RandomRange(ball.BallSpeedMin, ball.BallSpeedMax + 1);
        if (opponentSkill?.Ball is { } skillBall && tables.PitchingBallTable.Item(skillBall.PitchingBallId) is { } special)
            (ball, speed) = (special, skillBall.BallSpeed);
        var arrive = StrikeZoneArea.Standard.GetArrivePos(random.RandomRange(0, 9), random);
        var pitch = Throw(ball, speed, arrive);

        // The z position of the ball at which a perfect swing starts. This swing starts a random time earlier or later.
        var best = tuning.GetFloat(GMType.TimingDegreeN);
        var late = playerSkill.TimingError(chance) / Common.PhysicsStep;
        var steps = 0;
        for (; pitch.GetBallZ(-late) > best && !pitch.HasEnded; steps++)
            pitch.Step();
        var target = PitchMarkerPosition.At(arrive, (PitchingBallType)ball.PitchingBallType, pitch.Position);
        var cursor = StrikeZoneArea.Standard.Clamp(target + playerSkill.AimError(chance));
        var attempt = new SimulatedSwing(ball, speed, arrive, steps, cursor, random.GetRandom());
        skills.TurnStart(isBehind, random, opponentSkill);
        return attempt;
    }

    /// <summary>Simulates a swing. Returns true if the bat hit the ball. <see cref="Ball"/> then contains the flight.</summary>
    public bool PerformSwing(in SimulatedSwing attempt)
    {
        var pitch = Throw(attempt.Ball, attempt.Speed, attempt.Arrive);
        for (var step = 0; step < attempt.Steps; step++)
            pitch.Step();

        random.InitRandom(attempt.Seed);
        var context = new SwingConditions
        {
            Batter = batter.Stats,
            Skills = skills,
            HitArea = HitArea.Of(batter.Stats, skills.Turn.CircleGrowth, tuning),
            Arrive = attempt.Arrive,
            BallType = (PitchingBallType)attempt.Ball.PitchingBallType,
            Material = (BallMaterialType)attempt.Ball.BallMaterialType,
            BallPower = BallPower,
        };
        SwingJudge.Judge(Swing, context, pitch, attempt.Cursor, tuning, random);
        if (!Swing.HitsBall)
            return false;

        for (var frame = 0; !Swing.HitsBallAt(frame); frame++)
            pitch.Step();
        var hit = HitLaunchCalculator.Launch(Swing, context, pitch.Position, tuning, random, chance);
        BallFlight.Compute(BallFlightStart.FromHit(hit, batter.Stats.BallflightTime, tuning), Park, Ball);
        HitLaunchCalculator.UpdateRating(Swing, Ball);
        return true;
    }

    PitchFlight Throw(PitchingBall ball, int speed, PitchingArrive arrive)
    {
        curves.Get(ball.PrefabName).Fit(path, Release, arrive.ArrivePos, leftHand: false, default, random);
        return PitchFlight.Start(path, speed, tuning.GetFloat(GMType.StandardPitchingBallSpeed), Common.PhysicsStep);
    }
}
