using System.Numerics;
using Engine;

/// <summary>How far the own ball has flown, in feet, under the ball.</summary>
public sealed class BallFitUI : Component
{
    const int LeastFeet = 2;
    const float StayTime = 0.5f;
    HittingBall? ball;
    int currentFt;
    Routine? hiding;

    public required UINumber FtNumber { get; init; }

    public void SetLinkBall(HittingBall followed)
    {
        hiding?.Stop();
        ball = followed;
        currentFt = 0;
        FtNumber.SetView(0);
        Owner.Show();
        ((Widget)Owner).Alpha = 1;
        Follow(followed);
    }

    protected override void OnLateFrame()
    {
        if (ball is null)
            return;
        Follow(ball);
        if (ball.IsBeforeBound && ball.IsFlying)
            return;
        // A home run's banner takes over at once; other balls may be read for a moment.
        hiding = After(ball.Data.IsHomeRun ? 0 : StayTime, () => ((Widget)Owner).Vanish());
        ball = null;
    }

    void Follow(HittingBall followed)
    {
        var place = followed.BallObj.Position;
        Owner.Position = UIManager.WorldToUIPos(place, new Vector2(0, -30), new Vector3(0, -0.3f, 0));
        var feet = (int)Common.MeterToFeet(Common.DistanceXZ(Vector3.Zero, place));
        if (feet < LeastFeet || feet == currentFt)
            return;
        currentFt = feet;
        FtNumber.SetView(feet);
    }
}
