using System.Numerics;
using Engine;

/// <summary>
/// The people of one stand: plain ones while they are far away, and from nearby ones with arms and faces. When a ball flies far
/// they rise, and a wave runs along the stand. A few hop and sway whatever happens. Those beside the field lean after a foul, and
/// where it comes down some duck and others reach for it.
/// </summary>
public sealed class StandCrowd : Component
{
    /// <summary>
    /// They count as near when the picture shows this many metres from top to bottom where they sit: less than the batter sees.
    /// </summary>
    const float NearHeight = 34;

    /// <summary>Metres from the middle of a stand towards its ends that may be in front of the camera.</summary>
    const float Reach = 22;

    const float JumpHeight = 0.5f, JumpsPerSecond = 1.9f;
    const float HopHeight = 0.45f, HopsPerSecond = 2.1f;
    const float SwayWidth = 0.22f, SwaysPerSecond = 0.7f;

    /// <summary>Metres by which they lean towards a foul, and by which they duck or stretch where it comes down.</summary>
    const float Lean = 0.2f, Duck = 0.75f, Stretch = 0.55f;

    /// <summary>Metres over the ground from which they take fright, and how low above them the ball then is.</summary>
    const float FrightDistance = 15, FrightHeight = 16;

    /// <summary>Their first drawing takes time, and falls into the first frames of the park, behind the loading screen.</summary>
    int drawnBefore;

    public required ParkLife Life { get; init; }

    /// <summary>From one end of the stand to the other.</summary>
    public required SceneObject[] Far { get; init; }

    public required SceneObject[] Near { get; init; }

    /// <summary>Some of those afar.</summary>
    public required SceneObject[] Fans { get; init; }

    /// <summary>So many of those nearby duck from a foul, and the others reach for it. 0: none comes there.</summary>
    public required int Shy { get; init; }

    public required Vector3 Middle { get; init; }

    /// <summary>0: they sit and watch; 1: everybody jumps.</summary>
    public float Excitement { get; set; }

    /// <summary>
    /// The view comes closer with every moment of a flight: a whole stand that changed its looks in its middle would draw the eye
    /// from the ball.
    /// </summary>
    public bool IsZoomedIn { get; set; }

    /// <summary>Where a foul is, or was last.</summary>
    public Vector3 Foul { get; set; }

    /// <summary>0: there is none; 1: all heads follow it.</summary>
    public float Alarm { get; set; }

    protected override void OnLateFrame()
    {
        if (App.Cameras.Main is not { } camera)
            return;
        if (drawnBefore < Near.Length)
        {
            if (camera.Enabled)
                DrawAhead(drawnBefore++, camera.Owner);
            return;
        }

        var distance = MathF.Max(0, Vector3.Distance(camera.Owner.Position, Middle) - Reach);
        var isNear = Far.Length == 0 || IsZoomedIn || camera.HeightAt(distance) < NearHeight;
        Move(Far, !isNear);
        Move(Near, isNear);
        if (Shy > 0)
            FollowFoul();
        for (var group = 0; group < Fans.Length; group++)
        {
            Fans[group].SetActive(!isNear);
            if (!isNear)
                Fans[group].LocalPosition = PlaceOf(group);
        }
    }

    void Move(SceneObject[] blocks, bool areSeen)
    {
        for (var block = 0; block < blocks.Length; block++)
        {
            blocks[block].SetActive(areSeen);
            if (!areSeen)
                continue;
            blocks[block].LocalScale = Vector3.One;
            blocks[block].LocalPosition = new Vector3(0, HeightOf((float)block / blocks.Length), 0);
        }
    }

    /// <summary>Without one, those who would reach for it hop and sway.</summary>
    void FollowFoul()
    {
        for (var group = 0; group < Near.Length; group++)
        {
            if (group >= Shy)
                Near[group].LocalPosition = PlaceOf(group);
            if (Alarm == 0)
                continue;
            var way = Foul - Near[group].Get<MeshVisual>()!.Mesh.Centre;
            var above = way.Y;
            way.Y = 0;
            var distance = way.Length();
            var fright = Math.Clamp(2 - (2 * distance / FrightDistance), 0, 1) * Math.Clamp(2 - (2 * above / FrightHeight), 0, 1);
            var place = way * (Lean / MathF.Max(distance, FrightDistance / 2));
            place.Y = fright * (group < Shy ? -Duck : Stretch);
            Near[group].LocalPosition += place * Alarm;
        }
    }

    /// <summary>
    /// Every other group hops a few times and rests, the others sway. None stops altogether: whenever something comes to a stand,
    /// the whole park is redrawn.
    /// </summary>
    Vector3 PlaceOf(int group)
    {
        var time = (float)((Life.Now + group * 1.7) % 1000);
        var calm = (Life.Pace - 0.1f) / 0.9f;
        if (group % 2 == 1)
            return new Vector3(SwayWidth * calm * MathF.Sin(time * SwaysPerSecond * MathF.Tau), HeightOf(group * 0.25f), 0);
        var rest = Math.Clamp(MathF.Sin(time * 0.9f) * 2 + 0.8f, 0.04f, 1);
        var hop = HopHeight * rest * calm * MathF.Abs(MathF.Sin(time * HopsPerSecond * MathF.PI));
        return new Vector3(0, MathF.Max(hop, HeightOf(group * 0.25f)), 0);
    }

    /// <summary>One group a frame, as a dot in front of the camera.</summary>
    void DrawAhead(int next, SceneObject eye)
    {
        for (var group = 0; group < Near.Length; group++)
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
