using SwingvaleTable;

/// <param name="PitchingBallId">The pitch that the opponent's skill forces on the pitcher.</param>
public readonly record struct BallBuff(int PitchingBallId, int BallSpeed);

/// <summary>A skill that an opponent has sent, for one turn: it bothers the batter, or changes the ball.</summary>
public sealed record Prank(Skill Skill, SkillBasic Basic, IReadOnlyList<SkillEffect> Effects)
{
    /// <returns>Null when nothing was sent.</returns>
    public static Prank? Of(TableManager tables, int skillId) =>
        tables.SkillTable.Item(skillId) is { } skill && tables.SkillBasicTable.Item(skill.SkillBasicId) is { } basic
            ? new(skill, basic, tables.SkillEffectTable.GetList(basic.SkilleffectId))
            : null;

    /// <summary>The ball that comes instead of the pitcher's own.</summary>
    public BallBuff? Ball => Effects.FirstOrDefault(static effect => effect.InfluenceType) is { } ball
        ? new(ball.SeparationId, (int)Skill.EffectValue1)
        : null;

    public bool Has(SkillEFBatterType type) =>
        Effects.Any(effect => !effect.InfluenceType && effect.SkillEffectEmumId == (int)type);
}
