using System.Numerics;
using Engine;

/// <summary>Rays of light that rise from an open box and fade with the distance.</summary>
public sealed class BoxLightRays(string name, float x, float y) : Widget(name, x, y)
{
    const int Rays = 5, Steps = 32;
    const float Reach = 480, Brightest = 0.8f, Lean = -0.36f, Between = 0.4f, HalfWidth = 0.12f, Sway = 0.05f, SwayTime = 4;

    static readonly Color light = Color.Hex("FFF0B8");

    protected override void Paint(in WidgetCanvas brush)
    {
        brush.Use(null);
        var sway = Sway * MathF.Sin((float)(App.Current.Time.Now / SwayTime % 1) * MathF.Tau);
        for (var i = 0; i < Rays; i++)
        {
            var angle = Lean + (i - (Rays - 1) / 2f) * Between + sway;
            var (left, right) = (Upward(angle - HalfWidth), Upward(angle + HalfWidth));
            for (var step = 0; step < Steps; step++)
            {
                var (near, far) = (Reach * step / Steps, Reach * (step + 1) / Steps);
                var color = light.Fade(Brightest * (1 - (step + 0.5f) / Steps));
                brush.Triangle(left * near, left * far, right * far, color);
                brush.Triangle(left * near, right * far, right * near, color);
            }
        }
    }

    static Vector2 Upward(float angle) => new(MathF.Sin(angle), MathF.Cos(angle));
}
