using System.Numerics;
using Engine;

/// <summary>An endless strip of items that scrolls past a window and stops with the chosen item in the centre.</summary>
public sealed class RouletteComponent : Component
{
    const float StopTime = 0.9f;

    const int ExtraRounds = 1;

    float position;
    bool isRunning;

    public required Widget Content { get; init; }

    public required float Step { get; init; }

    /// <summary>The direction from one item to the next.</summary>
    public Vector3 Direction { get; init; } = Vector3.UnitY;

    /// <summary>The speed in items per second, before the strip slows down.</summary>
    public float Speed { get; set; } = 12;

    /// <summary>Starts scrolling. The strip doesn't stop until <see cref="StopAt"/> is called.</summary>
    public void Run()
    {
        App.Tweens.StopAllOf(Content);
        isRunning = true;
    }

    /// <summary>Slows the strip down until it stops.</summary>
    /// <param name="target">The item to stop at, or a negative number to stop anywhere.</param>
    /// <param name="finished">Called when the strip has stopped at the target. Not called for a negative number.</param>
    public void StopAt(int target, Action<int>? finished = null)
    {
        isRunning = false;
        App.Tweens.StopAllOf(Content);
        var count = Content.Children.Count;
        var from = position;
        var to = target < 0
            // CubicOut starts at three times its average speed. Dividing by 3 makes the strip start at its current speed.
            ? from + Speed * StopTime / 3
            : MathF.Ceiling((from - target) / count) * count + target + ExtraRounds * count;
        var end = Content.Animate(StopTime, share => SetPosition(float.Lerp(from, to, share))).With(Ease.CubicOut);
        if (target >= 0)
            end.OnDone(() => finished?.Invoke(target));
    }

    protected override void OnCreated() => SetPosition(0);

    protected override void OnFrame()
    {
        if (isRunning)
            SetPosition(position + Speed * App.Time.Delta);
    }

    void SetPosition(float next)
    {
        position = next;
        var count = Content.Children.Count;
        for (var i = 0; i < count; i++)
        {
            var offset = (i - position) % count;
            if (offset < -count / 2f)
                offset += count;
            Content.Children[i].LocalPosition = Direction * (offset * Step);
        }
    }
}
