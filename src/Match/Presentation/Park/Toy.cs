using System.Numerics;
using Engine;

/// <summary>
/// Shows a toy that hangs from a balloon. Only its picture swells, turns and bobs: what strikes it meets it as it hangs.
/// </summary>
public sealed class Toy : Visual
{
    /// <summary>How thick its outline is.</summary>
    public const float Line = 2.5f;

    /// <summary>Size of the light behind it, and how far behind, as shares of its own.</summary>
    const float LightSize = 2.9f, Behind = 0.9f, Softness = 0.8f;

    /// <summary>A shadow's size beside the toy's own, and how high a toy hangs that has none.</summary>
    const float ShadowSize = 3.2f, Unshaded = 12;

    const float BalloonSize = 0.98f;

    public required Model Model { get; init; }
    public required Model Balloon { get; init; }

    /// <summary>Its whole size.</summary>
    public required float Whole { get; init; }

    /// <summary>Where its balloon is, whose string begins inside the toy. All balloons are of one size.</summary>
    Matrix4x4 Above => Matrix4x4.CreateScale(BalloonSize / Whole) * Matrix4x4.CreateTranslation(0, 0.4f, 0);

    /// <summary>It pays most.</summary>
    public bool IsDear { get; init; }

    /// <summary>Share of its whole size; far away it may be more.</summary>
    public float Size { get; set; } = 1;

    /// <summary>About its upright axis, in radians.</summary>
    public float Turn { get; set; }

    /// <summary>How far it has risen, as a share of its size.</summary>
    public float Rise { get; set; }

    protected override void DrawInto(View view, Camera camera)
    {
        if (Size <= 0)
            return;
        var place = Matrix4x4.CreateTranslation(0, Rise, 0) * Matrix4x4.CreateScale(Whole * Size)
            * Matrix4x4.CreateRotationY(Turn) * Owner.WorldMatrix;
        AddLight(view, camera);
        // Toys that hang low throw a shadow, which tells how far away they are.
        var size = Whole * Size * Owner.LocalScale.X * ShadowSize;
        var ground = Owner.Position with { Y = FieldPictures.ShadowHeight };
        FieldPictures.DrawShadow(view, ground, size, 1 - (Owner.Position.Y / Unshaded));
        FieldModels.Draw(view, Balloon, Above * place, Line);
        FieldModels.Draw(view, Model, place, Line);
    }

    /// <summary>It stands out before walls and people, however colourful they are.</summary>
    void AddLight(View view, Camera camera)
    {
        var size = Whole * Size * Owner.LocalScale.X;
        var place = Owner.Position + (Vector3.Normalize(Owner.Position - camera.Owner.Position) * (size * Behind));
        FieldPictures.Draw(view, camera, "glow", place, size * LightSize, Palette.Cream.Fade(Softness));
    }
}
