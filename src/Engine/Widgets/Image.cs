using System.Numerics;

namespace Engine;

/// <summary>Shows a sprite or a picture. A missing one is replaced by a visible placeholder.</summary>
public class Image : Widget
{
    static readonly Color MissingColor = new(255, 0, 255, 120);
    SpriteImage? sprite;
    string spriteName = "";

    public Image(string name, string sprite = "", float x = 0, float y = 0, float width = 0, float height = 0)
        : base(name, x, y, width, height) => SpriteName = sprite;

    /// <summary>The name of a sprite, or empty. A widget without a size takes the size of the sprite.</summary>
    public string SpriteName
    {
        get => spriteName;
        set
        {
            if (spriteName == value)
                return;
            spriteName = value;
            sprite = null;
            if (value.Length > 0)
                Picture = null;
            if (Size == Vector2.Zero && value.Length > 0)
                SizeToPicture();
        }
    }

    /// <summary>A picture or render target to show instead of a sprite.</summary>
    public Picture? Picture { get; set; }

    /// <summary>The part of the picture to show: left, top, right and bottom edge, from 0 to 1.</summary>
    public Vector4 PictureBox { get; set; } = new(0, 0, 1, 1);

    public bool IsMirrored { get; set; }

    /// <summary>Whether the picture is cut out as a disc, like a profile photo.</summary>
    public bool IsRound { get; set; }

    /// <summary>Radius of the picture's rounded corners, or 0 for sharp corners.</summary>
    public float Corner { get; init; }

    SpriteImage? Sprite => sprite ??= spriteName.Length == 0 ? null : App.Current.Assets.FindSprite(spriteName);

    public void SizeToPicture()
    {
        if (Picture is not null)
            Size = Picture.Size;
        else if (Sprite is not null)
            Size = Sprite.Size;
    }

    /// <summary>Shows a picture by its path, or nothing if the path is empty.</summary>
    public void SetPicture(string path)
    {
        SpriteName = "";
        Picture = App.Current.Assets.FindPicture(path);
        if (Picture is null && path.Length > 0)
            spriteName = path; // no sprite has this name, so the widget draws a placeholder
    }

    protected internal override void Paint(in WidgetCanvas canvas)
    {
        if (Color.A == 0)
            return;
        if (Picture is not null)
        {
            canvas.Use(Picture);
            PaintPart(canvas, Box, PictureBox);
        }
        else if (Sprite is { } found)
        {
            canvas.Use(found.Picture);
            if (found.Borders == Vector4.Zero)
                PaintPart(canvas, found.Around(Box), found.Uv);
            else
                NineSlice.Paint(canvas, found.Around(Box), found, Color);
        }
        else if (spriteName.Length > 0)
        {
            canvas.Fill(Box, MissingColor);
        }
    }

    void PaintPart(in WidgetCanvas canvas, Vector4 box, Vector4 uv)
    {
        if (IsMirrored)
            (uv.X, uv.Z) = (uv.Z, uv.X);
        if (IsRound || Corner > 0)
            canvas.Rounded(box, uv, IsRound ? (box.Z - box.X) / 2 : Corner, Color);
        else
            canvas.Quad(box, uv, Color);
    }
}
