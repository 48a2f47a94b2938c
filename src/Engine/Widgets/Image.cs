using System.Numerics;

namespace Engine;

/// <summary>Shows a sprite of an atlas by name, or any picture. What is missing shows a visible placeholder.</summary>
public class Image : Widget
{
    static readonly Color MissingColor = new(255, 0, 255, 120);
    SpriteImage? sprite;
    string spriteName = "";

    public Image(string name, string sprite = "", float x = 0, float y = 0, float width = 0, float height = 0)
        : base(name, x, y, width, height) => SpriteName = sprite;

    /// <summary>The atlas sprite's name; empty shows nothing. A widget without a size takes the sprite's.</summary>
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

    /// <summary>Any picture or render target instead of a sprite.</summary>
    public Picture? Picture { get; set; }

    /// <summary>Which part of the picture shows: left, top, right, bottom as shares.</summary>
    public Vector4 PictureBox { get; set; } = new(0, 0, 1, 1);

    public bool MirrorX { get; set; }

    /// <summary>Cuts the picture out as a disc: photos.</summary>
    public bool IsRound { get; set; }

    /// <summary>Rounds the picture's corners off: pictures in round frames.</summary>
    public float Corner { get; init; }

    SpriteImage? Sprite => sprite ??= spriteName.Length == 0 ? null : App.Current.Assets.FindSprite(spriteName);

    public void SizeToPicture()
    {
        if (Picture is not null)
            Size = Picture.Size;
        else if (Sprite is not null)
            Size = Sprite.Size;
    }

    /// <summary>Shows a picture by path, none for an empty path.</summary>
    public void SetPicture(string path)
    {
        SpriteName = "";
        Picture = App.Current.Assets.FindPicture(path);
        if (Picture is null && path.Length > 0)
            spriteName = path; // the placeholder shows what is missing
    }

    protected internal override void Paint(in Brush brush)
    {
        if (Color.A == 0)
            return;
        if (Picture is not null)
        {
            brush.Use(Picture);
            PaintPart(brush, Box, PictureBox);
        }
        else if (Sprite is { } found)
        {
            brush.Use(found.Picture);
            if (found.Borders == Vector4.Zero)
                PaintPart(brush, found.Around(Box), found.Uv);
            else
                NineSlice.Paint(brush, found.Around(Box), found, Color);
        }
        else if (spriteName.Length > 0)
        {
            brush.Fill(Box, MissingColor);
        }
    }

    void PaintPart(in Brush brush, Vector4 box, Vector4 uv)
    {
        if (MirrorX)
            (uv.X, uv.Z) = (uv.Z, uv.X);
        if (IsRound || Corner > 0)
            brush.Rounded(box, uv, IsRound ? (box.Z - box.X) / 2 : Corner, Color);
        else
            brush.Quad(box, uv, Color);
    }
}
