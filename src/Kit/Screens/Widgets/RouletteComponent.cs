using System.Numerics;
using Engine;

/// <summary>
/// A strip of things that runs past a window, slows down and stops with the wanted one in the middle. It has no end: what
/// leaves at the bottom comes in again at the top.
/// </summary>
public sealed class RouletteComponent : Component
{
    const float StopTime = 0.9f;

    /// <summary>Whole rounds that it still makes once it has been told where to stop.</summary>
    const int LastRounds = 1;

    float place;
    bool runs;

    /// <summary>The things, each a step after the one before.</summary>
    public required Widget Content { get; init; }

    public required float Step { get; init; }

    /// <summary>Where the next thing lies from the one before.</summary>
    public Vector3 Way { get; init; } = Vector3.UnitY;

    /// <summary>Steps a second while it runs freely.</summary>
    public float Speed { get; set; } = 12;

    /// <summary>Runs until <see cref="StopAt"/>.</summary>
    public void Run()
    {
        App.Tweens.StopAllOf(Content);
        runs = true;
    }

    /// <param name="target">Which of the things; below 0 it runs out wherever it is, and calls nobody.</param>
    public void StopAt(int target, Action<int>? finished = null)
    {
        runs = false;
        App.Tweens.StopAllOf(Content);
        var count = Content.Children.Count;
        var from = place;
        var to = target < 0
            ? from + Speed * StopTime / 3 // it begins to slow down as fast as it ran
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
