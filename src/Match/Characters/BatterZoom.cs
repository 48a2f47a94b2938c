using System.Numerics;
using Engine;

/// <summary>Brings a batter nearer by the wheel, or by two fingers that move apart.</summary>
public sealed class BatterZoom : Component
{
    const float Notch = 1.15f;

    /// <summary>So much nearer, their feet have left what they stand on.</summary>
    const float StageLeaves = 0.12f;

    /// <summary>How far the fingers lie from each other; 0 while there aren't two.</summary>
    float apart;

    public required BatterView Batter { get; init; }

    /// <summary>What the batter stands on.</summary>
    public required Widget Stage { get; init; }

    protected override void OnFrame()
    {
        if (App.Input.Wheel != 0 && App.Pointers.UnderMouse(App) == Owner)
            Batter.Zoom *= MathF.Pow(Notch, App.Input.Wheel);
        PinchUpdate();
        Stage.Alpha = Math.Clamp(1 - (Batter.Zoom - 1) / StageLeaves, 0, 1);
    }

    protected override void OnHidden() => Batter.Zoom = 1;

    void PinchUpdate()
    {
        var before = apart;
        apart = App.Input.Touches is [var one, var other] && one.Target == Owner && other.Target == Owner
            ? Vector2.Distance(one.Position, other.Position)
            : 0;
        if (before > 0 && apart > 0)
            Batter.Zoom *= apart / before;
    }
}
