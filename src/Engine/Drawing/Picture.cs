using System.Numerics;

namespace Engine;

/// <summary>
/// Pixels that the renderer can draw: loaded from a file, or a target that a camera draws into.
/// The renderer keeps its own handle in <see cref="Native"/>.
/// </summary>
public sealed class Picture(string name, int width, int height)
{
    public string Name { get; } = name;
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>
    /// Reads its file (png, jpg or qoi) whenever the renderer needs the pixels, on any thread; none for render targets.
    /// </summary>
    public Func<byte[]?>? ReadFile { get; init; }

    public bool IsTarget { get; init; }

    /// <summary>
    /// Pixels for one unit of the screen plane, where it is drawn by that measure; a small window needs fewer than it has.
    /// </summary>
    public float PixelsPerUnit { get; set; }

    /// <summary>Needed again and again: the renderer never frees it in between.</summary>
    public bool IsKept { get; set; }

    public object? Native { get; set; }

    public Vector2 Size => new(Width, Height);

    public static Picture Target(string name, int width, int height) => new(name, width, height) { IsTarget = true };
}

/// <summary>A named part of an atlas picture.</summary>
/// <param name="Uv">Left, top, right, bottom as shares of the picture.</param>
/// <param name="Size">In units of the screen plane.</param>
/// <param name="Borders">Left, bottom, right, top in units of the screen plane; zero when it is not sliced.</param>
/// <param name="Overhang">How far outline, lip and shadow reach beyond the widget: left, bottom, right, top in units.</param>
public sealed record SpriteImage(string Name, Picture Picture, Vector4 Uv, Vector2 Size, Vector4 Borders, Vector4 Overhang)
{
    /// <summary>Size of the whole picture, with what hangs over the widget.</summary>
    public Vector2 FullSize => Size + new Vector2(Overhang.X + Overhang.Z, Overhang.Y + Overhang.W);

    /// <summary>The box to draw for a widget's box. What is not sliced grows with the widget, its overhang too.</summary>
    public Vector4 Around(Vector4 box)
    {
        var scale = Borders == Vector4.Zero ? new Vector2(box.Z - box.X, box.W - box.Y) / Size : Vector2.One;
        return box + Overhang * new Vector4(-scale.X, -scale.Y, scale.X, scale.Y);
    }
}
