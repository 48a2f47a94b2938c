using System.Numerics;
using Engine;

/// <summary>Shows the visual effects of skills. Most of them stay visible until the end of the turn.</summary>
public sealed class SkillEffectPlayer(InGameEffects effects, InGameSoundPool sounds)
{
    readonly record struct ShownEffect(Hitter Batter, SkillGraphicEffect Skill, VFXObject Effect)
    {
        /// <summary>Whether the effect lasts for the whole match. All other effects end after one turn.</summary>
        public bool IsForMatch => Skill == SkillGraphicEffect.Eff_FriendlyPitcher;
    }

    const float GrownBat = 1.35f, GrownBatter = 1.14f, InkDelay = 2;

    readonly List<ShownEffect> shown = [];

    /// <summary>The most recent flash of a strong hit, or null before the first one.</summary>
    VFXObject? strongHit;

    static CharacterManager Characters => CharacterManager.Instance;

    /// <summary>
    /// Shows a skill's effect, unless the batter already has it. The flash of a strong hit can be repeated. Boos are only shown
    /// for the local player's batter.
    /// </summary>
    public void Show(SkillGraphicEffect skill, Hitter batter)
    {
        var isOwn = batter == Characters.MyHitter;
        if (skill == SkillGraphicEffect.None
            || (skill == SkillGraphicEffect.Eff_SbatterDe && !isOwn)
            || shown.Exists(other => other.Batter == batter && other.Skill == skill))
        {
            return;
        }

        var carrier = CarrierOf(skill, batter);
        var place = skill switch
        {
            SkillGraphicEffect.Eff_Ink or SkillGraphicEffect.Eff_PullingHit => StrikeZoneArea.Standard.Center,
            _ => (carrier ?? batter.Owner).Position,
        };
        // Effects are turned around for left-handed batters, except Eff_PullingHit, whose particles fly to the same side for all.
        var turn = batter.RightHand || skill == SkillGraphicEffect.Eff_PullingHit ? 0 : 180;
        if (effects.Show(MatchEffectFactory.GetSkillEffectName((int)skill), place, batter.Owner.Layer, turn) is not { } effect)
            return;
        var appearance = SkillEffectStyles.Of(skill);
        // Opponents appear in small windows that only show the batter, so all their badges are placed beside the batter.
        if (appearance.BadgeRow is { } spot)
            ShowBadge(skill, batter, isOwn ? spot : SkillBadgeRow.Batter);
        if (isOwn && appearance.Sound is { } sound)
            sounds.PlayFXSound(sound, skill == SkillGraphicEffect.Eff_Ink ? InkDelay : 0);
        if (skill == SkillGraphicEffect.Eff_PullingHit)
        {
            strongHit = effect;
            SetVisible(effect, true);
            return;
        }

        if (carrier is not null)
            Common.SetChildSetObject(effect.Owner, carrier);
        if (skill is SkillGraphicEffect.Eff_BigBat or SkillGraphicEffect.Eff_MonsterBat)
            batter.Bat?.LocalScale = new Vector3(GrownBat);
        if (skill == SkillGraphicEffect.Eff_Berserk)
            batter.SetSize(GrownBatter);
        shown.Add(new(batter, skill, effect));
    }

    public void Clear(Hitter batter, bool wholeMatch)
    {
        batter.Bat?.LocalScale = Vector3.One;
        batter.SetSize(1);
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            if (shown[i].Batter != batter || (shown[i].IsForMatch && !wholeMatch))
                continue;
            SetVisible(shown[i].Effect, true);
            shown[i].Effect.ReturnToPool();
            shown.RemoveAt(i);
        }
    }

    public void SetVisible(bool visible)
    {
        foreach (var each in shown)
            SetVisible(each.Effect, visible);
        if (strongHit is not null)
            SetVisible(strongHit, visible);
    }

    /// <summary>Shows a skill's badge, which appears beside the batter and then flies to its place.</summary>
    void ShowBadge(SkillGraphicEffect skill, Hitter batter, SkillBadgeRow spot)
    {
        if (SkillEffectStyles.GetBadge(skill) is not { } badge)
            return;
        var row = spot.For(batter);
        var others = shown.Where(other => other.Batter == batter)
            .Select(static other => other.Effect.Owner.Get<SkillBadge>()).OfType<SkillBadge>().ToArray();
        if (effects.Show("Eff_Sign", row.After(others.Count(other => other.Row == row)), batter.Owner.Layer) is not { } effect)
            return;
        var sign = effect.Owner.Get<SkillBadge>()!;
        (sign.Badge, sign.Row, sign.Start) = (badge, row, SkillBadgeRow.Batter.For(batter).After(others.Length));
        shown.Add(new(batter, skill, effect));
    }

    static void SetVisible(VFXObject effect, bool visible)
    {
        foreach (var visual in effect.Owner.GetAllInChildren<Visual>())
            visual.IsVisible = visible;
    }

    static SceneObject? CarrierOf(SkillGraphicEffect skill, Hitter batter) => skill switch
    {
        SkillGraphicEffect.Eff_BigBat or SkillGraphicEffect.Eff_MonsterBat => batter.Bat,
        SkillGraphicEffect.Eff_Chaos or SkillGraphicEffect.Eff_Stun or SkillGraphicEffect.Eff_PointShield => batter.HatDummy,
        SkillGraphicEffect.Eff_FriendlyPitcher => PitcherOf(batter)?.Owner,
        _ => null,
    };

    static Pitcher? PitcherOf(Hitter batter)
    {
        for (var seat = 0; seat < Characters.UserHitters.Count; seat++)
        {
            if (Characters.UserHitters[seat] == batter)
                return Characters.UserPitchers[seat];
        }
        return Characters.MyPitcher;
    }
}
