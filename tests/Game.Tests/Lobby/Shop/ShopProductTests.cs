using Swingvale;
using SwingvaleGame;

public sealed class ShopProductTests : IDisposable
{
    const int SilverBox = 401;

    readonly TestPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void ShopOffers_AreSortedByPriceOrNumberOfPurchases()
    {
        var shop = new ShopData(new()
        {
            ProductInfos = [Product(1, 4.99f), Product(2, 0.99f), Product(3, 1.99f)],
            ShopCardInfos = [Card(1, bought: 3), Card(2, bought: 0), Card(3, bought: 2)],
            ShopBallInfos = [Ball(1, position: 2, price: 80), Ball(2, position: 1, price: 200), Ball(3, position: 1, price: 90)],
            PackageInfos = [Package(5, bought: 1), Package(2, bought: 0), Package(9, bought: 0)],
        });
        Assert.Equal([2, 3, 1], shop.Products.Select(product => product.Info.ProductId));
        Assert.Equal([2, 3, 1], shop.Cards.Select(card => card.BesBasicId));
        Assert.Equal([3, 2, 1], shop.Balls.Select(ball => ball.ProductId));
        Assert.Equal([2, 9, 5], shop.Packages.Select(package => package.Info.UIPosition));
        Assert.Empty(new ShopData(new()).Packages);
    }

    [Theory]
    [InlineData(PackageType.Beginner, 0, 0, 5, false, true)]
    [InlineData(PackageType.Beginner, 0, 1, 5, true, true)]
    [InlineData(PackageType.Beginner, 1, 1, 5, false, false)]
    [InlineData(PackageType.Beginner, 0, 1, 0, false, false)]
    [InlineData(PackageType.Package, 0, 0, 0, false, false)]
    [InlineData(PackageType.Package, 3, 3, 5, true, false)]
    [InlineData(PackageType.CountLimited, 7, 0, 5, true, true)]
    [InlineData(PackageType.CountLimited, 1, 2, 0, true, false)]
    [InlineData(PackageType.CountLimited, 2, 2, 5, false, false)]
    [InlineData(PackageType.MonthlyFixed, 0, 0, 5, true, true)]
    public void PackageAvailability_DependsOnPurchaseLimitAndTimeLeft(
        PackageType type, int bought, int limit, int hours, bool isShown, bool isSold)
    {
        var package = new PackageData(new()
        {
            PackageType = type,
            BuyCount = bought,
            BuyLimit = limit,
            IsLimitTime = true,
            RemainTime = TimeSpan.FromHours(hours),
        });
        Assert.Equal(isShown, package.ViewAble());
        Assert.Equal(isSold, package.BuyAble());
    }

    [Fact]
    public void MonthlyPackage_CanBeRenewedOnLastDay()
    {
        var month = new PackageData(new() { CoolTimeDay = 30, PurchaseRemainTime = TimeSpan.FromDays(3) });
        player.Clock.Now += TimeSpan.FromHours(47);
        Assert.False(month.BuyAble());
        player.Clock.Now += TimeSpan.FromHours(1);
        Assert.True(month.BuyAble());
        Assert.True(new PackageData(new() { CoolTimeDay = 30, PurchaseRemainTime = TimeSpan.FromHours(20) }).BuyAble());
    }

    [Fact]
    public void PackageContents_ListThreeItemsPerLine()
    {
        var package = new PackageInfo
        {
            PackageItemInfos =
            [
                Thing(ItemKind.Gold, 0, 900), Thing(ItemKind.Cash, 0, 50),
                Thing(ItemKind.Batter, SampleUserData.GetBatterId("Rocco"), 3), Thing(ItemKind.Ball, -1, 5),
                Thing(ItemKind.Box, SilverBox, 1),
            ],
        };
        var box = Common.GetItemName(ItemKind.Box, SilverBox);
        Assert.Equal($"900 gold + 50 gems + Rocco ×3\n + {box}", package.Contents);

        static PackageItemInfo Thing(ItemKind type, int id, int count) =>
            new() { ItemType = type, ItemId = id, ItemCount = count };
    }

    static ProductInfo Product(int id, float price) => new() { ProductId = id, PriceValue = price };

    static ShopCardInfo Card(int id, int bought) => new() { BesBasicId = id, BuyCount = bought, BuyLimit = 3 };

    static ShopBallInfo Ball(int id, int position, int price) =>
        new() { ProductId = id, Position = position, PriceValue = price };

    static PackageInfo Package(int position, int bought) => new() { UIPosition = position, BuyCount = bought, BuyLimit = 1 };
}
