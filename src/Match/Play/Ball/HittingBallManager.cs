using Engine;

/// <summary>Keeps the batted balls, and launches them in turn.</summary>
public sealed class HittingBallManager : InGameMember
{
    int count;

    public required HittingBall[] HittingBalls { get; init; }

    public override void Init()
    {
        base.Init();
        foreach (var ball in HittingBalls)
            ball.Init();
    }

    /// <summary>The whole flight is known when this returns.</summary>
    public HittingBall SetBall(HittingBallParameter hit)
    {
        var hitter = (hit.BMy ? InGame.Mine : InGame.Others[hit.Index]!).Hitter;
        var speed = hitter.Stats.BallflightTime + Tables.ConsumableBallStatusTable.GetAcceleration(hit.ConsumableBallId);
        foreach (var old in HittingBalls)
        {
            if ((!old.IsFlying || !old.IsBeforeBound) && old.IsMine == hit.BMy && old.Index == hit.Index)
                old.Clear(); // everybody looks for the new ball, though that one may still roll
        }
        var ball = HittingBalls[count];
        count = (count + 1) % HittingBalls.Length;
        ball.Launch(
            hit, FlightLaunch.FromHit(hit, speed, Tuning), hit.BMy ? hitter.Owner.Layer : LayerNumber.OpponentBall(hit.Index));
        return ball;
    }
}
