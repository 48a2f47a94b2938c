using System.Numerics;
using Engine;

/// <summary>Hides what comes near enough to the camera to hide the ball. It can still be struck.</summary>
public sealed class ClearSight : Component
{
    const float Nearest = 14;

    protected override void OnLateFrame()
    {
        if (App.Cameras.Main is not { } camera)
            return;
        var eye = camera.Owner.Position;
        foreach (var thing in Owner.Children)
        {
            var isClear = Vector3.DistanceSquared(thing.Position, eye) > Nearest * Nearest;
            foreach (var part in thing.Components)
            {
                if (part is Visual visual)
                    visual.IsVisible = isClear;
            }
        }
    }
}
