using System.Numerics;
using System.Text;
using Engine;

/// <summary>Shows how far the player's ball has flown, in feet.</summary>
public sealed class BallFitUI : Component
{
    /// <summary>Minimum distance that is shown, in feet. Before that, the flash of the hit would hide the text.</summary>
    const int MinFeet = 100;

    const float StayTime = 0.5f;

    /// <summary>Highest and lowest position of the text on the screen, in world units.</summary>
    const float Ceiling = 0.66f, Floor = -0.38f;

    readonly CompositeFormat format = CompositeFormat.Parse(TextOf(SysMessageType.Userprofile_Feet));

    HittingBall? ball;

    Vector3 start;
    int currentFt;

    public required Label DistanceLabel { get; init; }

    public void SetLinkBall(HittingBall followed)
    {
        App.Tweens.StopAllOf(Widget); // stops the fade-out of the previous ball's distance
        (ball, start) = (followed, followed.Data.Position[0]);
        currentFt = 0;
        Widget.Show();
        Widget.Alpha = 0;
        Follow(followed);
    }

    /// <summary>Stops following the ball and hides the distance.</summary>
    public void Clear()
    {
        ball = null;
        Widget.Hide();
    }

    protected override void OnLateFrame()
    {
        if (ball is null)
            return;
        Follow(ball);
        if (ball.IsBeforeBound && ball.IsFlying && !IsBehindWall(ball))
            return;
        // A home run's distance disappears at once, because a banner follows. Other distances stay for a moment.
        if (currentFt == 0 || ball.Data.IsHomeRun)
            Widget.Hide();
        else
            Widget.FadeOut(delay: StayTime);
        ball = null;
    }

    /// <summary>Returns whether a home run has disappeared behind the spectators or the scoreboard.</summary>
    static bool IsBehindWall(HittingBall ball) =>
        ball.Data is { IsHomeRun: true } flight && flight.Frame > flight.FenceOverFrame
            && ball.CurrentPosition.Y < SpectatorSeating.GetTop(flight.Position[flight.FenceOverFrame]);

    void Follow(HittingBall followed)
    {
        var place = followed.BallObj.Position;
        Owner.Position = UIManager.WorldToUIPos(place, new Vector2(0, -42), new Vector3(0, -0.3f, 0));
        DistanceLabel.Parent!.SetActive(Owner.Position.Y is > Floor and < Ceiling);
        // The distance that is shown never exceeds the ball's final distance.
        var flown = MathF.Min(Common.DistanceXZ(start, followed.CurrentPosition), followed.Data.Distance);
        var feet = (int)Common.MeterToFit(flown, 1);
        if (feet < MinFeet || feet <= currentFt || followed.Data.IsFoul)
            return;
        currentFt = feet;
        Span<char> text = stackalloc char[12];
        if (text.TryWrite(null, format, out var length, feet))
            DistanceLabel.SetText(text[..length]);
        Widget.Alpha = 1;
    }
}
