using System.Numerics;
using Engine;

/// <summary>The main camera of a match. It changes between camera angles and follows batted balls.</summary>
public sealed class InGameCamera : Component
{
    /// <summary>How fast the camera turns towards the ball. A slight delay makes the ball look fast.</summary>
    const float TurnSpeed = 10;
    const float ZoomSpeed = 4;

    /// <summary>Maximum height of the area that the camera shows around an object that the ball has hit, in metres.</summary>
    public const float HitObjectViewHeight = 32;
    const float MaxHitObjectView = 50;

    /// <summary>How fast the camera turns to the landing point of a home run after the ball has landed.</summary>
    const float CheeringTurnSpeed = 2.6f;

    const float JoltTime = 0.22f, JoltTurns = 4;

    /// <summary>Maximum offset of a trembling camera in metres, and time between two changes of the offset in seconds.</summary>
    const float TremorSize = 0.05f, TremorStep = 0.05f;

    InGameVirtualCamera current = MatchCameraViews.All[(int)CameraAngletype.Team];
    HittingBall? target;
    Vector3? hitObjectPlace;
    HomeRunCamera? homeRun;
    bool isFollowing, hasLanded;
    Coroutine? change;
    Coroutine? shake;
    Vector3 tremor;
    Vector3 place;
    Vector3 direction;
    float view;
    Vector3 glideFrom;
    Quaternion glideFromTurn;
    float glideFromView;
    float glideLeft;
    float joltDistance;
    double joltStart;

    public required Camera Camera { get; init; }

    public required BallPark Park { get; init; }

    public required ParkLighting Light { get; init; }

    /// <summary>The camera angle that was set last. The camera may not have reached it yet.</summary>
    public CameraAngletype Angle { get; private set; } = CameraAngletype.Team;

    public bool IsChanging => change is { IsDone: false } || glideLeft > 0;

    /// <summary>Whether the current camera angle is one of those for batted balls.</summary>
    public bool IsAwayFromPlate => Angle is > CameraAngletype.HittingBall and < CameraAngletype.Face;

    public bool IsFollowingHomeRun => homeRun is not null;

    /// <summary>Whether the camera zooms in on a batted ball, instead of flying along with a home run.</summary>
    public bool IsZoomingIn => isFollowing && !IsFollowingHomeRun && !IsUsedByCutScene;

    /// <summary>Whether a cutscene uses the camera. Afterwards, the camera cuts back to its view of the match.</summary>
    public bool IsUsedByCutScene
    {
        get;
        set
        {
            field = value;
            glideLeft = 0;
            UpdateLight(); // a cutscene may have changed the light
            ShowOpponentsBalls();
            if (!value)
                UpdateView(); // the cutscene's last view must not appear in the next frame
        }
    }

    public void CameraSet(CameraAngletype angle, HittingBall? ball, bool isLiner)
    {
        var follows = angle == CameraAngletype.HittingBall;
        if (follows && ball is not null)
            angle = MatchCameraViews.Choose(ball.Data, isLiner, Match.Random);
        else if (angle == Angle)
            return;
        if ((uint)angle >= MatchCameraViews.All.Length)
            return;
        Angle = angle;
        ShowOpponentsBalls();
        shake?.Stop();
        tremor = Vector3.Zero;
        change?.Stop();
        change = StartCoroutine(Change(MatchCameraViews.Of(angle, ball?.Data), ball));
    }

    /// <summary>Changes to a camera angle at once, without a delay or a movement.</summary>
    public void CutTo(CameraAngletype angle)
    {
        change?.Stop();
        Angle = angle;
        glideLeft = 0;
        SwitchTo(MatchCameraViews.Of(angle), null);
        Show();
    }

    /// <summary>Shakes the camera for a moment, to show an impact. Players can disable this.</summary>
    public void Shake(float reach)
    {
        if (reach > 0 && ScreenShake.IsWanted)
            (joltDistance, joltStart) = (reach, App.Time.Now);
    }

    /// <summary>Makes the camera tremble until <see cref="CameraSet"/> changes the angle. Players can disable this.</summary>
    public void StartShake()
    {
        shake?.Stop();
        if (ScreenShake.IsWanted)
            shake = StartCoroutine(Tremble());
    }

    /// <summary>Stops following the ball and zooms in on the object that the ball has hit.</summary>
    public void SetTargetNull()
    {
        hitObjectPlace = target?.CurrentPosition;
        target = null;
    }

    protected override void OnCreated() => CutTo(CameraAngletype.Team);

    protected override void OnLateFrame()
    {
        if (!IsUsedByCutScene)
            UpdateView();
    }

    void UpdateView()
    {
        hasLanded |= target is { IsFlying: true, IsBeforeBound: false };
        if (homeRun is not null && hasLanded)
            Cheer(homeRun);
        else if (target is { IsFlying: true })
            Follow(target.BallObj.Position, App.Time.Delta);
        else if (hitObjectPlace is { } hitPlace)
            ShowHitObject(hitPlace);
        glideLeft = MathF.Max(0, glideLeft - App.Time.Delta);
        Show();
    }

    IEnumerator<Wait> Change(InGameVirtualCamera next, HittingBall? ball)
    {
        yield return Wait.Seconds(next.WaitTime);
        (glideFrom, glideFromTurn, glideFromView) = (Owner.Position, Owner.Rotation, Camera.FieldOfView);
        glideLeft = next.GlideTime;
        SwitchTo(next, ball);
    }

    IEnumerator<Wait> Tremble()
    {
        while (true)
        {
            tremor = new(
                Match.Random.RandomRange(-TremorSize, TremorSize), Match.Random.RandomRange(-TremorSize, TremorSize), 0);
            yield return Wait.Seconds(TremorStep);
        }
    }

    void SwitchTo(InGameVirtualCamera next, HittingBall? ball)
    {
        (current, target, hitObjectPlace, isFollowing, hasLanded) = (next, ball, null, ball is not null, false);
        homeRun = ball?.Data is { IsHomeRun: true } flight && Match.Rules.ScoringMode != ScoringMethod.Objects
            ? new HomeRunCamera(flight, Park)
            : null;
        (place, direction, view) = (next.Position, Vector3.Normalize(next.LookAt - next.Position), next.FieldOfView);
        UpdateLight();
        if (ball is not null)
            Follow(ball.BallObj.Position, float.PositiveInfinity);
    }

    /// <summary>Sets the light for the camera's direction. During home runs, the camera looks away from the plate.</summary>
    void UpdateLight() => Camera.Light = Light.GetLightFor(homeRun is null ? direction : Vector3.UnitZ);

    /// <summary>Shows the opponents' balls while the camera follows the player's ball, and hides them at other times.</summary>
    void ShowOpponentsBalls()
    {
        for (var seat = 0; seat < InGameManager.OpponentCount; seat++)
            Camera.ShowLayer(LayerNumber.OpponentBall(seat), IsAwayFromPlate && !IsUsedByCutScene);
    }

    void Follow(Vector3 ball, float seconds)
    {
        (place, var towards, var width) = homeRun?.GetView(current, ball) ?? current.GetFollowingView(ball);
        TurnTowards(towards, width, seconds);
    }

    void ShowHitObject(Vector3 hitPlace)
    {
        var offset = hitPlace - place;
        var width = 2 * MathF.Atan(HitObjectViewHeight / 2 / offset.Length()) * AngleMath.ToDegrees;
        TurnTowards(offset, MathF.Min(MaxHitObjectView, width), App.Time.Delta);
    }

    void Cheer(HomeRunCamera end)
    {
        var (towards, width) = end.GetLandingView(place);
        TurnTowards(towards, width, App.Time.Delta, CheeringTurnSpeed);
    }

    void TurnTowards(Vector3 towards, float width, float seconds, float turnSpeed = TurnSpeed)
    {
        direction = Vector3.Normalize(Vector3.Lerp(direction, Vector3.Normalize(towards), 1 - MathF.Exp(-turnSpeed * seconds)));
        view = float.Lerp(view, width, 1 - MathF.Exp(-MathF.Min(ZoomSpeed, turnSpeed) * seconds));
    }

    void Show()
    {
        var turn = AngleMath.LookAlong(direction, Vector3.UnitY);
        var share = current.GlideTime <= 0 ? 1 : Ease.CubicInOut(1 - glideLeft / current.GlideTime);
        var between = current.Detour == default ? (glideFrom + place) / 2 : place + current.Detour;
        var (start, end) = (Vector3.Lerp(glideFrom, between, share), Vector3.Lerp(between, place, share));
        Owner.Position = Vector3.Lerp(start, end, share) + Jolt() + tremor;
        Owner.Rotation = Quaternion.Slerp(glideFromTurn, turn, share);
        Camera.FieldOfView = float.Lerp(glideFromView, view, share);
    }

    Vector3 Jolt()
    {
        var passed = (float)(App.Time.Now - joltStart) / JoltTime;
        if (joltDistance <= 0 || passed >= 1)
            return Vector3.Zero;
        var (sin, cos) = MathF.SinCos(passed * JoltTurns * MathF.Tau);
        return new Vector3(cos * 0.6f, sin, 0) * (joltDistance * (1 - passed) * (1 - passed));
    }
}
