using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>Determines and delivers the contents of the shop's products.</summary>
static class ProductDelivery
{
    /// <summary>Delivers a product. Returns the contents of a box, or an empty list if the product is gold or gems.</summary>
    public static List<ItemData> Give(RequestContext context, WalletChangeReason reason, ShopBasic product)
    {
        context.Account.Customer.CountPurchase(product.ProductId);
        var items = ItemGranter.Give(context, reason, Unpack(context, product));
        return product.ProductType == (int)ProductType.Chest ? items : [];
    }

    /// <summary>
    /// Returns the number of cards of each grade in a box, lowest grade first. Additional cards for the player's league aren't
    /// included.
    /// </summary>
    public static IEnumerable<(GradeType Grade, int Count)> GetCardCounts(ShopBasic chest) =>
    [
        (GradeType.Normal, chest.AcquisitionNormal),
        (GradeType.Minor, chest.AcquisitionMinor),
        (GradeType.Major, chest.AcquisitionMajor),
        (GradeType.Allstar, chest.AcquisitionAllstar),
        (GradeType.Legend, chest.AcquisitionLegend),
    ];

    /// <summary>
    /// Returns how many additional cards the player gets for their league in a shop box today. The number isn't random, because
    /// the shop shows it in advance. Fractions of a card are carried over to the next day, so even a low bonus has an effect.
    /// </summary>
    public static int GetBonusCards(RequestContext context, int cards)
    {
        var (day, share) = (DateOnly.FromDateTime(context.GiftDay).DayNumber, (decimal)LeagueService.BonusCards(context) * cards);
        return (int)(decimal.Floor(share * (day + 1)) - decimal.Floor(share * day));
    }

    /// <summary>Returns the range of gold in a box. It depends on the price before discounts.</summary>
    public static (int Min, int Max) GetGoldRange(RequestContext context, ShopBasic product) =>
        product.ProductType == (int)ProductType.Chest
            ? ((int)product.PriceBasicValue * context.Rules.ChestGold[0],
                (int)product.PriceBasicValue * context.Rules.ChestGold[1])
            : (0, 0);

    static IEnumerable<ItemData> Unpack(RequestContext context, ShopBasic product) => (ProductType)product.ProductType switch
    {
        ProductType.Gold => [new() { ItemType = ItemKind.Gold, Count = product.ProductValue }],
        ProductType.Jewel => [new() { ItemType = ItemKind.Cash, Count = product.ProductValue }],
        ProductType.Chest => OpenChest(context, product),
        _ => throw new InvalidDataException($"The ProductType of product {product.ProductId} isn't supported."),
    };

    public static IEnumerable<PackageContent> ContentsOf(RequestContext context, PackageBasic package) =>
        context.ServerTables.PackageContents.Container.Where(content => content.PackageId == package.ProductId);

    /// <summary>Sends the contents of a package by mail. Items that come daily start today.</summary>
    public static void MailPackage(RequestContext context, PackageBasic package, bool isBought)
    {
        var customer = context.Account.Customer;
        ShopPackageService.Count(context, package);
        foreach (var content in ContentsOf(context, package))
        {
            var kind = (ItemKind)content.ItemType;
            if (content.Days == 0)
            {
                MailService.Send(
                    context, MailTitle.Package, kind, content.BesbasicId, content.Count, package.ProductId, isBought);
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
                NextDay = context.GiftDay,
            });
        }
        SendDueItems(context);
    }

    /// <summary>Sends the daily items that are due. If the player misses a day, the items come on a later day instead.</summary>
    public static void SendDueItems(RequestContext context)
    {
        var allowances = context.Account.Customer.Allowances;
        foreach (var allowance in allowances.Where(allowance => allowance.NextDay <= context.GiftDay))
        {
            MailService.Send(
                context, MailTitle.Package, allowance.Item, allowance.ItemId, allowance.Count, allowance.PackageId,
                allowance.IsBought);
            allowance.DaysLeft--;
            allowance.NextDay = context.GiftDay.AddDays(1);
        }
        allowances.RemoveAll(allowance => allowance.DaysLeft == 0);
    }

    /// <summary>Draws the contents of a shop box that the player gets as a reward.</summary>
    public static IEnumerable<ItemData> OpenChest(RequestContext context, int productId) => OpenChest(
        context,
        context.Tables.ShopBasicTable.Get(productId) ?? throw new KeyNotFoundException($"There is no product {productId}."));

    static IEnumerable<ItemData> OpenChest(RequestContext context, ShopBasic chest)
    {
        var (least, most) = GetGoldRange(context, chest);
        var park = ParkProgression.GetLastParkId(context);
        return GetCardCounts(chest)
            .SelectMany(cards => RandomCardDraw.Draw(context, cards.Grade, cards.Count, park)
                .Concat(RandomCardDraw.Draw(context, cards.Grade, GetBonusCards(context, cards.Count), park, isBonus: true)))
            .Prepend(new() { ItemType = ItemKind.Gold, Count = context.Random.Next(least, most + 1) });
    }
}
