using System.Numerics;

/// <summary>
/// The camera behind the plate through which the batter judges the ball. It is a rule of play, not only a picture:
/// how far cursor and ball lie apart is measured on the screen as this camera shows it, whatever view is drawn.
/// Points on the screen have their origin in its middle, and the screen is two units high.
/// </summary>
public static class BattingView
{
    public const float FieldOfView = 28;

    public static readonly Vector3 Eye = new(0, 1.3f, -4);
    public static readonly Vector3 Target = new(0, 1, 0);

    static readonly Vector3 forward = Vector3.Normalize(Target - Eye);
    static readonly Vector3 up = Vector3.Normalize(Vector3.Cross(forward, Vector3.UnitX));
    static readonly float slope = MathF.Tan(FieldOfView / 2 * MathF.PI / 180);

    /// <summary>Metres at the plate for one unit of the screen.</summary>
    public static float ScreenRate { get; } = 1 / Vector2.Distance(ToScreen(Vector3.UnitY), ToScreen(Vector3.Zero));

    public static Vector2 ToScreen(Vector3 point)
    {
        var seen = point - Eye;
        return new Vector2(seen.X, Vector3.Dot(seen, up)) / (Vector3.Dot(seen, forward) * slope);
    }

    /// <summary>The point that lies as deep in the view as <paramref name="anchor"/>, this far beside it on the screen.</summary>
    public static Vector3 Move(Vector3 anchor, Vector2 onScreen)
    {
        var scale = Vector3.Dot(anchor - Eye, forward) * slope;
        return anchor + (new Vector3(onScreen.X, 0, 0) * scale) + (up * onScreen.Y * scale);
    }

    /// <summary>
    /// What <see cref="Move"/> needs to lead there again. The view looks down a little: set upright over the plate, a point isn't
    /// seen quite where it was moved to.
    /// </summary>
    public static Vector2 WayTo(Vector3 anchor, Vector3 point)
    {
        var scale = Vector3.Dot(anchor - Eye, forward) * slope;
        return new Vector2(point.X - anchor.X, (point.Y - anchor.Y) / up.Y) / scale;
    }
}
