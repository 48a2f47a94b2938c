using Engine;

/// <summary>
/// The picture of a park on a carousel card. While the card is not in the middle, the picture is higher and covers the card's
/// details.
/// </summary>
public sealed class ExpandingParkPicture(CroppedPicture park, Widget details, float detailsHeight)
{
    readonly Widget view = (Widget)park.Owner;
    readonly float y = park.Owner.LocalPosition.Y;

    /// <summary>A container that moves with the upper edge of the picture.</summary>
    public Widget TopContent { get; } = Over(park, "Head");

    /// <summary>A container that moves with the lower edge of the picture.</summary>
    public Widget BottomContent { get; } = Over(park, "Foot");

    public void Show(string picture) => park.Show(picture);

    /// <param name="nearness">
    /// The card's nearness to the middle of the carousel, from 0 to 1. The details are fully visible at 1.
    /// </param>
    public void SetNearness(float nearness)
    {
        var more = detailsHeight * (1 - nearness);
        park.SetHeight(view.Height + more);
        view.LocalPosition = new(0, y - more / 2, 0);
        TopContent.LocalPosition = new(0, more / 2, 0);
        BottomContent.LocalPosition = new(0, -more / 2, 0);
        details.Alpha = nearness;
        details.SetActive(nearness > 0);
    }

    static Widget Over(CroppedPicture park, string name)
    {
        var view = (Widget)park.Owner;
        return view.Group(name, 0, 0, view.Width, view.Height);
    }
}
