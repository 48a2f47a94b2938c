using System.Numerics;

namespace Engine;

/// <summary>A picture from a file or from a camera. The renderer stores its data in the property <see cref="Native"/>.</summary>
public sealed class Picture(string name, int width, int height)
{
    public string Name { get; } = name;
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>Reads the file (PNG, JPEG or QOI) when the renderer needs it, on any thread. Null for render targets.</summary>
    public Func<byte[]?>? ReadFile { get; init; }

    public bool IsTarget { get; init; }

    /// <summary>
    /// Number of pixels per unit of the screen plane, or 0 if unknown. With this, the renderer can load the picture at a lower
    /// resolution for a small window.
    /// </summary>
    public float PixelsPerUnit { get; set; }

    /// <summary>Whether the picture stays in graphics memory while it isn't drawn, because it is needed often.</summary>
    public bool IsKept { get; set; }

    public object? Native { get; set; }

    public Vector2 Size => new(Width, Height);

    public static Picture Target(string name, int width, int height) => new(name, width, height) { IsTarget = true };
}

/// <summary>A sprite, which is a named part of an atlas picture.</summary>
/// <param name="Uv">Left, top, right and bottom edge in the picture, from 0 to 1.</param>
/// <param name="Size">Size in units of the screen plane, without outline and shadow.</param>
/// <param name="Borders">
/// Left, bottom, right and top border for nine-slice scaling, in units of the screen plane. Zero if the sprite isn't sliced.
/// </param>
/// <param name="Overhang">
/// How far outline and shadow extend beyond the widget: left, bottom, right and top, in units of the screen plane.
/// </param>
public sealed record SpriteImage(string Name, Picture Picture, Vector4 Uv, Vector2 Size, Vector4 Borders, Vector4 Overhang)
{
    /// <summary>Size of the sprite with its outline and shadow, in units of the screen plane.</summary>
    public Vector2 FullSize => Size + new Vector2(Overhang.X + Overhang.Z, Overhang.Y + Overhang.W);

    /// <summary>Returns the area to draw for a widget's box. The sprite's outline and shadow extend beyond the box.</summary>
    public Vector4 Around(Vector4 box)
    {
        var scale = Borders == Vector4.Zero ? new Vector2(box.Z - box.X, box.W - box.Y) / Size : Vector2.One;
        return box + Overhang * new Vector4(-scale.X, -scale.Y, scale.X, scale.Y);
    }
}
