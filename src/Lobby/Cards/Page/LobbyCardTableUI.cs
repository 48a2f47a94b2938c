using Engine;
using Swingvale;

/// <summary>A section of a list on the card page: tiles in four columns, below a head if it has one.</summary>
public abstract class CollectionTable : Component
{
    public const int Columns = 4;
    public const float HeadHeight = 44;
    const float Gap = 12;

    /// <summary>Holds the tiles.</summary>
    public required Grid Grid { get; init; }

    /// <summary>In the head, while the last row is full: how many of all there are the player has.</summary>
    public Label? Sum { get; init; }

    /// <summary>The same, large, where the last row has places left.</summary>
    public CollectionRest? Rest { get; init; }

    protected abstract int Count { get; }

    int made;

    /// <summary>Makes the next row of tiles. Pictures come with them, and too many at once would hold a frame up.</summary>
    /// <returns>False when all rows stand.</returns>
    public bool LoadRow()
    {
        if (made == Count)
            return false;
        for (var column = 0; column < Columns && made < Count; column++)
            Add(made++);
        return true;
    }

    /// <summary>Shows everything as it is now.</summary>
    public abstract void ResetTable();

    /// <summary>Closes the holes of hidden tiles, and takes the height that the rows need.</summary>
    public void Lay()
    {
        Grid.Lay();
        var shown = Grid.Owner.Children.Count(static tile => tile.ActiveSelf);
        Widget.Height = (Sum is null ? 0 : HeadHeight) + (shown + Columns - 1) / Columns * CardTile.StepY + Gap;
        Rest?.Fill(made == Count ? shown : 0, Grid.Owner.LocalPosition);
        Sum?.SetActive(Rest is not { Owner.ActiveSelf: true });
    }

    /// <summary>How much of a row is cut off so far below the head's upper edge.</summary>
    public float CutAt(float depth)
    {
        var below = depth + Grid.Owner.LocalPosition.Y + CardTile.StepY / 2;
        return below < 0 ? 0 : MathF.Abs(below - MathF.Round(below / CardTile.StepY) * CardTile.StepY);
    }

    protected abstract void Add(int index);

    protected T Make<T>(string path) where T : Component => App.Scenes.GetTemplate(path).Create<T>(Grid.Owner);
}

/// <summary>
/// Tells how many of all cards of a kind the player has, and where the others are, in the places that the last row leaves free.
/// </summary>
public sealed class CollectionRest : Component
{
    public required Label Sum { get; init; }
    public required Image Sign { get; init; }
    public required Label Words { get; init; }

    public void Count(int owned, int all)
    {
        Sum.Text = $"{owned}/{all}";
        Sign.SpriteName = owned < all ? "q_box" : "mark_used";
        Sign.Size = new(owned < all ? 84 : 62); // the mark fills its place to the edge
        Words.Show(owned < all ? SysMessageType.CardManage_MoreInBoxes : SysMessageType.CardManage_AllFound);
    }

    /// <param name="first">Where the first card's middle is.</param>
    public void Fill(int cards, System.Numerics.Vector3 first)
    {
        var (row, column) = (cards / CollectionTable.Columns, cards % CollectionTable.Columns);
        Owner.SetActive(column > 0);
        var free = CollectionTable.Columns - column;
        Widget.Width = (free - 1) * CardTile.StepX + CardTile.Width;
        Words.Width = Widget.Width - 26;
        Widget.LocalPosition = first
            + new System.Numerics.Vector3((column + (free - 1) / 2f) * CardTile.StepX, -row * CardTile.StepY, 0);
    }
}

/// <summary>Cards of one kind: batters, bats, skills for one place.</summary>
public sealed class LobbyCardTableUI : CollectionTable
{
    readonly List<UserCardItemUI> items = [];
    UserCardData[]? cards;

    /// <summary>Which of the player's cards stand here.</summary>
    public required Func<IEnumerable<UserCardData>> Source { get; init; }

    public IReadOnlyList<UserCardItemUI> Items => items;

    protected override int Count => (cards ??= [.. Source()]).Length;

    public override void ResetTable()
    {
        foreach (var item in items)
            item.Reset();
        var owned = Source().Count(static card => !card.Lock);
        Sum?.Text = $"{owned}/{Count}";
        Rest?.Count(owned, Count);
    }

    protected override void Add(int index)
    {
        var item = Make<UserCardItemUI>(UserCardItemUI.Path);
        item.Setting(cards![index]);
        items.Add(item);
    }
}

public sealed class LobbyBallTableUI : CollectionTable
{
    readonly List<UserBallItemUI> items = [];

    static OrderedItems<UserBallItem> Balls => User.BallItems;

    protected override int Count => Balls.Count;

    public override void ResetTable()
    {
        foreach (var item in items)
            item.Reset();
    }

    protected override void Add(int index)
    {
        var item = Make<UserBallItemUI>(UserBallItemUI.Path);
        item.Setting(Balls[index]);
        items.Add(item);
    }
}
