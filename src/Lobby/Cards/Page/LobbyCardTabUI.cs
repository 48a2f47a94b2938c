using Engine;

/// <summary>What lies behind a tab of the card page. On leaving it, the player has seen everything new in it.</summary>
public sealed class LobbyCardTabUI : Component
{
    public required ScrollList List { get; init; }
    public required Stack Stack { get; init; }
    public required CollectionTable[] Tables { get; init; }

    /// <summary>Things that the player has not looked at yet.</summary>
    public required Func<int> CountNew { get; init; }
    public required Action SaveSeen { get; init; }

    /// <summary>Makes the next row of the first section that lacks one.</summary>
    /// <returns>False when everything stands.</returns>
    public bool LoadRow()
    {
        if (!Array.Exists(Tables, static table => table.LoadRow()))
            return false;
        Lay();
        return true;
    }

    public void ResetTables()
    {
        foreach (var table in Tables)
            table.ResetTable();
        Lay();
    }

    /// <summary>Brings the head of a section to the top.</summary>
    public void ScrollToTable(int index) => List.ScrollTo(-Tables[index].Owner.LocalPosition.Y);

    /// <summary>Moves no further than it takes to see the whole of a card.</summary>
    public void SelectCard(UserCardData card)
    {
        foreach (var table in Tables.OfType<LobbyCardTableUI>())
        {
            if (table.Items.FirstOrDefault(item => item.Data?.BasicId == card.BasicId) is not { } tile)
                continue;
            var middle = -(table.Owner.LocalPosition + table.Grid.Owner.LocalPosition + tile.Owner.LocalPosition).Y;
            const float half = CardTile.StepY / 2;
            List.ScrollTo(Math.Clamp(List.Goal, middle + half - List.Height, middle - half));
            return;
        }
    }

    /// <summary>How much of a row of cards is cut off at a place of the list.</summary>
    public float CutAt(float place)
    {
        foreach (var table in Tables)
        {
            var depth = place + table.Owner.LocalPosition.Y;
            if (depth >= 0 && depth < ((Widget)table.Owner).Height)
                return table.CutAt(depth);
        }
        return 0;
    }

    protected override void OnHidden() => SaveSeen();

    void Lay()
    {
        foreach (var table in Tables)
            table.Lay();
        Stack.Lay();
        List.ContentLength = Stack.Height;
        List.CanScroll = Stack.Height > List.Height;
    }
}
