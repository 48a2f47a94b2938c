using Engine;

/// <summary>The ballpark's picture on a card. It covers the card's details while the card isn't in the middle.</summary>
public sealed class ExpandingParkPicture(CroppedPicture park, Widget details, float detailsHeight)
{
    readonly Widget view = park.Widget;
    readonly float y = park.Owner.LocalPosition.Y;

    /// <summary>A container that moves with the upper edge of the picture.</summary>
    public Widget TopContent { get; } = AddOverlay(park, "Head");

    /// <summary>A container that moves with the lower edge of the picture.</summary>
    public Widget BottomContent { get; } = AddOverlay(park, "Foot");

    public void Show(string picture) => park.Show(picture);

    /// <summary>Shrinks the picture and fades in the card's details as the card moves to the middle of the carousel.</summary>
    /// <param name="nearness">1 if the card is in the middle, and 0 if it is at least one place away.</param>
    public void SetNearness(float nearness)
    {
        var extraHeight = detailsHeight * (1 - nearness);
        park.SetHeight(view.Height + extraHeight);
        view.LocalPosition = new(0, y - extraHeight / 2, 0);
        TopContent.LocalPosition = new(0, extraHeight / 2, 0);
        BottomContent.LocalPosition = new(0, -extraHeight / 2, 0);
        details.Alpha = nearness;
        details.SetActive(nearness > 0);
    }

    static Widget AddOverlay(CroppedPicture park, string name)
    {
        var view = park.Widget;
        return view.Group(name, 0, 0, view.Width, view.Height);
    }
}
