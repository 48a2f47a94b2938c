using System.Numerics;
using Engine;

/// <summary>The pool of all effects in a match. Most effects are created during loading.</summary>
public sealed class InGameEffects : GOPool<VFXObject>
{
    const int HitCopies = 2;
    const int SmokeCopies = 10;
    const int DustCopies = 4;
    const int SignCopies = 3;

    readonly Dictionary<string, int> caches = new(StringComparer.OrdinalIgnoreCase);

    protected override void OnCreated()
    {
        Fill("Eff_PredictedHomerun", 1); // must be created first, so that all other effects are drawn in front of it
        foreach (var effect in Enum.GetValues<BallparkEffect>())
        {
            // MissionDissolve is rarely needed, so it is only created when it is first used.
            if (effect is not (BallparkEffect.None or BallparkEffect.MissionDissolve))
                Fill(MatchEffectFactory.GetName(effect), effect == BallparkEffect.LandSmoke ? SmokeCopies : HitCopies);
        }

        Fill("Eff_Dust", DustCopies);
        Fill("Eff_Sign", SignCopies);
        foreach (var effect in (ReadOnlySpan<string>)[.. HomeRunEffects.Effects, .. CutSceneScripts.Effects])
            Fill(effect, 1);
        foreach (var skill in Tables.SkillBasicTable.Container.Values)
        {
            if (skill.SkillGraphicEffectEnumId != 0)
                Fill(MatchEffectFactory.GetSkillEffectName(skill.SkillGraphicEffectEnumId), 1);
        }
    }

    /// <summary>Shows an effect. Returns the effect, or null if there is none with this name.</summary>
    /// <param name="turn">The rotation around the vertical axis, in degrees.</param>
    /// <param name="size">The scale of the effect.</param>
    public VFXObject? Show(string name, Vector3 position, int layer = LayerNumber.Default, float turn = 0, float size = 1)
    {
        if (Fill(name, 0) is not { } cache || Get(cache, activate: false) is not { } effect)
            return null;
        effect.Owner.Position = position;
        effect.Owner.LocalEuler = new Vector3(0, turn, 0);
        effect.Owner.SetLayerInChildren(layer);
        effect.Size = size;
        effect.Owner.Show();
        return effect;
    }

    int? Fill(string name, int copies)
    {
        if (caches.TryGetValue(name, out var known))
            return known;
        if (App.Scenes.FindTemplate("Effect/" + name) is not { } template)
            return null;
        return caches[name] = Fill(template, copies, (copy, index, _) => copy.JoinPool(this, index));
    }
}
