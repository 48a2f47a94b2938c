using System.Numerics;
using Engine;

/// <summary>
/// Rows of people who look over the wall in centre field and cheer in films. In play they and their seats are gone: one has to
/// see the ball before the hedge there. They come and go with a cut, so that nobody sees it.
/// </summary>
public sealed class WallFans : Component
{
    const float JumpHeight = 0.3f, JumpsPerSecond = 1.9f;

    /// <summary>They jump in turn.</summary>
    public required SceneObject[] Groups { get; init; }

    public required SceneObject Seats { get; init; }

    public bool AreThere
    {
        get => Seats.ActiveSelf;
        set
        {
            Seats.SetActive(value);
            foreach (var group in Groups)
                group.SetActive(value);
        }
    }

    protected override void OnCreated() => AreThere = false;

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
