using SwingvaleTable;

/// <summary>A batter's skills in a match, and the effects of skills that opponents use.</summary>
public sealed class BatterSkills
{
    /// <summary>The visual effect of skills that make hits stronger.</summary>
    public const int StrongHitEffect = (int)SkillGraphicEffect.Eff_PullingHit;

    readonly List<Passive> passives;
    readonly List<HitterEffect> turnEffects = [];

    public BatterSkills(IEnumerable<Passive> passives)
    {
        this.passives = [.. passives];
        foreach (var passive in this.passives)
        {
            if (passive.ApplyTiming != PassiveSkillTiming.GameStart)
                continue;
            foreach (var effect in passive.BuffEffects)
                Bonus.Add(effect);
        }
        IsBigBat = Owns(SkillEFBatterType.SEbatter_bf_BigBat);
        IsMonsterBat = Owns(SkillEFBatterType.SEbatter_bf_MonsterBat);
        IsBerserkerPoint = Owns(SkillEFBatterType.SEbatter_bf_Berserk);
    }

    /// <summary>Called with the visual effect to show when a skill makes a hit stronger.</summary>
    public Action<int>? ShowEffect { get; set; }

    public SkillScoreBonus Bonus { get; } = new();

    public TurnBuffs Turn { get; } = new();

    /// <summary>The effect of an opponent's skill on the speed of the hit in this turn, or null.</summary>
    public HitSpeedDebuff? Debuff { get; private set; }

    /// <summary>The visual effects to show at the start of this turn, to the player and the opponents.</summary>
    public List<int> EffectEnumIds { get; } = [];

    public bool IsBigBat { get; }
    public bool IsMonsterBat { get; }
    public bool IsBerserkerPoint { get; }

    /// <summary>The visual effects to show at the start of the match.</summary>
    public IEnumerable<int> GameEffects => passives
        .Where(passive => passive.ApplyTiming == PassiveSkillTiming.GameStart)
        .Select(passive => passive.SkillGraphicEffectEnumId);

    /// <summary>Returns whether a score is low enough to activate the skills for players who are far behind.</summary>
    public static bool IsFarBehind(int score, int goalScore, GameModifierTable tuning) =>
        score < goalScore * tuning.GetFloat(GMType.Skill_Berserk);

    /// <param name="opponentSkill">The skill that an opponent uses in this turn, or null.</param>
    public void TurnStart(bool isBehind, InGameRandom random, OpponentSkill? opponentSkill = null)
    {
        Turn.Reset();
        Debuff = null;
        turnEffects.Clear();
        EffectEnumIds.Clear();

        foreach (var passive in passives)
            TurnStart(passive, isBehind, random);
        if (opponentSkill is not null)
            ApplyOpponentSkill(opponentSkill);
        foreach (var effect in turnEffects)
            Turn.Add(effect);
    }

    /// <summary>Returns the speed that skills add to a hit to left field, in metres per second.</summary>
    public float PullingHit(float angle, InGameRandom random) =>
        angle is >= 105 and <= 135 ? AtLaunch(SkillEFBatterType.SEbatter_bf_PullingHit, random) : 0;

    /// <summary>Returns the speed that skills add to a hit to right field, in metres per second.</summary>
    public float PushingHit(float angle, InGameRandom random) =>
        angle is >= 45 and <= 75 ? AtLaunch(SkillEFBatterType.SEbatter_bf_PushingHit, random) : 0;

    public float UseHotZone(int zone) => ShowStrongHit(Turn.HotZone(zone));

    public float UseKillerBall(PitchingBallType type) => ShowStrongHit(Turn.KillerBall(type));

    public float KillBallDistance(PitchingBallType type, BatterStats batter, GameModifierTable tuning) =>
        Turn.KillerBall(type) is null ? 0 : batter.GetKillerBallBonus(tuning);

    bool Owns(SkillEFBatterType type) => passives.Exists(passive => passive.Has(type));

    void TurnStart(Passive passive, bool isBehind, InGameRandom random)
    {
        var show = passive.SkillGraphicEffectEnumId;
        switch (passive.ApplyTiming)
        {
            case <= PassiveSkillTiming.Launch or PassiveSkillTiming.GameStart:
                return;
            case PassiveSkillTiming.TurnStart:
                if (!passive.IsTriggered(random))
                    return;
                turnEffects.AddRange(passive.BuffEffects);
                if (show == StrongHitEffect)
                    return; // this visual effect isn't shown now, but when the ball is hit
                break;
            case PassiveSkillTiming.Behind:
                if (!isBehind || !passive.IsTriggered(random))
                    return;
                turnEffects.AddRange(passive.BuffEffects);
                break;
        }
        EffectEnumIds.Add(show);
    }

    void ApplyOpponentSkill(OpponentSkill opponentSkill)
    {
        var (skill, basic, effects) = opponentSkill;
        foreach (var effect in effects)
        {
            if (!effect.InfluenceType)
                turnEffects.Add(new((SkillEFBatterType)effect.SkillEffectEmumId, skill.EffectValue1, effect.SeparationId));
            var counter = passives.Where(passive => passive.Counters(effect))
                .Sum(static passive => passive.Skill.SkillHballVelocityRatio);
            Debuff = new(skill.SkillHballVelocityRatio, counter, basic);
        }
        EffectEnumIds.Add(basic.SkillGraphicEffectEnumId);
    }

    /// <summary>
    /// Returns the total speed that skills of a type add to a hit, and shows their visual effects. The batter's own skill and a
    /// skill card of the same type are added up, so that a weak card never replaces a stronger skill.
    /// </summary>
    float AtLaunch(SkillEFBatterType type, InGameRandom random)
    {
        var sum = 0f;
        foreach (var passive in passives)
        {
            if (passive.ApplyTiming != PassiveSkillTiming.Launch || !passive.IsTriggered(type, random))
                continue;
            ShowEffect?.Invoke(passive.SkillGraphicEffectEnumId);
            sum += passive.Skill.EffectValue1;
        }
        return sum;
    }

    float ShowStrongHit(float? value)
    {
        if (value is null)
            return 0;
        ShowEffect?.Invoke(StrongHitEffect);
        return value.Value;
    }
}
