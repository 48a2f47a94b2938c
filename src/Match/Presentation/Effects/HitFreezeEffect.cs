using System.Numerics;
using Engine;

/// <summary>Holds the ball against the bat for a moment when the batter hits the ball.</summary>
sealed class HitFreezeEffect : Component
{
    /// <summary>Offset from the middle of the bat's barrel to the ball, in metres.</summary>
    static readonly Vector3 touching = new(0, 0.052f, 0.065f);

    bool isBatStill;

    public required HittingBall Ball { get; init; }

    protected override void OnLateFrame()
    {
        var bat = Ball is { IsMine: true, IsPaused: true } && CharacterManager.Instance.MyHitter is { Anim.Speed: 0 } batter
            ? batter.Bat
            : null;
        if (isBatStill && bat is not null)
            Ball.BallObj.Parent!.Position = BatterModelFactory.GetSweetSpot(bat) + touching;
        // The ball is only placed from the next frame on, because the bat needs one more frame to reach its final position.
        isBatStill = bat is not null;
    }
}
