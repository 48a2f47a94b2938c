using Engine;
using Swingvale;

/// <summary>The plate below balls that were found: it counts up to what there are now.</summary>
public sealed class BallFind : Component
{
    const float CountTime = 1, FirstWait = 0.2f;

    UserBallItem? ball;
    long before, after;

    public required BallCount Count { get; init; }

    /// <param name="total">All that the player has of them now.</param>
    public void Setting(ItemData item, long total)
    {
        ball = new UserBallItem(item.BesBasicId);
        (before, after) = (total - item.Count, total);
    }

    protected override void OnShown()
    {
        if (ball is not null)
            StartRoutine(Fill(ball));
    }

    IEnumerator<Wait> Fill(UserBallItem found)
    {
        Count.Set(found, before);
        yield return Wait.Seconds(FirstWait);
        Count.GaugeAni(found, before, after, CountTime);
    }
}
