using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>One pitch to a rival, and all that comes of it.</summary>
readonly record struct RivalBall
{
    public required PitchingBall Pitch { get; init; }
    public required int Speed { get; init; }

    /// <summary>The strike zone's cell, 1 to 9.</summary>
    public required int Cell { get; init; }

    /// <summary>Seconds from the release to the swing.</summary>
    public required double SwingTime { get; init; }

    public bool Swings { get; init; }
    public bool IsHit { get; init; }
    public bool IsFoul => IsHit && ResultType == (int)BallResultType.Foul;

    /// <summary>Launch angles in whole degrees.</summary>
    public int AngleX { get; init; }
    public int AngleY { get; init; }

    /// <summary>Metres per second.</summary>
    public float LaunchSpeed { get; init; }
    public HitSpot Spot { get; init; }

    /// <summary>Seconds until the ball first touches down.</summary>
    public double FlightTime { get; init; }

    /// <summary>What to show of the skills that worked.</summary>
    public required IReadOnlyList<int> EffectEnumIds { get; init; }

    /// <summary>What holds a skill and was struck.</summary>
    public SkillObjectType Strikes { get; init; }

    public int Points { get; init; }
    public int ResultType { get; init; }
}

/// <summary>Bats for a rival by the rules that hold for everybody.</summary>
sealed class RivalBat
{
    const double NoSwing = 0.04;

    /// <summary>How much worse somebody aims whose cursor doesn't go where they want, or whose ball is an odd one.</summary>
    const float Bothered = 1.4f;

    readonly TableManager tables;
    readonly Random random;
    readonly BattingCage cage;
    readonly SkillTarget? board;
    readonly CyclingRound round = new();
    int homeruns;

    /// <param name="random">The same numbers bring the same balls.</param>
    public RivalBat(
        MatchHall hall, Random random, BaseballStadium park, MatchBatter batter, PitcherBasic pitcher, int ballPower)
    {
        (tables, this.random) = (hall.Tables, random);
        var field = hall.Fences.Of(park.StadiumResource);
        board = batter.IsRightHanded ? field.RightBoard : field.LeftBoard;
        cage = new(tables, hall.Curves, batter, pitcher, random.Next())
        {
            BallPower = ballPower,
            Park = field,
        };
    }

    /// <summary>The thirds of the field that the current round of home runs has reached.</summary>
    public IReadOnlyList<bool> Cycling => round.Areas;

    public void Reset()
    {
        homeruns = 0;
        round.Reset();
    }

    /// <param name="sent">The skill that an opponent has sent for this pitch; 0 for none.</param>
    /// <param name="isBehind">The rival is far behind, and may have skills for that.</param>
    public RivalBall Choose(BattingHand hand, int sent = 0, bool isBehind = false)
    {
        if (round.IsComplete)
            round.Reset();
        var prank = Prank.Of(tables, sent);
        var attempt = cage.Choose(SpoilsAim(prank) ? hand with { Aim = hand.Aim * Bothered } : hand, prank, isBehind);
        var standard = tables.GameModifier.GetFloat(GMType.StandardPitchingBallSpeed);
        var ball = new RivalBall
        {
            Pitch = attempt.Ball,
            Speed = attempt.Speed,
            Cell = attempt.Arrive.ZondId,
            // A rival's pitches are shown at the standard speed, whatever they would have had.
            SwingTime = attempt.Steps * Common.PhysicsStep * attempt.Speed / standard,
            Swings = random.NextDouble() > NoSwing,
            EffectEnumIds = [.. cage.Skills.EffectEnumIds],
        };
        if (ball.Swings && cage.Bat(attempt))
            return Count(ball);
        homeruns = KeptRow;
        return ball;
    }

    /// <summary>Home runs in a row that a ball without one leaves.</summary>
    int KeptRow => cage.Skills.Turn.ComboBlock ? homeruns : 0;

    static bool SpoilsAim(Prank? prank) => prank is not null && (prank.Ball is not null
        || prank.Has(SkillEFBatterType.SEbatter_de_Ink) || prank.Has(SkillEFBatterType.SEbatter_de_Glue)
        || prank.Has(SkillEFBatterType.SEbatter_de_Ice) || prank.Has(SkillEFBatterType.SEbatter_de_GreatStrain));

    RivalBall Count(RivalBall ball)
    {
        var flight = cage.Ball;
        homeruns = flight.IsHomeRun ? homeruns + 1 : KeptRow;
        flight.CyclingHR = flight.IsHomeRun && round.Mark(flight.PredictedHomerunArea) && round.IsComplete;
        var points = flight.IsFoul
            ? default
            : BallPoints.OfMatch(flight, cage.Swing.Spot, homeruns, [], null, cage.Skills.Bonus, tables.GameModifier);
        return ball with
        {
            IsHit = true,
            AngleX = (int)flight.StartHitAngleX,
            AngleY = (int)flight.StartHitAngleY,
            LaunchSpeed = flight.StartHitV,
            Spot = cage.Swing.Spot,
            FlightTime = flight.BoundFrame == BallData.Never ? 0 : flight.BoundFrame * Common.PhysicsStep,
            Points = points.Total(cage.Skills.Turn.BerserkerPointUP),
            ResultType = (int)points.ResultType,
            Strikes = SkillTarget.Toy.IsStruckBy(flight) ? SkillObjectType.Fixed
                : board?.IsStruckBy(flight) == true ? SkillObjectType.Random
                : SkillObjectType.None,
        };
    }
}
