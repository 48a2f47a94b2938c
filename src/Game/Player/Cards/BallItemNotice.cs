/// <summary>What the badge says about the player's balls.</summary>
public sealed class BallItemNotice(OrderedItems<UserBallItem> balls)
{
    readonly SeenItems seen = new("ball", nameof(BallItemNotice), "ballItems");

    /// <summary>The player has looked at all balls that are listed.</summary>
    public void SaveData() => seen.Save(balls.Where(ball => ball.IsListed()).Select(ball => ball.Id));

    public int GetNewItemCount() => balls.Count(ball => ball.IsListed() && CheckNewItem(ball));

    public bool CheckNewItem(UserBallItem item) => seen.IsNew(item.Id);
}
