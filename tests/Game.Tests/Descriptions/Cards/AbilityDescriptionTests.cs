using System.Numerics;
using SwingvaleTable;

/// <summary>Tests that batters and equipment have the abilities that their cards describe.</summary>
public sealed class AbilityDescriptionTests : IDisposable
{
    static readonly TableManager tables = GameFiles.Tables;

    /// <summary>The abilities that cards can show, with their expected effects. Each new ability needs an entry.</summary>
    static readonly Dictionary<SysMessageType, Ability> abilities = new()
    {
        [SysMessageType.CardManage_Power] = new(
            static batter => batter.Power, static batter => batter with { Power = batter.Power + 100 },
            ("faster balls", static batter => HitSimulator.Swing(batter, Vector2.Zero).ResultV)),
        [SysMessageType.CardManage_Impact] = new(
            static batter => batter.Impact, static batter => batter with { Impact = batter.Impact + 100 },
            ("a larger critical area", static batter => HitArea.Of(batter, 0, tables.GameModifier).CriticalRadius),
            ("less speed lost by off-centre hits", static batter => -GetOffCentreLoss(batter))),
        [SysMessageType.CardManage_Contact] = new(
            static batter => batter.Contact, static batter => batter with { Contact = batter.Contact + 100 },
            ("hits closer to the middle of the field",
                static batter => -MathF.Abs(HitSimulator.Swing(batter, Vector2.Zero, early: 8).ResultX - 90)),
            ("hits closer to the best angle",
                static batter => -MathF.Abs(HitSimulator.Swing(batter, new(0, 0.1f)).ResultY - BestHeight))),
        [SysMessageType.CardManage_Flightspeed] = new(
            static batter => batter.BallflightTime, static batter => batter with { BallflightTime = batter.BallflightTime + 40 },
            ("a shorter flight", static batter => -HitSimulator.GetFlightTime(batter.BallflightTime))),
        [SysMessageType.CardManage_Liner] = new(
            static batter => batter.BatterAbilityLiner, static batter => batter with { BatterAbilityLiner = 10 },
            ("more line drives", static batter => (float)HitSimulator.LineDrives(batter, default))),
        [SysMessageType.CardManage_PHRPointUp] = new(
            static batter => MathF.Round((batter.PhrPointUp - 1) * 100), static batter => batter with { PhrPointUp = 1.1f },
            ("a boost gauge that fills faster", static batter => BoosterPointCalculator.GetPoints(
                HitSpot.GOOD, batter, tables.GameModifier))),
    };

    /// <summary>The ideal launch angle, in degrees. Batters with a high contact ability come closer to it.</summary>
    const float BestHeight = 31;

    readonly TestPlayer player = new();
    readonly List<string> faults = [];

    public void Dispose() => player.Dispose();

    [Fact]
    public void BatterAbilities_HaveEffectsDescribedInGame()
    {
        var batter = new BatterStats { Power = 400, Impact = 400, Contact = 400, SwingSpeed = 32 };
        foreach (var (title, ability) in abilities)
        {
            faults.AddRange(ability.Effects.Where(effect => effect.Play(ability.More(batter)) <= effect.Play(batter))
                .Select(effect => $"A higher {TextOf(title)} doesn't lead to {effect.Words}."));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Players choose batters by the ability values on their cards.</summary>
    [Fact]
    public void BatterWithHigherAbilityValues_HitsBallAtLeastAsFast()
    {
        var cards = tables.BatterTable.Container.Values.Select(static row =>
        {
            var basic = tables.BatterBasicTable.Item(row.BatterBasicId)!;
            var batter = StatsOf(basic, row.BatterLevelUpInfo, null);
            return (Name: $"{TextOf(basic.BatterNameId)} of level {row.BatterLevelUpInfo}", Batter: batter,
                Speed: HitSimulator.Swing(batter, Vector2.Zero).ResultV);
        }).ToList();
        foreach (var card in cards)
        {
            var better = cards.Find(other => other.Speed < card.Speed && IsAbove(other.Batter, card.Batter));
            if (better.Name is not null)
                faults.Add($"{better.Name} has better stats than {card.Name}, but hits slower: {better.Speed} to {card.Speed}.");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static bool IsAbove(BatterStats one, BatterStats other) =>
            one.Power >= other.Power && one.Impact >= other.Impact && one.Contact >= other.Contact;
    }

    [Fact]
    public void AbilityValuesShownOnCards_MatchValuesUsedInMatch()
    {
        var withoutAbilities = new BatterStats { Power = 0, Impact = 0, Contact = 0 };
        foreach (var basic in tables.BatterBasicTable.Container.Values.Where(static card => card.Enable))
            Compare(new UserBatterCard(basic.BatterBasicId, 1, 1), level => StatsOf(basic, level, null), withoutAbilities);

        var batter = tables.BatterBasicTable.Container.Values.First(static card => card.Enable);
        foreach (var basic in tables.EquipmentBasicTable.Container.Values.Where(static card => card.Enable))
        {
            Compare(
                new UserEquipmentCard(basic.EquipBasicId, 1, 1),
                level => StatsOf(batter, 1, tables.EquipmentTable.Get(basic.EquipBasicId, level)), StatsOf(batter, 1, null));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void EquipmentSkill_UnlocksAtLevelShownOnCard()
    {
        var gear = tables.EquipmentBasicTable.Container.Values;
        foreach (var basic in gear.Where(static gear => gear is { Enable: true, SkillBasicId: > 0 }))
        {
            var card = new UserEquipmentCard(basic.EquipBasicId, 1, 1);
            var (opens, grows) = (card.GetSkillOpenLv(), 0);
            Skill? before = null;
            for (card.Level = 1; card.Level <= card.GetMaxLevel(); card.Level++)
            {
                var skill = BatterAbilityCalculator.GetSkills(tables, 0, 1, [card.GetCurrentInfo()], []).SingleOrDefault();
                if (skill is null != card.Level < opens || (card.Level == grows && !IsStronger(skill, before)))
                    faults.Add($"{card.GetName()}, level {card.Level}: no effect of \"{CardStatFactory.Of(card)[^1].Title}\".");
                (before, grows) = (skill, card.NextSkillEquipmentLevel());
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static bool IsStronger(Skill? skill, Skill? before) => skill?.SkillHballVelocityRatio > (before?.SkillHballVelocityRatio ?? 0)
        || skill?.EffectValue1 > (before?.EffectValue1 ?? 0);

    void Compare(UserCardData card, Func<int, BatterStats> with, BatterStats without)
    {
        var skills = tables.SkillBasicTable.Container.Values.Select(static skill => skill.SkillIcon + "_S").ToHashSet();
        foreach (var level in (int[])[1, card.GetMaxLevel()])
        {
            card.Level = level;
            foreach (var line in CardStatFactory.Of(card).Where(line => !skills.Contains(line.Icon) && !line.IsEmpty))
            {
                var title = abilities.Keys.FirstOrDefault(title => TextOf(title) == line.Title);
                if (title == SysMessageType.None)
                {
                    faults.Add($"{card.GetName()} shows \"{line.Title} {line.Value}\", which is unknown to this test: "
                        + $"add a row to {nameof(abilities)}.");
                    continue;
                }
                var amount = abilities[title].Amount(with(level)) - abilities[title].Amount(without);
                if (Math.Abs(amount - line.Amount) > 0.01)
                    faults.Add($"{card.GetName()}, level {level}: \"{line.Title} {line.Value}\", but a match counts {amount}.");
            }
        }
    }

    static BatterStats StatsOf(BatterBasic batter, int level, Equipment? gear) =>
        MatchBatter.Of(tables, batter.BatterBasicId, level, gear is null ? [] : [gear], []).Stats;

    /// <summary>Power makes hits faster. Returns the share of this gain that an off-centre hit loses, from 0 to 1.</summary>
    static float GetOffCentreLoss(BatterStats batter)
    {
        var best = HitSimulator.Swing(batter, Vector2.Zero).ResultV;
        return (best - HitSimulator.Swing(batter, new(0.1f, 0)).ResultV) / (best - batter.SwingSpeed);
    }

    /// <param name="Amount">Returns the value of the ability from a batter's match data.</param>
    /// <param name="More">Returns the same batter with a higher value of the ability.</param>
    /// <param name="Effects">The effects that a higher value must have on a hit.</param>
    sealed record Ability(
        Func<BatterStats, float> Amount, Func<BatterStats, BatterStats> More,
        params (string Words, Func<BatterStats, float> Play)[] Effects);
}
