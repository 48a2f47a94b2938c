using System.Numerics;

/// <summary>
/// A place from which the match is seen. What follows a ball keeps it in the picture at a readable size:
/// the further away it flies, the narrower the view.
/// </summary>
public sealed record InGameVirtualCamera(Vector3 Place, Vector3 LookAt, float FieldOfView = 28)
{
    /// <summary>Seconds between the request and the change, so that the player sees what caused it.</summary>
    public float WaitTime { get; init; } = 0.5f;

    /// <summary>Seconds in which the view glides over from the last one; 0 cuts.</summary>
    public float Glide { get; init; }

    /// <summary>Goes along behind the ball: the share of its way that the camera makes too.</summary>
    public float Chase { get; init; }

    /// <summary>Narrowest view when following; wider ones show more of the park and less of the ball.</summary>
    public float NarrowestView { get; init; } = 12;

    /// <summary>Metres around the ball that stay in the picture.</summary>
    public float RoomAroundBall { get; init; } = 16;

    public Vector3 PlaceFor(Vector3 ball) => Place + new Vector3(ball.X, MathF.Max(0, ball.Y - 4) * 0.6f, ball.Z) * Chase;

    public float ViewFor(float distance) =>
        Math.Clamp(2 * MathF.Atan(RoomAroundBall / 2 / MathF.Max(1, distance)) * 180 / MathF.PI, NarrowestView, FieldOfView);
}
