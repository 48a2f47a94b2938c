using System.Numerics;
using SwingvaleTable;

/// <summary>One pitch with the swing at it, complete enough to be played again anywhere.</summary>
/// <param name="Steps">Physics steps from the release to the press.</param>
/// <param name="Cursor">World point that the bat was aimed at.</param>
/// <param name="Seed">Seeds the match's generator at the press.</param>
public readonly record struct Attempt(
    PitchingBall Ball, int Speed, PitchingArrive Arrive, int Steps, Vector3 Cursor, ulong Seed);

/// <summary>Throws pitches at a batter and plays them by the rules of the game, without a scene.</summary>
public sealed class BattingCage(TableManager tables, PitchCurves curves, MatchBatter batter, PitcherBasic pitcher, int seed)
{
    readonly GameModifierTable tuning = tables.GameModifier;
    readonly PitchingBall[] pitches = [.. pitcher.BallIds().Select(tables.PitchingBallTable.Item).OfType<PitchingBall>()];

    readonly InGameRandom random = new((ulong)seed);
    readonly Random chance = new(seed);
    readonly BatterSkills skills = new(batter.Passives);
    readonly BezierCalculator path = new();

    public Swing Swing { get; } = new();

    /// <summary>The last ball that was hit.</summary>
    public BallData Ball { get; } = new();

    /// <summary>The pitcher's strength: where nothing else is said, that for somebody who bats alone.</summary>
    public float BallPower { get; init; } = Pitchers.PowerAgainst(batter.Stats, tables.GameModifier);

    /// <summary>The park whose fence stops the balls.</summary>
    public BallPark Park { get; init; } = new(BallPark.StandardFence);

    /// <summary>Where the ball leaves the pitcher's hand.</summary>
    public Vector3 Release { get; init; } = new(-0.85f, 1.93f, 16.9f);

    public BatterSkills Skills => skills;

    /// <summary>A pitch, and how this hand swings at it. The batter's turn begins.</summary>
    /// <param name="prank">What an opponent has sent for this pitch.</param>
    /// <param name="isBehind">The batter is far behind, and may have skills for that.</param>
    public Attempt Choose(BattingHand hand, Prank? prank = null, bool isBehind = false)
    {
        var ball = pitches[random.RandomRange(0, pitches.Length)];
        var speed = random.RandomRange(ball.BallSpeedMin, ball.BallSpeedMax + 1);
        if (prank?.Ball is { } sent && tables.PitchingBallTable.Item(sent.PitchingBallId) is { } odd)
            (ball, speed) = (odd, sent.BallSpeed);
        var arrive = StrikeZoneArea.Standard.GetArrivePos(random.RandomRange(0, 9), random);
        var pitch = Throw(ball, speed, arrive);

        // The hand presses when the ball seems to be at the best place, a little late or early.
        var best = tuning.GetFloat(GMType.TimingDegreeN);
        var late = hand.TimingError(chance) / Common.PhysicsStep;
        var steps = 0;
        for (; pitch.GetBallZ(-late) > best && !pitch.Ended; steps++)
            pitch.Step();
        var mark = ImpactMark.At(arrive, (PitchingBallType)ball.PitchingBallType, pitch.Position);
        var cursor = StrikeZoneArea.Standard.Hold(mark + hand.AimError(chance));
        var attempt = new Attempt(ball, speed, arrive, steps, cursor, random.GetRandom());
        skills.TurnStart(isBehind, random, prank);
        return attempt;
    }

    /// <returns>Whether the bat met the ball; <see cref="Ball"/> then has the flight.</returns>
    public bool Bat(in Attempt attempt)
    {
        var pitch = Throw(attempt.Ball, attempt.Speed, attempt.Arrive);
        for (var step = 0; step < attempt.Steps; step++)
            pitch.Step();

        random.InitRandom(attempt.Seed);
        var at = new AtBat
        {
            Batter = batter.Stats,
            Skills = skills,
            HitArea = HitArea.Of(batter.Stats, skills.Turn.CircleGrowth, tuning),
            Arrive = attempt.Arrive,
            BallType = (PitchingBallType)attempt.Ball.PitchingBallType,
            Material = (BallMaterialType)attempt.Ball.BallMaterialType,
            BallPower = BallPower,
        };
        SwingJudge.Judge(Swing, at, pitch, attempt.Cursor, tuning, random);
        if (!Swing.IsTimed)
            return false;

        for (var frame = 0; !Swing.MeetsAt(frame); frame++)
            pitch.Step();
        var hit = Launcher.Launch(Swing, at, pitch.Position, tuning, random, chance);
        Flight.Compute(FlightLaunch.FromHit(hit, batter.Stats.BallflightTime, tuning), Park, Ball);
        Launcher.Settle(Swing, Ball);
        return true;
    }

    PitchFlight Throw(PitchingBall ball, int speed, PitchingArrive arrive)
    {
        curves.Get(ball.PrefabName).Fit(path, Release, arrive.ArrivePos, leftHand: false, default, random);
        return PitchFlight.Start(path, speed, tuning.GetFloat(GMType.StandardPitchingBallSpeed), Common.PhysicsStep);
    }
}
