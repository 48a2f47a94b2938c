using Swingvale;
using SwingvaleTable;
using ItemKind = Swingvale.ItemType;

/// <summary>Checks that all prices can be paid, and that the bonuses and discounts shown in the shop are correct.</summary>
sealed class ShopPricesValidator : IContentValidator
{
    /// <summary>
    /// Tolerance for comparing a price with the sum of others. Prices end in 99 cents, so the sum may be a few cents too low.
    /// </summary>
    const float Cents = 0.05f;

    public void Check(GameTablesAndTexts content)
    {
        foreach (var offer in content.Tables.ShopBasicTable.Container)
            CheckPrice(content, offer, (PriceType)offer.PriceType, offer.PriceValue, offer.PriceBasicValue);
        foreach (var package in content.Server.Packages.Container)
            CheckPrice(content, package, (PriceType)package.PriceType, package.PriceValue, package.PriceBasicValue);
        foreach (var offer in content.Tables.ShopBasicTable.Container.Where(static row => row.ProductBonusValue > 0))
        {
            var percent = (int)MathF.Round(offer.ProductBonusValue * 100f / offer.ProductBasicValue);
            if (offer.ProductValue != offer.ProductBasicValue + offer.ProductBonusValue)
                content.Report(offer, "ProductValue must be the sum of ProductBasicValue and ProductBonusValue.");
            if (offer.ProductBonusRatio != percent)
                content.Report(offer, $"The bonus is {percent} percent: set ProductBonusRatio to that.");
        }
        foreach (var package in content.Server.Packages.Container)
        {
            var apart = CostApart(content, package);
            if (package.PriceBasicValue > apart + Cents)
            {
                content.Report(package, "PriceBasicValue is the price without discount, but the contents cost only "
                    + $"{apart:0.##} in the shop: lower it, or add more contents.");
            }
        }
        foreach (var videos in content.Server.AdFreegolds.Container)
        {
            var all = videos.AdCount * videos.AdReward;
            if (videos.AdTotalReward != all)
                content.Report(videos, $"AdTotalReward must be {all}, the sum of the rewards for all videos of a day.");
        }
    }

    /// <summary>Checks the price of an offer, and the regular price that is shown beside a reduced one.</summary>
    static void CheckPrice(GameTablesAndTexts content, object offer, PriceType type, float price, float before)
    {
        var isToyMoney = type == PriceType.Cash;
        foreach (var amount in new[] { price, before })
        {
            var coins = isToyMoney ? amount * 100 : amount;
            if (MathF.Abs(coins - MathF.Round(coins)) > 0.01f)
                content.Report(offer, $"{amount} is an invalid price: use whole gems or gold, or toy money with cents.");
        }
        if (isToyMoney && price * 100 > content.Server.Rules.MostCents)
        {
            content.Report(offer, $"Players can't save {price} of toy money: lower PriceValue, or raise MostCents in "
                + "content/tables/LobbyRules.json, which is the limit of the piggy bank.");
        }
    }

    /// <summary>
    /// Returns the price of a package's contents when bought separately. The price is in toy money if the package costs toy
    /// money, and otherwise in gems.
    /// </summary>
    static float CostApart(GameTablesAndTexts content, PackageBasic package)
    {
        var (gold, gems) = (0f, 0f);
        foreach (var thing in content.Server.PackageContents.Container.Where(thing => thing.PackageId == package.ProductId))
        {
            var count = thing.Count * Math.Max(1, thing.Days);
            switch ((ItemKind)thing.ItemType)
            {
                case ItemKind.Gold:
                    gold += count;
                    break;
                case ItemKind.Cash:
                    gems += count;
                    break;
                case ItemKind.ShopBox:
                    gems += count * content.Tables.ShopBasicTable.Get(thing.BesbasicId)!.PriceValue;
                    break;
                case ItemKind.Box:
                    break; // ignores boxes that players can only win, because they have no price
                case ItemKind.Ball:
                    gold += PriceOfBalls(content, thing.BesbasicId, count);
                    break;
                default:
                    gold += count * PriceOfCard(content, thing);
                    break;
            }
        }
        gems += LeastFor(gold, content, ProductType.Gold);
        return package.PriceType == (int)PriceType.Cash ? LeastFor(gems, content, ProductType.Jewel) : gems;
    }

    /// <summary>Returns the price of an amount of gold or gems, using the cheapest pack size.</summary>
    static float LeastFor(float amount, GameTablesAndTexts content, ProductType money) =>
        content.Tables.ShopBasicTable.Container.Where(row => row.Enable && row.ProductType == (int)money && row.PriceValue > 0)
            .Min(row => MathF.Ceiling(amount / row.ProductValue) * row.PriceValue);

    /// <summary>Returns the price of an amount of balls, including the shop's discount for large amounts.</summary>
    static float PriceOfBalls(GameTablesAndTexts content, int ball, int count)
    {
        if (content.Server.BallPrices.Item(ball) is not { } price)
            return float.PositiveInfinity; // BallsValidator reports the missing price
        var (rules, packs) = (content.Server.Rules, count / content.Tables.ConsumableBallBasicTable.Item(ball)!.OnePackCount);
        var size = Math.Max(0, Array.FindLastIndex(rules.BallPacks, size => size <= packs));
        return price.PriceValue * packs * (100 - rules.BallPackPercent[size]) / 100;
    }

    static float PriceOfCard(GameTablesAndTexts content, PackageContent card)
    {
        var tables = content.Tables;
        var grade = (int)CardInfo.Of(tables, (CardType)card.ItemType, card.BesbasicId).Grade;
        return tables.ShopItemTable.Container.Find(row => row.Enable && row.GradeType == grade) is { } single
            ? tables.ShopBasicTable.Get(single.ProductId)!.PriceValue
            : 0;
    }
}
