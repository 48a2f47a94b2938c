using System.Numerics;
using Engine;

/// <summary>
/// Rows of people who look over the wall in centre field and cheer in films. In play they sink with their seats: one has to see
/// the ball before the hedge there.
/// </summary>
public sealed class WallFans : Component
{
    const float Depth = 6.5f, RiseTime = 0.35f;
    const float JumpHeight = 0.3f, JumpsPerSecond = 1.9f;

    float risen = 1; // their first drawing is behind the loading screen

    /// <summary>They jump in turn.</summary>
    public required SceneObject[] Groups { get; init; }

    /// <summary>They come and go with their people, and stand still between.</summary>
    public required SceneObject Seats { get; init; }

    public bool AreUp { get; set; }

    protected override void OnFrame()
    {
        risen = Math.Clamp(risen + ((AreUp ? App.Time.Delta : -App.Time.Delta) / RiseTime), 0, 1);
        var time = (float)(App.Time.Now % 1000) * JumpsPerSecond;
        Seats.SetActive(risen > 0);
        Seats.LocalPosition = new Vector3(0, (risen - 1) * Depth, 0);
        for (var group = 0; group < Groups.Length; group++)
        {
            Groups[group].SetActive(risen > 0);
            var jump = JumpHeight * MathF.Abs(MathF.Sin((time + ((float)group / Groups.Length)) * MathF.PI));
            Groups[group].LocalPosition = new Vector3(0, ((risen - 1) * Depth) + (risen * jump), 0);
        }
    }
}
