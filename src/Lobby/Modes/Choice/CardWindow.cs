using Engine;

/// <summary>The park on a card of the carousel. Away from the row's middle its picture grows over the card's details.</summary>
public sealed class CardWindow(ParkWindow park, Widget details, float detailsHeight)
{
    readonly Widget view = (Widget)park.Owner;
    readonly float y = park.Owner.LocalPosition.Y;

    /// <summary>What stands in the picture's upper half, and goes with its edge.</summary>
    public Widget Head { get; } = Over(park, "Head");

    /// <summary>The same below.</summary>
    public Widget Foot { get; } = Over(park, "Foot");

    public void Show(string picture) => park.Show(picture);

    /// <param name="nearness">1 is the chosen card; only that one has its details.</param>
    public void SetNearness(float nearness)
    {
        var more = detailsHeight * (1 - nearness);
        park.SetHeight(view.Height + more);
        view.LocalPosition = new(0, y - more / 2, 0);
        Head.LocalPosition = new(0, more / 2, 0);
        Foot.LocalPosition = new(0, -more / 2, 0);
        details.Alpha = nearness;
        details.SetActive(nearness > 0);
    }

    static Widget Over(ParkWindow park, string name)
    {
        var view = (Widget)park.Owner;
        return view.Group(name, 0, 0, view.Width, view.Height);
    }
}
