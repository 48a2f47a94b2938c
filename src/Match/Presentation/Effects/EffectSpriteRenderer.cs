using System.Numerics;
using Engine;

/// <summary>Draws pictures in the ballpark that always face the camera, and shadows on the ground.</summary>
static class EffectSpriteRenderer
{
    /// <summary>Height above the lawn at which the shadows of objects are drawn, in metres.</summary>
    public const float ShadowHeight = 0.03f;

    /// <summary>Draws a soft round shadow on the ground.</summary>
    /// <param name="width">The diameter in metres.</param>
    public static void DrawShadow(View view, Vector3 place, float width, float strength) =>
        DrawShadow(view, place, Vector3.UnitX * width, width, strength);

    /// <summary>Draws a long shadow on the ground.</summary>
    public static void DrawShadow(View view, Vector3 place, Vector3 length, float width, float strength)
    {
        if (strength <= 0 || App.Current.Assets.FindSprite("ground_shadow") is not { } shadow)
            return;
        var across = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, length)) * width;
        view.Quads.Add(shadow, place, length, across, Palette.Ink.Fade(strength));
    }

    /// <summary>Draws a picture that faces the camera.</summary>
    /// <param name="width">The width in metres. The height depends on the sprite.</param>
    /// <param name="tilt">The rotation to the left, in degrees.</param>
    public static void Draw(
        View view, Camera camera, string sprite, Vector3 place, float width, Color color, float tilt = 0)
    {
        if (App.Current.Assets.FindSprite(sprite) is not { } image)
            return;
        var (right, up) = (camera.Owner.Right, camera.Owner.Up);
        if (tilt != 0)
        {
            var turn = Quaternion.CreateFromAxisAngle(camera.Owner.Forward, tilt * AngleMath.ToRadians);
            (right, up) = (Vector3.Transform(right, turn), Vector3.Transform(up, turn));
        }
        view.Quads.Add(image, place, right * width, up * (width * image.Size.Y / image.Size.X), color);
    }

    /// <summary>Draws a streak with a pointed start and a wide end.</summary>
    /// <param name="head">The colour at the wide end.</param>
    /// <param name="tail">The colour at the pointed start.</param>
    public static void DrawStreak(View view, Camera camera, Vector3 from, Vector3 to, float width, Color head, Color tail) =>
        DrawBand(view, camera, from, to, 0, width, head, tail);

    /// <summary>Draws a part of a streak, with a different width at each end.</summary>
    public static void DrawBand(
        View view, Camera camera, Vector3 from, Vector3 to, float fromWidth, float toWidth, Color head, Color tail)
    {
        var across = Vector3.Cross(to - from, camera.Owner.Forward);
        if (across.LengthSquared() < 1e-8f || App.Current.Assets.FindSprite("dot") is not { } dot)
            return;
        across = Vector3.Normalize(across) / 2;
        var solid = new Vector2(dot.Uv.X + dot.Uv.Z, dot.Uv.Y + dot.Uv.W) / 2;
        view.Quads.Use(dot.Picture);
        var quad = view.Quads.Add();
        quad[0] = new() { Position = from + (across * fromWidth), Uv = solid, Color = tail };
        quad[1] = new() { Position = to + (across * toWidth), Uv = solid, Color = head };
        quad[2] = new() { Position = to - (across * toWidth), Uv = solid, Color = head };
        quad[3] = new() { Position = from - (across * fromWidth), Uv = solid, Color = tail };
    }
}
