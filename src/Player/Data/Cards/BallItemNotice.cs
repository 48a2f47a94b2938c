/// <summary>Tracks which balls the player has looked at, to mark new ones with a badge.</summary>
/// <param name="current">Returns the ID of the ball in use, which never counts as new.</param>
public sealed class BallItemNotice(SortedItemList<UserBallItem> balls, Func<int> current)
{
    readonly SeenItemStore seen = new("ball", nameof(BallItemNotice), "ballItems");

    /// <summary>Marks all of the player's balls as seen.</summary>
    public void SaveData() => seen.Add(balls.Where(ball => ball.TotalCount > 0).Select(ball => ball.Id));

    /// <summary>Marks the ball in use as seen. Called before the player selects another kind of ball.</summary>
    public void MarkCurrentSeen() => seen.Add([current()]);

    public int GetNewItemCount() => balls.Count(CheckNewItem);

    public bool CheckNewItem(UserBallItem item) => item.TotalCount > 0 && item.Id != current() && seen.IsNew(item.Id);
}
