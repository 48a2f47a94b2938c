using System.Numerics;

namespace Engine;

/// <summary>Moves an object to a target position. It starts fast and slows down on the way.</summary>
public sealed class SmoothMovement : Component
{
    const float Strength = 8;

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
