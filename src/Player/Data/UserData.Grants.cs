using Swingvale;

/// <summary>Adds rewards to the player's data, and removes the balls that are used in matches.</summary>
public partial class UserData
{
    /// <summary>Returns the items of a reward for display. Equal items are combined, and unknown ones left out.</summary>
    public List<ItemData>? GetShownItems(List<ItemData>? items)
    {
        if (items is null)
            return null;
        var shown = new List<ItemData>();
        foreach (var item in items)
        {
            if (!IsKnown(item))
                continue;
            var same = shown.FindIndex(
                other => other.ItemType == item.ItemType && (other.BesBasicId == item.BesBasicId || IsMoney(item)));
            if (same < 0)
                shown.Add(item);
            else
                shown[same] = Combine(shown[same], item);
        }
        return shown;
    }

    /// <summary>
    /// Adds back surplus cards, which the server has already exchanged for gold, so that the reward can be shown. Their number is
    /// calculated from the gold that isn't among the reward's items. <see cref="TrimSurplus"/> removes the cards again.
    /// </summary>
    /// <returns>The items to show.</returns>
    public List<ItemData>? RestoreSurplus(GoldCashItems reward)
    {
        var shown = GetShownItems(reward.Items);
        if (shown is null)
            return null;
        var gold = reward.Gold - shown.Where(static item => item.ItemType == ItemKind.Gold).Sum(static item => item.Count);
        var full =
            from item in shown
            let card = FindCard((CardType)item.ItemType, item.BesBasicId)
            where card is not null && card.Count >= card.GetMaxLevelNeedCard()
            orderby card.GetMaxLevelNeedCard() // cards at their maximum level come first
            select (Card: card, Found: item.Count);
        foreach (var (card, found) in full.ToList())
        {
            if (Tables.CardMaxLevelTable.Get(card.Grade) is not { Reward: > 0 and var goldPerCard })
                continue;
            var surplus = (int)Math.Min(found, gold / goldPerCard);
            card.Count += surplus;
            gold -= (long)surplus * goldPerCard;
        }
        return shown;
    }

    /// <summary>Adds the cards and balls of a reward to the collection. Gold and gems are set separately.</summary>
    /// <returns>The items to show.</returns>
    public List<ItemData>? OpenRewardBox(List<ItemData>? items)
    {
        foreach (var item in items ?? [])
        {
            if (item.ItemType == ItemKind.Ball)
                BallItems.Find(item.BesBasicId)?.TotalCount += item.Count;
            else
                FindCard((CardType)item.ItemType, item.BesBasicId)?.Count += item.Count;
        }
        return GetShownItems(items);
    }

    /// <summary>Returns how much the player owns of each currency, ball and card.</summary>
    public Dictionary<(ItemKind Kind, int Id), long> CountBelongings()
    {
        var belongings = Currency.All.ToDictionary(static currency => (currency.Kind, Id: 0), currency => currency.OwnedBy(this));
        foreach (var ball in BallItems)
            belongings[(ItemKind.Ball, ball.Id)] = ball.TotalCount;
        foreach (var card in ((IEnumerable<UserCardData>)BatterCards).Concat(EquipmentCards).Concat(SkillCards))
            belongings[((ItemKind)card.CardType, card.BasicId)] = card.Count;
        return belongings;
    }

    /// <returns>The items of which the player owns more than before, for display.</returns>
    public List<ItemData> GainsSince(IReadOnlyDictionary<(ItemKind Kind, int Id), long> before) =>
    [
        .. CountBelongings()
            .Select(now => (now.Key.Kind, now.Key.Id, More: now.Value - before.GetValueOrDefault(now.Key)))
            .Where(static gain => gain.More > 0)
            .Select(static gain => new ItemData { ItemType = gain.Kind, BesBasicId = gain.Id, Count = (int)gain.More }),
    ];

    /// <summary>Removes surplus cards, which the server has exchanged for gold, once the reward was shown.</summary>
    public void TrimSurplus()
    {
        Trim(BatterCards);
        Trim(EquipmentCards);
        Trim(SkillCards);
        foreach (var ball in BallItems)
            ball.TotalCount = Math.Min(ball.TotalCount, int.MaxValue); // the same limit as on the server

        static void Trim<T>(OrderedItems<T> cards) where T : UserCardData, IComparable<T>
        {
            foreach (var card in cards)
                card.Count = Math.Min(card.Count, card.GetMaxLevelNeedCard());
        }
    }

    /// <summary>Applies a reward and the player's new balances.</summary>
    /// <returns>The items to show.</returns>
    public List<ItemData>? ApplyGrantedItems(IGrantedItems answer)
    {
        SetBalances(answer);
        return OpenRewardBox(answer.Items);
    }

    /// <summary>Applies a reward that contains amounts of gold and gems instead of the new balances.</summary>
    /// <returns>The items to show.</returns>
    public List<ItemData>? ApplyGrantedItems(GoldCashItems reward)
    {
        FreeGold += reward.Gold;
        FreeJewel += reward.Cash;
        return OpenRewardBox(reward.Items);
    }

    /// <summary>Removes a thrown ball. After the last one of its kind, the default ball is selected.</summary>
    /// <returns>Whether it was the last ball of this kind.</returns>
    public bool ConsumeBallItem(int basicId)
    {
        if (BallItems.Find(basicId) is not { TotalCount: > 0 } ball || --ball.TotalCount > 0)
            return false;
        if (CurrentBallItemId == basicId)
            CurrentBallItemId = DefaultBallId;
        return true;
    }

    public void EquipBallItem(int basicId)
    {
        BallItemNotice.MarkCurrentSeen();
        CurrentBallItemId = basicId;
    }

    /// <summary>Returns whether an item can be shown. Boxes can't, because they are opened separately.</summary>
    bool IsKnown(ItemData item) => item.ItemType switch
    {
        ItemKind.Ball => BallItems.Find(item.BesBasicId) is not null,
        _ => IsMoney(item) || FindCard((CardType)item.ItemType, item.BesBasicId) is not null,
    };

    static ItemData Combine(ItemData before, ItemData item) => new()
    {
        ItemType = item.ItemType,
        BesBasicId = item.BesBasicId,
        Count = before.Count + item.Count,
        IsBonus = item.IsBonus && !IsMoney(item),
    };

    /// <summary>Returns whether an item is gold or gems. Its ID then has no meaning.</summary>
    static bool IsMoney(ItemData item) => Currency.Of(item.ItemType) is not null;
}
