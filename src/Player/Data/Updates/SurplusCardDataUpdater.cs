using Swingvale;

/// <summary>Handles surplus copies of cards, which no level-up needs. The server exchanges them for gold.</summary>
public static class SurplusCardDataUpdater
{
    extension(UserData player)
    {
        /// <summary>
        /// Adds card copies that the server has already exchanged for gold, so that the reward screen can show the exchange. The
        /// number of copies is calculated from the gold in the reward.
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
                orderby card.GetMaxLevelNeedCard() // cards at the maximum level first, because all their new copies are surplus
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

        /// <summary>Removes surplus copies after they have been shown. The server has already exchanged them for gold.</summary>
        public void TrimSurplus()
        {
            foreach (var card in player.AllCards)
                card.Count = Math.Min(card.Count, card.GetMaxLevelNeedCard());
            foreach (var ball in player.BallItems)
                ball.TotalCount = Math.Min(ball.TotalCount, int.MaxValue); // the same limit as on the server
        }
    }
}
