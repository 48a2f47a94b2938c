using System.Numerics;
using SwingvaleTable;
using static GMType;

/// <summary>Tests all pairs of skills that a batter can have, against each skill that an opponent can use.</summary>
public class SkillCombinationTests
{
    static readonly HitSpot[] spots = [HitSpot.CRITICAL, HitSpot.PERFECT, HitSpot.GREAT, HitSpot.GOOD];

    /// <summary>Directions of the tested hits, in degrees. Some skills only affect one direction.</summary>
    static readonly float[] directions = [60, 90, 120];

    static readonly TableManager tables = TestTables.All;
    static readonly BatterStats batter = new() { SwingSpeed = 20 };
    static readonly BatterBasic card = tables.BatterBasicTable.Container.Values.First();

    /// <summary>The value of <see cref="Swing.ResultV"/> for the hardest possible hit without skills.</summary>
    static readonly float swingSpeed = (GetMaxSpeed([]) / (Tuning(HballVelocity_Critical) + Tuning(HballVelocity_HTExact))
        / Tuning(HballVelocityRanMax)) - Tuning(HballVelocityChangeLimit1);

    static readonly List<Passive> passiveSkills =
        [.. GetBestSkills(passive: true).Select(static skill => Passive.Of(tables, skill)!)];
    static readonly List<Skill> opponentSkills = GetBestSkills(passive: false);

    /// <summary>All pairs of skills. Includes pairs of the same skill, since a batter can get a skill from two sources.</summary>
    static IEnumerable<Passive[]> Pairs => passiveSkills.SelectMany(
        static (first, place) => passiveSkills.Skip(place).Select(second => (Passive[])[first, second]));

    [Fact]
    public void SkillsUsedAgainstABatter_NeverIncreaseHitSpeed()
    {
        foreach (var pair in Pairs)
        {
            var speeds = GetHitSpeeds(StartTurn(pair, opponentSkill: null));
            foreach (var opponentSkill in opponentSkills)
            {
                foreach (var (speed, expected) in GetHitSpeeds(StartTurn(pair, opponentSkill)).Zip(speeds))
                    Assert.True(speed <= expected, $"{Describe(pair, opponentSkill)}: {speed} m/s instead of {expected}.");
            }
        }
    }

    [Fact]
    public void SkillCombinations_NeverMakeAimingOrPitchesUnplayable()
    {
        var pitches = tables.PitchingBallTable;
        var fastest = pitches.Container.Values.Where(static ball => ball.IsSpecial == 0).Max(static ball => ball.BallSpeedMax);
        foreach (var pair in Pairs)
        {
            var maxSpeed = GetMaxSpeed(pair);
            foreach (var opponentSkill in opponentSkills)
            {
                var (skills, names) = (StartTurn(pair, opponentSkill), Describe(pair, opponentSkill));
                var turn = skills.Turn;
                var circle = 1 + turn.CircleGrowth;
                Assert.True(circle is > 0.55f and < 1.7f, $"{names}: circle size x {circle}, expected 0.55 to 1.7.");
                var cursor = turn.Glue * turn.Ice;
                Assert.True(cursor is > 0.4f and < 2, $"{names}: cursor speed x {cursor}, expected 0.4 to 2.");
                if (OpponentSkill.Of(tables, opponentSkill.SkillId)?.Ball is { } ball)
                    Assert.True(pitches.Item(ball.PitchingBallId)?.IsSpecial == 1 && ball.BallSpeed <= fastest, names);
                foreach (var speed in GetHitSpeeds(skills))
                    Assert.True(speed <= maxSpeed, $"{names}: {speed} m/s, but the servers only accept {maxSpeed}.");
            }
        }
    }

    static BatterSkills StartTurn(Passive[] passives, Skill? opponentSkill)
    {
        var skills = new BatterSkills(passives);
        skills.TurnStart(isBehind: true, new InGameRandom(seed: 3), OpponentSkill.Of(tables, opponentSkill?.SkillId ?? 0));
        return skills;
    }

    /// <summary>Returns the speeds of the best swing for each hit quality and direction.</summary>
    static List<float> GetHitSpeeds(BatterSkills skills) =>
        [.. spots.SelectMany(static _ => directions, (spot, direction) => GetHitSpeed(skills, spot, direction))];

    static float GetHitSpeed(BatterSkills skills, HitSpot spot, float direction)
    {
        var swing = new Swing
        {
            Spot = spot,
            HitTiming = HitTiming.Exact,
            ResultX = direction,
            ResultY = 30,
            ResultV = swingSpeed,
        };
        var context = new SwingConditions { Batter = batter, Skills = skills, HitArea = default, BallPower = batter.Power };
        return HitLaunchCalculator.Launch(swing, context, Vector3.UnitY, tables.GameModifier, new InGameRandom(seed: 5),
            new(5)).V;
    }

    static float GetMaxSpeed(Passive[] passives) => HitLaunchCalculator.GetMaxSpeed(
        new() { Card = card, Stats = batter, Passives = passives }, itemSpeed: 0, tables.GameModifier);

    static float Tuning(GMType value) => tables.GameModifier.GetFloat(value);

    /// <param name="passive">True for skills that act automatically, false for skills that players use against opponents.</param>
    static List<Skill> GetBestSkills(bool passive) =>
    [
        .. tables.SkillTable.Container.Values
            .Where(skill =>
                tables.SkillBasicTable.Item(skill.SkillBasicId)!.OperationType == Passive.PassiveOperationType == passive)
            .GroupBy(static skill => skill.SkillBasicId)
            .Select(static levels => WithFullChance(levels.MaxBy(static skill => skill.SkillLv)!)),
    ];

    static Skill WithFullChance(Skill skill) => new()
    {
        SkillId = skill.SkillId,
        SkillBasicId = skill.SkillBasicId,
        OperationRatio = 1,
        EffectValue1 = skill.EffectValue1,
        SkillHballVelocityRatio = skill.SkillHballVelocityRatio,
    };

    static string Describe(Passive[] pair, Skill opponentSkill) =>
        $"{string.Join(" and ", pair.Select(static passive => GetName(passive.Skill)))} against {GetName(opponentSkill)}";

    static string GetName(Skill skill) => tables.SkillBasicTable.Item(skill.SkillBasicId)!.SkillIcon;
}
