using Engine;
using SwingvaleTable;

/// <summary>By which pieces, colour and badge the effect of a skill is known.</summary>
static class SkillLooks
{
    static readonly Dictionary<SkillGraphicEffect, (string Piece, Color Color)> looks = new()
    {
        [SkillGraphicEffect.Eff_BigBat] = ("wood_chip", Palette.ClayLight),
        [SkillGraphicEffect.Eff_MonsterBat] = ("bolt_piece", Palette.Tangerine),
        [SkillGraphicEffect.Eff_PointArmor] = ("cloud_piece", Palette.Stone),
        [SkillGraphicEffect.Eff_ComboBlock] = ("confetti_curl", Palette.Coral), // a red thread
        [SkillGraphicEffect.Eff_PHRCharger] = ("bolt_piece", Color.White),
        [SkillGraphicEffect.Eff_Prophecy] = ("confetti_curl", Palette.Sun),
        [SkillGraphicEffect.Eff_HitMark] = ("target_piece", Color.White),
        [SkillGraphicEffect.Eff_DirectCompetition] = ("spark", Palette.Coral),
        [SkillGraphicEffect.Eff_CriticalPointUP] = ("spark", Palette.Sun),
        [SkillGraphicEffect.Eff_ComboPointUP] = ("star_piece", Palette.Sun),
        [SkillGraphicEffect.Eff_CyclingPointUP] = ("petal", Palette.Mint),
        [SkillGraphicEffect.Eff_PredictedHRPointUP] = ("petal", Palette.Sun),
        [SkillGraphicEffect.Eff_Glue] = ("glue_drop", Palette.Sun),
        [SkillGraphicEffect.Eff_Ice] = ("ice_piece", Palette.Sky),
        [SkillGraphicEffect.Eff_Berserk] = ("bolt_piece", Palette.Coral),
        [SkillGraphicEffect.Eff_FriendlyPitcher] = ("heart_piece", Palette.Coral),
        [SkillGraphicEffect.Eff_LightningBall] = ("bolt_piece", Palette.Sun),
    };

    /// <summary>Stars mean help; a ball that plays tricks comes out of a puff of smoke.</summary>
    public static (string Piece, Color Color) Of(SkillGraphicEffect effect) => looks.GetValueOrDefault(
        effect, effect is >= SkillGraphicEffect.Eff_SteelBall and <= SkillGraphicEffect.Eff_FireflyBall
            ? ("cloud_piece", Palette.Stone)
            : ("star_piece", Palette.Mint));

    /// <summary>
    /// The skill's own picture, when no other skill shows the same effect. What works all the time needs no announcement,
    /// and neither does a bat that has grown.
    /// </summary>
    public static string? Badge(SkillGraphicEffect effect)
    {
        if (effect is SkillGraphicEffect.Eff_BigBat or SkillGraphicEffect.Eff_MonsterBat)
            return null;
        SkillBasic? only = null;
        foreach (var skill in Tables.SkillBasicTable.Container.Values)
        {
            if (skill.SkillGraphicEffectEnumId != (int)effect)
                continue;
            if (only is not null || skill.ApplyTiming == (int)PassiveTiming.GameStart)
                return null;
            only = skill;
        }
        return only is null ? null : only.SkillIcon + "_S";
    }

    /// <summary>The picture of the first skill with this effect: those that share one do much the same.</summary>
    public static string? Picture(SkillGraphicEffect effect) => FirstWith(effect) is { } skill ? skill.SkillIcon + "_S" : null;

    public static bool WorksAlways(SkillGraphicEffect effect) =>
        FirstWith(effect) is { ApplyTiming: (int)PassiveTiming.GameStart };

    static SkillBasic? FirstWith(SkillGraphicEffect effect)
    {
        foreach (var skill in Tables.SkillBasicTable.Container.Values)
        {
            if (skill.SkillGraphicEffectEnumId == (int)effect)
                return skill;
        }
        return null;
    }
}
