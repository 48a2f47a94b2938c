using SwingvaleTable;

/// <param name="PitchingBallId">The pitch that the opponent's skill forces on the pitcher.</param>
public readonly record struct BallBuff(int PitchingBallId, int BallSpeed);

/// <summary>A batter's skills in a match: passives that act on their own, and those that opponents send.</summary>
public sealed class BatterSkills
{
    /// <summary>The flash for a hit that a skill made stronger. It may show again and again.</summary>
    public const int StrongHitEffect = (int)SkillGraphicEffect.Eff_PullingHit;

    readonly List<Passive> passives;
    readonly List<HitterEffect> turnEffects = [];
    readonly Queue<BallBuff> ballBuffs = [];

    public BatterSkills(IEnumerable<Passive> passives)
    {
        this.passives = [.. passives];
        foreach (var passive in this.passives)
        {
            if (passive.ApplyTiming != PassiveTiming.GameStart)
                continue;
            foreach (var effect in passive.BuffEffects)
                Bonus.Add(effect);
        }
        IsBigBat = Owns(SkillEFBatterType.SEbatter_bf_BigBat);
        IsMonsterBat = Owns(SkillEFBatterType.SEbatter_bf_MonsterBat);
        IsBerserkerPoint = Owns(SkillEFBatterType.SEbatter_bf_Berserk);
    }

    /// <summary>Called with the effect to show when a skill acts during a hit.</summary>
    public Action<int>? ShowEffect { get; set; }

    public ScoreBonus Bonus { get; } = new();

    public TurnBuffs Turn { get; } = new();

    /// <summary>Set while a skill of the opponent weighs on this turn.</summary>
    public Debuff? Debuff { get; private set; }

    /// <summary>What to show at the start of this turn, here and on the opponents' screens.</summary>
    public List<int> EffectEnumIds { get; } = [];

    public bool IsBigBat { get; }
    public bool IsMonsterBat { get; }
    public bool IsBerserkerPoint { get; }

    /// <summary>What to show from the start of the match on.</summary>
    public IEnumerable<int> GameEffects => passives
        .Where(passive => passive.ApplyTiming == PassiveTiming.GameStart)
        .Select(passive => passive.SkillGraphicEffectEnumId);

    /// <param name="isBehind">The batter's score is so low that the skills for it may act.</param>
    /// <param name="applyInstant">Sends the opponent's skills, by <see cref="UseSkill"/>.</param>
    public void TurnStart(bool isBehind, InGameRandom random, Action? applyInstant = null)
    {
        Turn.Reset();
        Debuff = null;
        turnEffects.Clear();
        EffectEnumIds.Clear();

        foreach (var passive in passives)
            TurnStart(passive, isBehind, random);
        applyInstant?.Invoke();
        foreach (var effect in turnEffects)
            Turn.Add(effect);
    }

    /// <summary>Lets a skill that an opponent sent act on this turn.</summary>
    public void UseSkill(Skill skill, SkillBasic basic, IEnumerable<SkillEffect> effects)
    {
        foreach (var effect in effects)
        {
            Func<Passive, bool> counters;
            if (effect.InfluenceType)
            {
                ballBuffs.Enqueue(new(effect.SeparationId, (int)skill.EffectValue1));
                counters = passive => passive.Has((SkillEFBallType)effect.SkillEffectEmumId);
            }
            else
            {
                var type = (SkillEFBatterType)effect.SkillEffectEmumId;
                turnEffects.Add(new(type, skill.EffectValue1, effect.SeparationId));
                counters = passive => passive.Has(type);
            }
            var counter = passives.Where(counters).Sum(passive => passive.Skill.SkillHballVelocityRatio);
            Debuff = new(skill.SkillHballVelocityRatio, counter, basic);
        }
        EffectEnumIds.Add(basic.SkillGraphicEffectEnumId);
    }

    public bool TakeBallBuff(out BallBuff buff) => ballBuffs.TryDequeue(out buff);

    /// <summary>What skills add to the speed of a hit in this direction.</summary>
    public float PullingHit(float angle, InGameRandom random) =>
        angle is >= 105 and <= 135 ? AtLaunch(SkillEFBatterType.SEbatter_bf_PullingHit, random) : 0;

    public float PushingHit(float angle, InGameRandom random) =>
        angle is >= 45 and <= 75 ? AtLaunch(SkillEFBatterType.SEbatter_bf_PushingHit, random) : 0;

    public float UseHotZone(int zone) => ShowStrongHit(Turn.HotZone(zone));

    public float UseKillerBall(PitchingBallType type) => ShowStrongHit(Turn.KillerBall(type));

    public float KillBallDistance(PitchingBallType type, BatterStats batter, GameModifierTable tuning) =>
        Turn.KillerBall(type) is null ? 0 : batter.KillerBallDistance(tuning);

    bool Owns(SkillEFBatterType type) => passives.Exists(passive => passive.Has(type));

    void TurnStart(Passive passive, bool isBehind, InGameRandom random)
    {
        var show = passive.SkillGraphicEffectEnumId;
        switch (passive.ApplyTiming)
        {
            case <= PassiveTiming.Launch or PassiveTiming.GameStart:
                return;
            case PassiveTiming.TurnStart:
                if (!passive.Fires(random))
                    return;
                turnEffects.AddRange(passive.BuffEffects);
                if (show == StrongHitEffect)
                    return; // shown when it counts
                break;
            case PassiveTiming.Behind:
                if (!isBehind || !passive.Fires(random))
                    return;
                turnEffects.AddRange(passive.BuffEffects);
                break;
        }
        EffectEnumIds.Add(show);
    }

    float AtLaunch(SkillEFBatterType type, InGameRandom random)
    {
        foreach (var passive in passives)
        {
            if (passive.ApplyTiming != PassiveTiming.Launch || !passive.Fires(type, random))
                continue;
            ShowEffect?.Invoke(passive.SkillGraphicEffectEnumId);
            return passive.Skill.EffectValue1;
        }
        return 0;
    }

    float ShowStrongHit(float? value)
    {
        if (value is null)
            return 0;
        ShowEffect?.Invoke(StrongHitEffect);
        return value.Value;
    }
}
