using System.Numerics;
using System.Text;
using Engine;

/// <summary>
/// How far the player's own ball has flown, in feet, under the ball. What it strikes may send it back, but so far it has come. Of
/// a foul nobody wants to know it.
/// </summary>
public sealed class BallFitUI : Component
{
    /// <summary>Shorter distances are no news, and would be lost in the burst at the bat.</summary>
    const int LeastFeet = 100;

    const float StayTime = 0.5f;

    /// <summary>
    /// In the screens' world: higher up it would be squeezed between the ball and the plates, lower down it would lie on the word
    /// for the swing.
    /// </summary>
    const float Ceiling = 0.66f, Floor = -0.38f;

    /// <summary>As the result writes them, too.</summary>
    readonly CompositeFormat words = CompositeFormat.Parse(TextOf(SysMessageType.Userprofile_Feet));

    HittingBall? ball;

    /// <summary>Where the bat has met the ball.</summary>
    Vector3 start;
    int currentFt;

    public required Label Feet { get; init; }

    public void SetLinkBall(HittingBall followed)
    {
        App.Tweens.StopAllOf(Widget); // the last ball's number may still fade
        (ball, start) = (followed, followed.Data.Position[0]);
        currentFt = 0;
        Widget.Show();
        Widget.Alpha = 0;
        Follow(followed);
    }

    /// <summary>The view has turned away from the ball, or a word stands where it flies.</summary>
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
        // A home run's banner takes over at once; other balls may be read for a moment.
        if (currentFt == 0 || ball.Data.IsHomeRun)
            Widget.Hide();
        else
            Widget.Vanish(delay: StayTime);
        ball = null;
    }

    /// <summary>A home run that comes down behind people and scoreboard is lost to sight, and its number with it.</summary>
    static bool IsBehindWall(HittingBall ball) =>
        ball.Data is { IsHomeRun: true } flight && flight.Frame > flight.FenceOverFrame
            && ball.CurrentPosition.Y < Stands.TopAt(flight.Position[flight.FenceOverFrame]);

    void Follow(HittingBall followed)
    {
        var place = followed.BallObj.Position;
        Owner.Position = UIManager.WorldToUIPos(place, new Vector2(0, -42), new Vector3(0, -0.3f, 0));
        Feet.Parent!.SetActive(Owner.Position.Y is > Floor and < Ceiling);
        // As the result and the profile measure it: on the ground it is the same number.
        var flown = MathF.Min(Common.DistanceXZ(start, followed.CurrentPosition), followed.Data.Distance);
        var feet = (int)Common.MeterToFit(flown, 1);
        if (feet < LeastFeet || feet <= currentFt || followed.Data.IsFoul)
            return;
        currentFt = feet;
        Span<char> text = stackalloc char[12];
        if (text.TryWrite(null, words, out var length, feet))
            Feet.SetText(text[..length]);
        Widget.Alpha = 1;
    }
}
