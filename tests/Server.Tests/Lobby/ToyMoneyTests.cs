using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests that players only receive a little toy money, which they use in the shop instead of real money.</summary>
public sealed class ToyMoneyTests : IDisposable
{
    const string Handful = "swingvale.gems1", Dugout = "swingvale.gems6";

    readonly LobbyFixture fixture = new();

    static SwingvaleTable.LobbyRules Rules => GameFiles.Rules;

    public void Dispose() => fixture.Dispose();

    [Fact]
    public async Task ToyMoneyOfFirstDay_IsEnoughForExactlyOneSmallestGemPack()
    {
        using var player = await fixture.Enter();
        var (order, page) = await Open(player, Handful);
        var handful = GameFiles.Tables.ShopBasicTable.Container.Find(static row => row.ProductCodeGoogle == Handful)!;
        Assert.Equal((int)MathF.Round(100 * handful.PriceValue), page.Price);
        Assert.True(
            page.MissingAmount == 0 && page.Balance < 2 * page.Price,
            $"The first day's toy money is {page.Balance} cents. It should pay for the shop's smallest gems, {page.Price}, "
                + "but once: change StartCents and DailyCents in LobbyRules.json, or the gems' price.");
        Assert.True(await Pay(player, order));
        // The game repeats this request if the first response was lost.
        Assert.True(await Pay(player, order));
        var gems = (await player.Load()).Player!.TotalCash;
        Assert.Equal(handful.ProductValue, gems);

        for (var i = 0; i < 3; i++)
        {
            var (next, then) = await Open(player, Handful);
            Assert.Equal((order + 1, page.Balance - page.Price), (next, then.Balance));
            Assert.False(await Pay(player, next));
        }
        Assert.Equal(gems, (await player.Load()).Player!.TotalCash);
    }

    [Fact]
    public async Task ToyMoneyOfOneMonth_IsNotEnoughForMostExpensiveBox()
    {
        using var player = await fixture.Enter();
        for (var day = 1; day < 30; day++)
        {
            await Open(player, Handful);
            fixture.Clock.Advance(TimeSpan.FromDays(1));
        }
        var products = (await player.Ask<ShopProductListGetRes>(new ShopProductListGetReq())).ProductInfos!;
        foreach (var gems in products.Where(product => product.PriceType == PriceType.Cash).Reverse())
        {
            while (await Pay(player, (await Open(player, gems.ProductCodeGoogle!)).Order))
                continue;
        }
        var bought = (await player.Load()).Player!.TotalCash;
        var box = products.Where(product => product.ProductType == ProductType.Chest).Max(product => product.PriceValue);
        Assert.InRange(bought, 1, box - 1);
    }

    [Fact]
    public async Task RepeatedDateChanges_AddToyMoneyForAtMostOneDay()
    {
        using var player = await fixture.Enter();
        var had = (await Open(player, Handful)).Page.Balance;
        foreach (var error in new[] { 365, 0, -365, 0 })
        {
            fixture.DateError = TimeSpan.FromDays(error);
            Assert.Equal(had + Rules.DailyCents, (await Open(player, Handful)).Page.Balance);
        }
        fixture.Clock.Advance(TimeSpan.FromSeconds((await Open(player, Handful)).Page.Wait));
        Assert.Equal(had + (2 * Rules.DailyCents), (await Open(player, Handful)).Page.Balance);
    }

    [Fact]
    public async Task MaximumPlayMoney_IsEnoughForTheMostExpensivePurchase()
    {
        using var player = await fixture.Enter();
        fixture.Servers.GiveToyMoney(player.Suid, Rules.MostCents - 1);
        var (order, page) = await Open(player, Dugout);
        Assert.Equal((Rules.MostCents, 0, 0), (page.Balance, page.Daily, page.MissingAmount));
        Assert.True(await Pay(player, order));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public async Task Purchase_NeedsAtLeastItsFullPriceInPlayMoney(int missing, bool isPaid)
    {
        using var player = await fixture.Enter();
        var (order, page) = await Open(player, Handful);
        fixture.Servers.Store.Change(player.Suid, account => account.Customer.Cents = page.Price - missing);
        Assert.Equal(isPaid, await Pay(player, order));
    }

    /// <summary>An update of the game can lower the maximum amount of toy money. Players keep what they already have.</summary>
    [Fact]
    public async Task LoweringTheMoneyLimit_DoesNotReduceSavedPlayMoney()
    {
        using var player = await fixture.Enter();
        var saved = Rules.MostCents + 500;
        fixture.Servers.GiveToyMoney(player.Suid, saved);
        fixture.Clock.Advance(TimeSpan.FromDays(1));
        var page = (await Open(player, Handful)).Page;
        Assert.Equal((saved, 0), (page.Balance, page.Daily));
    }

    /// <summary>Orders from before the introduction of toy money have no price, but may still be undelivered.</summary>
    [Fact]
    public async Task OrderPaidInAnEarlierGameVersion_IsStillDelivered()
    {
        using var player = await fixture.Enter();
        fixture.Servers.Store.Change(player.Suid, static account =>
        {
            account.Customer.Cents = null;
            account.Customer.Orders.Add(new() { Id = 1, Code = Dugout });
            return 0;
        });
        Assert.True(await Pay(player, order: 1));
        Assert.Equal(Rules.StartCents + Rules.DailyCents, (await Open(player, Handful)).Page.Balance);
    }

    static async Task<(long Order, PaymentPageData Page)> Open(LobbyClient player, string sku)
    {
        var order = await player.Ask<SteamInitTransactionRes>(new SteamInitTransactionReq { Sku = sku });
        return (order.OrderId, PaymentPageData.Read(order.SteamUrl!));
    }

    static async Task<bool> Pay(LobbyClient player, long order) =>
        (await player.Ask<SteamFinalizeTransactionRes>(new SteamFinalizeTransactionReq { OrderId = order })).IsSucceeded;
}
