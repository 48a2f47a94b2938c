using System.Numerics;
using Engine;

/// <summary>The camera of a match. It changes between views, glides, and follows a batted ball.</summary>
public sealed class InGameCamera : Component
{
    /// <summary>How fast the view follows the ball: high enough never to lose it, low enough to feel its speed.</summary>
    const float TurnSpeed = 10;
    const float ZoomSpeed = 4;

    /// <summary>Metres from top to bottom of the picture for a look at what a ball has struck, and degrees at most.</summary>
    public const float StruckHeight = 32;
    const float MostStruckView = 50;

    /// <summary>When a home run has come down, the view turns to the people without haste.</summary>
    const float CheeringTurnSpeed = 2.6f;

    const float JoltTime = 0.22f, JoltTurns = 4;

    /// <summary>How far it trembles, and how long it holds each place.</summary>
    const float TremorReach = 0.05f, TremorStep = 0.05f;

    InGameVirtualCamera current = InGameViews.All[(int)CameraAngletype.Team];
    HittingBall? target;
    Vector3? struck;
    HomeRunView? homeRun;
    bool isFollowing, isDown;
    Routine? change;
    Routine? shake;
    Vector3 tremor;
    Vector3 place;
    Vector3 direction;
    float view;
    Vector3 glideFrom;
    Quaternion glideFromTurn;
    float glideFromView;
    float glideLeft;
    float joltReach;
    double joltStart;

    public required Camera Camera { get; init; }

    public required BallPark Park { get; init; }

    public required ParkLight Light { get; init; }

    /// <summary>The angle asked for last; its view may still be on its way.</summary>
    public CameraAngletype Angle { get; private set; } = CameraAngletype.Team;

    public bool IsChanging => change is { IsDone: false } || glideLeft > 0;

    /// <summary>It follows a ball, or looks at what one has done.</summary>
    public bool IsAfield => Angle is > CameraAngletype.HittingBall and < CameraAngletype.Face;

    /// <summary>It flies along with a home run, and ends before the place where that comes down.</summary>
    public bool IsWithHomeRun => homeRun is not null;

    /// <summary>It follows a ball with its eyes alone, ever closer.</summary>
    public bool IsZoomingIn => isFollowing && !IsWithHomeRun && !IsHeld;

    /// <summary>Films have the picture to themselves; after them the view that is due comes with a cut.</summary>
    public bool IsHeld
    {
        get;
        set
        {
            field = value;
            glideLeft = 0;
            TakeLight(); // a film has its own
            ShowRivalsBalls();
            if (!value)
                Look(); // else the film's last view would show what has come back to the plate
        }
    }

    public void CameraSet(CameraAngletype angle, HittingBall? ball, bool isLiner)
    {
        var follows = angle == CameraAngletype.HittingBall;
        if (follows && ball is not null)
            angle = InGameViews.Choose(ball.Data, isLiner, Match.Random);
        else if (angle == Angle)
            return;
        if ((uint)angle >= InGameViews.All.Length)
            return;
        Angle = angle;
        ShowRivalsBalls();
        shake?.Stop();
        tremor = Vector3.Zero;
        change?.Stop();
        change = StartRoutine(Change(InGameViews.Of(angle, ball?.Data), ball));
    }

    /// <summary>Shows a view at once, without its wait and glide.</summary>
    public void CutTo(CameraAngletype angle)
    {
        change?.Stop();
        Angle = angle;
        glideLeft = 0;
        Take(InGameViews.Of(angle), null);
        Show();
    }

    /// <summary>A blow is felt: the picture jumps and comes to rest.</summary>
    public void Shake(float reach)
    {
        if (reach > 0 && ScreenShake.IsWanted)
            (joltReach, joltStart) = (reach, App.Time.Now);
    }

    /// <summary>The picture trembles until another view is asked for.</summary>
    public void StartShake()
    {
        shake?.Stop();
        if (ScreenShake.IsWanted)
            shake = StartRoutine(Tremble());
    }

    /// <summary>The ball has struck something: that is worth a closer look.</summary>
    public void SetTargetNull()
    {
        struck = target?.CurrentPosition;
        target = null;
    }

    protected override void OnCreated() => CutTo(CameraAngletype.Team);

    protected override void OnLateFrame()
    {
        if (!IsHeld)
            Look();
    }

    void Look()
    {
        isDown |= target is { IsFlying: true, IsBeforeBound: false };
        if (homeRun is not null && isDown)
            Cheer(homeRun); // whatever it strikes as it bounces on
        else if (target is { IsFlying: true })
            Follow(target.BallObj.Position, App.Time.Delta);
        else if (struck is { } thing)
            ShowStruck(thing);
        glideLeft = MathF.Max(0, glideLeft - App.Time.Delta);
        Show();
    }

    IEnumerator<Wait> Change(InGameVirtualCamera next, HittingBall? ball)
    {
        yield return Wait.Seconds(next.WaitTime);
        (glideFrom, glideFromTurn, glideFromView) = (Owner.Position, Owner.Rotation, Camera.FieldOfView);
        glideLeft = next.Glide;
        Take(next, ball);
    }

    IEnumerator<Wait> Tremble()
    {
        while (true)
        {
            tremor = new(
                Match.Random.RandomRange(-TremorReach, TremorReach), Match.Random.RandomRange(-TremorReach, TremorReach), 0);
            yield return Wait.Seconds(TremorStep);
        }
    }

    void Take(InGameVirtualCamera next, HittingBall? ball)
    {
        (current, target, struck, isFollowing, isDown) = (next, ball, null, ball is not null, false);
        homeRun = ball?.Data is { IsHomeRun: true } flight && Match.Rules.Counting != BallCounting.Objects
            ? new HomeRunView(flight, Park)
            : null; // in practice the toys hang all over the field
        (place, direction, view) = (next.Place, Vector3.Normalize(next.LookAt - next.Place), next.FieldOfView);
        TakeLight();
        if (ball is not null)
            Follow(ball.BallObj.Position, float.PositiveInfinity);
    }

    /// <summary>Whatever the view of a home run begins with, it ends with the stands and the land behind them.</summary>
    void TakeLight() => Camera.Light = Light.SeenAlong(homeRun is null ? direction : Vector3.UnitZ);

    /// <summary>They begin at the same plate: only up in the air is it clear whose they are.</summary>
    void ShowRivalsBalls()
    {
        for (var seat = 0; seat < 3; seat++)
            Camera.ShowLayer(LayerNumber.OpponentBall(seat), IsAfield && !IsHeld);
    }

    void Follow(Vector3 ball, float seconds)
    {
        (place, var towards, var width) = homeRun?.Frame(current, ball) ?? current.Follow(ball);
        Approach(towards, width, seconds);
    }

    void ShowStruck(Vector3 thing)
    {
        var way = thing - place;
        var width = 2 * MathF.Atan(StruckHeight / 2 / way.Length()) * Angles.ToDegrees;
        Approach(way, MathF.Min(MostStruckView, width), App.Time.Delta);
    }

    void Cheer(HomeRunView end)
    {
        var (towards, width) = end.FrameLanding(place);
        Approach(towards, width, App.Time.Delta, CheeringTurnSpeed);
    }

    void Approach(Vector3 towards, float width, float seconds, float turnSpeed = TurnSpeed)
    {
        direction = Vector3.Normalize(Vector3.Lerp(direction, Vector3.Normalize(towards), 1 - MathF.Exp(-turnSpeed * seconds)));
        view = float.Lerp(view, width, 1 - MathF.Exp(-MathF.Min(ZoomSpeed, turnSpeed) * seconds));
    }

    void Show()
    {
        var turn = Angles.LookAlong(direction, Vector3.UnitY);
        var share = current.Glide <= 0 ? 1 : Ease.CubicInOut(1 - glideLeft / current.Glide);
        var between = current.Detour == default ? (glideFrom + place) / 2 : place + current.Detour;
        var (start, end) = (Vector3.Lerp(glideFrom, between, share), Vector3.Lerp(between, place, share));
        Owner.Position = Vector3.Lerp(start, end, share) + Jolt() + tremor;
        Owner.Rotation = Quaternion.Slerp(glideFromTurn, turn, share);
        Camera.FieldOfView = float.Lerp(glideFromView, view, share);
    }

    Vector3 Jolt()
    {
        var passed = (float)(App.Time.Now - joltStart) / JoltTime;
        if (joltReach <= 0 || passed >= 1)
            return Vector3.Zero;
        var (sin, cos) = MathF.SinCos(passed * JoltTurns * MathF.Tau);
        return new Vector3(cos * 0.6f, sin, 0) * (joltReach * (1 - passed) * (1 - passed));
    }
}
