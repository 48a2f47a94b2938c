using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>The day's single cards: more of them, and better ones, for players who own more parks.</summary>
static class CardOffers
{
    public static List<CardOffer> Draw(Visit visit)
    {
        var farthest = ParkRules.Farthest(visit);
        var count = visit.Tables.SingleGoodsBasicTable.Get(farthest)?.OpenGoodsCount ?? 1;
        var offers = new List<CardOffer>();
        for (var attempt = 0; offers.Count < count && attempt < 10 * count; attempt++)
        {
            if (Draw(visit, farthest) is { } offer && offers.TrueForAll(other => other.CardId != offer.CardId))
                offers.Add(offer);
        }
        return offers;
    }

    /// <summary>The player can use all cards that another purchase would bring.</summary>
    public static bool IsUseful(Visit visit, CardOffer offer)
    {
        var own = visit.Account.Collection.Find(offer.Type, offer.CardId);
        return (own?.Count ?? 0) + offer.Count <= CardLevels.CardsToMax(visit.Tables, offer.Type, offer.CardId, own?.Level ?? 1);
    }

    static CardOffer? Draw(Visit visit, int farthest)
    {
        var grade = GradeType.Normal + Common.GetRandList(visit.Random, visit.Rules.CardPercent);
        var card = CardPile.Draw(visit, grade, 1, farthest).First();
        var goods = visit.Tables.ShopItemTable.Container.Find(
            row => row.Enable && row.GradeType == (int)grade && row.ItemType == (int)card.ItemType);
        if (goods is null || visit.Tables.ShopBasicTable.Get(goods.ProductId) is not { Enable: true } single)
            return null;
        var count = visit.Random.Next(goods.CountMin, goods.CountMax + 1);
        var offer = new CardOffer
        {
            Type = (CardType)card.ItemType,
            CardId = card.BesBasicId,
            Count = count,
            Price = (int)(single.PriceValue * count),
            Limit = Math.Max(1, single.BuyLimitCount / count),
        };
        return IsUseful(visit, offer) ? offer : null;
    }
}
