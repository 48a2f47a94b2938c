using System.Numerics;

namespace Engine;

/// <summary>
/// Smooths the movement of an object that only moves in physics steps. The object keeps its exact position, and its child
/// <see cref="Shown"/> is drawn between the object's last two positions.
/// </summary>
public sealed class PhysicsInterpolation : Component
{
    Vector3 before;

    public required SceneObject Shown { get; init; }

    /// <summary>Shows the object at its current position at once. Call this after teleporting the object.</summary>
    public void Reset()
    {
        before = Owner.Position;
        Shown.LocalPosition = Vector3.Zero;
    }

    protected override void OnShown() => Reset();
    protected override void OnPhysicsStep() => before = Owner.Position;
    protected override void OnLateFrame() => Shown.Position = Vector3.Lerp(before, Owner.Position, App.Time.StepFraction);
}
