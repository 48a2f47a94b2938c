using System.Numerics;
using Engine;

/// <summary>Draws pictures that stand in the park and always face the player.</summary>
static class FieldPictures
{
    /// <summary>Metres at which the shadows of flying things lie: the lawn would swallow lower ones.</summary>
    public const float ShadowHeight = 0.03f;

    /// <summary>A soft round shade that lies on the ground.</summary>
    /// <param name="width">In metres.</param>
    public static void DrawShadow(View view, Vector3 place, float width, float strength) =>
        DrawShadow(view, place, Vector3.UnitX * width, width, strength);

    /// <summary>A long one.</summary>
    public static void DrawShadow(View view, Vector3 place, Vector3 length, float width, float strength)
    {
        if (strength <= 0 || App.Current.Assets.FindSprite("ground_shadow") is not { } shadow)
            return;
        var across = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, length)) * width;
        view.Quads.Add(shadow, place, length, across, Palette.Ink.Fade(strength));
    }

    /// <param name="width">In metres; the height follows from the sprite.</param>
    /// <param name="tilt">Degrees by which it is turned to the left.</param>
    public static void Draw(
        View view, Camera camera, string sprite, Vector3 place, float width, Color color, float tilt = 0)
    {
        if (App.Current.Assets.FindSprite(sprite) is not { } image)
            return;
        var (right, up) = (camera.Owner.Right, camera.Owner.Up);
        if (tilt != 0)
        {
            var turn = Quaternion.CreateFromAxisAngle(camera.Owner.Forward, tilt * Angles.ToRadians);
            (right, up) = (Vector3.Transform(right, turn), Vector3.Transform(up, turn));
        }
        view.Quads.Add(image, place, right * width, up * (width * image.Size.Y / image.Size.X), color);
    }

    /// <summary>A streak that ends in a point where it came from.</summary>
    /// <param name="tail">Its colour there.</param>
    public static void DrawStreak(View view, Camera camera, Vector3 from, Vector3 to, float width, Color head, Color tail) =>
        DrawBand(view, camera, from, to, 0, width, head, tail);

    /// <summary>Part of a long one, with a width at each end.</summary>
    public static void DrawBand(
        View view, Camera camera, Vector3 from, Vector3 to, float fromWidth, float toWidth, Color head, Color tail)
    {
        var aside = Vector3.Cross(to - from, camera.Owner.Forward);
        if (aside.LengthSquared() < 1e-8f || App.Current.Assets.FindSprite("dot") is not { } dot)
            return;
        aside = Vector3.Normalize(aside) / 2;
        var solid = new Vector2(dot.Uv.X + dot.Uv.Z, dot.Uv.Y + dot.Uv.W) / 2;
        view.Quads.Use(dot.Picture);
        var quad = view.Quads.Add();
        quad[0] = new() { Position = from + (aside * fromWidth), Uv = solid, Color = tail };
        quad[1] = new() { Position = to + (aside * toWidth), Uv = solid, Color = head };
        quad[2] = new() { Position = to - (aside * toWidth), Uv = solid, Color = head };
        quad[3] = new() { Position = from - (aside * fromWidth), Uv = solid, Color = tail };
    }
}
