using System.Numerics;
using Engine;

/// <summary>A batted ball: shows its computed flight, frame by frame, and tells when it first touches down.</summary>
public sealed class HittingBall : InGameMember
{
    const float BallHeight = 0.15f;
    const float ShadowHeight = 0.06f;
    const float Damping = 0.2f;
    const float Spin = 20;
    const string Tails = "Texture/Effect/";

    /// <summary>Smoke rises only from hard bounces, and not twice at once.</summary>
    const float SmokeSpeed = 10;
    const int SmokePause = 10;

    int lastSmoke;

    public required BallMaterial Material { get; init; }

    /// <summary>What is seen of it, between two steps too.</summary>
    public SceneObject BallObj => Material.Owner;
    public required SceneObject Shadow { get; init; }
    public required Trail Trail { get; init; }
    public required StepSmoothing Smoothing { get; init; }
    public required Mover Mover { get; init; }

    public BallData Data { get; } = new();

    /// <summary>The local player hit it.</summary>
    public bool IsMine { get; private set; }

    /// <summary>Seat of the player who hit it.</summary>
    public int Index { get; private set; }

    public bool IsFlying { get; private set; }

    /// <summary>Waits at the bat while a film shows the hit.</summary>
    public bool IsHeld { get; set; }

    /// <summary>Called once, at the first touch of ground or fence.</summary>
    public Action<HittingBall>? BoundCallback { get; set; }

    /// <summary>Called when the ball flies out of the park.</summary>
    public Action? FenceOverCallback { get; set; }

    /// <summary>Called for each thing of the park that it strikes before it touches down and that may bring points.</summary>
    public Action<HittingColliderType>? CollisionObjectCallback { get; set; }

    /// <summary>It has not touched ground or fence yet.</summary>
    public bool IsBeforeBound => Data.Frame < Data.BoundFrame;

    /// <summary>
    /// Everybody looks for it: until it comes down or, as a home run, meets the first thing. What then falls back from the
    /// scoreboard is nobody's hit any more.
    /// </summary>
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

    public void Launch(HittingBallParameter hit, in FlightLaunch launch, int layer)
    {
        IsMine = hit.BMy;
        Index = hit.Index;
        BoundCallback = null;
        FenceOverCallback = null;
        CollisionObjectCallback = null;
        Material.SetBallType(hit.Type, hit.ConsumableBallId);
        SetBallTrailType(hit.Type, hit.ConsumableBallId);
        Owner.SetLayerBelow(layer);
        Start(launch);
    }

    /// <summary>Bounces off something of the park. From then on the ball is nobody's hit any more.</summary>
    public void HittingCollision()
    {
        var frame = Math.Clamp(Data.Frame, 1, Data.FrameTotal);
        var (before, now) = (Data.Position[frame - 1], Data.Position[frame]);
        if (Data.BoundFrame == BallData.Never)
            Data.Distance = Common.DistanceXZ(Data.Position[0], now);
        var elevation = frame < Data.MaxHeightFrame ? Data.StartAngleY : (int)Common.Angle(now.Z - before.Z, now.Y - before.Y);
        Relaunch(Data.StartAngleX + 180 + App.Random.Next(-30, 30), elevation, Damping);
    }

    /// <summary>Hops up and aside when it is at a base. It waits for a park with bases that balls touch.</summary>
    /// <returns>Whether it was.</returns>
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

    /// <summary>Flies the same way once more from where it is, unless it is settled already what it brings.</summary>
    /// <param name="decrease">What is left of its speed; with 0 it stays where it is.</param>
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
        if (!IsFlying || IsHeld)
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

    /// <summary>Special balls draw tails of their own behind them; special pitches colour the plain one.</summary>
    void SetBallTrailType(BallMaterialType type, int ballItemId)
    {
        var tail = type == BallMaterialType.Normal ? Tables.ConsumableBallBasicTable.Item(ballItemId)?.EffBallHit : null;
        var isPlain = string.IsNullOrEmpty(tail);
        Trail.Picture = Tails + (isPlain ? "Trail_Hit" : tail);
        Trail.Color = type switch
        {
            BallMaterialType.Tennis => Palette.Mint,
            BallMaterialType.Drop => Palette.Ink,
            _ => Color.White,
        };
        var end = isPlain && Trail.Color == Color.White ? Palette.Sun : Trail.Color; // half clear, white is grey on a dark wall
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

    void Start(in FlightLaunch launch)
    {
        Flight.Compute(launch, InGame.BallPark, Data);
        lastSmoke = 0;
        IsFlying = true;
        IsHeld = false;
        Owner.Show();
        Place(launch.Start);
        Smoothing.Jump();
        Mover.Jump();
        Trail.Clear();
    }

    void Bound()
    {
        var callback = BoundCallback;
        BoundCallback = null;
        callback?.Invoke(this);
        CollisionObjectCallback = null; // its points are counted, and what it strikes as it rolls on must not go to the next ball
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
        Trail.Clear(); // bent round a bounce, it would stick out below
        if (Data.Velocity[frame - 1] <= SmokeSpeed || lastSmoke + SmokePause >= frame)
            return;
        lastSmoke = frame;
        if (Data.FenceOverFrame >= frame)
            Stage.ShowEffect(StageEffect.LandSmoke, position with { Y = 0 }, Owner.Layer);
    }

    void Place(Vector3 position)
    {
        Owner.Position = position + new Vector3(0, BallHeight, 0);
        Shadow.Position = position with { Y = BallPark.GetBottomHeight(position) + ShadowHeight };
    }
}
