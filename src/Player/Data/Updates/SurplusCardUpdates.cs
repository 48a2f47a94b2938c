using Swingvale;

/// <summary>Handles surplus cards. These are copies beyond the maximum level, which the server exchanges for gold.</summary>
public static class SurplusCardUpdates
{
    extension(UserData player)
    {
        /// <summary>
        /// Adds the surplus cards of a reward to the player's cards until the reward has been shown. The server has already
        /// exchanged them for gold. Their number is calculated from this gold, which is the part of the reward's gold that isn't
        /// listed as an item.
        /// </summary>
        /// <returns>Returns the items to show to the player.</returns>
        public List<ItemData>? RestoreSurplus(GoldCashItems reward)
        {
            var shown = player.GetShownItems(reward.Items);
            if (shown is null)
                return null;
            var gold = reward.Gold - shown.Where(static item => item.ItemType == ItemKind.Gold).Sum(static item => item.Count);
            var full =
                from item in shown
                let card = player.FindCard((CardType)item.ItemType, item.BesBasicId)
                where card is not null && card.Count >= card.GetMaxLevelNeedCard()
                orderby card.GetMaxLevelNeedCard() // cards at their highest level come first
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

        /// <summary>Removes surplus cards after they have been shown. The server has exchanged them for gold.</summary>
        public void TrimSurplus()
        {
            foreach (var card in player.AllCards)
                card.Count = Math.Min(card.Count, card.GetMaxLevelNeedCard());
            foreach (var ball in player.BallItems)
                ball.TotalCount = Math.Min(ball.TotalCount, int.MaxValue); // the same limit as on the server
        }
    }
}
