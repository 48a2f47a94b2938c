using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>What is in the things that the shop sells.</summary>
static class Goods
{
    /// <summary>Hands out a product that is paid for.</summary>
    /// <returns>What was in a box. Gold and gems show in the purse.</returns>
    public static List<ItemData> Give(Visit visit, Reason reason, ShopBasic product)
    {
        visit.Account.Customer.CountPurchase(product.ProductId);
        var items = Grants.Give(visit, reason, Unpack(visit, product));
        return product.ProductType == (int)ProductType.Chest ? items : [];
    }

    /// <summary>The cards of each grade in a box, from the plainest on.</summary>
    public static IEnumerable<(GradeType Grade, int Count)> CardsIn(ShopBasic chest) =>
    [
        (GradeType.Normal, chest.AcquisitionNormal),
        (GradeType.Minor, chest.AcquisitionMinor),
        (GradeType.Major, chest.AcquisitionMajor),
        (GradeType.Allstar, chest.AcquisitionAllstar),
        (GradeType.Legend, chest.AcquisitionLegend),
    ];

    /// <summary>
    /// Cards on top, from the player's league. Parts of a card add up from day to day, so that the lowest bonus brings some, too,
    /// and each box of a day holds what its window has said.
    /// </summary>
    public static int BonusOn(Visit visit, int cards)
    {
        var (day, share) = (DateOnly.FromDateTime(visit.GiftDay).DayNumber, (decimal)Leagues.BonusCards(visit) * cards);
        return (int)(decimal.Floor(share * (day + 1)) - decimal.Floor(share * day));
    }

    /// <summary>The gold in a box, by its full price: players who pay less get as much.</summary>
    public static (int Min, int Max) GoldIn(Visit visit, ShopBasic product) => product.ProductType == (int)ProductType.Chest
        ? ((int)product.PriceBasicValue * visit.Rules.ChestGold[0], (int)product.PriceBasicValue * visit.Rules.ChestGold[1])
        : (0, 0);

    static IEnumerable<ItemData> Unpack(Visit visit, ShopBasic product) => (ProductType)product.ProductType switch
    {
        ProductType.Gold => [new() { ItemType = ItemKind.Gold, Count = product.ProductValue }],
        ProductType.Jewel => [new() { ItemType = ItemKind.Cash, Count = product.ProductValue }],
        ProductType.Chest => OpenChest(visit, product),
        _ => throw new InvalidDataException($"Nobody knows what is in product {product.ProductId}."),
    };

    public static IEnumerable<PackageContent> ContentsOf(Visit visit, PackageBasic package) =>
        visit.Prizes.PackageContents.Container.Where(content => content.PackageId == package.ProductId);

    /// <summary>Sends all that a package holds. What it pays out daily begins today.</summary>
    public static void MailPackage(Visit visit, PackageBasic package, bool isBought)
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

    /// <summary>Mails what is due today. Days on which the player didn't come aren't lost: they come one by one.</summary>
    public static void PayAllowances(Visit visit)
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

    /// <summary>What is in a box that comes as a gift.</summary>
    public static IEnumerable<ItemData> OpenChest(Visit visit, int productId) => OpenChest(
        visit, visit.Tables.ShopBasicTable.Get(productId) ?? throw new KeyNotFoundException($"There is no product {productId}."));

    static IEnumerable<ItemData> OpenChest(Visit visit, ShopBasic chest)
    {
        var (least, most) = GoldIn(visit, chest);
        var park = ParkRules.Farthest(visit);
        return CardsIn(chest)
            .SelectMany(pile => CardPile.Draw(visit, pile.Grade, pile.Count, park)
                .Concat(CardPile.Draw(visit, pile.Grade, BonusOn(visit, pile.Count), park, isBonus: true)))
            .Prepend(new() { ItemType = ItemKind.Gold, Count = visit.Random.Next(least, most + 1) });
    }
}
