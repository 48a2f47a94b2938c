using System.Numerics;
using Engine;

/// <summary>
/// Rows of spectators who look over the wall in centre field and cheer in cutscenes. During play, the spectators and their seats
/// are hidden, so that the ball is visible in front of the hedge. They appear and disappear when the camera cuts, so that players
/// don't notice the change.
/// </summary>
public sealed class CenterFieldSpectators : Component
{
    const float JumpHeight = 0.3f, JumpsPerSecond = 1.9f;

    /// <summary>The groups of spectators, which jump one after another.</summary>
    public required SceneObject[] Groups { get; init; }

    public required SceneObject Seats { get; init; }

    public bool AreVisible
    {
        get => Seats.IsActiveSelf;
        set
        {
            Seats.SetActive(value);
            foreach (var group in Groups)
                group.SetActive(value);
        }
    }

    protected override void OnCreated() => AreVisible = false;

    protected override void OnFrame()
    {
        var time = (float)(App.Time.Now % 1000) * JumpsPerSecond;
        for (var group = 0; group < Groups.Length; group++)
        {
            var jump = JumpHeight * MathF.Abs(MathF.Sin((time + ((float)group / Groups.Length)) * MathF.PI));
            Groups[group].LocalPosition = new Vector3(0, jump, 0);
        }
    }
}
