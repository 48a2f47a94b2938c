using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>A pitch to a bot, with its result.</summary>
readonly record struct BotBattingResult
{
    public required PitchingBall Pitch { get; init; }
    public required int Speed { get; init; }

    /// <summary>The cell of the strike zone, from 1 to 9.</summary>
    public required int Cell { get; init; }

    /// <summary>Time from the release of the ball to the swing, in seconds.</summary>
    public required double SwingTime { get; init; }

    public bool HasSwung { get; init; }
    public bool IsHit { get; init; }
    public bool IsFoul => IsHit && ResultType == (int)BallResultType.Foul;

    /// <summary>The horizontal direction in which the ball leaves the bat, in whole degrees.</summary>
    public int AngleX { get; init; }

    /// <summary>The elevation at which the ball leaves the bat, in whole degrees.</summary>
    public int AngleY { get; init; }

    /// <summary>The launch speed, in metres per second.</summary>
    public float LaunchSpeed { get; init; }
    public HitSpot Spot { get; init; }

    /// <summary>Time until the ball first touches the ground or the fence, in seconds, or 0 if it never does.</summary>
    public double FlightTime { get; init; }

    /// <summary>The effects to show for the skills that have worked.</summary>
    public required IReadOnlyList<int> EffectEnumIds { get; init; }

    /// <summary>The kind of object that the ball has hit, if any. Such a hit makes a turn of an opponent harder.</summary>
    public SkillObjectType Strikes { get; init; }

    public int Points { get; init; }
    public int ResultType { get; init; }
}

/// <summary>Simulates a bot's turns. Unlike players, bots get no bonus for hit objects and predicted home runs.</summary>
sealed class BotBatter
{
    const double NoSwingProbability = 0.04;

    /// <summary>The factor for the aiming error while an opponent's skill disturbs the cursor or changes the ball.</summary>
    const float DisturbedAimFactor = 1.4f;

    readonly TableManager tables;
    readonly Random random;
    readonly BattingSimulator simulator;
    readonly SkillObjectHitbox? scoreboard;
    readonly HomeRunDirectionTracker cycle = new();
    int homeruns;

    /// <param name="random">The random source. With the same seed, the bot plays the same balls.</param>
    public BotBatter(
        MatchServices services, Random random, BaseballStadium park, MatchBatter batter, PitcherBasic pitcher, float ballPower)
    {
        (tables, this.random) = (services.Tables, random);
        var field = services.Fences.Load(park.StadiumResource);
        scoreboard = batter.IsRightHanded ? field.RightBoard : field.LeftBoard;
        simulator = new(tables, services.Curves, batter, pitcher, random.Next())
        {
            BallPower = ballPower,
            Park = field,
        };
    }

    /// <summary>Three values that state whether the bot has hit a home run to left, centre and right field.</summary>
    public IReadOnlyList<bool> Cycling => cycle.Areas;

    public void Reset()
    {
        homeruns = 0;
        cycle.Reset();
    }

    /// <param name="skillId">The ID of an opponent's skill that makes this pitch harder for the bot, or 0 for none.</param>
    /// <param name="isBehind">Whether the bot is far behind. Some skills only work in this case.</param>
    public BotBattingResult SimulateBall(BattingAccuracy skill, int skillId = 0, bool isBehind = false)
    {
        if (cycle.IsComplete)
            cycle.Reset();
        var effect = OpponentSkill.Of(tables, skillId);
        var attempt = simulator.ChooseSwing(
            DisturbsAim(effect) ? skill with { Aim = skill.Aim * DisturbedAimFactor } : skill, effect, isBehind);
        var standard = tables.GameModifier.GetFloat(GMType.StandardPitchingBallSpeed);
        var ball = new BotBattingResult
        {
            Pitch = attempt.Ball,
            Speed = attempt.Speed,
            Cell = attempt.Arrive.ZondId,
            // Players see every pitch to a bot at the standard speed. Adjust the time, so that the swing meets this ball.
            SwingTime = attempt.Steps * Common.PhysicsStep * attempt.Speed / standard,
            HasSwung = random.NextDouble() > NoSwingProbability,
            EffectEnumIds = [.. simulator.Skills.EffectEnumIds],
        };
        if (ball.HasSwung && simulator.PerformSwing(attempt))
            return AddResult(ball);
        homeruns = KeptStreak;
        return ball;
    }

    /// <summary>Length of the home run streak after a ball that is no home run. Usually 0, but a skill can keep it.</summary>
    int KeptStreak => simulator.Skills.Turn.ComboBlock ? homeruns : 0;

    static bool DisturbsAim(OpponentSkill? effect) => effect is not null && (effect.Ball is not null
        || effect.Has(SkillEFBatterType.SEbatter_de_Ink) || effect.Has(SkillEFBatterType.SEbatter_de_Glue)
        || effect.Has(SkillEFBatterType.SEbatter_de_Ice) || effect.Has(SkillEFBatterType.SEbatter_de_GreatStrain));

    BotBattingResult AddResult(BotBattingResult ball)
    {
        var flight = simulator.Ball;
        homeruns = flight.IsHomeRun ? homeruns + 1 : KeptStreak;
        flight.CyclingHR = flight.IsHomeRun && cycle.Mark(flight.PredictedHomerunArea) && cycle.IsComplete;
        var points = flight.IsFoul
            ? default
            : BallPoints.OfMatch(flight, simulator.Swing.Spot, homeruns, [], null, simulator.Skills.Bonus, tables.GameModifier);
        return ball with
        {
            IsHit = true,
            AngleX = (int)flight.StartHitAngleX,
            AngleY = (int)flight.StartHitAngleY,
            LaunchSpeed = flight.StartHitV,
            Spot = simulator.Swing.Spot,
            FlightTime = flight.BoundFrame == BallData.Never ? 0 : flight.BoundFrame * Common.PhysicsStep,
            Points = points.GetTotal(simulator.Skills.Turn.BerserkerPointUP),
            ResultType = (int)points.ResultType,
            Strikes = SkillObjectHitbox.BalloonTarget.IsHitBy(flight) ? SkillObjectType.Fixed
                : scoreboard?.IsHitBy(flight) == true ? SkillObjectType.Random
                : SkillObjectType.None,
        };
    }
}
