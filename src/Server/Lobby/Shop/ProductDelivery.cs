using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>Determines and delivers the contents of the shop's products.</summary>
static class ProductDelivery
{
    /// <summary>Delivers a product that has been paid for.</summary>
    /// <returns>The contents of a box. The list is empty for gold and gems, which only show in the player's balance.</returns>
    public static List<ItemData> Give(RequestContext visit, Reason reason, ShopBasic product)
    {
        visit.Account.Customer.CountPurchase(product.ProductId);
        var items = Grants.Give(visit, reason, Unpack(visit, product));
        return product.ProductType == (int)ProductType.Chest ? items : [];
    }

    /// <summary>Returns the number of cards of each grade in a box, lowest grade first.</summary>
    public static IEnumerable<(GradeType Grade, int Count)> CardsIn(ShopBasic chest) =>
    [
        (GradeType.Normal, chest.AcquisitionNormal),
        (GradeType.Minor, chest.AcquisitionMinor),
        (GradeType.Major, chest.AcquisitionMajor),
        (GradeType.Allstar, chest.AcquisitionAllstar),
        (GradeType.Legend, chest.AcquisitionLegend),
    ];

    /// <summary>
    /// Returns the number of additional cards from the player's league. Fractions of a card are carried over to the next day, so
    /// that even the lowest bonus has an effect. All boxes of a day get the same number, which the shop shows in advance.
    /// </summary>
    public static int BonusOn(RequestContext visit, int cards)
    {
        var (day, share) = (DateOnly.FromDateTime(visit.GiftDay).DayNumber, (decimal)Leagues.BonusCards(visit) * cards);
        return (int)(decimal.Floor(share * (day + 1)) - decimal.Floor(share * day));
    }

    /// <summary>Returns the range of gold in a box. It depends on the price before discounts.</summary>
    public static (int Min, int Max) GoldIn(RequestContext visit, ShopBasic product) =>
        product.ProductType == (int)ProductType.Chest
            ? ((int)product.PriceBasicValue * visit.Rules.ChestGold[0], (int)product.PriceBasicValue * visit.Rules.ChestGold[1])
            : (0, 0);

    static IEnumerable<ItemData> Unpack(RequestContext visit, ShopBasic product) => (ProductType)product.ProductType switch
    {
        ProductType.Gold => [new() { ItemType = ItemKind.Gold, Count = product.ProductValue }],
        ProductType.Jewel => [new() { ItemType = ItemKind.Cash, Count = product.ProductValue }],
        ProductType.Chest => OpenChest(visit, product),
        _ => throw new InvalidDataException($"The ProductType of product {product.ProductId} isn't supported."),
    };

    public static IEnumerable<PackageContent> ContentsOf(RequestContext visit, PackageBasic package) =>
        visit.Prizes.PackageContents.Container.Where(content => content.PackageId == package.ProductId);

    /// <summary>Sends the contents of a package by mail. Items that come daily start today.</summary>
    public static void MailPackage(RequestContext visit, PackageBasic package, bool isBought)
    {
        var customer = visit.Account.Customer;
        Packages.Count(visit, package);
        foreach (var content in ContentsOf(visit, package))
        {
            var kind = (ItemKind)content.ItemType;
            if (content.Days == 0)
            {
                Mailbox.Send(visit, MailTitle.Package, kind, content.BesbasicId, content.Count, package.ProductId, isBought);
                continue;
            }
            customer.Allowances.Add(new()
            {
                Item = kind,
                ItemId = content.BesbasicId,
                Count = content.Count,
                PackageId = package.ProductId,
                IsBought = isBought,
                DaysLeft = content.Days,
                NextDay = visit.GiftDay,
            });
        }
        PayAllowances(visit);
    }

    /// <summary>Sends the daily items that are due. If the player misses a day, the items come on a later day instead.</summary>
    public static void PayAllowances(RequestContext visit)
    {
        var allowances = visit.Account.Customer.Allowances;
        foreach (var allowance in allowances.Where(allowance => allowance.NextDay <= visit.GiftDay))
        {
            Mailbox.Send(
                visit, MailTitle.Package, allowance.Item, allowance.ItemId, allowance.Count, allowance.PackageId,
                allowance.IsBought);
            allowance.DaysLeft--;
            allowance.NextDay = visit.GiftDay.AddDays(1);
        }
        allowances.RemoveAll(allowance => allowance.DaysLeft == 0);
    }

    /// <summary>Draws the contents of a shop box that the player gets as a reward.</summary>
    public static IEnumerable<ItemData> OpenChest(RequestContext visit, int productId) => OpenChest(
        visit, visit.Tables.ShopBasicTable.Get(productId) ?? throw new KeyNotFoundException($"There is no product {productId}."));

    static IEnumerable<ItemData> OpenChest(RequestContext visit, ShopBasic chest)
    {
        var (least, most) = GoldIn(visit, chest);
        var park = ParkRules.Farthest(visit);
        return CardsIn(chest)
            .SelectMany(pile => CardDraw.Draw(visit, pile.Grade, pile.Count, park)
                .Concat(CardDraw.Draw(visit, pile.Grade, BonusOn(visit, pile.Count), park, isBonus: true)))
            .Prepend(new() { ItemType = ItemKind.Gold, Count = visit.Random.Next(least, most + 1) });
    }
}
