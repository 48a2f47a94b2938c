using System.Numerics;
using Engine;

/// <summary>
/// A row of people who look over the wall in centre field and cheer in films. In play they duck: one has to see the ball before
/// the hedge there.
/// </summary>
public sealed class WallFans : Component
{
    const float Depth = 2.4f, RiseTime = 0.35f;
    const float JumpHeight = 0.3f, JumpsPerSecond = 1.9f;

    float risen = 1; // their first drawing is behind the loading screen

    public required SceneObject People { get; init; }

    public bool AreUp { get; set; }

    protected override void OnFrame()
    {
        risen = Math.Clamp(risen + ((AreUp ? App.Time.Delta : -App.Time.Delta) / RiseTime), 0, 1);
        People.SetActive(risen > 0);
        if (risen <= 0)
            return;
        var jump = JumpHeight * MathF.Abs(MathF.Sin((float)(App.Time.Now % 1000) * JumpsPerSecond * MathF.PI));
        People.LocalPosition = new Vector3(0, ((risen - 1) * Depth) + (risen * jump), 0);
    }
}
