using System.Numerics;
using Engine;

/// <summary>
/// Shows only some of the targets at a time. Before a hit, the player sees a few targets to aim at, which don't cover each other
/// or the pitcher. During a flight, targets around the ball appear, so that the player sees what the ball may hit. Hidden targets
/// can be hit, too.
/// </summary>
public sealed class PracticeTargetVisibilityController : Component
{
    const float PopTime = 0.35f, PerSecond = 90;

    /// <summary>Rotation at which the targets look best, in radians. At 0, a target faces the camera.</summary>
    public const float ViewAngle = -0.4f;
    const float Sway = 0.3f, SwayTime = 4.5f;

    /// <summary>How far the targets move up and down relative to their size, and duration of the movement in seconds.</summary>
    const float Bob = 0.12f, BobTime = 2.6f;

    /// <summary>Scale of a target relative to its normal size, per metre of distance from the camera.</summary>
    public const float SizePerMetre = 0.0158f;

    /// <summary>Distance to the ball within which normal targets appear, in metres.</summary>
    const float Near = 60;

    /// <summary>Distance to the ball within which the most valuable targets appear, in metres.</summary>
    const float ValuableNear = 70;

    /// <summary>A target disappears when the ball has flown this far past it, in metres.</summary>
    const float Passed = 3;

    /// <summary>Minimum distance of visible targets from the wall, in metres. Closer targets would stick in the wall.</summary>
    const float FromWall = 4;

    /// <summary>Minimum distance from the camera to the targets that appear during a flight, in metres.</summary>
    const float TooClose = 22;

    /// <summary>Minimum angle between the ball and targets that could cover it, as seen by the camera, in radians.</summary>
    const float BesideSight = 0.08f;

    /// <summary>Targets that are at most this far from the ball, in metres, are shown even if they cover the ball.</summary>
    const float Struck = 5;

    /// <summary>
    /// Lowest position of targets in the middle of the picture, as a share of the picture's height. The text that rates the swing
    /// is displayed below them.
    /// </summary>
    const float Floor = 0.3f;

    /// <summary>Lowest position of targets near the sides of the picture, as a share of the picture's height.</summary>
    const float FloorAside = 0.14f;

    /// <summary>Half the width of the space for the text that rates the swing, as a share of the picture's width.</summary>
    const float AsideWord = 0.2f;

    /// <summary>Minimum distance of targets from the sides of the picture, as a share of the picture's width.</summary>
    const float Side = 0.07f;

    /// <summary>Highest position of targets below the panels of the HUD, as a share of the picture's height.</summary>
    const float Ceiling = 0.8f;

    /// <summary>Highest position of targets between the panels of the HUD, as a share of the picture's height.</summary>
    const float Top = 0.86f;

    /// <summary>Half the width of the space between the panels of the HUD, as a share of the picture's width.</summary>
    const float BetweenPlates = 0.12f;

    /// <summary>Minimum angle between two targets as seen by the camera, in radians.</summary>
    const float MinAngle = 0.14f;

    /// <summary>Speed at which targets appear and disappear. At 1, this would take a second.</summary>
    const float AppearSpeed = 8;

    /// <summary>Size at which targets appear and disappear, relative to the normal size. Smaller ones look like specks.</summary>
    const float MinSize = 0.6f;

    readonly PracticeTargetSelector selector = new();

    BalloonTarget[] targets = [];
    float[] visibilities = [];
    bool isWaiting;
    float sinceCutScene;

    /// <summary>Returns whether all targets are hidden, for example during cutscenes.</summary>
    public required Func<bool> AreHidden { get; init; }

    public required InGameController Controller { get; init; }

    protected override void OnStarted()
    {
        var all = Owner.Children.Select(static child => child.Get<BalloonTarget>()).OfType<BalloonTarget>().ToArray();
        foreach (var target in all)
            target.Size = 0;
        targets = Array.FindAll(all, target => IsBeforeWall(target.Owner.LocalPosition));
        visibilities = new float[targets.Length];
    }

    bool IsBeforeWall(Vector3 place)
    {
        var wall = Controller.BallPark.GetFenceTop(Common.Angle(place.X, place.Z));
        return Common.DistanceXZ(place, default) < Common.DistanceXZ(wall, default) - FromWall;
    }

    protected override void OnLateFrame()
    {
        sinceCutScene = AreHidden() ? 0 : sinceCutScene + App.Time.Delta;
        if (App.Cameras.Main is not { } camera)
            return;
        // The position is checked, too, because the camera may still be flying back to the plate.
        var isAtPlate = !Controller.Stage.IsFollowingBall && camera.Owner.Position.Z < 0;
        var ball = FlyingBall(isAtPlate)?.CurrentPosition;
        var hasWaited = isWaiting;
        isWaiting = isAtPlate && ball is null;
        if (isWaiting && !hasWaited)
            selector.Select(targets, Match.MyInfo.IsRightSideFree);
        var step = AppearSpeed * App.Time.Delta;
        for (var i = 0; i < targets.Length; i++)
        {
            var target = targets[i];
            if (!target.Alive())
                continue;
            var isVisible = isWaiting ? selector.IsSelected(target)
                : ball is { } place && IsNear(target, camera, place) && (visibilities[i] > 0 || !IsBesideOther(target, camera));
            visibilities[i] = Math.Clamp(visibilities[i] + (isVisible ? step : -step), 0, 1);
            target.Size = 0;
            if (visibilities[i] <= 0)
                continue;
            var distance = Vector3.Distance(camera.Owner.Position, target.Owner.LocalPosition);
            target.Size = float.Lerp(MinSize, 1, visibilities[i]) * Pop(target) * SizePerMetre * distance;
            target.Turn = TurnTo(camera.Owner.Position, target.Owner.LocalPosition) + ViewAngle + (Sway * Swing(SwayTime, i));
            target.Rise = Bob * Swing(BobTime, i);
        }
    }

    /// <summary>Returns the rotation that turns a target towards the camera, in radians.</summary>
    static float TurnTo(Vector3 eye, Vector3 place) =>
        MathF.Atan2(eye.X - place.X, eye.Z - place.Z) - MathF.Atan2(-place.X, -place.Z);

    /// <summary>Returns a value between -1 and 1 that moves a target back and forth.</summary>
    float Swing(float period, int index) => MathF.Sin(((sinceCutScene / period) + (index * 0.13f)) * MathF.Tau);

    static bool IsNear(BalloonTarget target, Camera camera, Vector3 ball)
    {
        var (eye, place) = (camera.Owner.Position, target.Owner.LocalPosition);
        return Vector3.Distance(place, ball) < (target.IsMostValuable ? ValuableNear : Near)
            && Common.DistanceXZ(place, default) > Common.DistanceXZ(ball, default) - Passed
            && Vector3.Distance(place, eye) > TooClose
            && IsWhole(camera.ToScreen(place))
            && !IsInSight(ball, eye, place);
    }

    /// <summary>Returns whether a target would overlap a visible target in the picture.</summary>
    bool IsBesideOther(BalloonTarget target, Camera camera)
    {
        var eye = camera.Owner.Position;
        var sight = Vector3.Normalize(target.Owner.LocalPosition - eye);
        for (var i = 0; i < targets.Length; i++)
        {
            if (visibilities[i] > 0 && targets[i].Alive()
                && Vector3.Distance(Vector3.Normalize(targets[i].Owner.LocalPosition - eye), sight) < MinAngle)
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

    /// <summary>Returns whether a target and the ball overlap in the picture, although they are far apart.</summary>
    static bool IsInSight(Vector3 ball, Vector3 eye, Vector3 place)
    {
        var offset = place - eye;
        var sight = Vector3.Normalize(ball - eye);
        var along = Vector3.Dot(offset, sight);
        return along > 0 && MathF.Abs(along - Vector3.Distance(ball, eye)) > Struck
            && (offset - (sight * along)).Length() < BesideSight * along;
    }

    /// <summary>Returns the current scale of a target. After a cutscene, the closest targets appear first.</summary>
    float Pop(BalloonTarget target) =>
        Ease.BackOut(Math.Clamp((sinceCutScene - (target.Owner.LocalPosition.Z / PerSecond)) / PopTime, 0, 1));

    /// <summary>Returns the player's flying ball or null. While the camera is at the plate, bounced balls are ignored.</summary>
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
