using System.Numerics;
using Engine;

/// <summary>
/// Shows only the targets that matter at the moment. Before a pitch, these are a few to aim at, which cover neither each other
/// nor anything that the player has to watch. During a flight, some targets around the ball's path appear, so that the player
/// sees what the ball may hit. Hidden targets can be hit, too.
/// </summary>
public sealed class TargetVisibility : Component
{
    const float PopTime = 0.35f, PerSecond = 90;

    /// <summary>
    /// Angle at which the targets show their better side to the player, and around which they sway, in radians.
    /// </summary>
    public const float Aside = -0.4f;
    const float Sway = 0.3f, SwayTime = 4.5f;

    /// <summary>How far the targets move up and down, relative to their size.</summary>
    const float Bob = 0.12f, BobTime = 2.6f;

    /// <summary>Size of a target per metre of distance from the camera. Distant targets look as large as close ones.</summary>
    public const float SizePerMetre = 0.0158f;

    /// <summary>
    /// Distance to a flying ball, in metres, within which targets appear. The most valuable ones appear a little earlier.
    /// </summary>
    const float Near = 60, DearNear = 70;

    /// <summary>How far a ball can have passed a target before the target disappears, in metres.</summary>
    const float Passed = 3;

    /// <summary>
    /// Minimum distance from the wall, in metres. Closer targets would stick in the wall, because they are drawn so large.
    /// </summary>
    const float FromWall = 4;

    /// <summary>Distance from the camera, in metres, below which a target would fill the picture.</summary>
    const float TooClose = 22;

    /// <summary>
    /// Minimum distance from the line between the camera and the ball, per
    /// metre from the camera. Closer targets would overlap the ball.
    /// </summary>
    const float BesideSight = 0.08f;

    /// <summary>
    /// Distance to the ball, in metres, within which a target stays visible, so that the player sees what is hit.
    /// </summary>
    const float Struck = 5;

    /// <summary>
    /// The part of the picture in which targets are visible. Outside of it, the edges, the rating of the swing or the panels of
    /// the HUD would cover them. Targets can be lower beside the rating, and higher between the panels.
    /// </summary>
    const float Floor = 0.3f, FloorAside = 0.14f, AsideWord = 0.2f;
    const float Side = 0.07f, Ceiling = 0.8f, Top = 0.86f, BetweenPlates = 0.12f;

    /// <summary>Minimum angle between two targets as seen by the camera, in radians.</summary>
    const float Apart = 0.14f;

    /// <summary>How fast targets appear and disappear, in sizes per second.</summary>
    const float ComeOut = 8;

    /// <summary>The size at which targets appear and disappear. Smaller ones would look like specks in the sky.</summary>
    const float Least = 0.6f;

    readonly VisibleTargetSelector choice = new();

    BalloonTarget[] toys = [];
    float[] outs = [];
    bool isWaiting;
    float sinceFilm;

    /// <summary>Returns whether all targets are hidden, as in cutscenes and at the end of the match.</summary>
    public required Func<bool> AreAway { get; init; }

    public required InGameController Controller { get; init; }

    protected override void OnStarted()
    {
        var all = Owner.Children.Select(static thing => thing.Get<BalloonTarget>()).OfType<BalloonTarget>().ToArray();
        foreach (var toy in all)
            toy.Size = 0;
        toys = Array.FindAll(all, toy => IsBeforeWall(toy.Owner.LocalPosition));
        outs = new float[toys.Length];
    }

    /// <summary>Returns whether a target is in front of the wall. The others are never visible.</summary>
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
        var isAtPlate = !Controller.Stage.IsFollowingBall && camera.Owner.Position.Z < 0; // the camera may still be returning
        var ball = FlyingBall(isAtPlate)?.CurrentPosition;
        var hasWaited = isWaiting;
        isWaiting = isAtPlate && ball is null;
        if (isWaiting && !hasWaited)
            choice.Choose(toys, Match.MyInfo.IsRightSideFree);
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
                continue; // most targets are hidden most of the time
            var distance = Vector3.Distance(camera.Owner.Position, toy.Owner.LocalPosition);
            toy.Size = float.Lerp(Least, 1, outs[i]) * Pop(toy) * SizePerMetre * distance;
            toy.Turn = TurnTo(camera.Owner.Position, toy.Owner.LocalPosition) + Aside + (Sway * Swing(SwayTime, i));
            toy.Rise = Bob * Swing(BobTime, i);
        }
    }

    /// <summary>Returns the rotation of a target towards the camera, in radians. Without it, targets face the plate.</summary>
    static float TurnTo(Vector3 eye, Vector3 place) =>
        MathF.Atan2(eye.X - place.X, eye.Z - place.Z) - MathF.Atan2(-place.X, -place.Z);

    /// <summary>
    /// Returns a target's position in a movement back and forth, from -1 to 1. It is different for each target.
    /// </summary>
    float Swing(float period, int toy) => MathF.Sin(((sinceFilm / period) + (toy * 0.13f)) * MathF.Tau);

    static bool IsOut(BalloonTarget toy, Camera camera, Vector3 ball)
    {
        var (eye, place) = (camera.Owner.Position, toy.Owner.LocalPosition);
        return Vector3.Distance(place, ball) < (toy.IsMostValuable ? DearNear : Near)
            && Common.DistanceXZ(place, default) > Common.DistanceXZ(ball, default) - Passed
            && Vector3.Distance(place, eye) > TooClose
            && IsWhole(camera.ToScreen(place))
            && !IsInSight(ball, eye, place);
    }

    /// <summary>Returns whether a visible target is so close that both would overlap in the picture.</summary>
    bool IsBesideOther(BalloonTarget toy, Camera camera)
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

    /// <summary>Returns whether a target would cover the ball or be right behind it.</summary>
    static bool IsInSight(Vector3 ball, Vector3 eye, Vector3 place)
    {
        var way = place - eye;
        var sight = Vector3.Normalize(ball - eye);
        var along = Vector3.Dot(way, sight);
        return along > 0 && MathF.Abs(along - Vector3.Distance(ball, eye)) > Struck
            && (way - (sight * along)).Length() < BesideSight * along;
    }

    /// <summary>
    /// Returns the scale with which targets appear one after another after a cutscene, starting with the closest.
    /// </summary>
    float Pop(BalloonTarget toy) =>
        Ease.BackOut(Math.Clamp((sinceFilm - (toy.Owner.LocalPosition.Z / PerSecond)) / PopTime, 0, 1));

    /// <summary>
    /// Returns the player's ball in flight, or null. When the camera is
    /// back at the plate, a ball that is still rolling doesn't count.
    /// </summary>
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
