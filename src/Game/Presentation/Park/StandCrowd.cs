using System.Numerics;
using Engine;

/// <summary>
/// The people of one stand: plain ones while they are far away, and from nearby ones with arms and faces, who jump in turns.
/// </summary>
public sealed class StandCrowd : Component
{
    /// <summary>They count as near when the picture shows so many metres from top to bottom where they sit.</summary>
    const float NearHeight = 34;

    /// <summary>Metres from the middle of a stand towards its ends that may be before the camera.</summary>
    const float Reach = 22;

    const float JumpHeight = 0.5f, JumpsPerSecond = 1.9f;

    /// <summary>Their first drawing takes time, and falls into the first frames of the park, behind the loading screen.</summary>
    int drawnBefore;

    public required SceneObject Far { get; init; }

    public required IReadOnlyList<SceneObject> Near { get; init; }

    public required Vector3 Middle { get; init; }

    /// <summary>0: they sit and watch; 1: everybody jumps.</summary>
    public float Excitement { get; set; }

    protected override void OnLateFrame()
    {
        if (App.Cameras.Main is not { } camera)
            return;
        if (drawnBefore < Near.Count)
        {
            if (camera.Enabled)
                DrawAhead(drawnBefore++, camera.Owner);
            return;
        }

        var distance = MathF.Max(0, Vector3.Distance(camera.Owner.Position, Middle) - Reach);
        var isNear = 2 * distance * MathF.Tan(camera.FieldOfView * Angles.ToRadians / 2) < NearHeight;
        Far.SetActive(!isNear);
        for (var group = 0; group < Near.Count; group++)
        {
            Near[group].SetActive(isNear);
            if (!isNear)
                continue;
            Near[group].LocalScale = Vector3.One;
            Near[group].LocalPosition = new Vector3(0, HeightOf((float)group / Near.Count), 0);
        }
    }

    /// <summary>One group a frame, as a dot before the camera.</summary>
    void DrawAhead(int next, SceneObject eye)
    {
        for (var group = 0; group < Near.Count; group++)
            Near[group].SetActive(group == next);
        Near[next].LocalScale = new Vector3(0.0001f);
        Near[next].Position = eye.Position + Vector3.Transform(new Vector3(0, 0, 50), eye.Rotation);
    }

    float HeightOf(float turn)
    {
        var time = (float)(App.Time.Now % 1000);
        return Excitement * JumpHeight * MathF.Abs(MathF.Sin((time * JumpsPerSecond + turn) * MathF.PI));
    }
}
