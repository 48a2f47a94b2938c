using System.Numerics;

/// <summary>Simulates a flight frame by frame, for <see cref="BallFlight"/>.</summary>
ref struct BallFlightSimulation
{
    const float FenceDamping = 0.2f;
    const float LaterBounceDamping = 0.8f;

    /// <summary>The first frame in which the ball can hit the fence.</summary>
    const int FirstFenceFrame = 3;

    readonly BallFlightStart launch;
    readonly BallPark park;
    readonly BallData ball;

    /// <summary>The vector from the start to the highest point, for <see cref="FlyType.LinearArc"/>.</summary>
    readonly Vector3 toPeak;

    // The values of the current arc. A flight consists of several arcs, because each bounce starts a new one.
    Vector3 origin;
    float time;
    float speed;
    float gravity;
    float angleX;
    float angleY;
    (float Cos, float Sin) x;
    (float Cos, float Sin) y;

    int bounces;
    int lastBounce = 100;
    int lastFence = -1;
    bool foulDecided;

    int frame;
    Vector3 previous;
    Vector3 position;
    float height;

    public BallFlightSimulation(BallFlightStart launch, BallPark park, BallData ball)
    {
        this.launch = launch;
        this.park = park;
        this.ball = ball;
        origin = launch.Start;
        speed = launch.V;
        gravity = BallFlightStart.Gravity;
        foulDecided = !launch.IsBatted;
        Reset();

        var elevation = launch.AngleY;
        if (launch.FlyType == FlyType.LinearArc)
        {
            var half = Common.GetArcDistance(speed, elevation, gravity) / 2;
            ball.MaxHeightFrame = Common.GetFrame(speed, elevation, half, launch.FrameTime);
            elevation = Common.Angle(half, Common.GetArcMaxHeight(speed, elevation, gravity));
            toPeak = new(half * Common.Cos(launch.AngleX), half * Common.Tan(elevation), half * Common.Sin(launch.AngleX));
            gravity = 0;
        }
        SetDirection(launch.AngleX, elevation);
    }

    public readonly bool HasStopped => ball.HasBounced && height <= 0.05f && speed < 2;

    public void Advance(int nextFrame)
    {
        frame = nextFrame;
        previous = ball.Position[frame - 1];
        Move();
        CheckFence();
        var stored = position;
        TouchGround(ref stored);
        CheckGroundBallFoul();

        ball.Position[frame] = new(stored.X, height, stored.Z);
        ball.Velocity[frame] = speed;
        time += launch.FrameTime;

        CheckHighestPoint();
        CheckFoul();
        if (launch.FlyType == FlyType.LinearArc && frame == ball.MaxHeightFrame)
        {
            gravity = BallFlightStart.Gravity;
            BeginFall();
        }
    }

    /// <summary>Completes the results of the flight after its last frame.</summary>
    public readonly void Finish(int lastFrame)
    {
        ball.FrameTotal = lastFrame;
        ball.CheckTotalFrame = ball.BallCheckResult is BallData.FenceResult.None or BallData.FenceResult.FenceHit
            ? ball.IsFoul ? ball.FoulCheckFrame : lastFrame
            : ball.FenceOverFrame;

        if (ball.IsFoul && ball.BoundFrame < ball.FoulCheckFrame && IsOutside(ball.Position[ball.BoundFrame]))
            ball.FoulCheckFrame = ball.CheckTotalFrame = ball.BoundFrame;
        if (launch.IsBatted)
            ball.Distance = Common.DistanceXZ(ball.Position[0], ball.Position[Math.Min(ball.BoundFrame, lastFrame)]);
    }

    static bool IsOutside(Vector3 point) => MathF.Abs(point.X) > point.Z;

    readonly void Reset()
    {
        ball.Position[0] = launch.Start;
        ball.Velocity[0] = launch.V;
        ball.Frame = 0;
        ball.MaterialType = launch.Type;
        ball.IsBatted = launch.IsBatted;
        ball.HasBounced = false;
        ball.BoundFrame = ball.FenceHitFrame = ball.FenceOverFrame = ball.FoulCheckFrame = BallData.Never;
        ball.MaxHeightFrame = -1;
        (ball.StartAngleX, ball.StartAngleY) = (launch.AngleX, launch.AngleY);
        if (!launch.IsBatted)
            return;

        (ball.StartHitAngleX, ball.StartHitAngleY, ball.StartHitV) = (launch.AngleX, launch.AngleY, launch.V);
        ball.IsFoul = false;
        ball.BallCheckResult = BallData.FenceResult.None;
        ball.PredictedHomerunArea = PredictedHomerunArea.None;
    }

    void SetDirection(float toX, float toY)
    {
        (angleX, angleY) = (toX, toY);
        x = (Common.Cos(toX), Common.Sin(toX));
        y = (Common.Cos(toY), Common.Sin(toY));
    }

    void Move()
    {
        position = launch.FlyType == FlyType.LinearArc && frame <= ball.MaxHeightFrame
            ? launch.Start + (toPeak * frame / ball.MaxHeightFrame)
            : origin + new Vector3(
                speed * y.Cos * x.Cos * time,
                (speed * y.Sin * time) - (0.5f * gravity * time * time),
                speed * y.Cos * x.Sin * time);
    }

    void CheckFence()
    {
        if (frame < FirstFenceFrame || ball.FenceOverFrame != BallData.Never)
            return;
        var crossing = park.FenceCheck(previous, position);
        if (crossing <= 0 || crossing == lastFence)
            return;

        if (crossing >= BallPark.Cleared)
        {
            ball.HomerunFenceIdx = crossing % BallPark.Cleared;
            if (launch.IsBatted)
                ClearFence();
            return;
        }

        lastFence = crossing;
        if (launch.IsBatted)
        {
            ball.BallCheckResult = BallData.FenceResult.FenceHit;
            if (!ball.HasBounced && !foulDecided)
                DecideFoul(IsFoulDirection());
        }
        if (ball.BallCheckResult == BallData.FenceResult.FenceHit)
            Rebound(crossing);
    }

    void ClearFence()
    {
        if (!foulDecided)
            DecideFoul(IsFoulDirection());
        ball.BallCheckResult = ball.IsFoul ? BallData.FenceResult.FoulOver
            : ball.HasBounced ? BallData.FenceResult.GroundRuleDouble
            : BallData.FenceResult.HomeRun;
        if (ball.IsHomeRun)
            ball.PredictedHomerunArea = FieldAreaFinder.GetArea(launch.AngleX);
        ball.FenceOverFrame = frame;
    }

    void Rebound(int segment)
    {
        var wall = park.GetWallSlope(segment);
        var hit = GetFenceIntersection(segment, wall);
        var turn = Common.AngleReflection(wall, (position.Z - previous.Z) / (position.X - previous.X));
        var turned = angleX + turn;
        if (turned < 0)
            turned += 360;

        var fall = position.Y - previous.Y;
        SetDirection(turned % 360, fall <= 0 ? (int)Common.Angle(Common.DistanceXZ(previous, hit), fall) : angleY);
        position = origin = hit;
        speed *= FenceDamping;
        time = 0;
        MarkBounce();
        if (ball.FenceHitFrame == BallData.Never)
            ball.FenceHitFrame = frame;
        if (launch.FlyType == FlyType.LinearArc && frame < ball.MaxHeightFrame)
            ball.MaxHeightFrame = frame;
    }

    /// <summary>Returns the point where the line from home plate through the ball meets the fence.</summary>
    readonly Vector3 GetFenceIntersection(int segment, float wall)
    {
        var node = park.Fence[segment];
        if (position.X == 0)
            return new(0, position.Y, node.Z - (wall * node.X));
        var hit = Common.GetIntersection(wall, new(node.X, node.Z), position.Z / position.X, new(position.X, position.Z));
        return new(hit.X, position.Y, hit.Y);
    }

    void TouchGround(ref Vector3 stored)
    {
        var ground = position.Y <= BallPark.MoundHeight ? BallPark.GetBottomHeight(position) : 0;
        height = position.Y;
        if (frame < 2 || position.Y > ground)
            return;

        if (bounces == 0)
            FirstBounce(ground, ref stored);
        else
            LaterBounce();
        origin = new(position.X, 0, position.Z);
        time = 0;
        height = ground;
        MarkBounce();
    }

    void FirstBounce(float ground, ref Vector3 stored)
    {
        if (launch.FlyType == FlyType.DecreaseArc)
        {
            if (ball.FenceHitFrame == BallData.Never)
                speed = ball.StartHitV * 0.5f;
            SetDirection(angleX, FallAngle(ground, position));
        }

        var steepness = MathF.Abs(angleY);
        var share = steepness <= 5 ? 1 : (90 - steepness) * 0.0121f;
        share = MathF.Max(share * share, steepness switch { < 5 => 0, < 10 => 0.8f, < 20 => 0.7f, < 30 => 0.6f, _ => 0.5f });
        if (angleY < 0 || !launch.IsBatted)
            share = MathF.Max(share, 0.8f);

        speed *= MathF.Min(MathF.Max(share * 0.78f, 0.4f), 0.78f);
        SetDirection(angleX, MathF.Max(MathF.Abs(angleY * share), 4));

        var drop = previous.Y + MathF.Abs(position.Y);
        if (drop > 0)
            stored = previous + ((position - previous) * previous.Y / drop);
        bounces = 1;
        lastBounce = frame;
    }

    void LaterBounce()
    {
        var since = frame - lastBounce;
        if (launch.IsBatted ? since <= 10 + (10 * bounces) : since < 6)
            return; // a bounce shortly after another one doesn't slow the ball down

        speed *= LaterBounceDamping;
        if (bounces == 1 && launch.IsBatted && launch.AngleY < 0)
            speed *= Common.Cos(MathF.Abs(angleY)) * 0.8f;
        SetDirection(angleX, angleY * bounces switch { 1 => 0.7f, <= 4 => 0.5f, _ => 0.3f });
        bounces++;
        lastBounce = frame;
    }

    readonly void MarkBounce()
    {
        if (ball.HasBounced)
            return;
        ball.HasBounced = true;
        ball.BoundFrame = frame;
    }

    /// <summary>Marks a bounced ball as foul if it is outside of the foul lines and nearer than first and third base.</summary>
    void CheckGroundBallFoul()
    {
        if (launch.IsBatted && !ball.IsFoul && position.Z < BallPark.BaseDistance
            && frame > ball.BoundFrame && IsOutside(position))
        {
            DecideFoul(true);
        }
    }

    void CheckHighestPoint()
    {
        if (height >= previous.Y || ball.MaxHeightFrame != -1)
            return;
        ball.MaxHeightFrame = frame - 1;
        if (launch.FlyType == FlyType.DecreaseArc)
            BeginFall();
    }

    /// <summary>Starts the second part of the flight, from the highest point to the ground.</summary>
    void BeginFall()
    {
        origin = ball.Position[frame];
        SetDirection(angleX, FallAngle(height, origin));
        speed *= launch.FlyTypeValue;
        time = 0;
    }

    readonly int FallAngle(float to, Vector3 point) => (int)Common.Angle(Common.DistanceXZ(previous, point), to - previous.Y);

    void CheckFoul()
    {
        if (foulDecided || ball.IsFoul)
            return;

        if (frame == ball.BoundFrame)
        {
            if (position.Z >= BallPark.BaseDistance)
                DecideFoul(IsOutside(position));
        }
        else if (height == 0)
        {
            if (!IsOutside(position) || !BallPark.IsFoul(launch.AngleX))
                return;
            DecideFoul(true);
            if (IsOutside(ball.Position[ball.BoundFrame]))
                ball.FoulCheckFrame = ball.BoundFrame;
        }
        else if (frame == ball.FenceHitFrame || speed < 1 || frame >= BallData.Never)
        {
            DecideFoul(IsOutside(position));
        }
    }

    readonly bool IsFoulDirection() => BallPark.IsFoul(Common.Angle(position.X, position.Z));

    void DecideFoul(bool foul)
    {
        foulDecided = true;
        if (!foul)
            return;
        ball.IsFoul = true;
        ball.FoulCheckFrame = frame;
    }
}
