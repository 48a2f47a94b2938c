using System.Numerics;

namespace Engine;

/// <summary>A box, or a cylinder along the y axis, that detects when a <see cref="TriggerActivator"/> enters it.</summary>
public sealed class Trigger : Component
{
    /// <summary>Half the size of the box, in the object's local space.</summary>
    public Vector3 HalfSize { get; set; } = new(0.5f);

    /// <summary>
    /// The radius of the cylinder, or 0 for a box. As in a capsule, this radius is added to the height at both ends. Objects that
    /// fall through the cylinder from top to bottom within one physics step aren't detected.
    /// </summary>
    public float Radius { get; set; }

    /// <summary>Called with the object that enters the volume and the point at which it enters.</summary>
    public Action<TriggerActivator, Vector3>? Entered { get; set; }

    protected override void OnShown() => App.Triggers.Add(this);
    protected override void OnHidden() => App.Triggers.Remove(this);

    /// <summary>Returns where a path enters the volume, as a fraction of the path, or null if it misses.</summary>
    internal float? FindEntry(Vector3 from, Vector3 to)
    {
        var (a, b) = (Owner.ToLocal(from), Owner.ToLocal(to));
        return Radius > 0 ? FindCapsuleEntry(a, b) : FindBoxEntry(a, b);
    }

    float? FindBoxEntry(Vector3 a, Vector3 b)
    {
        float enter = 0, leave = 1;
        for (var axis = 0; axis < 3; axis++)
        {
            var path = b[axis] - a[axis];
            if (MathF.Abs(path) < 1e-9f)
            {
                if (MathF.Abs(a[axis]) > HalfSize[axis])
                    return null;
                continue;
            }
            var first = (-HalfSize[axis] - a[axis]) / path;
            var second = (HalfSize[axis] - a[axis]) / path;
            enter = MathF.Max(enter, MathF.Min(first, second));
            leave = MathF.Min(leave, MathF.Max(first, second));
        }
        return enter <= leave ? enter : null;
    }

    float? FindCapsuleEntry(Vector3 a, Vector3 b)
    {
        var path = b - a;
        var flat = new Vector2(path.X, path.Z);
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
        return MathF.Abs(a.Y + path.Y * share) <= HalfSize.Y + Radius ? share : null;
    }
}

/// <summary>An object that triggers can detect. Its path between two physics steps is also tested.</summary>
public sealed class TriggerActivator : Component
{
    internal HashSet<Trigger> Inside { get; } = [];
    internal Vector3 LastPosition { get; private set; }

    /// <summary>Forgets the last position. Call this after a teleport, so that triggers in between ignore the object.</summary>
    public void ResetPath()
    {
        LastPosition = Owner.Position;
        Inside.Clear();
    }

    protected override void OnShown()
    {
        ResetPath();
        App.Triggers.Add(this);
    }

    protected override void OnHidden() => App.Triggers.Remove(this);
    internal void SavePosition() => LastPosition = Owner.Position;
}

/// <summary>Checks after each physics step which objects have entered a trigger.</summary>
public sealed class TriggerCollisionDetector
{
    readonly List<Trigger> triggers = [];
    readonly List<TriggerActivator> targets = [];

    internal void Add(Trigger trigger) => triggers.Add(trigger);
    internal void Add(TriggerActivator target) => targets.Add(target);
    internal void Remove(TriggerActivator target) => targets.Remove(target);

    internal void Remove(Trigger trigger)
    {
        triggers.Remove(trigger);
        foreach (var target in targets)
            target.Inside.Remove(trigger);
    }

    internal void Update()
    {
        for (var m = targets.Count - 1; m >= 0; m--)
        {
            var target = targets[m];
            var (from, to) = (target.LastPosition, target.Owner.Position);
            for (var t = triggers.Count - 1; t >= 0 && t < triggers.Count; t--)
            {
                var trigger = triggers[t];
                if (trigger.FindEntry(from, to) is not { } share)
                    target.Inside.Remove(trigger);
                else if (target.Inside.Add(trigger))
                    RaiseEntered(trigger, target, Vector3.Lerp(from, to, share));
                if (!target.IsShown)
                    break;
            }
            if (target.IsShown)
                target.SavePosition();
        }
    }

    static void RaiseEntered(Trigger trigger, TriggerActivator target, Vector3 point) =>
        ExceptionGuard.TryRun((trigger, target, point), static it => it.trigger.Entered?.Invoke(it.target, it.point));
}
