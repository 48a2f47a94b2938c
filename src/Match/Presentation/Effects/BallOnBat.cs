using System.Numerics;
using Engine;

/// <summary>
/// For the moment in which bat and ball stand still the ball lies on the barrel, wherever the swing has met it. Its flight begins
/// where the pitch was judged, a hand's breadth away.
/// </summary>
sealed class BallOnBat : Component
{
    /// <summary>
    /// From the middle of the barrel, whose front it meets. Seen from the plate the bat hides part of it, but never all.
    /// </summary>
    static readonly Vector3 touching = new(0, 0.052f, 0.065f);

    bool isBatStill;

    public required HittingBall Ball { get; init; }

    protected override void OnLateFrame()
    {
        var bat = Ball is { IsMine: true, IsHeld: true } && CharacterManager.Instance.MyHitter is { Anim.Speed: 0 } batter
            ? batter.Bat
            : null;
        if (isBatStill && bat is not null)
            Ball.BallObj.Parent!.Position = HitterLayout.SweetSpot(bat) + touching;
        isBatStill = bat is not null; // it comes to rest after this frame's late steps: till then it is far behind
    }
}
