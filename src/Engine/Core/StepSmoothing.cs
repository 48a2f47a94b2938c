using System.Numerics;

namespace Engine;

/// <summary>
/// Draws what moves once per physics step between two steps. The object itself keeps the exact place;
/// <see cref="Shown"/>, a child, carries what is seen.
/// </summary>
public sealed class StepSmoothing : Component
{
    Vector3 before;

    public required SceneObject Shown { get; init; }

    /// <summary>The object was put somewhere else: nothing lies between.</summary>
    public void Jump()
    {
        before = Owner.Position;
        Shown.LocalPosition = Vector3.Zero;
    }

    protected override void OnShown() => Jump();
    protected override void OnPhysicsStep() => before = Owner.Position;
    protected override void OnLateFrame() => Shown.Position = Vector3.Lerp(before, Owner.Position, App.Time.StepShare);
}
