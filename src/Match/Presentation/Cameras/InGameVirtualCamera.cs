using System.Numerics;
using Engine;

/// <summary>
/// A camera view of a match. While the camera follows a ball, the picture also contains the ballpark below the ball if there is
/// enough space. This helps players to judge the ball's height and distance.
/// </summary>
public sealed record InGameVirtualCamera(Vector3 Position, Vector3 LookAt, float FieldOfView = 28)
{
    /// <summary>Approximate distance from the plate to the wall, in metres.</summary>
    const float WallDistance = 108;
    const float FurthestPlace = 88;

    /// <summary>Approximate height of the last row of spectators above the field, in metres.</summary>
    const float StandsHeight = 9;
    const float LeavingWay = 15;

    /// <summary>Minimum space above the ball, as a share of the picture's height. The scores are displayed there.</summary>
    const float MarginAbove = 0.26f;

    /// <summary>Minimum space below the ball, as a share of the picture's height.</summary>
    const float MarginBelow = 0.12f;

    /// <summary>Delay before the change to this camera view, in seconds, so that players see the reason for the change.</summary>
    public float WaitTime { get; init; } = 0.5f;

    /// <summary>Duration of the camera's movement to this view, in seconds. If it is 0, the camera cuts to this view.</summary>
    public float GlideTime { get; init; }

    /// <summary>
    /// The point towards which the camera's path to this view curves, as an offset from <see cref="Position"/>. If the offset
    /// is 0, the path is straight.
    /// </summary>
    public Vector3 Detour { get; init; }

    /// <summary>How much of the ball's horizontal movement the camera follows, from 0 to 1.</summary>
    public float FollowShare { get; init; }
    public float RiseShare { get; init; }

    /// <summary>The position where the camera starts to follow a home run, or null to use <see cref="Position"/>.</summary>
    public Vector3? HomeRunPosition { get; init; }

    /// <summary>Maximum angle by which the camera turns to each side to follow a ball, in degrees. 180 means no limit.</summary>
    public float MaxTurn { get; init; } = 180;

    /// <summary>Minimum field of view for following a ball, in degrees. Higher values show more of the ballpark.</summary>
    public float MinFieldOfView { get; init; } = 20;

    /// <summary>How far the camera tilts up from its normal view of a ball, as a share of the picture's height.</summary>
    public float LookUp { get; init; }

    public (Vector3 Place, Vector3 Direction, float FieldOfView) GetFollowingView(Vector3 ball)
    {
        var offset = new Vector3(ball.X, 0, ball.Z) * FollowShare;
        var length = offset.Length();
        if (length > FurthestPlace)
            offset *= FurthestPlace / length;
        var place = Position + offset with { Y = ball.Y * RiseShare };
        var (direction, width) = GetView(place, ball);
        return (place, direction, width);
    }

    /// <summary>Returns the direction and field of view that show a ball well from a given position.</summary>
    public (Vector3 Direction, float FieldOfView) GetView(Vector3 place, Vector3 ball)
    {
        var offset = new Vector3(ball.X, 0, ball.Z + 0.01f);
        var lowest = StandsHeight * Math.Clamp((offset.Length() - WallDistance) / LeavingWay, 0, 1);
        var park = Vector3.Normalize(offset) * WallDistance + new Vector3(0, lowest, 0);
        ball.Y = MathF.Max(ball.Y, lowest);
        var (ballPitch, parkPitch) = (GetPitch(ball - place), GetPitch(park - place));
        var (high, low) = (MathF.Max(ballPitch, parkPitch), MathF.Min(ballPitch, parkPitch));
        var view = Math.Clamp((high - low) / (1 - MarginAbove - MarginBelow), MinFieldOfView, FieldOfView);

        var between = (high + low + view * (MarginAbove - MarginBelow)) / 2 + (view * LookUp);
        // Keep the ball in the picture, even if there isn't enough space for the ballpark below.
        var pitch = Math.Clamp(between, ballPitch - view * (0.5f - MarginAbove), ballPitch + view * (0.5f - MarginBelow));
        var turn = Math.Clamp(MathF.Atan2(ball.X - place.X, ball.Z - place.Z) * AngleMath.ToDegrees, -MaxTurn, MaxTurn);
        var course = new Vector3(MathF.Sin(turn * AngleMath.ToRadians), 0, MathF.Cos(turn * AngleMath.ToRadians));
        return (CreateDirection(course, pitch), view);
    }

    /// <summary>Returns the given direction, tilted to a vertical angle in degrees. 0 is horizontal.</summary>
    public static Vector3 CreateDirection(Vector3 direction, float pitch)
    {
        var (sin, cos) = MathF.SinCos(pitch * AngleMath.ToRadians);
        return (Vector3.Normalize(direction with { Y = 0 }) * cos) + (Vector3.UnitY * sin);
    }

    public static float GetPitch(Vector3 offset) => Common.Angle(Common.DistanceXZ(default, offset), offset.Y);
}
