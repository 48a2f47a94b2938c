using System.Numerics;

namespace Engine;

/// <summary>An animation of a value, such as a position. Use <see cref="Then()"/> to start another tween afterwards.</summary>
public sealed class Tween
{
    readonly SceneObject target;
    readonly Action<float> apply;
    Action? start;
    Action? finished;
    Tween? next;
    float elapsed;
    bool started;
    bool loops, alternates, isReversed;

    internal Tween(SceneObject target, float seconds, Action<float> apply, Action? start = null)
    {
        this.target = target;
        this.apply = apply;
        this.start = start;
        Seconds = seconds;
    }

    internal float Seconds { get; }
    float Delay { get; set; }
    Func<float, float> Curve { get; set; } = Engine.Ease.Linear;
    bool InRealTime { get; set; }

    public bool IsDone { get; private set; }

    public Tween With(Func<float, float> ease)
    {
        Curve = ease;
        return this;
    }
    public Tween AfterDelay(float seconds)
    {
        Delay = seconds;
        return this;
    }
    public Tween RealTime()
    {
        InRealTime = true;
        return this;
    }
    public Tween OnDone(Action action)
    {
        finished += action;
        return this;
    }

    /// <summary>Makes the tween repeat. It can alternate between forwards and backwards.</summary>
    public Tween Loop(bool backAndForth = false)
    {
        (loops, alternates) = (true, backAndForth);
        return this;
    }

    /// <summary>Returns a chain. A tween that is created on the chain starts when this one is complete.</summary>
    public TweenChain Then() => new(target, this);

    public void Stop() => IsDone = true;

    internal bool IsShake { get; init; }

    /// <summary>Ends the tween without callbacks or a next tween. If it has started, its final value is applied.</summary>
    internal void JumpToEnd()
    {
        if (started && !IsDone)
            apply(1);
        IsDone = true;
    }

    internal SceneObject Target => target;

    internal void Follow(Tween following)
    {
        if (next is null)
            next = following;
        else
            next.Follow(following);
    }

    internal bool IsActive => !IsDone && !target.IsDestroyed;

    internal void Advance()
    {
        if (!IsActive || !target.IsActiveInTree)
            return;
        var time = App.Current.Time;
        elapsed += InRealTime ? time.RealDelta : time.Delta;
        if (elapsed < Delay)
            return;
        if (!started)
        {
            started = true;
            start?.Invoke();
        }
        var share = Seconds <= 0 ? 1 : Math.Clamp((elapsed - Delay) / Seconds, 0, 1);
        apply(Curve(isReversed ? 1 - share : share));
        if (share < 1)
            return;
        if (loops)
        {
            isReversed = alternates && !isReversed;
            elapsed = Delay;
            return;
        }
        IsDone = true;
        finished?.Invoke();
        if (next is not null)
            App.Current.Tweens.Add(next);
    }
}

/// <param name="Before">The tween to wait for, or null to start at once.</param>
public readonly record struct TweenChain(SceneObject Target, Tween? Before);

public sealed class TweenRunner
{
    readonly List<Tween> tweens = [];

    internal Tween Add(Tween tween)
    {
        tweens.Add(tween);
        return tween;
    }

    /// <summary>Stops all tweens of an object. Only shakes restore its original position or scale.</summary>
    public void StopAllOf(SceneObject target)
    {
        EndShakesOf(target);
        foreach (var tween in tweens)
        {
            if (tween.Target == target)
                tween.Stop();
        }
    }

    internal void EndShakesOf(SceneObject target)
    {
        foreach (var tween in tweens)
        {
            if (tween.IsShake && tween.Target == target)
                tween.JumpToEnd();
        }
    }

    internal void Update()
    {
        var count = tweens.Count;
        var kept = 0;
        for (var i = 0; i < tweens.Count; i++)
        {
            var tween = tweens[i];
            if (i < count && !ExceptionGuard.TryRun(tween, static tween => tween.Advance()))
                tween.Stop();
            if (tween.IsActive)
                tweens[kept++] = tween;
        }
        tweens.RemoveRange(kept, tweens.Count - kept);
    }
}

/// <summary>Tweens for scene objects, which can be chained: <c>card.ScaleTo(1.2f, 0.1f).Then().ScaleTo(1f, 0.1f);</c></summary>
public static class TweenExtensions
{
    extension(SceneObject target)
    {
        public Tween MoveTo(Vector3 place, float seconds) => Begin(new(target, null), Move(target, place, seconds));
        public Tween MoveTo(float x, float y, float seconds) => target.MoveTo(new Vector3(x, y, target.LocalPosition.Z), seconds);
        public Tween ScaleTo(float scale, float seconds) => Begin(new(target, null), Scale(target, new Vector3(scale), seconds));
        public Tween TurnTo(Vector3 degrees, float seconds) => Begin(new(target, null), Turn(target, degrees, seconds));

        /// <summary>Calls an action in each frame, with a value that goes from 0 to 1 within the given time.</summary>
        public Tween Animate(float seconds, Action<float> apply) => Begin(new(target, null), new Tween(target, seconds, apply));

        /// <summary>Shakes the object and then restores its position.</summary>
        public Tween Shake(Vector3 reach, float seconds, int everyFrames = 2) => BeginShake(
            target, () => target.LocalPosition, place => target.LocalPosition = place, reach, seconds, everyFrames);

        /// <summary>Shakes the object's scale and then restores it.</summary>
        public Tween ShakeScale(Vector3 reach, float seconds, int everyFrames = 2) => BeginShake(
            target, () => target.LocalScale, scale => target.LocalScale = scale, reach, seconds, everyFrames);
    }

    extension(TweenChain chain)
    {
        public Tween MoveTo(Vector3 place, float seconds) => Begin(chain, Move(chain.Target, place, seconds));
        public Tween MoveTo(float x, float y, float seconds) =>
            chain.MoveTo(new Vector3(x, y, chain.Target.LocalPosition.Z), seconds);
        public Tween ScaleTo(float scale, float seconds) => Begin(chain, Scale(chain.Target, new Vector3(scale), seconds));
        public Tween TurnTo(Vector3 degrees, float seconds) => Begin(chain, Turn(chain.Target, degrees, seconds));
        public Tween Animate(float seconds, Action<float> apply) => Begin(chain, new Tween(chain.Target, seconds, apply));
    }

    static Tween Begin(TweenChain chain, Tween tween)
    {
        if (chain.Before is null)
            return App.Current.Tweens.Add(tween);
        chain.Before.Follow(tween);
        return tween;
    }

    static Tween BeginShake(
        SceneObject target, Func<Vector3> get, Action<Vector3> set, Vector3 reach, float seconds, int everyFrames)
    {
        App.Current.Tweens.EndShakesOf(target);
        Vector3 original = default;
        var movedAt = double.NegativeInfinity;
        return App.Current.Tweens.Add(new Tween(target, seconds, Apply, start: () => original = get()) { IsShake = true });

        void Apply(float share)
        {
            var time = App.Current.Time;
            if (share >= 1)
            {
                set(original);
            }
            else if (time.HaveFramesPassed(everyFrames, since: movedAt))
            {
                movedAt = time.RealNow;
                set(original + reach * RandomOffset());
            }
        }
    }

    static Tween Move(SceneObject target, Vector3 to, float seconds)
    {
        Vector3 from = default;
        return new Tween(
            target, seconds, share => target.LocalPosition = Vector3.Lerp(from, to, share), () => from = target.LocalPosition);
    }

    static Tween Scale(SceneObject target, Vector3 to, float seconds)
    {
        Vector3 from = default;
        return new Tween(
            target, seconds, share => target.LocalScale = from + (to - from) * share, () => from = target.LocalScale);
    }

    static Tween Turn(SceneObject target, Vector3 to, float seconds)
    {
        Vector3 from = default;
        return new Tween(
            target, seconds, share => target.LocalEuler = from + (to - from) * share, () => from = target.LocalEuler);
    }

    static Vector3 RandomOffset()
    {
        var random = App.Current.EffectRandom;
        return new Vector3(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1);
    }
}
