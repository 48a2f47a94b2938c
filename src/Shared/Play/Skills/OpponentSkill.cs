using SwingvaleTable;

/// <param name="PitchingBallId">The pitch that an opponent's skill makes the pitcher throw.</param>
public readonly record struct BallBuff(int PitchingBallId, int BallSpeed);

/// <summary>A skill that an opponent uses for one turn. It affects the batter or the pitch.</summary>
public sealed record OpponentSkill(Skill Skill, SkillBasic Basic, IReadOnlyList<SkillEffect> Effects)
{
    /// <summary>Returns the skill with the given ID, or null if it doesn't exist. The ID 0 means that no skill is used.</summary>
    public static OpponentSkill? Of(TableManager tables, int skillId) =>
        tables.SkillTable.Item(skillId) is { } skill && tables.SkillBasicTable.Item(skill.SkillBasicId) is { } basic
            ? new(skill, basic, tables.SkillEffectTable.GetList(basic.SkilleffectId))
            : null;

    /// <summary>The special pitch that the skill makes the pitcher throw, or null.</summary>
    public BallBuff? Ball => Effects.FirstOrDefault(static effect => effect.InfluenceType) is { } ball
        ? new(ball.SeparationId, (int)Skill.EffectValue1)
        : null;

    public bool Has(SkillEFBatterType type) =>
        Effects.Any(effect => !effect.InfluenceType && effect.SkillEffectEmumId == (int)type);
}
