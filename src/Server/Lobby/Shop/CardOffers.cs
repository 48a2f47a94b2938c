using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>The day's single cards: more of them, and better ones, for players who own more parks.</summary>
static class CardOffers
{
    /// <summary>Only cards that the player still needs. Where none is on sale, the shop says that they have all.</summary>
    public static List<CardOffer> Draw(Visit visit)
    {
        var farthest = ParkRules.Farthest(visit);
        var most = visit.Tables.SingleGoodsBasicTable.Get(farthest)?.OpenGoodsCount ?? 1;
        var needed = visit.Rules.CardPercent.SelectMany((percent, place) =>
        {
            var grade = GradeType.Normal + place;
            var all = CardPile.Choice(visit.Tables, grade, farthest);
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

    /// <summary>The player can use all cards that another purchase would bring.</summary>
    public static bool IsUseful(Visit visit, CardOffer offer) => offer.Count <= Need(visit, offer.Type, offer.CardId);

    /// <summary>How many more of a card lead to its highest level.</summary>
    static int Need(Visit visit, CardType type, int id)
    {
        var own = visit.Account.Collection.Find(type, id);
        return CardLevels.CardsToMax(visit.Tables, type, id, own?.Level ?? 1) - (own?.Count ?? 0);
    }

    static CardOffer? Offer(Visit visit, GradeType grade, CardType type, int id)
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
