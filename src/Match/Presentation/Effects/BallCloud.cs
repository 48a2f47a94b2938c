using Engine;

/// <summary>The cloud ball flies in a small cloud, which doesn't spin with it: its face looks out of that.</summary>
sealed class BallCloud : Visual
{
    /// <summary>Widths of the cloud behind the ball and of the one before it, in radii of the ball.</summary>
    const float BackWidth = 6.4f, FrontWidth = 3.8f;

    /// <summary>How far behind and before it they are: its ink line lies behind it too, and the cloud behind that.</summary>
    const float Behind = 4.5f, Before = 1.3f;

    /// <summary>How far below its middle.</summary>
    const float BackBelow = 0.1f, FrontBelow = 1.25f;

    /// <summary>The cloud behind lies in a little shade, before which ball and front stand out.</summary>
    static readonly Color shade = Color.Hex("D3DFFF");

    public required PitchingBallControl Pitch { get; init; }
    public required BallSight Sight { get; init; }

    protected override void DrawInto(View view, Camera camera)
    {
        if (!Pitch.IsFlying || Pitch.Pitch.Material != BallMaterialType.Fog || !Pitch.BallParent.ActiveSelf)
            return;
        var (eye, radius) = (camera.Owner, Sight.Seen);
        var place = Sight.Ball.Position;
        FieldPictures.Draw(
            view, camera, "cloud_piece", place + (((eye.Forward * Behind) - (eye.Up * BackBelow)) * radius),
            BackWidth * radius, shade);
        FieldPictures.Draw(
            view, camera, "cloud_piece", place - (((eye.Forward * Before) + (eye.Up * FrontBelow)) * radius),
            FrontWidth * radius, Color.White);
    }
}
