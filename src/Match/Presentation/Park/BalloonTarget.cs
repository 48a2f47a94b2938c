using System.Numerics;
using Engine;

/// <summary>Draws a target that hangs from a balloon.</summary>
public sealed class BalloonTarget : Visual
{
    public const float Line = 2.5f;

    /// <summary>Size of the glow and its distance behind the target, both relative to the target's size.</summary>
    const float LightSize = 2.9f, Behind = 0.9f;

    /// <summary>Opacity of the glow behind the target, from 0 to 1.</summary>
    const float Softness = 0.8f;

    /// <summary>Size of the shadow relative to the target, and height in metres above which targets have no shadow.</summary>
    const float ShadowSize = 3.2f, Unshaded = 12;

    const float BalloonSize = 0.98f;

    public required Model Model { get; init; }
    public required Model Balloon { get; init; }

    public required float NormalSize { get; init; }

    /// <summary>The size and position of the balloon relative to the target.</summary>
    Matrix4x4 Above => Matrix4x4.CreateScale(BalloonSize / NormalSize) * Matrix4x4.CreateTranslation(0, 0.4f, 0);

    public bool IsMostValuable { get; init; }

    /// <summary>The current size, relative to <see cref="NormalSize"/>.</summary>
    public float Size { get; set; } = 1;

    /// <summary>The rotation around the vertical axis, in radians.</summary>
    public float Turn { get; set; }

    /// <summary>Vertical offset of the target, relative to the target's size. Positive values are up.</summary>
    public float Rise { get; set; }

    protected override void DrawInto(View view, Camera camera)
    {
        if (Size <= 0)
            return;
        var place = Matrix4x4.CreateTranslation(0, Rise, 0) * Matrix4x4.CreateScale(NormalSize * Size)
            * Matrix4x4.CreateRotationY(Turn) * Owner.WorldMatrix;
        AddLight(view, camera);
        // Low targets have a shadow, which shows how far away the target is.
        var size = NormalSize * Size * Owner.LocalScale.X * ShadowSize;
        var ground = Owner.Position with { Y = EffectSpriteRenderer.ShadowHeight };
        EffectSpriteRenderer.DrawShadow(view, ground, size, 1 - (Owner.Position.Y / Unshaded));
        EffectModelRenderer.Draw(view, Balloon, Above * place, Line);
        EffectModelRenderer.Draw(view, Model, place, Line);
    }

    /// <summary>Draws a glow behind the target, so that the target stands out.</summary>
    void AddLight(View view, Camera camera)
    {
        var size = NormalSize * Size * Owner.LocalScale.X;
        var place = Owner.Position + (Vector3.Normalize(Owner.Position - camera.Owner.Position) * (size * Behind));
        EffectSpriteRenderer.Draw(view, camera, "glow", place, size * LightSize, Palette.Cream.Fade(Softness));
    }
}
