using Engine;

/// <summary>The content of a tab on the card page. When the tab is hidden, everything in it is marked as seen.</summary>
public sealed class CardPageTab : Component
{
    public required ScrollList List { get; init; }
    public required VerticalStack VerticalStack { get; init; }
    public required CardCollectionSection[] Tables { get; init; }

    /// <summary>Returns the number of items that the player hasn't seen yet.</summary>
    public required Func<int> CountNew { get; init; }
    public required Action SaveSeen { get; init; }

    /// <summary>Creates the next row of tiles in this tab.</summary>
    /// <returns>True if a row was created, or false if all rows exist already.</returns>
    public bool LoadRow()
    {
        if (!Array.Exists(Tables, static table => table.LoadRow()))
            return false;
        UpdateLayout();
        return true;
    }

    public void ResetTables()
    {
        foreach (var table in Tables)
            table.ResetTable();
        UpdateLayout();
    }

    public void ScrollToTable(int index) => List.ScrollTo(-Tables[index].Owner.LocalPosition.Y);

    /// <summary>Scrolls as far as needed to make a card completely visible.</summary>
    public void SelectCard(UserCardData card)
    {
        foreach (var table in Tables.OfType<LobbyCardTableUI>())
        {
            if (table.Items.FirstOrDefault(item => item.Data?.BasicId == card.BasicId) is not { } tile)
                continue;
            var middle = -(table.Owner.LocalPosition + table.Grid.Owner.LocalPosition + tile.Owner.LocalPosition).Y;
            const float half = CardTile.StepY / 2;
            List.ScrollTo(Math.Clamp(List.TargetOffset, middle + half - List.Height, middle - half));
            return;
        }
    }

    /// <summary>Returns the distance from a position in the list to the nearest gap between two rows of cards.</summary>
    public float GetCutHeight(float offset)
    {
        foreach (var table in Tables)
        {
            var depth = offset + table.Owner.LocalPosition.Y;
            if (depth >= 0 && depth < table.Widget.Height)
                return table.GetCutHeight(depth);
        }
        return 0;
    }

    protected override void OnHidden() => SaveSeen();

    void UpdateLayout()
    {
        foreach (var table in Tables)
            table.UpdateLayout();
        VerticalStack.Arrange();
        List.ContentLength = VerticalStack.Height;
        List.CanScroll = VerticalStack.Height > List.Height;
    }
}
