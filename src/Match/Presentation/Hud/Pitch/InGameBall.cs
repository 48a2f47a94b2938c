using Engine;

/// <summary>The icon of a special pitch, shown when the pitcher gets ready to throw it.</summary>
public sealed class InGameBall : Component
{
    const float ShowTime = 1;

    public required Image BallIcon { get; init; }

    public void BallAnimationPlay(string icon)
    {
        BallIcon.SpriteName = icon;
        Widget.ShowFor(ShowTime, appearSeconds: 0.3f);
    }
}
