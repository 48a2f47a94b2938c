using SwingvaleTable;

/// <summary>The skills: looks, texts, and when they act.</summary>
public sealed class SkillBasicTable : DictionaryDataBase<SkillBasic, int>;

/// <summary>A skill's strength at each level, and what the step to that level costs.</summary>
public sealed class SkillTable : DictionaryDataBase<Skill, int>
{
    public Skill? Get(int basicId, int level) => First(row => row.SkillBasicId == basicId && row.SkillLv == level);

    /// <summary>The last such row of the file, which batters' own skills use.</summary>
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

/// <summary>The effects that make up the skills.</summary>
public sealed class SkillEffectTable : ListDataBase<SkillEffect>
{
    /// <summary>All effects of a list, in the file's order.</summary>
    public List<SkillEffect> GetList(int skilleffectId) => Container.FindAll(row => row?.SkilleffectId == skilleffectId);
}
