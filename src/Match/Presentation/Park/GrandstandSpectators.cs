using System.Numerics;
using Engine;

/// <summary>
/// The spectators of a stand. They jump when a ball flies far. Beside the field, they lean towards a foul ball, and duck or reach
/// for it if it is close. All stands have detailed meshes for a close camera, and some have simple ones for a distant camera.
/// </summary>
public sealed class GrandstandSpectators : Component
{
    /// <summary>The detailed meshes are used if the camera shows less than this height of a stand, in metres.</summary>
    const float NearHeight = 34;

    /// <summary>Estimated distance from the centre of a stand to the spectators closest to the camera, in metres.</summary>
    const float Reach = 22;

    const float JumpHeight = 0.5f, JumpsPerSecond = 1.9f;
    const float HopHeight = 0.45f, HopsPerSecond = 2.1f;
    const float SwayWidth = 0.22f, SwaysPerSecond = 0.7f;

    /// <summary>Maximum distances by which spectators lean, duck and stretch when a foul ball comes, in metres.</summary>
    const float Lean = 0.2f, Duck = 0.75f, Stretch = 0.55f;

    /// <summary>Spectators duck or reach for a foul ball if its horizontal distance is less than this, in metres.</summary>
    const float FrightDistance = 15;

    /// <summary>Spectators duck or reach for a foul ball if it is less than this high above them, in metres.</summary>
    const float FrightHeight = 16;

    /// <summary>Number of <see cref="NearbyGroups"/> that have already been drawn once, to prepare their graphics.</summary>
    int drawnBefore;

    public required ParkAnimationClock Clock { get; init; }

    /// <summary>The simple meshes of the spectators for a distant camera.</summary>
    public required SceneObject[] DistantBlocks { get; init; }

    /// <summary>The groups with detailed meshes for a close camera.</summary>
    public required SceneObject[] NearbyGroups { get; init; }

    /// <summary>The groups that hop and sway when the camera is far away.</summary>
    public required SceneObject[] HoppingGroups { get; init; }

    /// <summary>Number of groups that duck for a close foul ball. The others reach for it. 0 disables all reactions.</summary>
    public required int DuckingGroups { get; init; }

    public required Vector3 Middle { get; init; }

    /// <summary>How excited the spectators are, from 0 for sitting to 1 for jumping.</summary>
    public float Excitement { get; set; }

    /// <summary>Whether the camera zooms in on a ball. The detailed meshes are then used.</summary>
    public bool IsZoomedIn { get; set; }

    /// <summary>The position of the foul ball that the spectators react to.</summary>
    public Vector3 Foul { get; set; }

    /// <summary>How much the spectators react to a foul ball, from 0 to 1.</summary>
    public float FoulReaction { get; set; }

    protected override void OnLateFrame()
    {
        if (App.Cameras.Main is not { } camera)
            return;
        if (drawnBefore < NearbyGroups.Length)
        {
            if (camera.IsEnabled)
                DrawFirstTime(drawnBefore++, camera.Owner);
            return;
        }

        var distance = MathF.Max(0, Vector3.Distance(camera.Owner.Position, Middle) - Reach);
        var isNear = DistantBlocks.Length == 0 || IsZoomedIn || camera.GetHeightAt(distance) < NearHeight;
        Move(DistantBlocks, !isNear);
        Move(NearbyGroups, isNear);
        if (DuckingGroups > 0)
            FollowFoul();
        for (var group = 0; group < HoppingGroups.Length; group++)
        {
            HoppingGroups[group].SetActive(!isNear);
            if (!isNear)
                HoppingGroups[group].LocalPosition = PlaceOf(group);
        }
    }

    void Move(SceneObject[] blocks, bool areVisible)
    {
        for (var block = 0; block < blocks.Length; block++)
        {
            blocks[block].SetActive(areVisible);
            if (!areVisible)
                continue;
            blocks[block].LocalScale = Vector3.One;
            blocks[block].LocalPosition = new Vector3(0, HeightOf((float)block / blocks.Length), 0);
        }
    }

    /// <summary>Makes the detailed groups lean towards a foul ball, and duck or reach for it if it is close.</summary>
    void FollowFoul()
    {
        for (var group = 0; group < NearbyGroups.Length; group++)
        {
            if (group >= DuckingGroups)
                NearbyGroups[group].LocalPosition = PlaceOf(group);
            if (FoulReaction == 0)
                continue;
            var offset = Foul - NearbyGroups[group].Get<MeshRenderer>()!.Mesh.Centre;
            var above = offset.Y;
            offset.Y = 0;
            var distance = offset.Length();
            var fright = Math.Clamp(2 - (2 * distance / FrightDistance), 0, 1) * Math.Clamp(2 - (2 * above / FrightHeight), 0, 1);
            var place = offset * (Lean / MathF.Max(distance, FrightDistance / 2));
            place.Y = fright * (group < DuckingGroups ? -Duck : Stretch);
            NearbyGroups[group].LocalPosition += place * FoulReaction;
        }
    }

    /// <summary>
    /// Returns the current offset of a group that hops or sways. The group never stops completely, because the renderer would
    /// then treat it as a part of the static ballpark, and draw the whole ballpark again.
    /// </summary>
    Vector3 PlaceOf(int group)
    {
        var time = (float)((Clock.Now + group * 1.7) % 1000);
        var calm = (Clock.Speed - 0.1f) / 0.9f;
        if (group % 2 == 1)
            return new Vector3(SwayWidth * calm * MathF.Sin(time * SwaysPerSecond * MathF.Tau), HeightOf(group * 0.25f), 0);
        var rest = Math.Clamp(MathF.Sin(time * 0.9f) * 2 + 0.8f, 0.04f, 1);
        var hop = HopHeight * rest * calm * MathF.Abs(MathF.Sin(time * HopsPerSecond * MathF.PI));
        return new Vector3(0, MathF.Max(hop, HeightOf(group * 0.25f)), 0);
    }

    /// <summary>Draws a group once, too small to be visible, so that its first real use doesn't cause a long frame.</summary>
    void DrawFirstTime(int next, SceneObject eye)
    {
        for (var group = 0; group < NearbyGroups.Length; group++)
            NearbyGroups[group].SetActive(group == next);
        NearbyGroups[next].LocalScale = new Vector3(0.0001f);
        NearbyGroups[next].Position = eye.Position + Vector3.Transform(new Vector3(0, 0, 50), eye.Rotation);
    }

    float HeightOf(float turn)
    {
        var time = (float)(App.Time.Now % 1000);
        return Excitement * JumpHeight * MathF.Abs(MathF.Sin((time * JumpsPerSecond + turn) * MathF.PI));
    }
}
