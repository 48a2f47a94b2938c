using System.Numerics;

namespace Engine;

/// <summary>
/// A volume that detects when a <see cref="TriggerTarget"/> enters it. It is a box or, with a radius, a capsule along its y axis.
/// </summary>
public sealed class Trigger : Component
{
    /// <summary>Half the size of the box, in the object's local space.</summary>
    public Vector3 Extent { get; set; } = new(0.5f);

    /// <summary>
    /// The radius of the capsule, or 0 for a box. The capsule reaches up and down by this radius plus the y value of <see
    /// cref="Extent"/>. Its ends are tested as if they were flat.
    /// </summary>
    public float Radius { get; set; }

    /// <summary>Called when an object enters the volume, with the object and the point where its path met the volume.</summary>
    public Action<TriggerTarget, Vector3>? Entered { get; set; }

    protected override void OnShown() => App.Triggers.Add(this);
    protected override void OnHidden() => App.Triggers.Remove(this);

    /// <summary>
    /// Returns where the path between two points enters the volume, as a fraction of the path. Returns null if it misses.
    /// </summary>
    internal float? Meets(Vector3 from, Vector3 to)
    {
        var (a, b) = (Owner.ToLocal(from), Owner.ToLocal(to));
        return Radius > 0 ? MeetsColumn(a, b) : MeetsBox(a, b);
    }

    float? MeetsBox(Vector3 a, Vector3 b)
    {
        float enter = 0, leave = 1;
        for (var axis = 0; axis < 3; axis++)
        {
            var way = b[axis] - a[axis];
            if (MathF.Abs(way) < 1e-9f)
            {
                if (MathF.Abs(a[axis]) > Extent[axis])
                    return null;
                continue;
            }
            var first = (-Extent[axis] - a[axis]) / way;
            var second = (Extent[axis] - a[axis]) / way;
            enter = MathF.Max(enter, MathF.Min(first, second));
            leave = MathF.Min(leave, MathF.Max(first, second));
        }
        return enter <= leave ? enter : null;
    }

    float? MeetsColumn(Vector3 a, Vector3 b)
    {
        var way = b - a;
        var flat = new Vector2(way.X, way.Z);
        var start = new Vector2(a.X, a.Z);
        var length = flat.LengthSquared();
        var share = 0f;
        if (start.LengthSquared() > Radius * Radius)
        {
            if (length < 1e-12f)
                return null;
            var middle = Vector2.Dot(start, flat);
            var root = middle * middle - length * (start.LengthSquared() - Radius * Radius);
            if (root < 0)
                return null;
            share = (-middle - MathF.Sqrt(root)) / length;
            if (share is < 0 or > 1)
                return null;
        }
        return MathF.Abs(a.Y + way.Y * share) <= Extent.Y + Radius ? share : null;
    }
}

/// <summary>
/// An object that triggers can detect. Its whole path in a physics step is tested, so that it can't jump over a trigger.
/// </summary>
public sealed class TriggerTarget : Component
{
    internal HashSet<Trigger> Inside { get; } = [];
    internal Vector3 Last { get; private set; }

    /// <summary>
    /// Starts a new path at the current position. Call this after moving the object without touching the triggers on the way.
    /// </summary>
    public void ResetPath()
    {
        Last = Owner.Position;
        Inside.Clear();
    }

    protected override void OnShown()
    {
        ResetPath();
        App.Triggers.Add(this);
    }

    protected override void OnHidden() => App.Triggers.Remove(this);
    internal void Arrive() => Last = Owner.Position;
}

/// <summary>Checks after each physics step which triggers the movers have entered.</summary>
public sealed class TriggerSystem
{
    readonly List<Trigger> triggers = [];
    readonly List<TriggerTarget> movers = [];

    internal void Add(Trigger trigger) => triggers.Add(trigger);
    internal void Add(TriggerTarget mover) => movers.Add(mover);
    internal void Remove(TriggerTarget mover) => movers.Remove(mover);

    internal void Remove(Trigger trigger)
    {
        triggers.Remove(trigger);
        foreach (var mover in movers)
            mover.Inside.Remove(trigger);
    }

    internal void Update()
    {
        for (var m = movers.Count - 1; m >= 0; m--)
        {
            var mover = movers[m];
            var (from, to) = (mover.Last, mover.Owner.Position);
            for (var t = triggers.Count - 1; t >= 0 && t < triggers.Count; t--)
            {
                var trigger = triggers[t];
                if (trigger.Meets(from, to) is not { } share)
                    mover.Inside.Remove(trigger);
                else if (mover.Inside.Add(trigger))
                    Tell(trigger, mover, Vector3.Lerp(from, to, share));
                if (!mover.IsShown)
                    break;
            }
            if (mover.IsShown)
                mover.Arrive();
        }
    }

    static void Tell(Trigger trigger, TriggerTarget mover, Vector3 place) =>
        ExceptionGuard.TryRun((trigger, mover, place), static it => it.trigger.Entered?.Invoke(it.mover, it.place));
}
