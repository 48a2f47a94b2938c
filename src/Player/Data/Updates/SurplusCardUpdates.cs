using Swingvale;

/// <summary>Handles cards that the player can't use, which the server exchanges for gold.</summary>
public static class SurplusCardUpdates
{
    extension(UserData player)
    {
        /// <summary>
        /// Adds back surplus cards, which the server has already exchanged for gold, so that the reward can be shown. Their
        /// number is calculated from the gold that isn't among the reward's items. <c>TrimSurplus</c> removes the cards again.
        /// </summary>
        /// <returns>The items to show.</returns>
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

        /// <summary>Removes the cards that the server has exchanged for gold, after the reward was shown.</summary>
        public void TrimSurplus()
        {
            foreach (var card in player.AllCards)
                card.Count = Math.Min(card.Count, card.GetMaxLevelNeedCard());
            foreach (var ball in player.BallItems)
                ball.TotalCount = Math.Min(ball.TotalCount, int.MaxValue); // the same limit as on the server
        }
    }
}
