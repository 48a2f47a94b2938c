using System.Numerics;
using Engine;

/// <summary>A horizontal list of offers, which extends to the right edge of the screen.</summary>
public sealed class ShopOfferList : Component
{
    const float Margin = 18;

    /// <summary>Space to the left of an offer that the list has scrolled to. Not used for the first offer.</summary>
    const float ScrollMargin = 11;

    readonly List<Widget> rows = [];
    float width;

    public required ScrollList List { get; init; }
    public required ShopStallBackground Counter { get; init; }

    public required float Step { get; init; }

    /// <summary>Left end of the list, measured from the left edge of the screen.</summary>
    public required float Left { get; init; }

    /// <summary>The picture of the shopkeeper after the last offer, or null for lists without a shopkeeper.</summary>
    public ShopkeeperPicture? Keeper { get; init; }

    public int Count => rows.Count;

    /// <summary>Right end of the shop's background while the shopkeeper is visible, relative to the list's left end.</summary>
    float CounterEnd => List.Width - 2 * Margin;

    public IEnumerable<T> GetItems<T>() where T : class => rows.Select(static row => row.Get<T>()).OfType<T>();

    public T Add<T>(string template) where T : class => Add(template).Get<T>()!;

    public SceneObject Add(string template)
    {
        var row = (Widget)App.Scenes.GetTemplate(template).Create(List.Content);
        rows.Add(row);
        List.ContentLength = Margin + (rows.Count * Step);
        Arrange();
        return row;
    }

    public void Clear()
    {
        foreach (var row in rows)
        {
            row.Hide();
            row.Destroy();
        }
        rows.Clear();
        Arrange();
    }

    public void ScrollTo(int row) => List.ScrollTo(row == 0 ? 0 : row * Step + Margin - ScrollMargin);

    protected override void OnShown() => Fit();

    protected override void OnLateFrame() => Fit();

    /// <summary>Adjusts the list and its background to the width of the screen.</summary>
    void Fit()
    {
        var end = Keeper is { Owner.IsActiveSelf: true } ? CounterEnd : List.ContentLength;
        Counter.Fit(List.ContentLength <= List.Width && Count > 0 ? end + Left - Counter.Left : null);
        var space = UIManager.Instance.CUSTOM_WIDTH - Left;
        if (space == width)
            return;
        width = space;
        var offset = List.Offset;
        List.Width = List.Frame.Width = space;
        List.LocalPosition = List.LocalPosition with { X = Left + (space / 2) };
        List.Offset = Math.Clamp(offset, 0, List.MaxOffset);
        Arrange();
    }

    /// <summary>Arranges the offers, and the shopkeeper if there is enough space.</summary>
    void Arrange()
    {
        var space = CounterEnd - Margin - List.ContentLength;
        Keeper?.Owner.SetActive(rows.Count > 0 && space >= ShopkeeperPicture.MinWidth);
        Keeper?.Place(List.ContentLength - List.Width / 2, MathF.Max(space, ShopkeeperPicture.MinWidth));
        Spread(isEven: Keeper is { Owner.IsActiveSelf: false } && List.ContentLength <= List.Width);
    }

    void Spread(bool isEven)
    {
        if (rows.Count == 0)
            return;
        var (margin, step) = (Margin, Step);
        if (isEven)
        {
            var (offset, itemWidth) = (Left - Counter.Left, rows[0].Width);
            var counter = MathF.Max(offset + List.ContentLength, Counter.MinWidth);
            var gap = (counter - rows.Count * itemWidth) / (rows.Count + 1);
            (margin, step) = (gap - offset, itemWidth + gap);
        }
        for (var i = 0; i < rows.Count; i++)
            rows[i].LocalPosition = new Vector3(margin + rows[i].Width / 2 + i * step, 0, 0);
    }
}
