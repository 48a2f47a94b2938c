using System.Numerics;
using Engine;

/// <summary>The head of the home page's card, on which bands may lie.</summary>
public sealed class CoveredHead
{
    /// <summary>Those in sight.</summary>
    public List<NoticeBand> Bands { get; } = [];

    /// <summary>How much of the card's height lies under the band that covers most of it. High windows leave all free.</summary>
    public float DepthIn(Widget card)
    {
        var depth = 0f;
        foreach (var band in Bands)
            depth = MathF.Max(depth, band.DepthIn(card));
        return depth;
    }
}

/// <summary>
/// A band of words that slides in from above. The game's own time doesn't matter to it.
/// </summary>
public sealed class NoticeBand : Component
{
    public const float Width = 540, Height = 98;
    const float SlideTime = 0.5f, AwayY = 90;

    /// <summary>Where the head of the home page's card is, which makes room.</summary>
    static readonly Vector2 onCard = new(-550, -156);

    /// <summary>As wide as the card, with some air between them.</summary>
    const float CardSize = 1.165f, AboveCard = 14;

    /// <summary>Room behind the title; more of it where a button closes the band.</summary>
    const float AfterTitle = 22, CloseRoom = 40;

    /// <summary>From the window's upper right corner to the middle of the band in sight.</summary>
    Vector2 place = onCard;

    public required Image Back { get; init; }
    public required Label Title { get; init; }
    public required Label Explain { get; init; }

    /// <summary>The title makes room for the button.</summary>
    public bool HasClose
    {
        set => Title.Width = Width / 2 - Title.LocalPosition.X - AfterTitle - (value ? CloseRoom : 0);
    }

    /// <summary>Where it comes in from now on; without a place it lies on the home page's card.</summary>
    public void StandAt(Vector2? elsewhere)
    {
        place = elsewhere ?? onCard;
        Owner.LocalScale = new Vector3(elsewhere is null ? CardSize : 1);
        Owner.LocalPosition = new Vector3(place.X, AwayY, 0);
    }

    /// <summary>How much of the card's height lies under this band.</summary>
    public float DepthIn(Widget card) =>
        place == onCard ? card.Height / 2 - card.ToLocal(Owner.ToWorld(new(0, -Height / 2 - AboveCard, 0))).Y : 0;

    public void SlideIn(Action? arrived = null)
    {
        Owner.Show();
        Slide(place.Y).OnDone(() => arrived?.Invoke());
    }

    public void SlideOut(Action gone) => StepAside().OnDone(() =>
    {
        Owner.Hide();
        gone();
    });

    /// <summary>Out of sight, to come in again.</summary>
    public Tween StepAside() => Slide(AwayY);

    protected override void OnShown() => App.Service<CoveredHead>().Bands.Add(this);

    protected override void OnHidden() => App.Service<CoveredHead>().Bands.Remove(this);

    Tween Slide(float y)
    {
        App.Tweens.StopAllOf(Owner);
        return Owner.MoveTo(place.X, y, SlideTime).With(Ease.QuadOut).RealTime();
    }

    /// <param name="left">Where the words begin, from the band's left edge.</param>
    /// <param name="right">Room that the explanation leaves free at the other end.</param>
    public static NoticeBand Build(
        SceneObject screen, string sprite, TextStyle title, TextStyle text, float left, float right = 44)
    {
        var band = screen.AtEdge("Edge", 1, 1).Sprite("Band", sprite, 0, 0, Width, Height);
        var notice = band.Attach(new NoticeBand
        {
            Back = band,
            Title = band.Label(
                "Title", left - Width / 2, 27, Width - left - AfterTitle, title with { SmallestShare = 0.5f }, "",
                TextAlign.Left),
            Explain = band.Label(
                "Explain", left - Width / 2, -15, Width - left - right, text with { Size = 18, LineHeight = 1.4f }, "",
                TextAlign.Left, lines: 2),
        });
        notice.StandAt(null);
        band.Hide();
        return notice;
    }
}
