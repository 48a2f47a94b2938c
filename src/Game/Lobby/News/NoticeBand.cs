using System.Numerics;
using Engine;

/// <summary>
/// A band of words that slides in from above. The game's own time doesn't matter to it.
/// </summary>
public sealed class NoticeBand : Component
{
    public const float Width = 540, Height = 112;
    const float SlideTime = 0.5f, AwayY = 90;

    /// <summary>From the parent to the middle of the band in sight.</summary>
    public required Vector2 Place { get; set; }

    public required Image Back { get; init; }
    public required Label Title { get; init; }
    public required Label Explain { get; init; }

    public void SlideIn(Action? arrived = null)
    {
        Owner.Show();
        Slide(Place.Y).OnDone(() => arrived?.Invoke());
    }

    public void SlideOut(Action? gone = null) => Slide(AwayY).OnDone(() =>
    {
        Owner.Hide();
        gone?.Invoke();
    });

    Tween Slide(float y)
    {
        App.Tweens.StopAllOf(Owner);
        return Owner.MoveTo(Place.X, y, SlideTime).With(Ease.QuadOut).RealTime();
    }

    /// <param name="parent">The window's upper edge, or its right corner.</param>
    /// <param name="left">Where the words begin, from the band's left edge.</param>
    /// <param name="place">From the parent to the middle of the band in sight.</param>
    public static NoticeBand Build(Widget parent, string sprite, TextStyle title, TextStyle text, float left, Vector2 place)
    {
        var band = parent.Sprite("Band", sprite, place.X, AwayY, Width, Height);
        var room = Width - left - 44;
        band.Hide();
        return band.Attach(new NoticeBand
        {
            Place = place,
            Back = band,
            Title = band.Label("Title", left - Width / 2, 31, room, title with { SmallestShare = 0.5f }, "", TextAlign.Left),
            Explain = band.Label(
                "Explain", left - Width / 2, -13, room, text with { Size = 17, LineHeight = 1.55f }, "", TextAlign.Left,
                lines: 2),
        });
    }
}
