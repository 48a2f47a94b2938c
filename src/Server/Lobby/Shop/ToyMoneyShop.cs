using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>
/// Sells products that would otherwise cost real money. Players pay with toy money. An order is paid and delivered in one step,
/// even if the offer has ended in the meantime. If the game repeats the request, the player doesn't pay again.
/// </summary>
static class ToyMoneyShop
{
    public static void Register(RequestRouter routes)
    {
        routes.On<ShopBuyConfirmReq>(MayBuy);
        routes.On<SteamInitTransactionReq>(Open);
        routes.On<SteamFinalizeTransactionReq>(Deliver);
    }

    static ProtocolRes MayBuy(RequestContext context, ShopBuyConfirmReq request) => new ShopBuyConfirmRes
    {
        Buyable = request.ShopProductType == ShopProductType.Package
            ? ShopPackageService.OnSale(context)
                .Any(row => row.ProductId == request.ProductId && ShopPackageService.CanBuy(context, row))
            : ShopCatalogue.Products(context)
                .Any(row => row.ProductId == request.ProductId && row.PriceType == (int)PriceType.Cash),
    };

    /// <summary>Opens an order, or returns the player's unpaid order for the same product.</summary>
    static ProtocolRes Open(RequestContext context, SteamInitTransactionReq request)
    {
        if (request.Sku is not { Length: > 0 } code || PriceOf(context, code) is not { } price)
            return new SteamInitTransactionRes { ErrorCode = (int)Result.SteamTransactionMissingProductId };
        var customer = ShopCatalogue.Renew(context);
        var order = customer.Orders.Find(order => !order.IsDone && order.Code == code);
        if (order is null)
            customer.Orders.Add(order = new() { Id = customer.Orders.Count + 1, Code = code });
        order.Cents = (int)MathF.Round(price * 100);
        var cents = customer.Cents!.Value;
        var more = ToyMoneyWallet.Fill(cents, context.Rules) - cents;
        var page = new PaymentPageData(order.Cents, cents, more, (int)Math.Ceiling(context.UntilGiftDay.TotalSeconds));
        return new SteamInitTransactionRes
        {
            IsSucceeded = true,
            OrderId = order.Id,
            TransId = order.Id,
            SteamUrl = page.Url,
        };
    }

    static ProtocolRes Deliver(RequestContext context, SteamFinalizeTransactionReq request)
    {
        var customer = ShopCatalogue.Renew(context);
        if (customer.Orders.Find(order => order.Id == request.OrderId) is not { } order)
            return new SteamFinalizeTransactionRes { ErrorCode = (int)Result.SteamTransactionWrongOrderId };
        if (order.IsDone)
            return Receipt(context.WithBalance(new PurchasedData())); // the items were already delivered
        if (customer.Cents < order.Cents)
            return new SteamFinalizeTransactionRes { ErrorCode = (int)Result.ShopProductInsufficientPayment };
        (order.IsDone, customer.Cents) = (true, customer.Cents - order.Cents);
        return Receipt(context.WithItems(new PurchasedData(), Give(context, order.Code)));
    }

    static SteamFinalizeTransactionRes Receipt(PurchasedData purchase) =>
        new() { IsSucceeded = true, PurchasedData = MessageSerializer.Serialize(purchase) };

    /// <summary>Returns the price of a product, or null if the player can't buy it now.</summary>
    static float? PriceOf(RequestContext context, string code) =>
        ShopPackageService.OnSale(context).FirstOrDefault(row => row.ProductCodeGoogle == code
            && ShopPackageService.CanBuy(context, row))?.PriceValue
        ?? ShopCatalogue.Products(context).FirstOrDefault(row => row.ProductCodeGoogle == code)?.PriceValue;

    static List<ItemData> Give(RequestContext context, string code)
    {
        if (context.ServerTables.Packages.Container.Find(row => row.ProductCodeGoogle == code) is { } package)
        {
            ProductDelivery.MailPackage(context, package, isBought: true);
            return [];
        }
        var product = context.Tables.ShopBasicTable.Container.Find(row => row.ProductCodeGoogle == code)!;
        return ProductDelivery.Give(context, WalletChangeReason.RealMoney, product);
    }
}
