using Engine;
using Swingvale;

/// <summary>A section of a list on the card page, with tiles in four columns and an optional heading.</summary>
public abstract class CardCollectionSection : Component
{
    public const int Columns = 4;
    public const float HeadHeight = 44;
    const float Gap = 12;

    public required Grid Grid { get; init; }

    /// <summary>The number of cards owned, shown in the heading while the larger <see cref="Summary"/> is hidden.</summary>
    public Label? CardCountLabel { get; init; }

    public CardCollectionSummary? Summary { get; init; }

    protected abstract int Count { get; }

    int createdCount;

    /// <summary>Creates the next row of tiles. Creating all rows at once would cause a long frame.</summary>
    /// <returns>True if a row was created, or false if all rows exist already.</returns>
    public bool LoadRow()
    {
        if (createdCount == Count)
            return false;
        for (var column = 0; column < Columns && createdCount < Count; column++)
            AddTile(createdCount++);
        return true;
    }

    public abstract void ResetTable();

    /// <summary>Arranges the visible tiles without gaps, and adjusts the height of the section.</summary>
    public void UpdateLayout()
    {
        Grid.Arrange();
        var shown = Grid.Owner.Children.Count(static tile => tile.IsActiveSelf);
        Widget.Height = (CardCountLabel is null ? 0 : HeadHeight) + (shown + Columns - 1) / Columns * CardTile.StepY + Gap;
        Summary?.Fill(createdCount == Count ? shown : 0, Grid.Owner.LocalPosition);
        CardCountLabel?.SetActive(Summary is not { Owner.IsActiveSelf: true });
    }

    /// <summary>Returns the distance from the list's edge to the nearest gap between rows, or 0 if no row is cut off.</summary>
    /// <param name="depth">Distance from the upper edge of the section down to the list's edge.</param>
    public float GetCutHeight(float depth)
    {
        var offset = depth + Grid.Owner.LocalPosition.Y + CardTile.StepY / 2;
        return offset < 0 ? 0 : MathF.Abs(offset - MathF.Round(offset / CardTile.StepY) * CardTile.StepY);
    }

    protected abstract void AddTile(int index);

    protected T CreateTile<T>(string path) where T : Component => App.Scenes.GetTemplate(path).Create<T>(Grid.Owner);
}

/// <summary>The panel that says how many cards of a section the player owns, and where to find missing ones.</summary>
public sealed class CardCollectionSummary : Component
{
    public required Label CardCountLabel { get; init; }
    public required Image Sign { get; init; }
    public required Label NoteLabel { get; init; }

    public void Count(int owned, int all)
    {
        CardCountLabel.Text = $"{owned}/{all}";
        Sign.SpriteName = owned < all ? "q_box" : "mark_used";
        Sign.Size = new(owned < all ? 84 : 62);
        NoteLabel.Show(owned < all ? SysMessageType.CardManage_MoreInBoxes : SysMessageType.CardManage_AllFound);
    }

    /// <summary>Moves the panel into the free space after the last card, or hides it if the last row is full.</summary>
    /// <param name="first">Position of the first card's centre.</param>
    public void Fill(int cards, System.Numerics.Vector3 first)
    {
        var (row, column) = (cards / CardCollectionSection.Columns, cards % CardCollectionSection.Columns);
        Owner.SetActive(column > 0);
        var free = CardCollectionSection.Columns - column;
        Widget.Width = (free - 1) * CardTile.StepX + CardTile.Width;
        NoteLabel.Width = Widget.Width - 26;
        Widget.LocalPosition = first
            + new System.Numerics.Vector3((column + (free - 1) / 2f) * CardTile.StepX, -row * CardTile.StepY, 0);
    }
}

/// <summary>A section with one kind of cards, such as batters, bats or the skills for one slot.</summary>
public sealed class LobbyCardTableUI : CardCollectionSection
{
    readonly List<UserCardItemUI> items = [];
    UserCardData[]? cards;

    /// <summary>Returns all cards that belong to this section, including cards that the player doesn't own yet.</summary>
    public required Func<IEnumerable<UserCardData>> Source { get; init; }

    public IReadOnlyList<UserCardItemUI> Items => items;

    protected override int Count => (cards ??= [.. Source()]).Length;

    public override void ResetTable()
    {
        foreach (var item in items)
            item.Reset();
        var owned = Source().Count(static card => !card.Lock);
        CardCountLabel?.Text = $"{owned}/{Count}";
        Summary?.Count(owned, Count);
    }

    protected override void AddTile(int index)
    {
        var item = CreateTile<UserCardItemUI>(UserCardItemUI.Path);
        item.Setting(cards![index]);
        items.Add(item);
    }
}

public sealed class BallCollectionSection : CardCollectionSection
{
    readonly List<UserBallItemUI> items = [];

    static SortedItemList<UserBallItem> Balls => User.BallItems;

    protected override int Count => Balls.Count;

    public override void ResetTable()
    {
        foreach (var item in items)
            item.Reset();
    }

    protected override void AddTile(int index)
    {
        var item = CreateTile<UserBallItemUI>(UserBallItemUI.Path);
        item.Setting(Balls[index]);
        items.Add(item);
    }
}
