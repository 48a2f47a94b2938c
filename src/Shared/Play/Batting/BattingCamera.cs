using System.Numerics;

/// <summary>
/// The camera behind the plate that determines whether a swing hits the ball, even if another camera is displayed. Screen
/// coordinates start at the centre of the screen, which is two units high.
/// </summary>
public static class BattingCamera
{
    public const float FieldOfView = 28;

    public static readonly Vector3 CameraPosition = new(0, 1.3f, -4);
    public static readonly Vector3 Target = new(0, 1, 0);

    static readonly Vector3 forward = Vector3.Normalize(Target - CameraPosition);
    static readonly Vector3 up = Vector3.Normalize(Vector3.Cross(forward, Vector3.UnitX));
    static readonly float slope = MathF.Tan(FieldOfView / 2 * MathF.PI / 180);

    /// <summary>The length of a screen unit at the plate, in metres.</summary>
    public static float ScreenRate { get; } = 1 / Vector2.Distance(ToScreen(Vector3.UnitY), ToScreen(Vector3.Zero));

    public static Vector2 ToScreen(Vector3 point)
    {
        var relative = point - CameraPosition;
        return new Vector2(relative.X, Vector3.Dot(relative, up)) / (Vector3.Dot(relative, forward) * slope);
    }

    /// <summary>Moves a point by a distance on the screen, without changing its depth.</summary>
    public static Vector3 Move(Vector3 anchor, Vector2 onScreen)
    {
        var scale = Vector3.Dot(anchor - CameraPosition, forward) * slope;
        return anchor + (new Vector3(onScreen.X, 0, 0) * scale) + (up * onScreen.Y * scale);
    }

    /// <summary>Returns the vector from one point to another in screen units. This reverses <see cref="Move"/>.</summary>
    public static Vector2 GetScreenOffset(Vector3 anchor, Vector3 point)
    {
        var scale = Vector3.Dot(anchor - CameraPosition, forward) * slope;
        return new Vector2(point.X - anchor.X, (point.Y - anchor.Y) / up.Y) / scale;
    }
}
