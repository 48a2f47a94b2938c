using SwingvaleTable;

/// <summary>Checks that every skill has an effect, and that skill cards belong to a group with a slot on the batter.</summary>
sealed class SkillsValidator : IContentValidator
{
    public void Check(GameTablesAndTexts content)
    {
        var sent = content.Tables.SkillBasicTable.Container.Values
            .Where(static skill => skill.OperationType != Passive.PassiveOperationType)
            .SelectMany(skill => content.Tables.SkillEffectTable.GetList(skill.SkilleffectId))
            .Select(static effect => (effect.InfluenceType, effect.SkillEffectEmumId)).ToHashSet();
        foreach (var skill in content.Tables.SkillBasicTable.Container.Values)
        {
            var group = (SkillGrouptype)skill.SkillGrouptypeId;
            if (skill.Enable && group is not (SkillGrouptype.SkillGrouptype_BatterEffect
                or SkillGrouptype.SkillGrouptype_BatterDefence or SkillGrouptype.SkillGrouptype_BallDefence))
            {
                content.Report(
                    skill, $"Skills of the group {group} can't be cards: remove Enable, or change the group.");
            }
            var effects = content.Tables.SkillEffectTable.GetList(skill.SkilleffectId);
            if (effects.Count == 0)
                content.Report(skill, "This skill does nothing: add its effects to content/tables/SkillEffect.json.");
            foreach (var idle in effects.Where(row =>
                skill.OperationType == Passive.PassiveOperationType && !Acts(skill, row, sent)))
            {
                content.Report(skill, $"Matches ignore {NameOf(idle)} at the ApplyTiming {skill.ApplyTiming}: choose another "
                    + "effect in content/tables/SkillEffect.json or another ApplyTiming, or implement it in "
                    + "src/Shared/Play/Skills.");
            }
            if (content.Tables.SkillTable.Get(skill.SkillBasicId, 1) is not { } first)
                continue;
            if (skill.Enable && (skill.SkillInfoId2 > 0
                ? first.EffectValue1 == 0
                : first is { SkillHballVelocityRatio: 0, OperationRatio: 1 }))
            {
                content.Report(skill, "Its card shows no effect: add EffectValue1 with SkillInfoId2 as title, or a "
                    + "SkillHballVelocityRatio.");
            }
            if (skill.OperationType == Passive.PassiveOperationType && first.SkillHballVelocityRatio > 0
                && !effects.Exists(row => sent.Contains((row.InfluenceType, row.SkillEffectEmumId))))
            {
                content.Report(skill, "Its card promises speed against a skill that no opponent uses: remove "
                    + "SkillHballVelocityRatio in content/tables/Skill.json.");
            }
        }
    }

    /// <summary>Returns whether an effect of a passive skill does anything in matches.</summary>
    /// <param name="sent">
    /// The effects of all skills that aren't passive. If the effect is among them, the passive skill protects against it.
    /// </param>
    static bool Acts(SkillBasic skill, SkillEffect row, HashSet<(bool IsBall, int Type)> sent)
    {
        var passive = new Passive(new Skill(), skill, [row]);
        return passive.CanProtectPoints || sent.Contains((row.InfluenceType, row.SkillEffectEmumId))
            || passive.BuffEffects.Any(effect => passive.ApplyTiming switch
            {
                PassiveSkillTiming.Launch =>
                    effect.Type is SkillEFBatterType.SEbatter_bf_PullingHit or SkillEFBatterType.SEbatter_bf_PushingHit,
                PassiveSkillTiming.GameStart => new SkillScoreBonus().Add(effect),
                _ => new TurnBuffs().Add(effect),
            });
    }

    static string NameOf(SkillEffect row) => row.InfluenceType
        ? $"{(SkillEFBallType)row.SkillEffectEmumId}"
        : $"{(SkillEFBatterType)row.SkillEffectEmumId}";
}
