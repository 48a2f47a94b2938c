using Engine;

/// <summary>The cloud ball flies in a small cloud, which doesn't spin with it: its face looks out of that.</summary>
sealed class BallCloud : Visual
{
    /// <summary>Widths of the cloud behind the ball and of the one before it, in radii of the ball.</summary>
    const float BackWidth = 6, FrontWidth = 3.8f;

    /// <summary>How far behind and before it they are, and below its middle.</summary>
    const float Depth = 1.3f, BackBelow = 0.1f, FrontBelow = 1.25f;

    public required PitchingBallControl Pitch { get; init; }
    public required BallSight Sight { get; init; }

    protected override void DrawInto(View view, Camera camera)
    {
        if (!Pitch.IsFlying || Pitch.Pitch.Material != BallMaterialType.Fog || !Pitch.BallParent.ActiveSelf)
            return;
        var (eye, radius) = (camera.Owner, Sight.Seen);
        var place = Sight.Ball.Position;
        FieldPictures.Draw(
            view, camera, "cloud_piece", place + (((eye.Forward * Depth) - (eye.Up * BackBelow)) * radius),
            BackWidth * radius, Color.White);
        FieldPictures.Draw(
            view, camera, "cloud_piece", place - (((eye.Forward * Depth) + (eye.Up * FrontBelow)) * radius),
            FrontWidth * radius, Color.White);
    }
}
