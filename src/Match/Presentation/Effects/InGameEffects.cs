using System.Numerics;
using Engine;

/// <summary>All effects of a match, made while it loads. Play takes them and they come back on their own.</summary>
public sealed class InGameEffects : GOPool<VFXObject>
{
    const int HitCopies = 2;
    const int SmokeCopies = 10;
    const int DustCopies = 4;
    const int SignCopies = 3;

    readonly Dictionary<string, int> caches = new(StringComparer.OrdinalIgnoreCase);

    protected override void OnCreated()
    {
        Fill("Eff_PredictedHomerun", 1); // each is drawn over those made before it, and this one lies on the fence
        foreach (var effect in Enum.GetValues<StageEffect>())
        {
            if (effect is not (StageEffect.None or StageEffect.MissionDissolve)) // no match needs that one at once
                Fill(EffectLayouts.NameOf(effect), effect == StageEffect.LandSmoke ? SmokeCopies : HitCopies);
        }

        Fill("Eff_Dust", DustCopies);
        Fill("Eff_Sign", SignCopies);
        foreach (var effect in (ReadOnlySpan<string>)[.. HomeRunShow.Effects, .. CutScenes.Effects])
            Fill(effect, 1);
        foreach (var skill in Tables.SkillBasicTable.Container.Values)
        {
            if (skill.SkillGraphicEffectEnumId != 0)
                Fill(EffectLayouts.NameOfSkill(skill.SkillGraphicEffectEnumId), 1);
        }
    }

    /// <summary>An effect by its name, shown at a place; none when there is no such effect.</summary>
    /// <param name="turn">Degrees about the vertical.</param>
    /// <param name="size">How many times as large as it was made.</param>
    public VFXObject? Show(string name, Vector3 position, int layer = LayerNumber.Default, float turn = 0, float size = 1)
    {
        if (Fill(name, 0) is not { } cache || Get(cache, activate: false) is not { } effect)
            return null;
        effect.Owner.Position = position;
        effect.Owner.LocalEuler = new Vector3(0, turn, 0);
        effect.Owner.SetLayerBelow(layer);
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
