/// <summary>What the badges say about the player's cards of one kind.</summary>
/// <param name="record">The name of the file's content, with that of the list in it.</param>
/// <param name="batter">The current one: whoever wears a card knows it.</param>
public sealed class CardNotice<T>(
    string fileName, string record, string field, OrderedItems<T> cards, Func<UserBatterCard?> batter) where T : UserCardData
{
    readonly SeenItems seen = new(fileName, record, field);

    /// <summary>The player has looked at all cards.</summary>
    public void SaveData() => seen.Save(cards.Where(card => !card.Lock).Select(card => card.BasicId));

    /// <summary>Something else is about to be worn. What comes off is as well known as before.</summary>
    public void SeeWorn() => seen.Add(cards.Where(card => card.GetUsing(batter())).Select(card => card.BasicId));

    public int GetNewItemCount() => cards.Count(card => !card.Lock && CheckNewItem(card));

    /// <summary>Cards that have enough spare ones for their next level, where it costs no more than this gold.</summary>
    public int GetUpgradeCount(long gold) => cards.Count(card => card.CanRise && card.IsLevelUpCardGold(gold));

    public bool CheckNewItem(T card) => !card.GetUsing(batter()) && seen.IsNew(card.BasicId);
}
