using Engine;
using SwingvaleTable;
using static SkillGraphicEffect;

/// <param name="ParticleSprite">The sprite of the particles that fly up when the skill becomes active.</param>
sealed record SkillEffectStyle(string ParticleSprite, Color Color)
{
    /// <summary>The row in which the skill's icon stays while the skill is active, or null if the icon doesn't stay.</summary>
    public SkillBadgeRow? BadgeRow { get; init; }

    /// <summary>Whether the skill's icon appears for a moment when the skill becomes active.</summary>
    public bool IsAnnounced { get; init; }

    /// <summary>The sound of the skill. It is only played if the skill affects the local player's batter.</summary>
    public SoundType? Sound { get; init; }
}

static class SkillEffectStyles
{
    /// <summary>Defaults for skills that help the batter, and for special balls.</summary>
    static readonly SkillEffectStyle helpful = new("star_piece", Palette.Mint),
        specialBall = new("cloud_piece", Palette.Stone) { IsAnnounced = true };

    static readonly SkillEffectStyle unknown = helpful with { BadgeRow = SkillBadgeRow.Batter };

    static readonly Dictionary<SkillGraphicEffect, SkillEffectStyle> appearances = new()
    {
        // Effects of skills that help the batter
        [Eff_BigBat] = new("wood_chip", Palette.ClayLight) { Sound = SoundType.Effect_Skill_Sbatter_bf_BigBat },
        [Eff_MonsterBat] = new("bolt_piece", Palette.Tangerine) { Sound = SoundType.Effect_Skill_Sbatter_bf_MonsterBat },
        [Eff_Berserk] = new("bolt_piece", Palette.Coral)
        {
            BadgeRow = SkillBadgeRow.Batter,
            Sound = SoundType.Effect_Skill_Sbatter_bf_Berserk,
        },
        [Eff_PointShield] = new("feather", Palette.Sky) { BadgeRow = SkillBadgeRow.Batter },
        [Eff_PointArmor] = new("cloud_piece", Palette.Stone) { BadgeRow = SkillBadgeRow.Batter },
        [Eff_ComboBlock] = new("confetti_curl", Palette.Coral) { BadgeRow = SkillBadgeRow.Batter },
        [Eff_PHRCharger] = new("bolt_piece", Color.White) { BadgeRow = SkillBadgeRow.Batter },
        [Eff_HitMark] = new("target_piece", Color.White) { BadgeRow = SkillBadgeRow.Zone },
        [Eff_HotZone] = helpful with { BadgeRow = SkillBadgeRow.Zone },
        [Eff_FriendlyPitcher] = new("heart_piece", Palette.Coral) { BadgeRow = SkillBadgeRow.Pitcher },
        [Eff_ChangeupKiller] = helpful with { BadgeRow = SkillBadgeRow.Pitcher },
        [Eff_CurveBallKiller] = helpful with { BadgeRow = SkillBadgeRow.Pitcher },
        [Eff_SliderKiller] = helpful with { BadgeRow = SkillBadgeRow.Pitcher },
        [Eff_ForkBallKiller] = helpful with { BadgeRow = SkillBadgeRow.Pitcher },
        [Eff_DoubleBallKiller] = helpful with { BadgeRow = SkillBadgeRow.Pitcher },
        [Eff_PullingHit] = new("spark", Palette.Tangerine),
        [Eff_PushingHit] = helpful,

        // Effects of skills that increase the points for certain hits
        [Eff_Prophecy] = new("confetti_curl", Palette.Sun) { BadgeRow = SkillBadgeRow.Fence },
        [Eff_PredictedHRPointUP] = new("petal", Palette.Sun) { BadgeRow = SkillBadgeRow.Fence },
        [Eff_DirectCompetition] = new("spark", Palette.Coral),
        [Eff_CriticalPointUP] = new("spark", Palette.Sun),
        [Eff_ComboPointUP] = new("star_piece", Palette.Sun),
        [Eff_CyclingPointUP] = new("petal", Palette.Mint),
        [Eff_HitPointUP] = helpful,

        // Effects of skills that hinder the batter
        [Eff_SbatterDe] = new("boo_piece", Color.White)
        {
            BadgeRow = SkillBadgeRow.Batter,
            Sound = SoundType.Effect_OBJ_Sbatter_de_JeerTension,
        },
        [Eff_Ink] = new("ink_splat", Color.White) { Sound = SoundType.Effect_OBJ_Sbatter_de_Ink },
        [Eff_Glue] = new("glue_drop", Palette.Sun) { IsAnnounced = true },
        [Eff_Ice] = new("ice_piece", Palette.Sky) { IsAnnounced = true },
        [Eff_Chaos] = new("gust_piece", Color.White) { BadgeRow = SkillBadgeRow.Batter },
        [Eff_Stun] = new("star_piece", Palette.Sun) { BadgeRow = SkillBadgeRow.Batter },
        [Eff_CurseHomerun] = new("tear_drop", Color.White) { BadgeRow = SkillBadgeRow.Batter },

        // Effects of skills that change the ball
        [Eff_SteelBall] = specialBall,
        [Eff_TennisIcon] = specialBall,
        [Eff_TableTennisIcon] = specialBall,
        [Eff_NinjaBall] = specialBall,
        [Eff_PhantomBall] = specialBall,
        [Eff_FireflyBall] = specialBall,
        [Eff_LightningBall] = new("bolt_piece", Palette.Sun) { IsAnnounced = true },
    };

    public static SkillEffectStyle Of(SkillGraphicEffect effect)
    {
        if (appearances.TryGetValue(effect, out var appearance))
            return appearance;
        Log.Error($"{effect} has no visual effect. Add a row for it to {nameof(SkillEffectStyles)}.");
        return unknown;
    }

    /// <summary>Returns the small icon of the first skill with this effect, or null if there is no such skill.</summary>
    public static string? GetBadge(SkillGraphicEffect effect)
    {
        foreach (var skill in Tables.SkillBasicTable.Container.Values)
        {
            if (skill.SkillGraphicEffectEnumId == (int)effect)
                return skill.SkillIcon + "_S";
        }
        return null;
    }
}
