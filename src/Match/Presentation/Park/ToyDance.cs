using System.Numerics;
using Engine;

/// <summary>
/// Shows only those toys that matter now. Before a pitch, these are a few to aim at, which stand apart from each other and
/// from all that the player has to watch. When a ball flies, some all about its way come out, so that the player sees what it may
/// strike. Hidden toys can be struck just the same.
/// </summary>
public sealed class ToyDance : Component
{
    const float PopTime = 0.35f, PerSecond = 90;

    /// <summary>Radians by which they turn their better side to the player, and sway about it.</summary>
    public const float Aside = -0.4f;
    const float Sway = 0.3f, SwayTime = 4.5f;

    /// <summary>They bob on their balloons by this share of their size.</summary>
    const float Bob = 0.12f, BobTime = 2.6f;

    /// <summary>Share of its size for each metre from the eye: a far toy is seen as large as a near one.</summary>
    public const float SizePerMetre = 0.0158f;

    /// <summary>Metres from a flying ball within which they come out; the dearest are worth a longer look.</summary>
    const float Near = 60, DearNear = 70;

    /// <summary>Metres by which the ball may have passed one that it didn't strike: then that leaves.</summary>
    const float Passed = 3;

    /// <summary>Metres to the wall: closer ones would be stuck in it, as large as they are shown.</summary>
    const float FromWall = 4;

    /// <summary>Metres from the camera within which one would fill the picture.</summary>
    const float TooClose = 22;

    /// <summary>For each metre from the camera, how far beside the line of sight to the ball it is no tangle with that.</summary>
    const float BesideSight = 0.08f;

    /// <summary>Metres from the ball in which a toy stays: one wants to see what is struck.</summary>
    const float Struck = 5;

    /// <summary>
    /// Shares of the picture between which neither its edges nor the word for the hit and the display's plates cut them; beside
    /// the word they hang lower. Then half the gap between the plates.
    /// </summary>
    const float Floor = 0.3f, FloorAside = 0.14f, AsideWord = 0.2f;
    const float Side = 0.07f, Ceiling = 0.8f, Top = 0.86f, BetweenPlates = 0.12f;

    /// <summary>Radians between two of them, as the camera sees them.</summary>
    const float Apart = 0.14f;

    /// <summary>Shares of a toy's size in a second.</summary>
    const float ComeOut = 8;

    /// <summary>They come and go at this share of their size: smaller ones would be specks in the sky.</summary>
    const float Least = 0.6f;

    readonly ToyChoice choice = new();

    Toy[] toys = [];
    float[] outs = [];
    bool isWaiting;
    float sinceFilm;

    /// <summary>While a film plays, and when nobody bats any more.</summary>
    public required Func<bool> AreAway { get; init; }

    public required InGameController Controller { get; init; }

    protected override void OnStarted()
    {
        var all = Owner.Children.Select(static thing => thing.Get<Toy>()).OfType<Toy>().ToArray();
        foreach (var toy in all)
            toy.Size = 0;
        toys = Array.FindAll(all, toy => IsBeforeWall(toy.Owner.LocalPosition));
        outs = new float[toys.Length];
    }

    /// <summary>Those that hang at the wall, or behind it, are never seen.</summary>
    bool IsBeforeWall(Vector3 place)
    {
        var wall = Controller.BallPark.FenceTop(Common.Angle(place.X, place.Z));
        return Common.DistanceXZ(place, default) < Common.DistanceXZ(wall, default) - FromWall;
    }

    protected override void OnLateFrame()
    {
        sinceFilm = AreAway() ? 0 : sinceFilm + App.Time.Delta;
        if (App.Cameras.Main is not { } camera)
            return;
        var isAtPlate = !Controller.Stage.IsAfield && camera.Owner.Position.Z < 0; // it may still be on its way back
        var ball = FlyingBall(isAtPlate)?.CurrentPosition;
        var hasWaited = isWaiting;
        isWaiting = isAtPlate && ball is null;
        if (isWaiting && !hasWaited)
            choice.Choose(toys, Match.MyInfo.IsRightOpen);
        var step = ComeOut * App.Time.Delta;
        for (var i = 0; i < toys.Length; i++)
        {
            var toy = toys[i];
            if (!toy.Alive())
                continue;
            var isOut = isWaiting ? choice.Has(toy)
                : ball is { } place && IsOut(toy, camera, place) && (outs[i] > 0 || !IsBesideOther(toy, camera));
            outs[i] = Math.Clamp(outs[i] + (isOut ? step : -step), 0, 1);
            toy.Size = 0;
            if (outs[i] <= 0)
                continue; // as most are, most of the time
            var distance = Vector3.Distance(camera.Owner.Position, toy.Owner.LocalPosition);
            toy.Size = float.Lerp(Least, 1, outs[i]) * Pop(toy) * SizePerMetre * distance;
            toy.Turn = TurnTo(camera.Owner.Position, toy.Owner.LocalPosition) + Aside + (Sway * Swing(SwayTime, i));
            toy.Rise = Bob * Swing(BobTime, i);
        }
    }

    /// <summary>They hang looking at the plate: radians from there to the eye.</summary>
    static float TurnTo(Vector3 eye, Vector3 place) =>
        MathF.Atan2(eye.X - place.X, eye.Z - place.Z) - MathF.Atan2(-place.X, -place.Z);

    /// <summary>Each toy is at another point of the way to and fro.</summary>
    float Swing(float period, int toy) => MathF.Sin(((sinceFilm / period) + (toy * 0.13f)) * MathF.Tau);

    static bool IsOut(Toy toy, Camera camera, Vector3 ball)
    {
        var (eye, place) = (camera.Owner.Position, toy.Owner.LocalPosition);
        return Vector3.Distance(place, ball) < (toy.IsDear ? DearNear : Near)
            && Common.DistanceXZ(place, default) > Common.DistanceXZ(ball, default) - Passed
            && Vector3.Distance(place, eye) > TooClose
            && IsWhole(camera.ToScreen(place))
            && !IsInSight(ball, eye, place);
    }

    /// <summary>Two that hang one behind the other would be a tangle: the later one stays away.</summary>
    bool IsBesideOther(Toy toy, Camera camera)
    {
        var eye = camera.Owner.Position;
        var sight = Vector3.Normalize(toy.Owner.LocalPosition - eye);
        for (var i = 0; i < toys.Length; i++)
        {
            if (outs[i] > 0 && toys[i].Alive()
                && Vector3.Distance(Vector3.Normalize(toys[i].Owner.LocalPosition - eye), sight) < Apart)
            {
                return true;
            }
        }
        return false;
    }

    static bool IsWhole(Vector3 seen) =>
        seen is { X: > Side and < 1 - Side, Y: < Top }
        && (seen.Y > Floor || (seen.Y > FloorAside && MathF.Abs(seen.X - 0.5f) > AsideWord))
        && (seen.Y < Ceiling || MathF.Abs(seen.X - 0.5f) < BetweenPlates);

    /// <summary>It would cover the ball, or lie behind it in one heap.</summary>
    static bool IsInSight(Vector3 ball, Vector3 eye, Vector3 place)
    {
        var way = place - eye;
        var sight = Vector3.Normalize(ball - eye);
        var along = Vector3.Dot(way, sight);
        return along > 0 && MathF.Abs(along - Vector3.Distance(ball, eye)) > Struck
            && (way - (sight * along)).Length() < BesideSight * along;
    }

    /// <summary>After a film they come one after another, the near ones first.</summary>
    float Pop(Toy toy) => Ease.BackOut(Math.Clamp((sinceFilm - (toy.Owner.LocalPosition.Z / PerSecond)) / PopTime, 0, 1));

    /// <summary>Back at the plate, players look for the next ball, while the last one may still roll.</summary>
    HittingBall? FlyingBall(bool isWatchedFromPlate)
    {
        foreach (var ball in Controller.HittingBallMgr.HittingBalls)
        {
            if (ball is { IsMine: true, IsFlying: true } && (ball.IsBeforeBound || !isWatchedFromPlate))
                return ball;
        }
        return null;
    }
}
