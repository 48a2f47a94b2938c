using System.Numerics;
using Engine;

/// <summary>A picture that fills its frame. Parts that don't fit are cut off.</summary>
public sealed class CroppedPicture : Component
{
    public required Image Picture { get; init; }
    public required Widget Outline { get; init; }

    /// <summary>Maximum share of the picture's height to cut off at the top. Anything more is cut off at the bottom.</summary>
    public float MaxTopCrop { get; init; } = 1;

    public void Show(string picture)
    {
        Picture.SetPicture(picture);
        Crop();
    }

    /// <summary>Returns the Y position for the image of a person, so that it stands on the lower edge of the frame.</summary>
    public float GetFigureY(float size) => (size - Outline.Height) / 2 + 5;

    public void SetWidth(float width)
    {
        (Picture.Width, Outline.Width) = (width - 8, width - 4);
        Crop();
    }

    public void SetHeight(float height)
    {
        (Picture.Height, Outline.Height) = (height - 6, height - 2);
        Crop();
    }

    void Crop()
    {
        if (Picture.Picture is not { } found)
            return;
        var heightShare = found.Size.X / found.Size.Y / (Picture.Width / Picture.Height);
        var topCrop = MathF.Min(1 - heightShare, MaxTopCrop);
        Picture.PictureBox = heightShare <= 1
            ? new Vector4(0, topCrop, 1, topCrop + heightShare)
            : new Vector4(0.5f - 0.5f / heightShare, 0, 0.5f + 0.5f / heightShare, 1);
    }
}

public static class CroppedPictureExtensions
{
    extension(SceneObject parent)
    {
        public CroppedPicture CroppedPicture(string name, float x, float y, float width, float height, float maxTopCrop = 1)
        {
            var window = parent.Group(name, x, y, width, height);
            // The picture is slightly smaller than its outline. The outline covers the edges, which are jagged in a tilted card.
            var picture = window.AddChild(new Image("Picture", "", 0, 0, width - 8, height - 6) { Corner = 18 });
            var line = window.Sprite("Line", "box_line_white", 0, 0, width - 4, height - 2);
            line.Color = Palette.Ink;
            return window.Attach(new CroppedPicture { Picture = picture, Outline = line, MaxTopCrop = maxTopCrop });
        }
    }
}
