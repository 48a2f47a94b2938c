using System.Numerics;
using Engine;

/// <summary>
/// The ballpark's landmark, such as a lighthouse. When a ball hits it, parts of it fly off and return after some seconds.
/// </summary>
sealed class BallparkLandmark : Component
{
    const float Gravity = 16, TurnPerSecond = 3.5f;
    const float FallTime = 4, GoneTime = 4, ReturnTime = 0.5f;

    bool isBroken;

    public required IReadOnlyList<BreakableLandmarkPart> Pieces { get; init; }

    public void Break()
    {
        if (isBroken)
            return;
        isBroken = true;
        StartCoroutine(FlyApart());
    }

    protected override void OnShown() => isBroken = false;

    IEnumerator<Wait> FlyApart()
    {
        foreach (var piece in Pieces)
            piece.Motion?.IsEnabled = false;
        for (var time = 0f; time < FallTime; time += App.Time.Delta)
        {
            foreach (var piece in Pieces)
            {
                var offset = piece.Throw * time - new Vector3(0, Gravity / 2 * time * time, 0);
                Put(piece, offset, Quaternion.CreateFromAxisAngle(piece.Axis, TurnPerSecond * time), size: 1);
            }

            yield return Wait.Frame;
        }

        foreach (var piece in Pieces)
            piece.Thing.Hide();
        yield return Wait.Seconds(GoneTime);

        foreach (var piece in Pieces)
            piece.Thing.Show();
        for (var time = 0f; time < ReturnTime; time += App.Time.Delta)
        {
            foreach (var piece in Pieces)
                Put(piece, Vector3.Zero, Quaternion.Identity, Ease.BackOut(time / ReturnTime));
            yield return Wait.Frame;
        }

        foreach (var piece in Pieces)
        {
            Put(piece, Vector3.Zero, Quaternion.Identity, size: 1);
            piece.Motion?.IsEnabled = true;
        }

        isBroken = false;
    }

    /// <summary>Moves a piece of the landmark, and rotates and scales the piece around its own centre.</summary>
    static void Put(BreakableLandmarkPart piece, Vector3 offset, Quaternion turn, float size)
    {
        piece.Thing.LocalRotation = turn;
        piece.Thing.LocalScale = new Vector3(size);
        piece.Thing.LocalPosition = piece.Centre + offset - Vector3.Transform(piece.Centre * size, turn);
    }
}

/// <param name="Motion">The piece's normal movement, which stops while the landmark is broken, or null if it has none.</param>
/// <param name="Throw">The velocity with which the piece flies off when a ball hits the landmark, in metres per second.</param>
sealed record BreakableLandmarkPart(SceneObject Thing, ParkPartAnimation? Motion, Vector3 Centre, Vector3 Throw)
{
    /// <summary>The axis around which this piece of the landmark spins when it flies off after a hit.</summary>
    public Vector3 Axis { get; } = Vector3.Normalize(new Vector3(Throw.Z, 0.2f, -Throw.X));
}
