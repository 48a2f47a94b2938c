using System.Numerics;
using Engine;

/// <summary>Holds the ball against the bat for a moment when the batter hits the ball.</summary>
sealed class HitFreezeEffect : Component
{
    /// <summary>Offset from the middle of the bat's thick part to the ball.</summary>
    static readonly Vector3 touching = new(0, 0.052f, 0.065f);

    bool isBatStill;

    public required HittingBall Ball { get; init; }

    protected override void OnLateFrame()
    {
        var bat = Ball is { IsMine: true, IsPaused: true } && CharacterManager.Instance.MyHitter is { Anim.Speed: 0 } batter
            ? batter.Bat
            : null;
        if (isBatStill && bat is not null)
            Ball.BallObj.Parent!.Position = HitterLayout.GetSweetSpot(bat) + touching;
        // The bat is still moving during this frame's late updates, so the ball follows the bat from the next frame on.
        isBatStill = bat is not null;
    }
}
