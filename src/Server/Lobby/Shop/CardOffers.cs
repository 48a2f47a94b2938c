using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>The single cards that the shop sells today. Players with more ballparks are offered more and better cards.</summary>
static class CardOffers
{
    /// <summary>
    /// Draws the offers for a day. Only cards that the player can still use are offered. If there are none, the shop shows
    /// that the player has all cards.
    /// </summary>
    public static List<CardOffer> Draw(RequestContext visit)
    {
        var farthest = ParkRules.Farthest(visit);
        var most = visit.Tables.SingleGoodsBasicTable.Get(farthest)?.OpenGoodsCount ?? 1;
        var needed = visit.Rules.CardPercent.SelectMany((percent, place) =>
        {
            var grade = GradeType.Normal + place;
            var all = CardDraw.Choice(visit.Tables, grade, farthest);
            return all.Where(card => Need(visit, card.Type, card.Id) > 0)
                .Select(card => (Grade: grade, card.Type, card.Id, Chance: percent / all.Length));
        }).ToList();
        var offers = new List<CardOffer>();
        while (offers.Count < most
            && Common.GetRandList(visit.Random, [.. needed.Select(static card => card.Chance)]) is >= 0 and var next)
        {
            var (grade, type, id, _) = needed[next];
            needed.RemoveAt(next);
            if (Offer(visit, grade, type, id) is { } offer)
                offers.Add(offer);
        }
        return offers;
    }

    /// <summary>Returns whether the player can use all copies that another purchase would bring.</summary>
    public static bool IsUseful(RequestContext visit, CardOffer offer) => offer.Count <= Need(visit, offer.Type, offer.CardId);

    /// <summary>Returns how many more copies of a card the player needs for its highest level.</summary>
    static int Need(RequestContext visit, CardType type, int id)
    {
        var own = visit.Account.Collection.Find(type, id);
        return CardLevels.CardsToMax(visit.Tables, type, id, own?.Level ?? 1) - (own?.Count ?? 0);
    }

    static CardOffer? Offer(RequestContext visit, GradeType grade, CardType type, int id)
    {
        var goods = visit.Tables.ShopItemTable.Container.Find(
            row => row.Enable && row.GradeType == (int)grade && row.ItemType == (int)type);
        if (goods is null || visit.Tables.ShopBasicTable.Get(goods.ProductId) is not { Enable: true } single)
            return null;
        var need = Need(visit, type, id);
        var count = Math.Min(need, visit.Random.Next(goods.CountMin, goods.CountMax + 1));
        return new()
        {
            Type = type,
            CardId = id,
            Count = count,
            Price = (int)(single.PriceValue * count),
            Limit = Math.Max(1, Math.Min(need, single.BuyLimitCount) / count),
        };
    }
}
