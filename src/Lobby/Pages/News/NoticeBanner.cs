using System.Numerics;
using Engine;

/// <summary>Counts the active notices. While there are two, the servers' notice moves out of view to make room.</summary>
public sealed class VisibleNoticeCounter
{
    public int Count { get; set; }
}

/// <summary>
/// A notice with a title and a text that slides in from above. Its animations use real time, so they
/// also run while the game is paused.
/// </summary>
public sealed class NoticeBanner : Component
{
    public const float Width = 540, Height = 94;
    const float SlideTime = 0.5f, AwayY = 90;

    /// <summary>Position in the lobby, where the notice covers no texts or buttons of the home page.</summary>
    static readonly Vector2 onCard = new(-550, 75);

    /// <summary>Scale of the notice in the lobby.</summary>
    const float CardSize = 1.06f;

    /// <summary>Position of the centre while the notice is visible, relative to <see cref="VisibleAnchor"/>.</summary>
    Vector2 position;

    /// <summary>The anchor for notices in the lobby, in the middle of the screen's right edge.</summary>
    public required Widget HomePageAnchor { get; init; }

    public required Widget CornerAnchor { get; init; }
    public required Image Back { get; init; }
    public required Label Title { get; init; }
    public required Label Explain { get; init; }

    /// <summary>The anchor that the notice uses while it is visible.</summary>
    Widget VisibleAnchor => position == onCard ? HomePageAnchor : CornerAnchor;

    /// <param name="fromCorner">Position relative to the upper right corner, or null for the position in the lobby.</param>
    public void SetPosition(Vector2? fromCorner)
    {
        position = fromCorner ?? onCard;
        Owner.SetParent(CornerAnchor);
        Owner.LocalScale = new Vector3(fromCorner is null ? CardSize : 1);
        Owner.LocalPosition = new Vector3(position.X, AwayY, 0);
    }

    public void SetMargins(float left, float right)
    {
        foreach (var label in (ReadOnlySpan<Label>)[Title, Explain])
        {
            label.LocalPosition = label.LocalPosition with { X = left - (Width / 2) };
            label.Width = Width - left - right;
        }
    }

    public void SlideIn(Action? arrived = null)
    {
        Owner.Show();
        Slide(VisibleAnchor, position.Y).OnDone(() => arrived?.Invoke());
    }

    public void SlideOut(Action closed) => SlideAside().OnDone(() =>
    {
        Owner.Hide();
        closed();
    });

    /// <summary>Slides the notice out of sight, but keeps it active.</summary>
    public Tween SlideAside() => Slide(CornerAnchor, AwayY);

    /// <summary>Centres the title and the text vertically, because the text can have one or two lines.</summary>
    protected override void OnLateFrame()
    {
        const float gap = 11, middle = 3;
        var (title, text) = (Title.PrintedSize.Y, Explain.PrintedSize.Y);
        var half = (title + gap + text) / 2;
        Title.LocalPosition = Title.LocalPosition with { Y = middle + half - (title / 2) };
        Explain.LocalPosition = Explain.LocalPosition with { Y = middle - half + (text / 2) };
    }

    protected override void OnShown() => App.Service<VisibleNoticeCounter>().Count++;

    protected override void OnHidden() => App.Service<VisibleNoticeCounter>().Count--;

    Tween Slide(Widget edge, float y)
    {
        Owner.SetParent(edge);
        return Widget.SlideTo(position.X, y, SlideTime).RealTime();
    }

    public static NoticeBanner Build(SceneObject screen, string sprite, TextStyle title, TextStyle text)
    {
        var side = screen.AtEdge("Side", 1, 0);
        var band = side.Sprite("Band", sprite, 0, 0, Width, Height);
        var notice = band.Attach(new NoticeBanner
        {
            HomePageAnchor = side,
            CornerAnchor = screen.AtEdge("Corner", 1, 1),
            Back = band,
            Title = band.Label("Title", 0, 0, 0, title with { MinScale = 0.5f }, "", TextAlign.Left),
            Explain = band.Label("Explain", 0, 0, 0, text with { Size = 18, LineHeight = 1.26f }, "", TextAlign.Left, lines: 2),
        });
        notice.SetPosition(null);
        band.Hide();
        return notice;
    }
}
