using System.Numerics;
using Engine;

/// <summary>How many bands are shown: they share one place.</summary>
public sealed class NoticeBands
{
    public int Shown { get; set; }
}

/// <summary>
/// A band of words that slides in from above. The game's own time doesn't matter to it.
/// </summary>
public sealed class NoticeBand : Component
{
    public const float Width = 540, Height = 94;
    const float SlideTime = 0.5f, AwayY = 90;

    /// <summary>On the lawn of the home page's picture: the park's name, its arrows and the button below stay free.</summary>
    static readonly Vector2 onCard = new(-550, 75);

    /// <summary>Nearly as wide as that picture.</summary>
    const float CardSize = 1.06f;

    /// <summary>From the band's edge of the window to its middle while it is in sight.</summary>
    Vector2 place;

    /// <summary>The middle of the window's right edge, where the card stands, and the corner above it.</summary>
    public required Widget Side { get; init; }

    public required Widget Corner { get; init; }
    public required Image Back { get; init; }
    public required Label Title { get; init; }
    public required Label Explain { get; init; }

    /// <summary>What it hangs on in sight. Aside it hangs above the corner, however high the window gets.</summary>
    Widget Home => place == onCard ? Side : Corner;

    /// <summary>Where it comes in from now on.</summary>
    /// <param name="fromCorner">Without a place it lies on the home page's card.</param>
    public void StandAt(Vector2? fromCorner)
    {
        place = fromCorner ?? onCard;
        Owner.SetParent(Corner);
        Owner.LocalScale = new Vector3(fromCorner is null ? CardSize : 1);
        Owner.LocalPosition = new Vector3(place.X, AwayY, 0);
    }

    /// <param name="left">Where the words begin, from the band's left edge.</param>
    /// <param name="right">What they leave free at the other end.</param>
    public void SetRoom(float left, float right)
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
        Slide(Home, place.Y).OnDone(() => arrived?.Invoke());
    }

    public void SlideOut(Action gone) => StepAside().OnDone(() =>
    {
        Owner.Hide();
        gone();
    });

    /// <summary>Out of sight, to come in again.</summary>
    public Tween StepAside() => Slide(Corner, AwayY);

    /// <summary>One line of words or two: with the title they always have the band's middle.</summary>
    protected override void OnLateFrame()
    {
        const float gap = 11, middle = 3; // above the lip
        var (title, words) = (Title.PrintedSize.Y, Explain.PrintedSize.Y);
        var half = (title + gap + words) / 2;
        Title.LocalPosition = Title.LocalPosition with { Y = middle + half - (title / 2) };
        Explain.LocalPosition = Explain.LocalPosition with { Y = middle - half + (words / 2) };
    }

    protected override void OnShown() => App.Service<NoticeBands>().Shown++;

    protected override void OnHidden() => App.Service<NoticeBands>().Shown--;

    Tween Slide(Widget edge, float y)
    {
        Owner.SetParent(edge); // in the same place
        return Widget.SlideTo(place.X, y, SlideTime).RealTime();
    }

    public static NoticeBand Build(SceneObject screen, string sprite, TextStyle title, TextStyle text)
    {
        var side = screen.AtEdge("Side", 1, 0);
        var band = side.Sprite("Band", sprite, 0, 0, Width, Height);
        var notice = band.Attach(new NoticeBand
        {
            Side = side,
            Corner = screen.AtEdge("Corner", 1, 1),
            Back = band,
            Title = band.Label("Title", 0, 0, 0, title with { SmallestShare = 0.5f }, "", TextAlign.Left),
            Explain = band.Label("Explain", 0, 0, 0, text with { Size = 18, LineHeight = 1.26f }, "", TextAlign.Left, lines: 2),
        });
        notice.StandAt(null);
        band.Hide();
        return notice;
    }
}
