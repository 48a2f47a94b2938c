using System.Numerics;

public static partial class Common
{
    /// <summary>Moves a point one step towards a target, but not past it.</summary>
    public static Vector2 GetMoveTargetFrame(Vector2 curr, Vector2 target, float speed)
    {
        var angle = Angle(target.X - curr.X, target.Y - curr.Y);
        var next = curr + new Vector2(Cos(angle), Sin(angle)) * speed;
        return Vector2.Clamp(next, Vector2.Min(curr, target), Vector2.Max(curr, target));
    }

    /// <summary>Moves a point one step towards a target on the ground, but not past it. Returns x and z.</summary>
    public static Vector2 GetMoveTargetFrameXZ(Vector3 curr, Vector3 target, float speed) =>
        GetMoveTargetFrame(new Vector2(curr.X, curr.Z), new Vector2(target.X, target.Z), speed);

    /// <summary>Moves a point one step towards a target on the ground, but not past it. The height of the result is 0.</summary>
    public static Vector3 GetMoveTargetFrame(Vector3 curr, Vector3 target, float speed)
    {
        var next = GetMoveTargetFrameXZ(curr, target, speed);
        return new Vector3(next.X, 0, next.Y);
    }

    /// <summary>Moves a point one step in a direction on the ground.</summary>
    public static Vector3 GetMoveAngleFrame(Vector3 curr, float targetAngle, float speed) =>
        curr + new Vector3(Cos(targetAngle), 0, Sin(targetAngle)) * speed;

    /// <summary>Rotates a point around a centre. The result is relative to the centre.</summary>
    public static Vector2 GetRotation(Vector2 center, Vector2 cur, int angle)
    {
        var offset = cur - center;
        return new Vector2(offset.X * Cos(angle) - offset.Y * Sin(angle), offset.X * Sin(angle) + offset.Y * Cos(angle));
    }
}
