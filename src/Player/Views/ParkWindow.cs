using System.Numerics;
using Engine;

/// <summary>A picture that fills a window of any shape: what doesn't fit is cut off at the sides or above.</summary>
public sealed class ParkWindow : Component
{
    public required Image Picture { get; init; }
    public required Widget Line { get; init; }

    /// <summary>The share of a picture that can be cut off above; the rest of what doesn't fit goes below.</summary>
    public float MostAbove { get; init; } = 1;

    public void Show(string picture)
    {
        Picture.SetPicture(picture);
        Crop();
    }

    /// <summary>The middle of a picture whose lower end the window's edge hides.</summary>
    public float Stand(float size) => (size - Line.Height) / 2 + 5;

    public void SetWidth(float width)
    {
        (Picture.Width, Line.Width) = (width - 8, width - 4);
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
        var above = MathF.Min(1 - high, MostAbove);
        Picture.PictureBox = high <= 1
            ? new Vector4(0, above, 1, above + high)
            : new Vector4(0.5f - 0.5f / high, 0, 0.5f + 0.5f / high, 1);
    }
}

/// <summary>The coach, or another host, in the first park. The window's lower edge hides where they end.</summary>
public sealed class CoachWindow : Component
{
    public required ParkWindow Park { get; init; }
    public required Image Coach { get; init; }

    /// <summary>Fills the sky over him, where a high window leaves much of it.</summary>
    public Image? Logo { get; init; }

    /// <summary>The coach's size where the logo is over him.</summary>
    public required float Least { get; init; }

    /// <summary>He grows with a window that is too low for the logo.</summary>
    public void SetHeight(float height)
    {
        const float aroundLogo = 40, belowEdge = 26, aboveHead = 70;
        var mostShare = Logo is null ? 1.2f : 1.3f; // hosts have their arms out
        Park.SetHeight(height);
        var hasLogo = height > Least + Logo?.Height + aroundLogo;
        var most = MathF.Max(Least, Park.Line.Width * mostShare);
        Coach.Size = new(hasLogo ? Least : Math.Clamp(height - aboveHead, Least, most));
        Coach.LocalPosition = Coach.LocalPosition with { Y = Park.Stand(Coach.Height) };
        Logo?.SetActive(hasLogo);
        Logo?.LocalPosition = Logo.LocalPosition with { Y = (height - Logo.Height) / 2 - belowEdge };
    }
}

public static class KitParkWindows
{
    extension(SceneObject parent)
    {
        public ParkWindow ParkWindow(string name, float x, float y, float width, float height, float mostAbove = 1)
        {
            var window = parent.Group(name, x, y, width, height);
            // The picture ends below the middle of its line, which hides the steps of a tilted edge.
            var picture = window.AddChild(new Image("Picture", "", 0, 0, width - 8, height - 6) { Corner = 18 });
            var line = window.Sprite("Line", "box_line_white", 0, 0, width - 4, height - 2);
            line.Color = Palette.Ink;
            return window.Attach(new ParkWindow { Picture = picture, Line = line, MostAbove = mostAbove });
        }

        /// <summary>Its pictures are there on every machine, whatever else can't be loaded.</summary>
        public CoachWindow CoachInPark(float x, float y, float width, float height, float coachSize, bool hasLogo = true)
        {
            const float logoShape = 232f / 108, besideLogo = 12;
            var park = parent.ParkWindow("Park", x, y, width, height);
            park.Show(CommonPictures.BackdropOf(CommonPictures.FirstPark));
            var logoWidth = width - (besideLogo * 2);
            var logo = hasLogo ? park.Owner.Sprite("Logo", "", 0, 0, logoWidth, logoWidth / logoShape) : null;
            logo?.SetPicture("Texture/Title/Logo");
            var coach = park.Owner.Sprite("Coach", "", 0, 0, coachSize, coachSize);
            coach.SetPicture("Texture/OpponentView/P_Gus");
            park.Line.MoveToFront();
            var window = park.Owner.Attach(new CoachWindow { Park = park, Coach = coach, Logo = logo, Least = coachSize });
            window.SetHeight(height);
            return window;
        }
    }
}
