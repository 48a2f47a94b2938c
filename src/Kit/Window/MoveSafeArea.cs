using System.Numerics;
using Engine;

/// <summary>Moves its object inwards if the display has a camera notch at the left or right edge.</summary>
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
