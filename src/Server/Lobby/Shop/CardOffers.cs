using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>The single cards that the shop sells today. Players with more ballparks are offered more and better cards.</summary>
static class CardOffers
{
    /// <summary>Draws the offers for a day, from cards that the player can still use. The list can be empty.</summary>
    public static List<CardOffer> Draw(RequestContext context)
    {
        var farthest = ParkProgression.GetLastParkId(context);
        var most = context.Tables.SingleGoodsBasicTable.Get(farthest)?.OpenGoodsCount ?? 1;
        var needed = context.Rules.CardPercent.SelectMany((percent, place) =>
        {
            var grade = GradeType.Normal + place;
            var all = RandomCardDraw.GetPossibleCards(context.Tables, grade, farthest);
            return all.Where(card => GetMissingCopies(context, card.Type, card.Id) > 0)
                .Select(card => (Grade: grade, card.Type, card.Id, Chance: percent / all.Length));
        }).ToList();
        var offers = new List<CardOffer>();
        while (offers.Count < most
            && Common.GetRandList(context.Random, [.. needed.Select(static card => card.Chance)]) is >= 0 and var next)
        {
            var (grade, type, id, _) = needed[next];
            needed.RemoveAt(next);
            if (CreateOffer(context, grade, type, id) is { } offer)
                offers.Add(offer);
        }
        return offers;
    }

    /// <summary>Returns whether the player still needs all cards in this offer.</summary>
    public static bool IsUseful(RequestContext context, CardOffer offer) =>
        offer.Count <= GetMissingCopies(context, offer.Type, offer.CardId);

    /// <summary>Returns how many more copies of a card the player needs for its highest level.</summary>
    static int GetMissingCopies(RequestContext context, CardType type, int id)
    {
        var own = context.Account.Collection.Find(type, id);
        return CardLevelCalculator.GetCardsToMaxLevel(context.Tables, type, id, own?.Level ?? 1) - (own?.Count ?? 0);
    }

    static CardOffer? CreateOffer(RequestContext context, GradeType grade, CardType type, int id)
    {
        var goods = context.Tables.ShopItemTable.Container.Find(
            row => row.Enable && row.GradeType == (int)grade && row.ItemType == (int)type);
        if (goods is null || context.Tables.ShopBasicTable.Get(goods.ProductId) is not { Enable: true } single)
            return null;
        var need = GetMissingCopies(context, type, id);
        var count = Math.Min(need, context.Random.Next(goods.CountMin, goods.CountMax + 1));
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
