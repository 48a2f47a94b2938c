using System.Numerics;

namespace Engine;

/// <summary>Pulls an object to a place: fast when far, slower when near, and exactly there at the end.</summary>
public sealed class Spring : Component
{
    const float Strength = 8;

    /// <summary>Where it is going; readable while it moves.</summary>
    public Vector3 Target { get; private set; }

    public bool IsMoving { get; private set; }
    public Action? Arrived { get; set; }

    public void MoveTo(Vector3 target)
    {
        Target = target;
        IsMoving = true;
    }

    public void Stop() => IsMoving = false;

    protected override void OnLateFrame()
    {
        if (!IsMoving)
            return;
        var place = Vector3.Lerp(Owner.LocalPosition, Target, 1 - MathF.Exp(-Strength * App.Time.RealDelta));
        if (Vector3.DistanceSquared(place, Target) >= 0.01f)
        {
            Owner.LocalPosition = place;
            return;
        }
        Owner.LocalPosition = Target;
        IsMoving = false;
        Arrived?.Invoke();
    }
}
