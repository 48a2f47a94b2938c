/// <summary>Tracks which cards the player has looked at, to mark new ones with a badge.</summary>
/// <param name="batter">Returns the current batter. The cards that this batter uses never count as new.</param>
public sealed class NewCardTracker<T>(
    string fileName, string rootElement, string idsElement, SortedItemList<T> cards, Func<UserBatterCard?> batter)
    where T : UserCardData
{
    readonly SeenItemStore seen = new(fileName, rootElement, idsElement);

    /// <summary>Marks all of the player's cards as seen.</summary>
    public void SaveData() => seen.Save(cards.Where(card => !card.Lock).Select(card => card.BasicId));

    /// <summary>Marks the cards in use as seen. Called before the player replaces one of them.</summary>
    public void MarkEquippedSeen() => seen.Add(cards.Where(card => card.GetUsing(batter())).Select(card => card.BasicId));

    public int GetNewItemCount() => cards.Count(card => !card.Lock && CheckNewItem(card));

    /// <summary>Returns how many cards have enough copies for a level-up that costs at most the given amount of gold.</summary>
    public int GetUpgradeCount(long gold) => cards.Count(card => card.CanLevelUp && card.IsLevelUpCardGold(gold));

    public bool CheckNewItem(T card) => !card.GetUsing(batter()) && seen.IsNew(card.BasicId);
}
