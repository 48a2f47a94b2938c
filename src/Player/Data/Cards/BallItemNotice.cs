/// <summary>What the badge says about the player's balls.</summary>
/// <param name="current">The one that is played with isn't new.</param>
public sealed class BallItemNotice(OrderedItems<UserBallItem> balls, Func<int> current)
{
    readonly SeenItems seen = new("ball", nameof(BallItemNotice), "ballItems");

    /// <summary>The player has looked at all balls that are listed. Rare ones come and go, and are new only once.</summary>
    public void SaveData() => seen.Add(balls.Where(ball => ball.IsListed()).Select(ball => ball.Id));

    /// <summary>Another one is about to be played with.</summary>
    public void SeeCurrent() => seen.Add([current()]);

    public int GetNewItemCount() => balls.Count(ball => ball.IsListed() && CheckNewItem(ball));

    public bool CheckNewItem(UserBallItem item) => item.Id != current() && seen.IsNew(item.Id);
}
