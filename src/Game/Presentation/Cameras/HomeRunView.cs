using System.Numerics;
using static InGameVirtualCamera;

/// <summary>
/// How the view of a home run ends, whatever it began with. It hurries ahead to the wall, sees the ball come down behind the
/// people there, and stays with them while they cheer.
/// </summary>
public sealed class HomeRunView
{
    /// <summary>Metres from the people to the camera, and its height.</summary>
    const float Away = 20, Height = 13.5f;

    const float FieldOfView = 40, CheeringFieldOfView = 31;

    /// <summary>How far below the picture's middle the people are, as a share of it: the sky keeps the upper third.</summary>
    const float PeopleBelow = 0.24f, CheeringBelow = 0.28f;

    /// <summary>A ball that flies high pulls the view up, to this share below the picture's upper edge.</summary>
    const float MarginAbove = 0.24f;

    /// <summary>Share of the way to the wall on which the view still is what it began as.</summary>
    const float Beginning = 0.16f;

    /// <summary>
    /// It looks at a high ball from this share of its height, with the park below, and rises so many times as fast as it comes.
    /// </summary>
    const float Rise = 0.9f, Haste = 2.4f;

    readonly Vector3 place, landing;
    readonly float wall;

    public HomeRunView(BallData flight, BallPark park)
    {
        var over = flight.Position[flight.FenceOverFrame];
        wall = Common.DistanceXZ(default, over);
        People = Stands.PeopleNear(over, park);
        landing = flight.Position[flight.BoundFrame];
        place = People - (Stands.WayInto(People, park) * Away) with { Y = People.Y - Height };
    }

    /// <summary>The middle of those who cheer.</summary>
    public Vector3 People { get; }

    /// <summary>From where and how the ball is seen by a view that began as that one.</summary>
    public (Vector3 Place, Vector3 Direction, float FieldOfView) Frame(InGameVirtualCamera beginning, Vector3 ball)
    {
        var share = ShareFor(ball);
        var first = beginning.HomeRunPlace ?? beginning.Place;
        var height = float.Lerp(first.Y, MathF.Max(place.Y, ball.Y * Rise), MathF.Min(1, share * Haste));
        var eye = Vector3.Lerp(first, place, share) with { Y = height };
        var (direction, width) = beginning.Frame(eye, ball);
        var pitch = MathF.Max(
            PitchTo(People - eye) + (FieldOfView * PeopleBelow), PitchTo(ball - eye) - (FieldOfView * (0.5f - MarginAbove)));
        return (eye, Vector3.Lerp(direction, Towards(ball - eye, pitch), share), float.Lerp(width, FieldOfView, share));
    }

    /// <summary>How it looks at those who cheer, and at the place where the ball came down.</summary>
    public (Vector3 Direction, float FieldOfView) FramePeople(Vector3 eye)
    {
        var both = Vector3.Normalize((People - eye) with { Y = 0 }) + Vector3.Normalize((landing - eye) with { Y = 0 });
        return (Towards(both, PitchTo(People - eye) + (CheeringFieldOfView * CheeringBelow)), CheeringFieldOfView);
    }

    /// <summary>How much of the way to its end the view has gone with the ball.</summary>
    float ShareFor(Vector3 ball)
    {
        var share = Math.Clamp(((Common.DistanceXZ(default, ball) / wall) - Beginning) / (1 - Beginning), 0, 1);
        return share * share * (3 - (2 * share));
    }
}
