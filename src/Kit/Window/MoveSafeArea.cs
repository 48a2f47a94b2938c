using System.Numerics;
using Engine;

/// <summary>
/// Moves its owner inwards where a camera sits in the display's edge. The owner stands at its parent's origin. Turning the
/// device brings the camera to the other side.
/// </summary>
public sealed class MoveSafeArea : Component
{
    public required bool IsRight { get; init; }

    protected override void OnLateFrame()
    {
        var (left, right) = (App.Screen.Cutout.X, App.Screen.Cutout.Y);
        var move = new Vector3(IsRight ? -right : left, 0, 0);
        if (Owner.LocalPosition != move)
            Owner.LocalPosition = move;
    }
}
