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

/// <summary>Shows the coach, who explains the game, in front of a ballpark. Screens can show another character instead.</summary>
public sealed class CoachPortrait : Component
{
    public required CroppedPicture Park { get; init; }
    public required Image Coach { get; init; }

    /// <summary>The game's logo above the coach. It is hidden if there isn't enough room for it.</summary>
    public Image? Logo { get; init; }

    /// <summary>The size of the coach below the logo. Without the logo, the coach can be larger.</summary>
    public required float MinHostSize { get; init; }

    /// <summary>Sets the height of the ballpark's picture, and fits the coach and the game's logo into it.</summary>
    public void SetHeight(float height)
    {
        const float aroundLogo = 40, belowEdge = 26, aboveHead = 70;
        var maxShare = Logo is null ? 1.2f : 1.3f;
        Park.SetHeight(height);
        var hasLogo = height > MinHostSize + Logo?.Height + aroundLogo;
        var maxSize = MathF.Max(MinHostSize, Park.Outline.Width * maxShare);
        Coach.Size = new(hasLogo ? MinHostSize : Math.Clamp(height - aboveHead, MinHostSize, maxSize));
        Coach.LocalPosition = Coach.LocalPosition with { Y = Park.GetFigureY(Coach.Height) };
        Logo?.SetActive(hasLogo);
        Logo?.LocalPosition = Logo.LocalPosition with { Y = (height - Logo.Height) / 2 - belowEdge };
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

        public CoachPortrait CoachInPark(float x, float y, float width, float height, float coachSize, bool hasLogo = true)
        {
            const float logoShape = 232f / 108, besideLogo = 12;
            var park = parent.CroppedPicture("Park", x, y, width, height);
            park.Show(PicturePathExtensions.GetBackdrop(PicturePathExtensions.FirstPark));
            var logoWidth = width - (besideLogo * 2);
            var logo = hasLogo ? park.Owner.Sprite("Logo", "", 0, 0, logoWidth, logoWidth / logoShape) : null;
            logo?.SetPicture("Texture/Title/Logo");
            var coach = park.Owner.Sprite("Coach", "", 0, 0, coachSize, coachSize);
            coach.SetPicture("Texture/OpponentView/P_Gus");
            park.Outline.MoveToFront();
            var window = park.Owner.Attach(new CoachPortrait
            {
                Park = park,
                Coach = coach,
                Logo = logo,
                MinHostSize = coachSize,
            });
            window.SetHeight(height);
            return window;
        }
    }
}
