using Swingvale;

/// <summary>What comes in by rewards, and balls that go out by pitches.</summary>
public partial class UserData
{
    /// <summary>What a grant has to show: each thing once, with everything that came of it. Null without a list.</summary>
    public List<ItemData>? ToShow(List<ItemData>? items)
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
                shown[same] = Together(shown[same], item);
        }
        return shown;
    }

    /// <summary>
    /// Gives back the cards that no level needs, until <see cref="TrimSurplus"/>. Where the player's data came with a reward,
    /// they are gone already: the gold that didn't lie in the reward itself tells how many there were.
    /// </summary>
    /// <returns>What the reward has to show.</returns>
    public List<ItemData>? RestoreSurplus(GoldCashItems reward)
    {
        var shown = ToShow(reward.Items);
        if (shown is null)
            return null;
        var gold = reward.Gold - shown.Where(static item => item.ItemType == ItemKind.Gold).Sum(static item => item.Count);
        var full =
            from item in shown
            let card = FindCard((CardType)item.ItemType, item.BesBasicId)
            where card is not null && card.Count >= card.GetMaxLevelNeedCard()
            orderby card.GetMaxLevelNeedCard() // at the top level all are too many
            select (Card: card, Found: item.Count);
        foreach (var (card, found) in full.ToList())
        {
            if (Tables.CardMaxLevelTable.Get(card.Grade) is not { Reward: > 0 and var worth })
                continue;
            var surplus = (int)Math.Min(found, gold / worth);
            card.Count += surplus;
            gold -= (long)surplus * worth;
        }
        return shown;
    }

    /// <summary>
    /// Adds granted cards and balls to the collection. Gold and gems are not added: their balances come beside the list.
    /// </summary>
    /// <returns>What to show.</returns>
    public List<ItemData>? OpenRewardBox(List<ItemData>? items)
    {
        foreach (var item in items ?? [])
        {
            if (item.ItemType == ItemKind.Ball)
                BallItems.Find(item.BesBasicId)?.TotalCount += item.Count;
            else
                FindCard((CardType)item.ItemType, item.BesBasicId)?.Count += item.Count;
        }
        return ToShow(items);
    }

    /// <summary>How much the player has of everything that can be won or bought.</summary>
    public Dictionary<(ItemKind Kind, int Id), long> CountBelongings()
    {
        var belongings = Currency.All.ToDictionary(static money => (money.Kind, Id: 0), money => money.OwnedBy(this));
        foreach (var ball in BallItems)
            belongings[(ItemKind.Ball, ball.Id)] = ball.TotalCount;
        foreach (var card in ((IEnumerable<UserCardData>)BatterCards).Concat(EquipmentCards).Concat(SkillCards))
            belongings[((ItemKind)card.CardType, card.BasicId)] = card.Count;
        return belongings;
    }

    /// <returns>What the player has more of than before, for a show of it.</returns>
    public List<ItemData> GainsSince(IReadOnlyDictionary<(ItemKind Kind, int Id), long> before) =>
    [
        .. CountBelongings()
            .Select(now => (now.Key.Kind, now.Key.Id, More: now.Value - before.GetValueOrDefault(now.Key)))
            .Where(static gain => gain.More > 0)
            .Select(static gain => new ItemData { ItemType = gain.Kind, BesBasicId = gain.Id, Count = (int)gain.More }),
    ];

    /// <summary>
    /// The servers have paid gold for cards that no level needs. The game keeps them until the player has seen how they came.
    /// </summary>
    public void TrimSurplus()
    {
        Trim(BatterCards);
        Trim(EquipmentCards);
        Trim(SkillCards);
        foreach (var ball in BallItems)
            ball.TotalCount = Math.Min(ball.TotalCount, int.MaxValue); // the servers keep no more

        static void Trim<T>(OrderedItems<T> cards) where T : UserCardData, IComparable<T>
        {
            foreach (var card in cards)
                card.Count = Math.Min(card.Count, card.GetMaxLevelNeedCard());
        }
    }

    /// <summary>Takes over a reward with the balances after it.</summary>
    /// <returns>What to show.</returns>
    public List<ItemData>? TakeGrant(IGrant answer)
    {
        SetBalances(answer);
        return OpenRewardBox(answer.Items);
    }

    /// <summary>Takes over a reward that tells amounts instead of balances.</summary>
    /// <returns>What to show.</returns>
    public List<ItemData>? TakeGrant(GoldCashItems reward)
    {
        FreeGold += reward.Gold;
        FreeJewel += reward.Cash;
        return OpenRewardBox(reward.Items);
    }

    /// <summary>One of these balls is thrown. An empty pack can't stay chosen.</summary>
    /// <returns>Whether it was the last one.</returns>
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
        BallItemNotice.SeeCurrent();
        CurrentBallItemId = basicId;
    }

    /// <summary>Not so for boxes, which open on their own, and for things that this game doesn't know.</summary>
    bool IsKnown(ItemData item) => item.ItemType switch
    {
        ItemKind.Ball => BallItems.Find(item.BesBasicId) is not null,
        _ => IsMoney(item) || FindCard((CardType)item.ItemType, item.BesBasicId) is not null,
    };

    static ItemData Together(ItemData before, ItemData item) => new()
    {
        ItemType = item.ItemType,
        BesBasicId = item.BesBasicId,
        Count = before.Count + item.Count,
        IsBonus = item.IsBonus && !IsMoney(item),
    };

    /// <summary>Its number means nothing.</summary>
    static bool IsMoney(ItemData item) => Currency.Of(item.ItemType) is not null;
}
