using System.Numerics;
using Engine;
using static InGameVirtualCamera;

/// <summary>
/// How the view of a home run ends, whatever it began with. It hurries ahead to a place from which those who cheer sit below the
/// spot where the ball comes down, and that spot is in the middle of the picture.
/// </summary>
public sealed class HomeRunView
{
    /// <summary>Metres from the people to the camera: at least, and where they sit far beside the ball's way.</summary>
    const float Away = 20, MostAway = 76;

    /// <summary>High enough to look over the people.</summary>
    const float Height = 8;

    /// <summary>Degrees from which people still show their faces, and from the landing to those who cheer for it.</summary>
    const float MostAslant = 38, MostAside = 20;

    const float FieldOfView = 40;

    /// <summary>In the end it is narrower.</summary>
    const float CheeringFieldOfView = 33;

    /// <summary>
    /// How far below the picture's middle the landing shows, as a share of it: its burst has room below the words for a home run.
    /// It may move down to the second of them, so that the picture ends at the wall's foot.
    /// </summary>
    const float LandingBelow = 0.03f, MostBelow = 0.08f;

    /// <summary>How far below the picture's middle the people are at least.</summary>
    const float PeopleBelow = 0.24f;

    /// <summary>
    /// A ball that flies high pulls the view up, to this share below the picture's upper edge. One that barely clears the wall
    /// pulls it down, to as much above the lower edge.
    /// </summary>
    const float Margin = 0.24f;

    /// <summary>Share of the way to the wall on which the view still is what it began as.</summary>
    const float Beginning = 0.16f;

    /// <summary>
    /// It looks at a high ball from this share of its height, with the park below, and rises so many times as fast as it comes.
    /// </summary>
    const float Rise = 0.9f, Haste = 2.4f;

    /// <summary>From the wall to where home runs are lost to sight, behind the last row or the scoreboard.</summary>
    const float RowsDepth = 11;

    /// <summary>How far above them a landing shows, as a share of its distance.</summary>
    const float AboveRows = 0.025f;

    readonly Vector3 place, over, down;
    readonly float wall;

    public HomeRunView(BallData flight, BallPark park)
    {
        over = flight.Position[flight.FenceOverFrame];
        wall = Common.DistanceXZ(default, over);
        People = Stands.PeopleNear(over, park);
        down = flight.Position[flight.BoundFrame] with { Y = 0 };
        place = PlaceBefore(park);
        Landing = PlaceSeen(place, Stands.TopAt(over));
    }

    /// <summary>The middle of those who cheer.</summary>
    public Vector3 People { get; }

    /// <summary>Where the ball's coming down is to be seen: right over the heads of those before it.</summary>
    public Vector3 Landing { get; }

    /// <summary>
    /// The same for a view that doesn't fly along: from there the ball comes down behind another part of the wall. It shows no
    /// higher at the scoreboard, where the words for the hit are.
    /// </summary>
    public Vector3 LandingFrom(Vector3 eye) => PlaceSeen(eye, Stands.LastRow);

    /// <summary>From where and how the ball is seen by a view that began as that one.</summary>
    public (Vector3 Place, Vector3 Direction, float FieldOfView) Frame(InGameVirtualCamera beginning, Vector3 ball)
    {
        var share = ShareFor(ball);
        var first = beginning.HomeRunPlace ?? beginning.Place;
        var height = float.Lerp(first.Y, MathF.Max(place.Y, ball.Y * Rise), MathF.Min(1, share * Haste));
        var eye = Vector3.Lerp(first, place, share) with { Y = height };
        var (direction, width) = beginning.Frame(eye, ball);
        var pitch = MathF.Max(
            PitchTo(People - eye) + (FieldOfView * PeopleBelow), PitchTo(ball - eye) - (FieldOfView * (0.5f - Margin)));
        pitch = MathF.Min(pitch, PitchTo(Seen(ball) - eye) + (FieldOfView * (0.5f - Margin)));
        return (eye, Vector3.Lerp(direction, Towards(ball - eye, pitch), share), float.Lerp(width, FieldOfView, share));
    }

    /// <summary>How it looks at those who cheer, and at the place where the ball came down.</summary>
    public (Vector3 Direction, float FieldOfView) FrameLanding(Vector3 eye)
    {
        var landing = PitchTo(Landing - eye);
        var wallsFoot = PitchTo((over - eye) with { Y = -eye.Y }) + (CheeringFieldOfView / 2);
        var pitch = Math.Clamp(
            wallsFoot, landing + (CheeringFieldOfView * LandingBelow), landing + (CheeringFieldOfView * MostBelow));
        return (Towards(Landing - eye, pitch), CheeringFieldOfView);
    }

    /// <summary>In line with people and landing, unless that would show the people from their side.</summary>
    Vector3 PlaceBefore(BallPark park)
    {
        var (into, way) = (Stands.WayInto(People, park), down - People);
        var aslant = MathF.Atan2((into.Z * way.X) - (into.X * way.Z), (into.X * way.X) + (into.Z * way.Z)) * Angles.ToDegrees;
        var towards = Vector3.Transform(
            into, Quaternion.CreateFromAxisAngle(
                Vector3.UnitY, Math.Clamp(aslant, -MostAslant, MostAslant) * Angles.ToRadians));
        var aside = MathF.Abs((towards.Z * way.X) - (towards.X * way.Z));
        var back = Math.Clamp(aside / MathF.Tan(MostAside * Angles.ToRadians), Away, MostAway);
        var along = (towards.X * way.X) + (towards.Z * way.Z);
        return (down - (towards * (along + back))) with { Y = People.Y + Height };
    }

    /// <summary>Neither trees nor hills stand between the eye and this place.</summary>
    Vector3 PlaceSeen(Vector3 eye, float top)
    {
        var way = (down - eye) with { Y = 0 };
        var distance = MathF.Min(way.Length(), Common.DistanceXZ(eye, over) + RowsDepth);
        return (eye + (Vector3.Normalize(way) * distance)) with { Y = top + (distance * AboveRows) };
    }

    /// <summary>Where the ball is, or the heads behind which it is lost to sight.</summary>
    Vector3 Seen(Vector3 ball)
    {
        var into = Math.Clamp((Common.DistanceXZ(default, ball) - wall) / RowsDepth, 0, 1);
        return ball with { Y = MathF.Max(ball.Y, Stands.TopAt(over) * into) };
    }

    /// <summary>How much of the way to its end the view has gone with the ball.</summary>
    float ShareFor(Vector3 ball)
    {
        var share = Math.Clamp(((Common.DistanceXZ(default, ball) / wall) - Beginning) / (1 - Beginning), 0, 1);
        return share * share * (3 - (2 * share));
    }
}
