using Engine;

/// <summary>The pool of batted balls, which are reused in turn.</summary>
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

    /// <summary>Launches the next ball and computes its whole flight.</summary>
    public HittingBall SetBall(HittingBallParameter hit)
    {
        var hitter = (hit.BMy ? InGame.Mine : InGame.Opponents[hit.Index]!).Hitter;
        var speed = hitter.Stats.BallflightTime + Tables.ConsumableBallStatusTable.GetAcceleration(hit.ConsumableBallId);
        foreach (var old in HittingBalls)
        {
            if ((!old.IsFlying || !old.IsBeforeBound) && old.IsMine == hit.BMy && old.Index == hit.Index)
                old.Clear();
        }
        var ball = HittingBalls[count];
        count = (count + 1) % HittingBalls.Length;
        ball.Launch(
            hit, BallFlightStart.FromHit(hit, speed, Tuning), hit.BMy ? hitter.Owner.Layer : LayerNumber.OpponentBall(hit.Index));
        return ball;
    }
}
