using System.Numerics;
using Engine;

/// <summary>
/// A strip of items that scrolls past a window, slows down and stops with the chosen item in the centre. Items that leave at one
/// end reappear at the other.
/// </summary>
public sealed class RouletteComponent : Component
{
    const float StopTime = 0.9f;

    /// <summary>Number of additional full rounds after <see cref="StopAt"/> was called.</summary>
    const int LastRounds = 1;

    float place;
    bool runs;

    /// <summary>The parent of the items.</summary>
    public required Widget Content { get; init; }

    public required float Step { get; init; }

    /// <summary>The direction from one item to the next.</summary>
    public Vector3 Way { get; init; } = Vector3.UnitY;

    /// <summary>The speed in items per second, before the strip slows down.</summary>
    public float Speed { get; set; } = 12;

    /// <summary>Starts scrolling. The strip doesn't stop until <see cref="StopAt"/> is called.</summary>
    public void Run()
    {
        App.Tweens.StopAllOf(Content);
        runs = true;
    }

    /// <param name="target">
    /// The index of the item to stop at. If it is negative, the strip stops anywhere and the callback isn't called.
    /// </param>
    public void StopAt(int target, Action<int>? finished = null)
    {
        runs = false;
        App.Tweens.StopAllOf(Content);
        var count = Content.Children.Count;
        var from = place;
        var to = target < 0
            ? from + Speed * StopTime / 3 // CubicOut starts at three times its average speed
            : MathF.Ceiling((from - target) / count) * count + target + LastRounds * count;
        var end = Content.Animate(StopTime, share => Place(float.Lerp(from, to, share))).With(Ease.CubicOut);
        if (target >= 0)
            end.OnDone(() => finished?.Invoke(target));
    }

    protected override void OnCreated() => Place(0);

    protected override void OnFrame()
    {
        if (runs)
            Place(place + Speed * App.Time.Delta);
    }

    void Place(float next)
    {
        place = next;
        var count = Content.Children.Count;
        for (var i = 0; i < count; i++)
        {
            var away = (i - place) % count;
            if (away < -count / 2f)
                away += count;
            Content.Children[i].LocalPosition = Way * (away * Step);
        }
    }
}
