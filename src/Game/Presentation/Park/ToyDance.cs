using System.Numerics;
using Engine;

/// <summary>
/// Hides toys while a film plays, and lets those that pay most pop up afterwards, the near ones first. When a ball flies, the
/// toys around it come out, and all others step back: so one sees what it is about to strike. All make room for what the player
/// has to see, the pitcher and then the ball. They can be struck all the same.
/// </summary>
public sealed class ToyDance : Component
{
    const float PopTime = 0.35f, PerSecond = 90;
    const float Turn = 0.6f, TurnTime = 4.5f;

    /// <summary>Half the width and the height of the pitcher mid-throw, and of half a toy beside the pitcher.</summary>
    const float PitcherWidth = 2.2f, PitcherHeight = 4.2f;

    /// <summary>Share of the picture at either side that belongs to the batter or to the icons of the skills.</summary>
    const float Edge = 0.11f;

    /// <summary>Metres from the camera within which they are gone, and beyond which they are whole.</summary>
    const float Gone = 14, Whole = 34;

    /// <summary>The same beside the line of sight to the ball, for each metre from the camera.</summary>
    const float GoneBeside = 0.05f, WholeBeside = 0.11f;

    /// <summary>Metres before the ball in which a toy stays: one wants to see what is struck.</summary>
    const float Struck = 5;

    /// <summary>Metres from a flying ball within which toys are whole, and how much farther they are gone.</summary>
    const float Near = 9, DearNear = 20, Aside = 5;

    /// <summary>Shares of a toy's size in a second.</summary>
    const float ComeOut = 5;

    Toy[] toys = [];
    float[] outs = [];
    float sinceFilm;

    public required Func<bool> IsFilmPlaying { get; init; }

    public required HittingBallManager Balls { get; init; }

    protected override void OnStarted()
    {
        toys = [.. Owner.Children.Select(static thing => thing.Get<Toy>()).OfType<Toy>()];
        outs = [.. toys.Select(static toy => toy.AtRest)];
    }

    protected override void OnLateFrame()
    {
        sinceFilm = IsFilmPlaying() ? 0 : sinceFilm + App.Time.Delta;
        if (App.Cameras.Main is not { } camera)
            return;
        var eye = camera.Owner.Position;
        var ball = FlyingBall(isWatchedFromPlate: eye.Z < 0)?.CurrentPosition;
        var step = ComeOut * App.Time.Delta;
        for (var i = 0; i < toys.Length; i++)
        {
            var toy = toys[i];
            if (!toy.Alive())
                continue;
            var place = toy.Owner.LocalPosition;
            outs[i] += Math.Clamp(ShareOf(toy, ball) - outs[i], -step, step);
            if (outs[i] <= 0)
            {
                toy.Size = 0; // as most are, most of the time
                continue;
            }
            var pop = Ease.BackOut(Math.Clamp((sinceFilm - (place.Z / PerSecond)) / PopTime, 0, 1));
            toy.Size = pop * outs[i] * (eye.Z < 0 && IsAtEdge(camera, place) ? 0 : Room(eye, place, ball));
            if (toy.IsDear)
                toy.Turn = Turn * MathF.Sin(((sinceFilm / TurnTime) + (i * 0.13f)) * MathF.Tau);
        }
    }

    static float ShareOf(Toy toy, Vector3? ball)
    {
        if (ball is not { } place)
            return toy.AtRest;
        var near = toy.IsDear ? DearNear : Near;
        return 1 - Between(near, near + Aside, Vector3.Distance(place, toy.Owner.LocalPosition));
    }

    /// <summary>Who stands at the plate again looks for the next ball, while the last one may still roll.</summary>
    HittingBall? FlyingBall(bool isWatchedFromPlate)
    {
        foreach (var ball in Balls.HittingBalls)
        {
            if (ball is { IsMine: true, IsFlying: true } && (ball.IsBeforeBound || !isWatchedFromPlate))
                return ball;
        }
        return null;
    }

    /// <summary>Share of its size that a toy may take where it hangs.</summary>
    static float Room(Vector3 eye, Vector3 place, Vector3? ball)
    {
        if (eye.Z < 0 && IsAtPitcher(eye, place))
            return 0;
        var way = place - eye;
        var room = Between(Gone, Whole, way.Length());
        if (ball is not { } target)
            return room;
        var sight = Vector3.Normalize(target - eye);
        var along = Vector3.Dot(way, sight);
        return along <= 0 || along > Vector3.Distance(target, eye) - Struck
            ? room
            : MathF.Min(room, Between(GoneBeside, WholeBeside, (way - (sight * along)).Length() / along));
    }

    static float Between(float none, float all, float value) => Math.Clamp((value - none) / (all - none), 0, 1);

    static bool IsAtEdge(Camera camera, Vector3 place) => camera.ToScreen(place).X is < Edge or > 1 - Edge;

    /// <summary>Seen from the plate, it covers the pitcher or shows behind.</summary>
    static bool IsAtPitcher(Vector3 eye, Vector3 place)
    {
        var beside = eye + ((place - eye) * ((BallPark.MoundDistance - eye.Z) / (place.Z - eye.Z)));
        return MathF.Abs(beside.X) < PitcherWidth && beside.Y < PitcherHeight;
    }
}
