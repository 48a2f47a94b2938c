using System.Numerics;
using Engine;

/// <summary>
/// Feet that turn or land on the clay raise dust, when a clip says so, and leave a scuff. It stays until they do it again.
/// Close below the shoes the ground is darker, so that everybody sees who stands and who jumps.
/// </summary>
sealed class Footwork : Visual, IClipEvents
{
    const string Dust = "Eff_Dust";
    const float DustAway = 0.5f; // from the ankle, or it hides the shoe
    const float Rise = 0.012f; // above the ground, or they flicker

    /// <summary>Half the length and width of a scuff, in metres.</summary>
    static readonly Vector2 half = new(0.25f, 0.07f);

    /// <summary>The middle of a shoe, seen from its ankle.</summary>
    static readonly Vector3 shoe = new(0, 0, 0.09f);

    /// <summary>Half the width of the shade below a shoe.</summary>
    const float ShoeHalf = 0.28f;

    /// <summary>An ankle's height when the shoe stands, and the metres above that at which its shade is gone.</summary>
    const float AnkleHeight = 0.1f, ShadeReach = 0.6f;

    const float Strength = 0.42f;

    Vector3 scuff, along;

    public required Figure Figure { get; init; }

    /// <summary>Height of the clay below the feet.</summary>
    public float Ground { get; init; }

    /// <summary>Which way the foot drags the dust, seen by the figure.</summary>
    public required Vector3 Way { get; init; }

    void IClipEvents.OnClipEvent(ClipEvent clipEvent)
    {
        if (clipEvent.Call != "OnEventDust" || App.Scenes.Get<InGameEffects>() is not { } effects)
            return;
        var foot = Owner.ToWorld(Figure.PlaceOf(clipEvent.Text).Translation) with { Y = Ground };
        along = Vector3.Normalize(Vector3.TransformNormal(Way, Owner.WorldMatrix)); // left-handers stand mirrored
        scuff = foot + new Vector3(0, Rise, 0) + along * half.X;
        effects.Show(Dust, foot + along * DustAway, Owner.Layer);
    }

    protected override void OnHidden() => along = default;

    protected override void DrawInto(View view, Camera camera)
    {
        if (Owner.Layer >= LayerNumber.Screens) // there is no ground
            return;
        ShadeBelow("foot.L", view);
        ShadeBelow("foot.R", view);
        if (along != default)
            FieldPictures.DrawShadow(view, scuff, along * (half.X * 2), half.Y * 2, Strength);
    }

    void ShadeBelow(string foot, View view)
    {
        var place = Owner.ToWorld(Vector3.Transform(shoe, Figure.PlaceOf(foot)));
        var nearness = Math.Clamp(1 - ((place.Y - Ground - AnkleHeight) / ShadeReach), 0, 1);
        FieldPictures.DrawShadow(view, place with { Y = Ground + Rise }, ShoeHalf * 2, Strength * nearness);
    }
}
