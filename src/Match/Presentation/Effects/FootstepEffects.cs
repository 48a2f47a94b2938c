using System.Numerics;
using Engine;

/// <summary>
/// Shows dust and a mark on the clay when a foot turns or lands, as defined by the animation clip. It also draws shadows under
/// the shoes, which show whether the figure stands or jumps.
/// </summary>
sealed class FootstepEffects : Visual, IAnimationEventHandler
{
    const string Dust = "Eff_Dust";
    const float DustAway = 0.5f; // distance from the ankle in metres, so that the dust doesn't hide the shoe
    const float Rise = 0.012f; // height above the ground in metres, to prevent z-fighting

    /// <summary>Half the length and half the width of a footprint, in metres.</summary>
    static readonly Vector2 markHalfSize = new(0.25f, 0.07f);

    /// <summary>Offset from the ankle to the middle of the shoe, in metres.</summary>
    static readonly Vector3 shoe = new(0, 0, 0.09f);

    /// <summary>Half the width of the shadow under a shoe, in metres.</summary>
    const float ShoeHalf = 0.28f;

    /// <summary>Height of a standing figure's ankle, and additional height at which the shadow disappears, in metres.</summary>
    const float AnkleHeight = 0.1f, ShadeReach = 0.6f;

    const float Strength = 0.42f;

    Vector3 markPlace, markDirection;

    public required ModelRenderer ModelVisual { get; init; }

    /// <summary>Height of the ground under the feet, in metres.</summary>
    public float Ground { get; init; }

    /// <summary>The direction in which the foot moves the dust, relative to the figure.</summary>
    public required Vector3 DustDirection { get; init; }

    void IAnimationEventHandler.OnClipEvent(AnimationEvent clipEvent)
    {
        if (clipEvent.Call != "OnEventDust" || App.Scenes.Get<InGameEffects>() is not { } effects)
            return;
        var foot = Owner.ToWorld(ModelVisual.GetBoneMatrix(clipEvent.Text).Translation) with { Y = Ground };
        // Uses the world matrix, because left-handed batters are mirrored.
        markDirection = Vector3.Normalize(Vector3.TransformNormal(DustDirection, Owner.WorldMatrix));
        markPlace = foot + new Vector3(0, Rise, 0) + markDirection * markHalfSize.X;
        effects.Show(Dust, foot + markDirection * DustAway, Owner.Layer);
    }

    protected override void OnHidden() => markDirection = default;

    protected override void DrawInto(View view, Camera camera)
    {
        if (Owner.Layer >= LayerNumber.MenuFigures)
            return;
        ShadeBelow("foot.L", view);
        ShadeBelow("foot.R", view);
        if (markDirection != default)
            EffectSpriteRenderer.DrawShadow(view, markPlace, markDirection * (markHalfSize.X * 2), markHalfSize.Y * 2, Strength);
    }

    void ShadeBelow(string foot, View view)
    {
        var place = Owner.ToWorld(Vector3.Transform(shoe, ModelVisual.GetBoneMatrix(foot)));
        var nearness = Math.Clamp(1 - ((place.Y - Ground - AnkleHeight) / ShadeReach), 0, 1);
        EffectSpriteRenderer.DrawShadow(view, place with { Y = Ground + Rise }, ShoeHalf * 2, Strength * nearness);
    }
}
