using SwingvaleTable;

/// <summary>The skills, with their texts and the time at which they take effect.</summary>
public sealed class SkillBasicTable : DictionaryDataBase<SkillBasic, int>;

/// <summary>The values of skills at each level, and the cost of the level-up.</summary>
public sealed class SkillTable : DictionaryDataBase<Skill, int>
{
    public Skill? Get(int basicId, int level) => First(row => row.SkillBasicId == basicId && row.SkillLv == level);

    /// <summary>Returns the row for a skill at a level. If there are several, returns the last one in the file.</summary>
    public Skill? GetSkillHighLv(int basicId, int level)
    {
        Skill? last = null;
        foreach (var (_, row) in Container)
        {
            if (row is not null && row.SkillBasicId == basicId && row.SkillLv == level)
                last = row;
        }
        return last;
    }
}

/// <summary>The effects that skills consist of.</summary>
public sealed class SkillEffectTable : ListDataBase<SkillEffect>
{
    /// <summary>Returns all effects of a skill, in the order of the file.</summary>
    public List<SkillEffect> GetList(int skilleffectId) => Container.FindAll(row => row?.SkilleffectId == skilleffectId);
}
