using System.Numerics;
using Engine;

/// <summary>A picture that fills a window of any shape: what doesn't fit is cut off at the sides or above.</summary>
public sealed class ParkWindow : Component
{
    public required Image Picture { get; init; }
    public required Widget Line { get; init; }

    public void Show(string picture)
    {
        Picture.SetPicture(picture);
        Crop();
    }

    public void SetHeight(float height)
    {
        (Picture.Height, Line.Height) = (height - 6, height - 2);
        Crop();
    }

    void Crop()
    {
        if (Picture.Picture is not { } found)
            return;
        var high = found.Size.X / found.Size.Y / (Picture.Width / Picture.Height);
        Picture.PictureBox = high <= 1
            ? new Vector4(0, 1 - high, 1, 1)
            : new Vector4(0.5f - 0.5f / high, 0, 0.5f + 0.5f / high, 1);
    }
}

public static class KitParkWindows
{
    extension(SceneObject parent)
    {
        public ParkWindow ParkWindow(string name, float x, float y, float width, float height)
        {
            var window = parent.Group(name, x, y, width, height);
            // The picture ends below the middle of its line, which hides the steps of a tilted edge.
            var picture = window.AddChild(new Image("Picture", "", 0, 0, width - 8, height - 6) { Corner = 18 });
            var line = window.Sprite("Line", "box_line_white", 0, 0, width - 4, height - 2);
            line.Color = Palette.Ink;
            return window.Attach(new ParkWindow { Picture = picture, Line = line });
        }
    }
}
