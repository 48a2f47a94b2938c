/// <summary>Only skills of the three card groups are cards, for they alone have a place on the batter.</summary>
sealed class SkillsRule : IContentRule
{
    public void Check(Content content)
    {
        foreach (var skill in content.Tables.SkillBasicTable.Container.Values)
        {
            var group = (SkillGrouptype)skill.SkillGrouptypeId;
            if (skill.Enable && group is not (SkillGrouptype.SkillGrouptype_BatterEffect
                or SkillGrouptype.SkillGrouptype_BatterDefence or SkillGrouptype.SkillGrouptype_BallDefence))
            {
                content.Report(
                    skill, $"A skill of the group {group} has no place as a card: leave Enable out, or change the group.");
            }
            if (content.Tables.SkillEffectTable.GetList(skill.SkilleffectId).Count == 0)
            {
                content.Report(skill, "This skill does nothing: add its effects to content/tables/SkillEffect.json.");
            }
            if (skill.Enable && content.Tables.SkillTable.Get(skill.SkillBasicId, 1) is { } first
                && (skill.SkillInfoId2 > 0 ? first.EffectValue1 : first.SkillHballVelocityRatio) == 0)
            {
                content.Report(skill, "Its card tells no effect: give it EffectValue1 with SkillInfoId2 as title, or a "
                    + "SkillHballVelocityRatio.");
            }
        }
    }
}
