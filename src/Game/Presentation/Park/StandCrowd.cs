using System.Numerics;
using Engine;

/// <summary>
/// The people of one stand: plain ones while they are far away, and from nearby ones with arms and faces, who jump in turns.
/// </summary>
public sealed class StandCrowd : Component
{
    /// <summary>They count as near when the picture shows so many metres from top to bottom where they sit.</summary>
    const float NearHeight = 44;

    const float JumpHeight = 0.5f, JumpsPerSecond = 1.9f;

    public required SceneObject Far { get; init; }

    public required IReadOnlyList<SceneObject> Near { get; init; }

    public required Vector3 Middle { get; init; }

    /// <summary>0: they sit and watch; 1: everybody jumps.</summary>
    public float Excitement { get; set; }

    protected override void OnLateFrame()
    {
        if (App.Cameras.Main is not { } camera)
            return;
        var distance = Vector3.Distance(camera.Owner.Position, Middle);
        var isNear = 2 * distance * MathF.Tan(camera.FieldOfView * Angles.ToRadians / 2) < NearHeight;
        Far.SetActive(!isNear);
        for (var group = 0; group < Near.Count; group++)
        {
            Near[group].SetActive(isNear);
            if (isNear)
                Near[group].LocalPosition = new Vector3(0, HeightOf((float)group / Near.Count), 0);
        }
    }

    float HeightOf(float turn)
    {
        var time = (float)(App.Time.Now % 1000);
        return Excitement * JumpHeight * MathF.Abs(MathF.Sin((time * JumpsPerSecond + turn) * MathF.PI));
    }
}
