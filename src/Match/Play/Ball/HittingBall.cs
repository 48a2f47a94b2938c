using System.Numerics;
using Engine;

/// <summary>A batted ball, which moves along its precomputed path.</summary>
public sealed class HittingBall : InGameMember
{
    const float BallHeight = 0.15f;
    const float ShadowHeight = 0.06f;
    const float Damping = 0.2f;
    const float Spin = 20;
    const string TrailFolder = "Texture/Effect/";

    const float SmokeSpeed = 10;
    const int SmokePause = 10;

    int lastSmoke;

    public required BallMaterial Material { get; init; }

    /// <summary>The visible ball. Its position is interpolated between physics steps.</summary>
    public SceneObject BallObj => Material.Owner;
    public required SceneObject Shadow { get; init; }
    public required MotionTrail Trail { get; init; }
    public required PhysicsInterpolation Smoothing { get; init; }
    public required TriggerActivator TriggerTarget { get; init; }

    public BallData Data { get; } = new();

    public bool IsMine { get; private set; }

    /// <summary>The index of the opponent who has hit the ball, starting at 0. Also 0 for the local player.</summary>
    public int Index { get; private set; }

    public bool IsFlying { get; private set; }

    /// <summary>Whether the flight is paused, for example while a cutscene shows the hit.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Called once, when the ball first touches the ground or the fence.</summary>
    public Action<HittingBall>? BoundCallback { get; set; }

    public Action? FenceOverCallback { get; set; }

    /// <summary>Called when the ball hits an object that can earn points, before the first bounce.</summary>
    public Action<HittableObjectType>? CollisionObjectCallback { get; set; }

    /// <summary>Whether the ball hasn't touched the ground or the fence since it was hit or deflected by an object.</summary>
    public bool IsBeforeBound => Data.Frame < Data.BoundFrame;

    /// <summary>Whether the ball hasn't landed yet. A home run that has bounced off an object counts as landed.</summary>
    public bool IsInTheAir => IsFlying && IsBeforeBound && (Data.IsBatted || !Data.IsHomeRun);

    public Vector3 CurrentPosition => Data.Position[Math.Min(Data.Frame, Data.FrameTotal)];

    public override void Init()
    {
        base.Init();
        Clear();
    }

    public void Clear()
    {
        IsFlying = false;
        Owner.Hide();
    }

    public void Launch(HittingBallParameter hit, in BallFlightStart launch, int layer)
    {
        IsMine = hit.BMy;
        Index = hit.Index;
        BoundCallback = null;
        FenceOverCallback = null;
        CollisionObjectCallback = null;
        Material.SetBallType(hit.Type, hit.ConsumableBallId);
        SetBallTrailType(hit.Type, hit.ConsumableBallId);
        Owner.SetLayerInChildren(layer);
        Start(launch);
    }

    /// <summary>Bounces the ball off an object.</summary>
    public void HittingCollision()
    {
        var frame = Math.Clamp(Data.Frame, 1, Data.FrameTotal);
        var (before, now) = (Data.Position[frame - 1], Data.Position[frame]);
        if (Data.BoundFrame == BallData.Never)
            Data.Distance = Common.DistanceXZ(Data.Position[0], now);
        var elevation = frame < Data.MaxHeightFrame ? Data.StartAngleY : (int)Common.Angle(now.Z - before.Z, now.Y - before.Y);
        Relaunch(Data.StartAngleX + 180 + App.Random.Next(-30, 30), elevation, Damping);
    }

    /// <summary>Bounces the ball up and to the side if it touches a base. Returns false if it touches none.</summary>
    public bool CheckBaseCollision()
    {
        var side = BallPark.CollisionBase(CurrentPosition);
        if (side < 0)
            return false;
        Relaunch(
            Data.StartAngleX + (side == 1 ? App.Random.Next(10, 30) : App.Random.Next(-30, -10)),
            MathF.Abs(Data.StartHitAngleY) + App.Random.Next(5, 10),
            App.Random.Next(70, 100) / 100f);
        return true;
    }

    /// <summary>Bounces the ball on with less speed, unless the outcome of the hit is already decided.</summary>
    /// <param name="decrease">The share of its speed that the ball keeps. With 0, the ball stops where it is.</param>
    public void HittingFloor(float decrease)
    {
        if (Data.Frame >= Data.CheckTotalFrame)
            return;
        if (decrease == 0)
            Data.FrameTotal = Data.CheckTotalFrame = Data.Frame;
        else
            Relaunch(Data.StartAngleX, Data.StartAngleY, decrease);
    }

    protected override void OnPhysicsStep()
    {
        if (!IsFlying || IsPaused)
            return;
        Show();
        Data.Frame++;
        if (Data.Frame == Data.FenceOverFrame && Data.IsBatted)
            FenceOverCallback?.Invoke();
        if (Data.Frame == Data.BoundFrame)
            Bound();
        if (Data.Frame >= Data.FrameTotal)
            IsFlying = false;
    }

    /// <summary>Sets the texture and colour of the trail behind the ball.</summary>
    void SetBallTrailType(BallMaterialType type, int ballItemId)
    {
        var trailName = type == BallMaterialType.Normal ? Tables.ConsumableBallBasicTable.Item(ballItemId)?.EffBallHit : null;
        var isPlain = string.IsNullOrEmpty(trailName);
        Trail.Picture = TrailFolder + (isPlain ? "Trail_Hit" : trailName);
        Trail.Color = type switch
        {
            BallMaterialType.Tennis => Palette.Mint,
            BallMaterialType.Drop => Palette.Ink,
            _ => Color.White,
        };
        // The plain white trail fades to yellow, because half-transparent white would look grey in front of a dark wall.
        var end = isPlain && Trail.Color == Color.White ? Palette.Sun : Trail.Color;
        Trail.EndColor = end.Fade(0);
    }

    void Relaunch(float direction, float elevation, float decrease)
    {
        var frame = Math.Clamp(Data.Frame, 1, Data.FrameTotal);
        Start(new(direction, elevation, Data.Velocity[frame] * decrease, Data.Position[frame])
        {
            Type = Data.MaterialType,
            IsBatted = false,
        });
    }

    void Start(in BallFlightStart launch)
    {
        BallFlight.Compute(launch, InGame.BallPark, Data);
        lastSmoke = 0;
        IsFlying = true;
        IsPaused = false;
        Owner.Show();
        Place(launch.Start);
        Smoothing.Reset();
        TriggerTarget.ResetPath();
        Trail.Clear();
    }

    void Bound()
    {
        var callback = BoundCallback;
        BoundCallback = null;
        callback?.Invoke(this);
        CollisionObjectCallback = null;
    }

    void Show()
    {
        var frame = Data.Frame;
        var position = Data.Position[frame];
        Place(position);
        if (frame == 0)
            return;
        BallObj.Turn((position - Data.Position[frame - 1]) * Spin);
        if (position.Y > BallPark.GetBottomHeight(position) || position.Y >= Data.Position[frame - 1].Y)
            return;
        Trail.Clear();
        if (Data.Velocity[frame - 1] <= SmokeSpeed || lastSmoke + SmokePause >= frame)
            return;
        lastSmoke = frame;
        if (Data.FenceOverFrame >= frame)
            Stage.ShowEffect(BallparkEffect.LandSmoke, position with { Y = 0 }, Owner.Layer);
    }

    void Place(Vector3 position)
    {
        Owner.Position = position + new Vector3(0, BallHeight, 0);
        Shadow.Position = position with { Y = BallPark.GetBottomHeight(position) + ShadowHeight };
    }
}
