using Swingvale;

/// <summary>Adds rewards to the player's data, and determines which items the screens show.</summary>
public static class RewardDataUpdater
{
    extension(UserData player)
    {
        /// <summary>Applies a reward and the player's new balances.</summary>
        /// <returns>Returns the items to show to the player.</returns>
        public List<ItemData>? ApplyGrantedItems(IGrantedItems answer)
        {
            player.SetBalances(answer);
            return player.OpenRewardBox(answer.Items);
        }

        /// <summary>Applies a reward that contains amounts of gold and gems instead of the new balances.</summary>
        /// <returns>Returns the items to show to the player.</returns>
        public List<ItemData>? ApplyGrantedItems(GoldCashItems reward)
        {
            player.FreeGold += reward.Gold;
            player.FreeJewel += reward.Cash;
            return player.OpenRewardBox(reward.Items);
        }

        /// <summary>Adds the cards and balls of a reward to the collection. Gold and gems are set separately.</summary>
        /// <returns>Returns the items to show to the player.</returns>
        public List<ItemData>? OpenRewardBox(List<ItemData>? items)
        {
            foreach (var item in items ?? [])
            {
                if (item.ItemType == ItemKind.Ball)
                    player.BallItems.Find(item.BesBasicId)?.TotalCount += item.Count;
                else
                    player.FindCard((CardType)item.ItemType, item.BesBasicId)?.Count += item.Count;
            }
            return player.GetShownItems(items);
        }

        /// <summary>Returns the items of a reward for display. Combines equal items. Omits boxes and unknown items.</summary>
        public List<ItemData>? GetShownItems(List<ItemData>? items)
        {
            if (items is null)
                return null;
            var shown = new List<ItemData>();
            foreach (var item in items)
            {
                if (!player.IsKnown(item))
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

        /// <summary>Returns the player's gold, gems, balls of each kind and spare copies of each card.</summary>
        public Dictionary<(ItemKind Kind, int Id), long> CountBelongings()
        {
            var belongings = Currency.All.ToDictionary(static money => (money.Kind, Id: 0), money => money.OwnedBy(player));
            foreach (var ball in player.BallItems)
                belongings[(ItemKind.Ball, ball.Id)] = ball.TotalCount;
            foreach (var card in player.AllCards)
                belongings[((ItemKind)card.CardType, card.BasicId)] = card.Count;
            return belongings;
        }

        /// <summary>Returns the items of which the player owns more than before, for display.</summary>
        public List<ItemData> GainsSince(IReadOnlyDictionary<(ItemKind Kind, int Id), long> before) =>
        [
            .. player.CountBelongings()
                .Select(now => (now.Key.Kind, now.Key.Id, More: now.Value - before.GetValueOrDefault(now.Key)))
                .Where(static gain => gain.More > 0)
                .Select(static gain => new ItemData { ItemType = gain.Kind, BesBasicId = gain.Id, Count = (int)gain.More }),
        ];

        /// <summary>Returns whether an item can be shown. Boxes can't, because they are opened separately.</summary>
        bool IsKnown(ItemData item) => item.ItemType switch
        {
            ItemKind.Ball => player.BallItems.Find(item.BesBasicId) is not null,
            _ => IsMoney(item) || player.FindCard((CardType)item.ItemType, item.BesBasicId) is not null,
        };
    }

    static ItemData Combine(ItemData before, ItemData item) => new()
    {
        ItemType = item.ItemType,
        BesBasicId = item.BesBasicId,
        Count = before.Count + item.Count,
        IsBonus = item.IsBonus && !IsMoney(item),
    };

    /// <summary>Returns whether an item is gold or gems.</summary>
    static bool IsMoney(ItemData item) => Currency.Of(item.ItemType) is not null;
}
