using System.Numerics;
using Engine;

/// <summary>Lets the player zoom in on a batter with the mouse wheel or by pinching.</summary>
public sealed class BatterPinchZoom : Component
{
    const float ZoomPerNotch = 1.15f;

    /// <summary>The pedestal has faded out completely when the zoom is this much above 1.</summary>
    const float StageFadeRange = 0.12f;

    float fingerDistance;

    public required BatterModelView Batter { get; init; }

    /// <summary>The pedestal under the batter.</summary>
    public required Widget Stage { get; init; }

    protected override void OnFrame()
    {
        if (App.Input.Wheel != 0 && App.PointerEvents.FindUnderMouse(App) == Owner)
            Batter.Zoom *= MathF.Pow(ZoomPerNotch, App.Input.Wheel);
        PinchUpdate();
        Stage.Alpha = Math.Clamp(1 - (Batter.Zoom - 1) / StageFadeRange, 0, 1);
    }

    protected override void OnHidden() => Batter.Zoom = 1;

    void PinchUpdate()
    {
        var before = fingerDistance;
        fingerDistance = App.Input.Touches is [var one, var other] && one.Target == Owner && other.Target == Owner
            ? Vector2.Distance(one.Position, other.Position)
            : 0;
        if (before > 0 && fingerDistance > 0)
            Batter.Zoom *= fingerDistance / before;
    }
}
