using SwingvaleTable;

/// <summary>The time at which a passive skill takes effect.</summary>
public enum PassiveSkillTiming
{
    Launch = 2,
    GameStart = 5,
    TurnStart = 6,

    /// <summary>The skill takes effect at the start of a turn, if the batter is far behind.</summary>
    Behind = 8,
}

/// <param name="SeparationId">The part of the field, type of pitch or strike zone cell that the effect is limited to.</param>
public readonly record struct HitterEffect(SkillEFBatterType Type, float Value, int SeparationId);

/// <summary>A skill that takes effect automatically. Some of these skills only do so with a certain probability.</summary>
public sealed class Passive
{
    /// <summary>The <see cref="SkillBasic.OperationType"/> of passive skills.</summary>
    public const int PassiveOperationType = 2;

    readonly List<SkillEFBallType> ballBuffs = [];
    readonly List<HitterEffect> buffEffects = [];

    public Passive(Skill skill, SkillBasic basic, IEnumerable<SkillEffect> effects)
    {
        Skill = skill;
        ApplyTiming = (PassiveSkillTiming)basic.ApplyTiming;
        SkillGraphicEffectEnumId = basic.SkillGraphicEffectEnumId;
        foreach (var effect in effects)
        {
            if (effect.InfluenceType)
                ballBuffs.Add((SkillEFBallType)effect.SkillEffectEmumId);
            else
                buffEffects.Add(new((SkillEFBatterType)effect.SkillEffectEmumId, skill.EffectValue1, effect.SeparationId));
        }
    }

    /// <summary>Creates a passive skill from a row of the table, or returns null if the skill isn't passive.</summary>
    public static Passive? Of(TableManager tables, Skill skill) =>
        tables.SkillBasicTable.Item(skill.SkillBasicId) is { OperationType: PassiveOperationType } basic
            ? new(skill, basic, tables.SkillEffectTable.GetList(basic.SkilleffectId))
            : null;

    public Skill Skill { get; }

    public PassiveSkillTiming ApplyTiming { get; }

    /// <summary>The visual effect to show when the skill is active.</summary>
    public int SkillGraphicEffectEnumId { get; }

    public IReadOnlyList<HitterEffect> BuffEffects => buffEffects;

    /// <summary>Whether the skill can protect points that an opponent would take from the player.</summary>
    public bool CanProtectPoints =>
        Has(SkillEFBatterType.SEbatter_bf_PointShield) || Has(SkillEFBatterType.SEbatter_bf_PointArmor);

    public bool Has(SkillEFBatterType type) => buffEffects.Exists(effect => effect.Type == type);

    public bool Has(SkillEFBallType type) => ballBuffs.Contains(type);

    /// <summary>Returns whether the skill weakens an effect of an opponent's skill.</summary>
    public bool Counters(SkillEffect effect) => effect.InfluenceType
        ? Has((SkillEFBallType)effect.SkillEffectEmumId)
        : Has((SkillEFBatterType)effect.SkillEffectEmumId);

    public bool IsTriggered(InGameRandom random) => random.CheckRate(Skill.OperationRatio, 1);

    /// <summary>Decides at random whether the skill takes effect. Each effect of the given type is a separate attempt.</summary>
    public bool IsTriggered(SkillEFBatterType type, InGameRandom random)
    {
        foreach (var effect in buffEffects)
        {
            if (effect.Type == type && IsTriggered(random))
                return true;
        }
        return false;
    }
}
