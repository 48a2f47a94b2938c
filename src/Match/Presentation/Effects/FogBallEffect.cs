using Engine;

/// <summary>Small clouds that fly behind and in front of a special ball.</summary>
sealed class FogBallEffect : Visual
{
    /// <summary>Widths of the clouds behind and in front of the ball, in radii of the ball.</summary>
    const float BackWidth = 6.4f, FrontWidth = 3.8f;

    /// <summary>Distances of the back and front cloud from the ball, in radii of the ball.</summary>
    const float Behind = 4.5f, Before = 1.3f;

    /// <summary>How far the two clouds are below the centre of the ball, in radii of the ball.</summary>
    const float BackBelow = 0.1f, FrontBelow = 1.25f;

    /// <summary>The colour of the back cloud, which is slightly darker than the front cloud.</summary>
    static readonly Color shade = Color.Hex("D3DFFF");

    public required PitchingBallControl Pitch { get; init; }
    public required DistantBallScaler Visibility { get; init; }

    protected override void DrawInto(View view, Camera camera)
    {
        if (!Pitch.IsFlying || Pitch.Pitch.Material != BallMaterialType.Fog || !Pitch.BallParent.IsActiveSelf)
            return;
        var (eye, radius) = (camera.Owner, Visibility.DrawnRadius);
        var place = Visibility.Ball.Position;
        EffectSpriteRenderer.Draw(
            view, camera, "cloud_piece", place + (((eye.Forward * Behind) - (eye.Up * BackBelow)) * radius),
            BackWidth * radius, shade);
        EffectSpriteRenderer.Draw(
            view, camera, "cloud_piece", place - (((eye.Forward * Before) + (eye.Up * FrontBelow)) * radius),
            FrontWidth * radius, Color.White);
    }
}
