using System.Numerics;
using Engine;

/// <summary>Draws attention to its object by making it grow and shrink a little all the time.</summary>
public sealed class PulseAnimation : Component
{
    const double Period = 1.6;
    const float Amplitude = 0.04f;

    protected override void OnFrame() =>
        Owner.LocalScale = new Vector3(1 + Amplitude * (float)Math.Sin(App.Time.RealNow % Period / Period * Math.Tau));
}
