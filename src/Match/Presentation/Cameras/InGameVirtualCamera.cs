using System.Numerics;
using Engine;

/// <summary>
/// A place from which the match is seen. What follows a ball shows it together with the park below, so that its height and
/// distance can be read: the view is as wide as both need, and as narrow as it may be.
/// </summary>
public sealed record InGameVirtualCamera(Vector3 Place, Vector3 LookAt, float FieldOfView = 28)
{
    /// <summary>About how far the wall stands from the plate; the camera stays inside.</summary>
    const float WallDistance = 108;
    const float FurthestPlace = 88;

    /// <summary>A ball that leaves the park is seen off over the stands, whose people stand this high.</summary>
    const float StandsHeight = 9;
    const float LeavingWay = 15;

    // Space above the higher of ball and park and below the lower, as a share of the picture. The match's scores stand above.
    const float MarginAbove = 0.26f;
    const float MarginBelow = 0.12f;

    /// <summary>Seconds between the request and the change, so that the player sees what caused it.</summary>
    public float WaitTime { get; init; } = 0.5f;

    /// <summary>Seconds in which the view glides over from the last one; 0 cuts.</summary>
    public float Glide { get; init; }

    /// <summary>Metres from its place to where a glide comes from in the end. 0: straight from the last view.</summary>
    public Vector3 Detour { get; init; }

    /// <summary>
    /// Goes along behind the ball: the share of its way that the camera makes too, over the ground and upwards.
    /// </summary>
    public float Chase { get; init; }
    public float Rise { get; init; }

    /// <summary>Where it begins to follow a home run, if that isn't its place.</summary>
    public Vector3? HomeRunPlace { get; init; }

    /// <summary>How far it turns to either side, in degrees: behind the stands there is nothing to see.</summary>
    public float MostTurn { get; init; } = 180;

    /// <summary>Narrowest view when following; wider ones show more of the park and less of the ball.</summary>
    public float NarrowestView { get; init; } = 20;

    /// <summary>Share of the picture by which ball and park show lower than they need.</summary>
    public float LookUp { get; init; }

    /// <summary>From where and how it sees the ball.</summary>
    public (Vector3 Place, Vector3 Direction, float FieldOfView) Follow(Vector3 ball)
    {
        var way = new Vector3(ball.X, 0, ball.Z) * Chase;
        var length = way.Length();
        if (length > FurthestPlace)
            way *= FurthestPlace / length;
        var place = Place + way with { Y = ball.Y * Rise };
        var (direction, width) = Frame(place, ball);
        return (place, direction, width);
    }

    /// <summary>How a camera at that place must look to show the ball well.</summary>
    public (Vector3 Direction, float FieldOfView) Frame(Vector3 place, Vector3 ball)
    {
        var way = new Vector3(ball.X, 0, ball.Z + 0.01f);
        var lowest = StandsHeight * Math.Clamp((way.Length() - WallDistance) / LeavingWay, 0, 1);
        var park = Vector3.Normalize(way) * WallDistance + new Vector3(0, lowest, 0);
        ball.Y = MathF.Max(ball.Y, lowest);
        var (ballPitch, parkPitch) = (PitchTo(ball - place), PitchTo(park - place));
        var (high, low) = (MathF.Max(ballPitch, parkPitch), MathF.Min(ballPitch, parkPitch));
        var view = Math.Clamp((high - low) / (1 - MarginAbove - MarginBelow), NarrowestView, FieldOfView);

        // The ball goes before the park when there is no room for both.
        var between = (high + low + view * (MarginAbove - MarginBelow)) / 2 + (view * LookUp);
        var pitch = Math.Clamp(between, ballPitch - view * (0.5f - MarginAbove), ballPitch + view * (0.5f - MarginBelow));
        var turn = Math.Clamp(MathF.Atan2(ball.X - place.X, ball.Z - place.Z) * Angles.ToDegrees, -MostTurn, MostTurn);
        var course = new Vector3(MathF.Sin(turn * Angles.ToRadians), 0, MathF.Cos(turn * Angles.ToRadians));
        return (Towards(course, pitch), view);
    }

    /// <summary>The direction that goes that way over the ground, and up by those degrees.</summary>
    public static Vector3 Towards(Vector3 way, float pitch)
    {
        var (sin, cos) = MathF.SinCos(pitch * Angles.ToRadians);
        return (Vector3.Normalize(way with { Y = 0 }) * cos) + (Vector3.UnitY * sin);
    }

    public static float PitchTo(Vector3 way) => Common.Angle(Common.DistanceXZ(default, way), way.Y);
}
