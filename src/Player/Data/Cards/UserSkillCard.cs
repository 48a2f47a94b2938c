using Swingvale;

public sealed class UserSkillCard(int basicId, int level, int count) : UserCardData(CardType.Skill, basicId, level, count)
{
    /// <summary>The batter's slot for skills of this kind, starting at 0.</summary>
    public int SlotIndex => (GetBasic()?.SkillGrouptypeId ?? 0) - 1;

    public SwingvaleTable.SkillBasic? GetBasic() => Tables.SkillBasicTable.Item(BasicId);

    public SwingvaleTable.Skill? GetCurrentInfo() => Tables.SkillTable.Get(BasicId, Level);

    public SwingvaleTable.Skill? GetBeforeInfo() => Tables.SkillTable.Get(BasicId, Level - 1);

    public SwingvaleTable.Skill? GetNextInfo() => Tables.SkillTable.Get(BasicId, Level + 1);

    public override UserSkillCard Clone() => new(BasicId, Level, Count);

    public override bool GetUsing(UserBatterCard? batter) =>
        batter is not null && Array.Exists(batter.SkillCards, worn => worn?.SkillBasicId == BasicId);
}
