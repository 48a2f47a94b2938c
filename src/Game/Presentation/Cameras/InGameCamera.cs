using System.Numerics;
using Engine;

/// <summary>The camera of a match. It changes between views, glides, and follows a batted ball.</summary>
public sealed class InGameCamera : Component
{
    /// <summary>How fast the aim follows the ball: high enough never to lose it, low enough to feel its speed.</summary>
    const float AimSpeed = 9;

    InGameVirtualCamera current = InGameViews.All[(int)CameraAngletype.Team];
    HittingBall? target;
    Routine? change;
    Vector3 aim;
    Vector3 glideFrom;
    Quaternion glideFromTurn;
    float glideFromView;
    float glideLeft;

    public required Camera Camera { get; init; }

    /// <summary>The angle asked for last; its view may still be on its way.</summary>
    public CameraAngletype Angle { get; private set; } = CameraAngletype.Team;

    /// <summary>Films have the picture for themselves.</summary>
    public bool IsHeld { get; set; }

    /// <summary>Told whether a ball is followed now: its mark and distance then show.</summary>
    public Action<bool>? FollowsBall { get; set; }

    public void CameraSet(CameraAngletype angle, HittingBall? ball, bool isLiner)
    {
        var follows = angle == CameraAngletype.HittingBall;
        if (follows && ball is not null)
            angle = InGameViews.Choose(ball.Data, isLiner, InGameManager.Instance.Random);
        else if (angle == Angle)
            return;
        if ((uint)angle >= InGameViews.All.Length)
            return;
        Angle = angle;
        for (var seat = 0; seat < 3; seat++)
            Camera.ShowLayer(LayerNumber.OpponentBall(seat), follows);
        FollowsBall?.Invoke(follows);
        change?.Stop();
        change = StartRoutine(Change(InGameViews.All[(int)angle], ball));
    }

    /// <summary>Keeps looking where it looks now.</summary>
    public void SetTargetNull() => target = null;

    protected override void OnCreated() => Cut();

    protected override void OnLateFrame()
    {
        if (IsHeld)
            return;
        var place = current.Place;
        var view = current.FieldOfView;
        if (target is { IsFlying: true })
        {
            var ball = target.BallObj.Position;
            aim = Vector3.Lerp(aim, ball, 1 - MathF.Exp(-AimSpeed * App.Time.Delta));
            place = current.PlaceFor(ball);
            view = current.ViewFor(Vector3.Distance(place, ball));
        }
        Show(place, Angles.LookAlong(aim - place, Vector3.UnitY), view);
    }

    IEnumerator<Wait> Change(InGameVirtualCamera next, HittingBall? ball)
    {
        yield return Wait.Seconds(next.WaitTime);
        (glideFrom, glideFromTurn, glideFromView) = (Owner.Position, Owner.Rotation, Camera.FieldOfView);
        glideLeft = next.Glide;
        current = next;
        target = ball;
        aim = ball is null ? next.LookAt : ball.BallObj.Position;
    }

    void Cut()
    {
        aim = current.LookAt;
        Show(current.Place, Angles.LookAlong(aim - current.Place, Vector3.UnitY), current.FieldOfView);
    }

    void Show(Vector3 place, Quaternion turn, float view)
    {
        glideLeft = MathF.Max(0, glideLeft - App.Time.Delta);
        var share = current.Glide <= 0 ? 1 : Ease.CubicInOut(1 - glideLeft / current.Glide);
        Owner.Position = Vector3.Lerp(glideFrom, place, share);
        Owner.Rotation = Quaternion.Slerp(glideFromTurn, turn, share);
        Camera.FieldOfView = float.Lerp(glideFromView, view, share);
    }
}
