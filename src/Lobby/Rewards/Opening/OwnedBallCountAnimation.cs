using Engine;
using Swingvale;

/// <summary>Shows how many balls the player has after finding some in a box. The number counts up.</summary>
public sealed class OwnedBallCountAnimation : Component
{
    const float CountTime = 1, FirstWait = 0.2f;

    UserBallItem? ball;
    long before, after;

    public required OwnedBallCountPanel Count { get; init; }

    /// <param name="total">The number of balls that the player has now, including the new ones.</param>
    public void Setting(ItemData item, long total)
    {
        ball = new UserBallItem(item.BesBasicId);
        (before, after) = (total - item.Count, total);
    }

    protected override void OnShown()
    {
        if (ball is not null)
            StartCoroutine(Fill(ball));
    }

    IEnumerator<Wait> Fill(UserBallItem found)
    {
        Count.Set(found, before);
        yield return Wait.Seconds(FirstWait);
        Count.GaugeAni(found, before, after, CountTime, isSmooth: true);
    }
}
