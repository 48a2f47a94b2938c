using Engine;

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

public static class CoachPortraitExtensions
{
    extension(SceneObject parent)
    {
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
            var portrait = park.Owner.Attach(
                new CoachPortrait { Park = park, Coach = coach, Logo = logo, MinHostSize = coachSize });
            portrait.SetHeight(height);
            return portrait;
        }
    }
}
