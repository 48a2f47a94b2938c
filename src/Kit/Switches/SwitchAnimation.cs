using System.Numerics;
using Engine;

/// <summary>Shows the state of a toggle as a ball that rolls from one end to the other.</summary>
public sealed class SwitchAnimation : Component
{
    const float RollTime = 0.15f, Reach = 22, Turn = 40;

    public required Toggle Toggle { get; init; }
    public required Image Back { get; init; }
    public required Image Ball { get; init; }

    protected override void OnCreated() => Toggle.Changed += Roll;

    protected override void OnShown() => Put(Toggle.IsOn ? 1 : -1);

    void Roll(bool on)
    {
        App.Tweens.StopAllOf(Ball);
        var from = Ball.LocalPosition.X / Reach;
        var to = on ? 1 : -1;
        Ball.Animate(RollTime, share => Put(float.Lerp(from, to, share))).With(Ease.QuadOut).RealTime();
    }

    void Put(float share)
    {
        Ball.LocalPosition = new Vector3(Reach * share, 0, 0);
        Ball.LocalEuler = new Vector3(0, 0, -Turn * share);
        Back.SpriteName = share > 0 ? "toggle_on" : "toggle_off";
    }
}
