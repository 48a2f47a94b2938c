using SwingvaleTable;

/// <summary>When a passive skill acts.</summary>
public enum PassiveTiming
{
    Launch = 2,
    GameStart = 5,
    TurnStart = 6,

    /// <summary>At the start of a turn, while the batter is far behind.</summary>
    Behind = 8,
}

/// <param name="SeparationId">What it is bound to: a side of the field, a pitch type or a cell of the strike zone.</param>
public readonly record struct HitterEffect(SkillEFBatterType Type, float Value, int SeparationId);

/// <summary>A skill that acts on its own at its moment, with its chance.</summary>
public sealed class Passive
{
    /// <summary>The operation type of such a skill; the others wait to be sent.</summary>
    public const int ActsByItself = 2;

    readonly List<SkillEFBallType> ballBuffs = [];
    readonly List<HitterEffect> buffEffects = [];

    public Passive(Skill skill, SkillBasic basic, IEnumerable<SkillEffect> effects)
    {
        Skill = skill;
        ApplyTiming = (PassiveTiming)basic.ApplyTiming;
        SkillGraphicEffectEnumId = basic.SkillGraphicEffectEnumId;
        foreach (var effect in effects)
        {
            if (effect.InfluenceType)
                ballBuffs.Add((SkillEFBallType)effect.SkillEffectEmumId);
            else
                buffEffects.Add(new((SkillEFBatterType)effect.SkillEffectEmumId, skill.EffectValue1, effect.SeparationId));
        }
    }

    /// <returns>Null for a skill that waits to be used.</returns>
    public static Passive? Of(TableManager tables, Skill skill) =>
        tables.SkillBasicTable.Item(skill.SkillBasicId) is { OperationType: ActsByItself } basic
            ? new(skill, basic, tables.SkillEffectTable.GetList(basic.SkilleffectId))
            : null;

    public Skill Skill { get; }

    public PassiveTiming ApplyTiming { get; }

    /// <summary>What is shown when it acts.</summary>
    public int SkillGraphicEffectEnumId { get; }

    public IReadOnlyList<HitterEffect> BuffEffects => buffEffects;

    /// <summary>It keeps points that the others would take.</summary>
    public bool Guards => Has(SkillEFBatterType.SEbatter_bf_PointShield) || Has(SkillEFBatterType.SEbatter_bf_PointArmor);

    public bool Has(SkillEFBatterType type) => buffEffects.Exists(effect => effect.Type == type);

    public bool Has(SkillEFBallType type) => ballBuffs.Contains(type);

    /// <summary>It weakens what an opponent sends.</summary>
    public bool Counters(SkillEffect sent) => sent.InfluenceType
        ? Has((SkillEFBallType)sent.SkillEffectEmumId)
        : Has((SkillEFBatterType)sent.SkillEffectEmumId);

    public bool Fires(InGameRandom random) => random.CheckRate(Skill.OperationRatio, 1);

    /// <summary>Each effect of the kind has a chance of its own.</summary>
    public bool Fires(SkillEFBatterType type, InGameRandom random)
    {
        foreach (var effect in buffEffects)
        {
            if (effect.Type == type && Fires(random))
                return true;
        }
        return false;
    }
}
