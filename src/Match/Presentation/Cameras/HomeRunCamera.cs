using System.Numerics;
using Engine;
using static InGameVirtualCamera;

/// <summary>
/// Moves the camera along with a home run. The camera stops in front of the wall. From there, it shows the landing point near the
/// middle of the picture, above cheering spectators.
/// </summary>
public sealed class HomeRunCamera
{
    /// <summary>Minimum and maximum distance at which the camera stops in front of the spectators, in metres.</summary>
    const float MinDistance = 20, MaxDistance = 76;

    /// <summary>Height of the camera's final position above the spectators, in metres.</summary>
    const float Height = 8;

    /// <summary>Maximum angle between the camera's direction and a frontal view of the spectators, in degrees.</summary>
    const float MaxViewAngle = 38;

    /// <summary>The camera moves back to see the spectators and the landing point within this angle, in degrees.</summary>
    const float MaxSideAngle = 20;

    const float FieldOfView = 40;

    /// <summary>The camera's field of view after the ball has landed, in degrees.</summary>
    const float CheeringFieldOfView = 33;

    /// <summary>
    /// Minimum and maximum distance of the landing point below the centre of the picture, as a share of the picture's height.
    /// This leaves space for the text above.
    /// </summary>
    const float LandingBelow = 0.03f, MaxLandingBelow = 0.08f;

    /// <summary>The spectators should be at least this far below the picture's centre, as a share of its height.</summary>
    const float PeopleBelow = 0.24f;

    /// <summary>
    /// The ball should be at least this far from the upper and lower edge of the picture, as a share of the picture's height. The
    /// camera tilts up for high balls, and down for balls that barely clear the wall.
    /// </summary>
    const float Margin = 0.24f;

    /// <summary>Share of the distance to the wall that the ball covers before the camera starts to fly along.</summary>
    const float FirstAngleShare = 0.16f;

    /// <summary>Minimum height of the camera after it has risen, as a share of the ball's height.</summary>
    const float Rise = 0.9f;

    /// <summary>Speed at which the camera rises, relative to the speed of its horizontal movement.</summary>
    const float RiseSpeed = 2.4f;

    /// <summary>Approximate depth of the stands behind the wall, in metres.</summary>
    const float RowsDepth = 11;

    /// <summary>How far above the spectators a home run appears to land, relative to the distance from the camera.</summary>
    const float AboveRows = 0.025f;

    readonly Vector3 place, wallCrossing, landingPlace;
    readonly float wall;

    public HomeRunCamera(BallData flight, BallPark park)
    {
        wallCrossing = flight.Position[flight.FenceOverFrame];
        wall = Common.DistanceXZ(default, wallCrossing);
        SpectatorCentre = SpectatorSeating.GetCheeringSpectators(wallCrossing, park);
        landingPlace = flight.Position[flight.BoundFrame] with { Y = 0 };
        place = CameraPlaceIn(park);
        DisplayedLanding = VisiblePointFrom(place, SpectatorSeating.GetTop(wallCrossing));
    }

    public Vector3 SpectatorCentre { get; }

    /// <summary>The visible point above the spectators or the scoreboard where the home run appears to land.</summary>
    public Vector3 DisplayedLanding { get; }

    /// <summary>Returns the point above the last row of spectators where a viewer sees the home run land.</summary>
    public Vector3 GetDisplayedLanding(Vector3 eye) => VisiblePointFrom(eye, SpectatorSeating.LastRowHeight);

    /// <summary>Returns the camera's position, direction and field of view for the current position of the ball.</summary>
    /// <param name="beginning">The camera view from which the movement started.</param>
    public (Vector3 Place, Vector3 Direction, float FieldOfView) GetView(InGameVirtualCamera beginning, Vector3 ball)
    {
        var share = ShareFor(ball);
        var first = beginning.HomeRunPosition ?? beginning.Position;
        var height = float.Lerp(first.Y, MathF.Max(place.Y, ball.Y * Rise), MathF.Min(1, share * RiseSpeed));
        var eye = Vector3.Lerp(first, place, share) with { Y = height };
        var (direction, width) = beginning.GetView(eye, ball);
        var pitch = MathF.Max(
            GetPitch(SpectatorCentre - eye) + (FieldOfView * PeopleBelow),
                GetPitch(ball - eye) - (FieldOfView * (0.5f - Margin)));
        pitch = MathF.Min(pitch, GetPitch(VisiblePlaceOf(ball) - eye) + (FieldOfView * (0.5f - Margin)));
        return (eye, Vector3.Lerp(direction, CreateDirection(ball - eye, pitch), share), float.Lerp(width, FieldOfView, share));
    }

    public (Vector3 Direction, float FieldOfView) GetLandingView(Vector3 eye)
    {
        var landing = GetPitch(DisplayedLanding - eye);
        // If the camera tilts to this angle, the lower edge of the picture is at the foot of the wall.
        var wallPitch = GetPitch((wallCrossing - eye) with { Y = -eye.Y }) + (CheeringFieldOfView / 2);
        var pitch = Math.Clamp(
            wallPitch, landing + (CheeringFieldOfView * LandingBelow), landing + (CheeringFieldOfView * MaxLandingBelow));
        return (CreateDirection(DisplayedLanding - eye, pitch), CheeringFieldOfView);
    }

    /// <summary>
    /// Returns the camera's final position. From there, the landing point is visible above the spectators, and the camera
    /// doesn't see the spectators too much from the side.
    /// </summary>
    Vector3 CameraPlaceIn(BallPark park)
    {
        var (into, offset) = (SpectatorSeating.GetDirectionIntoRows(SpectatorCentre, park), landingPlace - SpectatorCentre);
        var viewAngle = MathF.Atan2((into.Z * offset.X) - (into.X * offset.Z), (into.X * offset.X) + (into.Z * offset.Z))
            * AngleMath.ToDegrees;
        var towards = Vector3.Transform(
            into, Quaternion.CreateFromAxisAngle(
                Vector3.UnitY, Math.Clamp(viewAngle, -MaxViewAngle, MaxViewAngle) * AngleMath.ToRadians));
        var sideDistance = MathF.Abs((towards.Z * offset.X) - (towards.X * offset.Z));
        var back = Math.Clamp(sideDistance / MathF.Tan(MaxSideAngle * AngleMath.ToRadians), MinDistance, MaxDistance);
        var along = (towards.X * offset.X) + (towards.Z * offset.Z);
        return (landingPlace - (towards * (along + back))) with { Y = SpectatorCentre.Y + Height };
    }

    /// <summary>Returns the point where a viewer sees the home run land, even if the real landing point is hidden.</summary>
    /// <param name="top">The height of the spectators or the scoreboard, which can hide the real landing point.</param>
    Vector3 VisiblePointFrom(Vector3 eye, float top)
    {
        var offset = (landingPlace - eye) with { Y = 0 };
        var distance = MathF.Min(offset.Length(), Common.DistanceXZ(eye, wallCrossing) + RowsDepth);
        return (eye + (Vector3.Normalize(offset) * distance)) with { Y = top + (distance * AboveRows) };
    }

    /// <summary>Returns the position of the ball, or a higher point if the spectators or the scoreboard hide the ball.</summary>
    Vector3 VisiblePlaceOf(Vector3 ball)
    {
        var into = Math.Clamp((Common.DistanceXZ(default, ball) - wall) / RowsDepth, 0, 1);
        return ball with { Y = MathF.Max(ball.Y, SpectatorSeating.GetTop(wallCrossing) * into) };
    }

    /// <summary>Returns how far the camera movement has progressed, from 0 to 1.</summary>
    float ShareFor(Vector3 ball)
    {
        var share = Math.Clamp(((Common.DistanceXZ(default, ball) / wall) - FirstAngleShare) / (1 - FirstAngleShare), 0, 1);
        return share * share * (3 - (2 * share));
    }
}
