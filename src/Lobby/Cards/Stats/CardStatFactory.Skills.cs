using SwingvaleTable;

/// <summary>The stats of skill cards, and of the skills that belong to batters and equipment.</summary>
public static partial class CardStatFactory
{
    static List<CardStat> OfSkill(UserSkillCard card)
    {
        if (card.GetBasic() is not { } basic || card.GetCurrentInfo() is not { } row)
            return [];
        var chance = Ability(
            "operationturn", SysMessageType.CardManage_OperationRatio, SysMessageType.CardManageTooltip_OperationRatio,
            row.OperationRatio * 100);
        List<CardStat> stats = [chance with { Format = "{0}%", IsAdditive = false }];
        if (basic.SkillInfoId2 > 0)
        {
            var effect = Ability("skillinfo", (SysMessageType)basic.SkillInfoId2, SysMessageType.None, 0);
            stats.Add(WithAmount(effect, basic, row.EffectValue1) with { IsAdditive = false });
        }

        if (row.SkillHballVelocityRatio == 0)
            return stats;
        var speed = Ability(
            "ballspeedup", SysMessageType.SkillInfo2_HittingBallSpeedUp, SysMessageType.CardManageTooltip_Defenseskill,
            row.SkillHballVelocityRatio * 100);
        stats.Add(speed with { Format = "{0}%", IsAdditive = false });
        return stats;
    }

    /// <summary>Returns the stat for a batter's own skill, or an empty sequence if the skill doesn't exist.</summary>
    static IEnumerable<CardStat> OwnSkill(int id, int level)
    {
        if (Tables.SkillBasicTable.Item(id) is not { } basic)
            yield break;
        var row = Tables.SkillTable.GetSkillHighLv(id, level);
        yield return CreateSkill(basic, row, TextOf(basic.SkillInfoId), row?.EffectValue1 ?? 0);
    }

    /// <summary>Returns an equipment card's skill, which is unlocked at a certain level.</summary>
    static IEnumerable<CardStat> GearSkill(UserEquipmentCard card, EquipmentBasic gear)
    {
        if (Tables.SkillBasicTable.Item(gear.SkillBasicId) is not { } basic)
            yield break;
        var row = Tables.SkillTable.Item(card.GetCurrentInfo()?.SkillId ?? 0);
        var tooltip = $"{TextOf(basic.SkillInfoId)}\n{TextOf(SysMessageType.SkillInfo_Add_EffectAdd)}";
        if (row is null)
        {
            var unlockText = TextOf(SysMessageType.SkillInfo_Add_OpenLv, card.GetSkillOpenLv());
            yield return CreateSkill(basic, row, tooltip, 0) with { Note = unlockText };
            yield break;
        }
        if (card.NextSkillEquipmentLevel() is > 0 and var next)
            tooltip += "\n" + TextOf(SysMessageType.SkillInfo_Add_EffectUpLv, next);
        yield return CreateSkill(basic, row, tooltip, (SkillGrouptype)basic.SkillGrouptypeId switch
        {
            SkillGrouptype.SkillGrouptype_Equip_SpBallSpeed => row.SkillHballVelocityRatio,
            SkillGrouptype.SkillGrouptype_Equip_SpBallDefence or SkillGrouptype.SkillGrouptype_Equip_DebuffDefence =>
                row.OperationRatio,
            SkillGrouptype.SkillGrouptype_Equip_ScoreUp => row.EffectValue1,
            _ => 0,
        });
    }

    static CardStat CreateSkill(SkillBasic basic, Skill? row, string tooltip, double value) =>
        WithAmount(new(basic.SkillIcon + "_S", TextOf(basic.SkillNameId)), basic, value) with
        {
            Tooltip = tooltip,
            IsSkill = true,
            Level = row?.SkillLv ?? 0,
            HotZones = HotZonesOf(basic),
        };

    /// <summary>Returns a copy of the stat with a new value. Converts ratios to percent, and speeds to miles per hour.</summary>
    static CardStat WithAmount(CardStat stat, SkillBasic basic, double value)
    {
        var format = (SysMessageType)basic.SkillInfoId3;
        return stat with
        {
            Amount = format switch
            {
                SysMessageType.SkillInfo3_UnitPercent or SysMessageType.SkillInfo3_UnitMinusPercent => value * 100,
                SysMessageType.SkillInfo3_UnitSpeed => Common.ToMilesPerHour(value),
                _ => value,
            },
            Format = basic.SkillInfoId3 > 0 ? TextOf(format) : "{0}",
            IsAdditive = basic.SkillUiNextLvMark,
        };
    }

    static int[] HotZonesOf(SkillBasic basic)
    {
        var effects = Tables.SkillEffectTable.GetList(basic.SkilleffectId);
        return effects is [{ SkillEffectEmumId: (int)SkillEFBatterType.SEbatter_bf_HotZone }, ..]
            ? [.. effects.Select(static effect => effect.SeparationId).Where(static zone => zone > 0)]
            : [];
    }
}
