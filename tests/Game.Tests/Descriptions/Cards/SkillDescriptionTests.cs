/*
 * Compares what cards say about skills with what the skills do in simulated hits. The tests go
 * through the cards in Owned, take the table row of a skill and turn it into passives, usually
 * with a chance of 1 so that luck doesn't blur the result. Changes plays the same hit with and
 * without these passives, and the difference is compared with the card's words or numbers.
 * Mismatches collect in faults, and AssertNone reports them together at the end of a test.
 */
using SwingvaleTable;

/// <summary>Tests that skills have the effects, conditions and values that their cards show.</summary>
public sealed class SkillDescriptionTests : IDisposable
{
    /// <summary>
    /// Number of turns played to measure a chance. At a true chance of 50 %, the standard deviation
    /// over 2000 turns is about 1.1 percentage points, so ChanceTolerance leaves room for more than
    /// three of them.
    /// </summary>
    const int Turns = 2000;

    /// <summary>Allowed difference between a measured chance and the displayed one, in percentage points.</summary>
    const int ChanceTolerance = 4;

    const string Hint = "Fix the texts (content/texts/game/skills.json), the values (content/tables/Skill.json), the effects "
        + "(SkillEffect.json) or the code of the match.";

    static readonly TableManager tables = GameFiles.Tables;
    static readonly IReadOnlyList<Passive> nothing = [];

    readonly TestPlayer player = new();
    readonly HitSimulator simulator = new();
    readonly List<string> faults = [];

    /// <summary>All skills that players can own, with the cards that have them.</summary>
    static IEnumerable<(UserCardData Card, SkillBasic Skill)> Owned =>
    [
        .. from card in tables.SkillBasicTable.Container.Values
           where card.Enable
           select ((UserCardData)new UserSkillCard(card.SkillBasicId, 1, 1), card),
        .. from card in tables.BatterBasicTable.Container.Values
           from id in (int[])[card.BatterSkill01Id, card.BatterSkill02Id]
           where card.Enable && id > 0
           select ((UserCardData)new UserBatterCard(card.BatterBasicId, 1, 1), tables.SkillBasicTable.Item(id)!),
        .. from card in tables.EquipmentBasicTable.Container.Values
           where card.Enable && card.SkillBasicId > 0
           select ((UserCardData)new UserEquipmentCard(card.EquipBasicId, 1, 1), tables.SkillBasicTable.Item(card.SkillBasicId)!),
    ];

    public void Dispose() => player.Dispose();

    [Fact]
    public void Skills_HaveEffectsDescribedInGame()
    {
        foreach (var skill in Owned.Select(static owned => owned.Skill).Distinct())
        {
            var text = TextOf(skill.SkillInfoId);
            if (SkillDescriptionParser.GetBenefit(text) is { } gain)
                CompareWithWords(skill, text, gain);
            else
                faults.Add($"\"{text}\" is unknown to this test: add it to {nameof(SkillDescriptionParser)}.");
        }
        AssertNone();
    }

    [Fact]
    public void SkillValuesShownOnCards_MatchValuesUsedInMatch()
    {
        foreach (var (card, skill) in Owned)
        {
            // Ends the loop at the first level with a fault, so a wrong skill isn't reported again
            // for each higher level.
            var faultCount = faults.Count;
            for (card.Level = 1; card.Level <= card.GetMaxLevel() && faults.Count == faultCount; card.Level++)
            {
                var lines = CardStatFactory.Of(card);
                // Batter and equipment cards can show other lines too. Only lines with this
                // skill's icon and without a note are compared.
                if (card is not UserSkillCard)
                    lines = lines.FindAll(line => line.Icon == skill.SkillIcon + "_S" && line.Note.Length == 0);
                if (lines.Count > 0)
                    CompareWithNumbers(card, skill, lines);
            }
        }
        AssertNone();
    }

    /// <summary>When a batter has two skills with the same effect, the effects must add up.</summary>
    [Fact]
    public void TwoSkillsWithSameEffect_AddUp()
    {
        foreach (var (owner, talent) in Owned.Where(static owned => owned.Card is not UserSkillCard))
        {
            // Owned builds new card objects on each access, so the level set here doesn't reach
            // the cards of the inner loop.
            owner.Level = owner.GetMaxLevel();
            var own = WithFullChance(RowOf(owner, talent)!);
            foreach (var (card, skill) in Owned.Where(static owned => owned.Card is UserSkillCard))
            {
                var added = WithFullChance(RowOf(card, skill)!);
                if (SimulatedHit.All.FirstOrDefault(situation => IsLost(situation, added, own)) is { } situation)
                    faults.Add($"{card.GetName()} adds nothing to {NameOf(talent)} of {owner.GetName()} with {situation}.");
            }
        }
        AssertNone();

        // The added skill is lost if it helps alone but both together give no more than the
        // owner's skill. With 2 for the added skill, 3 for the owner's and 3 for both, 3 <= 3
        // reports it.
        bool IsLost(SimulatedHit situation, IReadOnlyList<Passive> added, IReadOnlyList<Passive> own) =>
            Changes(situation, added)
            .Zip(Changes(situation, own), Changes(situation, [.. added, .. own]))
            .Any(static change => change.First > 0 && change.Third <= change.Second);
    }

    [Fact]
    public void FriendlyWaveSkill_SpeedsUpHitsOfEverySelectableBatter()
    {
        const float least = 0.25f;
        var (card, _) = Owned.First(static owned => tables.SkillEffectTable.GetList(owned.Skill.SkilleffectId).Exists(
            static effect => effect.SkillEffectEmumId == (int)SkillEFBatterType.SEbatter_bf_FriendlyPitcher));
        card.Level = card.GetMaxLevel();
        var withCard = new BatterSkills(WithFullChance(((UserSkillCard)card).GetCurrentInfo()!));
        foreach (var basic in tables.BatterBasicTable.Container.Values.Where(static batter => batter.Enable))
        {
            var batter = MatchBatter.Of(tables, basic.BatterBasicId, 1, [], []).Stats;
            var gain = Hit(withCard) - Hit(new([]));
            if (gain < least)
                faults.Add($"{TextOf(basic.BatterNameId)}'s hits are only {gain:0.00} m/s faster with the top {card.GetName()}.");

            float Hit(BatterSkills skills) =>
                HitSimulator.Hit(batter, skills, new() { Spot = HitSpot.PERFECT }, new InGameRandom()).V;
        }
        AssertNone();
    }

    /// <summary>Checks that a skill has the described effect under the described condition only, and no other effect.</summary>
    void CompareWithWords(SkillBasic skill, string text, DescribedSkillEffect gain)
    {
        var row = tables.SkillTable.Get(skill.SkillBasicId, 1)!;
        var isMeant = SkillDescriptionParser.GetCondition(text);
        var passives = WithFullChance(row);
        foreach (var situation in SimulatedHit.All)
        {
            var changes = Changes(situation, passives);
            var helps = changes[(int)gain] > 0;
            // Where the described condition holds, the described effect must grow and no other may
            // change; elsewhere, nothing may change. The first situation that breaks this is
            // reported, and the chance isn't checked then.
            if (helps == isMeant(situation) && changes.Count(static change => change != 0) == (helps ? 1 : 0))
                continue;
            var found = helps == isMeant(situation) ? "it has more effects" : helps ? "it also works" : "it does nothing";
            faults.Add($"{NameOf(skill)}: \"{text}\" But with {situation} {found}.");
            return;
        }

        var showsChance = skill.Enable;
        // A text with "may" or "now and then" needs a chance below 1. Other texts may have such a
        // chance only if skill.Enable is set, which also gives the skill a card of its own in
        // Owned.
        if (SkillDescriptionParser.IsRandom(text) ? row.OperationRatio >= 1 : row.OperationRatio < 1 && !showsChance)
            faults.Add($"{NameOf(skill)}: \"{text}\" But it only works in {row.OperationRatio:P0} of all turns.");
    }

    void CompareWithNumbers(UserCardData card, SkillBasic skill, List<CardStat> lines)
    {
        var row = RowOf(card, skill);
        if (row is null || SkillDescriptionParser.GetBenefit(TextOf(skill.SkillInfoId)) is not { } gain)
            // Skips skills without a row or with an unknown description, because another test reports them.
            return;
        var passives = WithFullChance(row);
        var situations = SimulatedHit.All.Where(situation => Changes(situation, passives)[(int)gain] > 0).ToList();
        foreach (var line in lines)
        {
            if (line.Title == TextOf(SysMessageType.CardManage_OperationRatio))
            {
                // One measurement plays 4000 hits, 2000 with the skill and 2000 without, so only
                // the lowest and the highest level are measured.
                if (card.Level == 1 || card.Level == card.GetMaxLevel())
                    Compare(line, [Frequency(row, gain, situations)], ChanceTolerance);
            }
            else if (line.Amount > 0)
            {
                Compare(line, situations.Select(situation => AmountOf(line, gain, situation, passives)), Precision(line));
            }
        }

        void Compare(CardStat line, IEnumerable<double> played, double precision)
        {
            // One situation that reproduces the displayed amount is enough, since the strength can
            // differ between situations. DefaultIfEmpty supplies 0 if the skill helps in none.
            var nearest = played.DefaultIfEmpty().MinBy(amount => Math.Abs(amount - line.Amount));
            if (Math.Abs(nearest - line.Amount) > precision)
            {
                faults.Add($"{card.GetName()}, level {card.Level}: \"{line.Title} {line.Value}\", but in a match, it is "
                    + $"{nearest:0.##} at best.");
            }
        }
    }

    /// <summary>Returns the strength of a skill's effect in the unit that the card shows.</summary>
    double AmountOf(CardStat line, DescribedSkillEffect gain, SimulatedHit situation, IReadOnlyList<Passive> passives)
    {
        if (line.Format == TextOf(SysMessageType.SkillInfo3_UnitMinusPercent))
            return AmountOfPitcher(line, situation, passives);
        var (with, without) = (simulator.Play(situation, passives)[(int)gain], simulator.Play(situation, nothing)[(int)gain]);
        // The unit of the line decides the formula. A plain percentage is the gain over the same
        // hit without the skill: 1.2 with and 1.0 without give 100 * (1.2 / 1.0 - 1) = 20. Saved
        // points are a share of PointsAtStake instead.
        return line.Format == TextOf(SysMessageType.SkillInfo3_UnitSpeed) ? Common.ToMilesPerHour(with - without)
            : !line.Format.Contains('%') ? with - without
            : gain == DescribedSkillEffect.SavedPoints ? 100.0 * with / HitSimulator.PointsAtStake
            : 100 * ((with / without) - 1);
    }

    double AmountOfPitcher(CardStat line, SimulatedHit situation, IReadOnlyList<Passive> passives)
    {
        // A displayed 12 % must work like a pitcher with 0.88 times the power and no skill.
        var weaker = situation with { PitcherPower = situation.PitcherPower * (float)(1 - (line.Amount / 100)) };
        var difference = simulator.Play(situation, passives)[(int)DescribedSkillEffect.Speed]
            - simulator.Play(weaker, nothing)[(int)DescribedSkillEffect.Speed];
        // Returns the displayed amount itself if both speeds agree within 0.02, so Compare sees no
        // difference. The 0 marks a mismatch and isn't a measured value.
        return MathF.Abs(difference) < 0.02f ? line.Amount : 0;
    }

    static double Precision(CardStat line) => line.Format.Contains('%') ? 0.2 : 0.05;

    double Frequency(Skill row, DescribedSkillEffect gain, List<SimulatedHit> situations)
    {
        if (situations.Count == 0)
            return 0;
        // Keeps the row's real OperationRatio, unlike WithFullChance. Each turn has its own seed
        // from 1 to 2000, and if 500 turns show the effect, the result is 25.
        IReadOnlyList<Passive> passives = [Passive.Of(tables, row)!];
        var acted = Enumerable.Range(1, Turns).Count(turn => Changes(situations[0], passives, (ulong)turn)[(int)gain] > 0);
        return 100.0 * acted / Turns;
    }

    /// <summary>
    /// Both runs get the same seed, so that their random parts agree and the difference comes from
    /// the passives. The result is indexed by DescribedSkillEffect.
    /// </summary>
    float[] Changes(SimulatedHit situation, IReadOnlyList<Passive> passives, ulong seed = 1) =>
        [.. simulator.Play(situation, passives, seed).Zip(
            simulator.Play(situation, nothing, seed), static (with, without) => with - without)];

    /// <summary>Returns the table row of the skill that a card provides in a match, at the card's level.</summary>
    static Skill? RowOf(UserCardData card, SkillBasic skill)
    {
        // Equipment goes to GetSkills with 0 in the place of the batter's ID. As a batter can have
        // two skills, the filter below picks the wanted one; it gives null if the card doesn't
        // provide that skill at its level.
        var rows = card switch
        {
            UserSkillCard own => [own.GetCurrentInfo()],
            UserBatterCard => BatterAbilityCalculator.GetSkills(tables, card.BasicId, card.Level, [], []),
            UserEquipmentCard gear => BatterAbilityCalculator.GetSkills(tables, 0, 1, [gear.GetCurrentInfo()], []),
            _ => (IEnumerable<Skill?>)[],
        };
        return rows.FirstOrDefault(row => row?.SkillBasicId == skill.SkillBasicId);
    }

    /// <summary>
    /// Copies the row instead of changing it, because the tables are shared by all tests. If
    /// Passive.Of needs a further column, it must be copied here too, or the simulated skill lacks
    /// it.
    /// </summary>
    static IReadOnlyList<Passive> WithFullChance(Skill skill) =>
    [
        Passive.Of(tables, new()
        {
            SkillId = skill.SkillId,
            SkillBasicId = skill.SkillBasicId,
            OperationRatio = 1,
            EffectValue1 = skill.EffectValue1,
            SkillHballVelocityRatio = skill.SkillHballVelocityRatio,
        })!,
    ];

    static string NameOf(SkillBasic skill) => TextOf(skill.SkillNameId);

    void AssertNone() => Assert.True(faults.Count == 0, $"{string.Join('\n', faults)}\n{Hint}");
}
