using System.Numerics;
using SwingvaleTable;
using static GMType;

/// <summary>Tests each pair of a batter's skills against each opponent's skill, all active and at their highest level.</summary>
public class SkillPairTests
{
    static readonly HitSpot[] spots = [HitSpot.CRITICAL, HitSpot.PERFECT, HitSpot.GREAT, HitSpot.GOOD];

    /// <summary>Directions of hits, in degrees. Some skills only work on one side.</summary>
    static readonly float[] directions = [60, 90, 120];

    static readonly TableManager tables = PlayTables.All;
    static readonly BatterStats batter = new() { SwingSpeed = 20 };
    static readonly BatterBasic card = tables.BatterBasicTable.Container.Values.First();

    /// <summary>The swing that leads to the hardest hit without skills.</summary>
    static readonly float bestSwing = (Hardest([]) / (Tuned(HballVelocity_Critical) + Tuned(HballVelocity_HTExact))
        / Tuned(HballVelocityRanMax)) - Tuned(HballVelocityChangeLimit1);

    static readonly List<Passive> owned = [.. Best(acts: true).Select(static skill => Passive.Of(tables, skill)!)];
    static readonly List<Skill> sent = Best(acts: false);

    /// <summary>Includes pairs of the same skill, since a batter can have it from two sources.</summary>
    static IEnumerable<Passive[]> Pairs => owned.SelectMany(
        static (first, place) => owned.Skip(place).Select(second => (Passive[])[first, second]));

    [Fact]
    public void OpponentSkills_NeverHelpTheBatter()
    {
        foreach (var pair in Pairs)
        {
            var free = Hits(Begin(pair, opponentSkill: null));
            foreach (var opponentSkill in sent)
            {
                foreach (var (speed, before) in Hits(Begin(pair, opponentSkill)).Zip(free))
                    Assert.True(speed <= before, $"{Names(pair, opponentSkill)}: {speed} m/s instead of {before}.");
            }
        }
    }

    /// <summary>The hit area can be seen and moved, the ball can be hit, and the servers accept the hardest hit.</summary>
    [Fact]
    public void SkillCombinations_KeepEachTurnPlayable()
    {
        var pitches = tables.PitchingBallTable;
        var fastest = pitches.Container.Values.Where(static ball => ball.IsSpecial == 0).Max(static ball => ball.BallSpeedMax);
        foreach (var pair in Pairs)
        {
            var hardest = Hardest(pair);
            foreach (var opponentSkill in sent)
            {
                var (skills, names) = (Begin(pair, opponentSkill), Names(pair, opponentSkill));
                var turn = skills.Turn;
                var circle = 1 + turn.CircleGrowth;
                Assert.True(circle is > 0.55f and < 1.7f, $"{names}: circle size x {circle}, expected 0.55 to 1.7.");
                var cursor = turn.Glue * turn.Ice;
                Assert.True(cursor is > 0.4f and < 2, $"{names}: cursor speed x {cursor}, expected 0.4 to 2.");
                if (OpponentSkill.Of(tables, opponentSkill.SkillId)?.Ball is { } ball)
                    Assert.True(pitches.Item(ball.PitchingBallId)?.IsSpecial == 1 && ball.BallSpeed <= fastest, names);
                foreach (var speed in Hits(skills))
                    Assert.True(speed <= hardest, $"{names}: {speed} m/s, but the servers only accept {hardest}.");
            }
        }
    }

    static BatterSkills Begin(Passive[] passives, Skill? opponentSkill)
    {
        var skills = new BatterSkills(passives);
        skills.TurnStart(isBehind: true, new InGameRandom(seed: 3), OpponentSkill.Of(tables, opponentSkill?.SkillId ?? 0));
        return skills;
    }

    /// <summary>Returns the speeds of the best swing for each hit quality and direction.</summary>
    static List<float> Hits(BatterSkills skills) =>
        [.. spots.SelectMany(static _ => directions, (spot, side) => Hit(skills, spot, side))];

    static float Hit(BatterSkills skills, HitSpot spot, float side)
    {
        var swing = new Swing { Spot = spot, HitTiming = HitTiming.Exact, ResultX = side, ResultY = 30, ResultV = bestSwing };
        var at = new SwingContext { Batter = batter, Skills = skills, HitArea = default, BallPower = batter.Power };
        return Launcher.Launch(swing, at, Vector3.UnitY, tables.GameModifier, new InGameRandom(seed: 5), new(5)).V;
    }

    static float Hardest(Passive[] passives) => Launcher.HardestHit(
        new() { Card = card, Stats = batter, Passives = passives }, itemSpeed: 0, tables.GameModifier);

    static float Tuned(GMType value) => tables.GameModifier.GetFloat(value);

    /// <param name="acts">Whether to return skills that act by themselves, or those that opponents send.</param>
    static List<Skill> Best(bool acts) =>
    [
        .. tables.SkillTable.Container.Values
            .Where(skill =>
                tables.SkillBasicTable.Item(skill.SkillBasicId)!.OperationType == Passive.PassiveOperationType == acts)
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

    static string Names(Passive[] pair, Skill opponentSkill) =>
        $"{string.Join(" and ", pair.Select(static passive => NameOf(passive.Skill)))} against {NameOf(opponentSkill)}";

    static string NameOf(Skill skill) => tables.SkillBasicTable.Item(skill.SkillBasicId)!.SkillIcon;
}
