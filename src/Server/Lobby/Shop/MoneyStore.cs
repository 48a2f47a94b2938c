using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>
/// Stands in for a store that takes real money: every purchase is approved at once. An order is handed out once, however
/// often the game asks for it.
/// </summary>
static class MoneyStore
{
    public static void Register(Routes routes)
    {
        routes.On<ShopBuyConfirmReq>(MayBuy);
        routes.On<SteamInitTransactionReq>(Order);
        routes.On<SteamFinalizeTransactionReq>(HandOut);
    }

    static ProtocolRes MayBuy(Visit visit, ShopBuyConfirmReq request) => new ShopBuyConfirmRes
    {
        Buyable = request.ShopProductType == ShopProductType.Package
            ? Catalogue.Packages(visit).Any(row => row.ProductId == request.ProductId)
            : Catalogue.Products(visit).Any(row => row.ProductId == request.ProductId && row.PriceType == (int)PriceType.Cash),
    };

    /// <summary>An order that was never taken is used again: nobody can pile them up beyond a limit.</summary>
    static ProtocolRes Order(Visit visit, SteamInitTransactionReq request)
    {
        if (request.Sku is not { Length: > 0 } code || !IsOnSale(visit, code))
            return Routes.Refuse(Result.SteamTransactionMissingProductId);
        var orders = visit.Account.Customer.Orders;
        var order = orders.Find(order => order.Code == code && !order.IsDone);
        if (order is null)
            orders.Add(order = new() { Id = orders.Count + 1, Code = code });
        return new SteamInitTransactionRes { IsSucceeded = true, OrderId = order.Id, TransId = order.Id };
    }

    static ProtocolRes HandOut(Visit visit, SteamFinalizeTransactionReq request)
    {
        if (visit.Account.Customer.Orders.Find(order => order.Id == request.OrderId) is not { } order)
            return Routes.Refuse(Result.SteamTransactionWrongOrderId);
        var items = order.IsDone ? [] : Give(visit, order.Code);
        order.IsDone = true;
        var receipt = visit.Granted(new PurchasedData(), items);
        return new SteamFinalizeTransactionRes { IsSucceeded = true, PurchasedData = Wire.Write(receipt) };
    }

    static bool IsOnSale(Visit visit, string code) =>
        Catalogue.Packages(visit).Any(row => row.ProductCodeGoogle == code)
        || Catalogue.Products(visit).Any(row => row.ProductCodeGoogle == code);

    static List<ItemData> Give(Visit visit, string code)
    {
        if (visit.Prizes.Packages.Container.Find(row => row.ProductCodeGoogle == code) is { } package)
        {
            Goods.MailPackage(visit, package, isBought: true);
            return [];
        }
        var product = visit.Tables.ShopBasicTable.Container.Find(row => row.ProductCodeGoogle == code)!;
        return Goods.Give(visit, Reason.RealMoney, product);
    }
}
