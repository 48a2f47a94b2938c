using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>
/// Hands out what the store has taken money for. Before the player pays, the game opens an order; a paid order is handed
/// out once, however often the game asks, and even when the offer has ended since.
/// </summary>
static class MoneyStore
{
    /// <summary>
    /// Orders that a player may leave open. The game takes up an unpaid one again, so that nobody ever needs as many.
    /// </summary>
    const int MostOpen = 50;

    public static void Register(Routes routes)
    {
        routes.On<ShopBuyConfirmReq>(MayBuy);
        routes.On<SteamInitTransactionReq>(Order);
        routes.On<SteamFinalizeTransactionReq>(HandOut);
    }

    static ProtocolRes MayBuy(Visit visit, ShopBuyConfirmReq request) => new ShopBuyConfirmRes
    {
        Buyable = request.ShopProductType == ShopProductType.Package
            ? Packages.OnSale(visit).Any(row => row.ProductId == request.ProductId && Packages.CanBuy(visit, row))
            : Catalogue.Products(visit).Any(row => row.ProductId == request.ProductId && row.PriceType == (int)PriceType.Cash),
    };

    static ProtocolRes Order(Visit visit, SteamInitTransactionReq request)
    {
        var orders = visit.Account.Customer.Orders;
        if (request.Sku is not { Length: > 0 } code || !IsOnSale(visit, code) || orders.Count(order => !order.IsDone) >= MostOpen)
            return new SteamInitTransactionRes { ErrorCode = (int)Result.SteamTransactionMissingProductId };
        var order = new Order { Id = orders.Count + 1, Code = code };
        orders.Add(order);
        return new SteamInitTransactionRes { IsSucceeded = true, OrderId = order.Id, TransId = order.Id };
    }

    static ProtocolRes HandOut(Visit visit, SteamFinalizeTransactionReq request)
    {
        if (visit.Account.Customer.Orders.Find(order => order.Id == request.OrderId) is not { } order)
            return new SteamFinalizeTransactionRes { ErrorCode = (int)Result.SteamTransactionWrongOrderId };
        var items = order.IsDone ? [] : Give(visit, order.Code);
        order.IsDone = true;
        var receipt = visit.Granted(new PurchasedData(), items);
        return new SteamFinalizeTransactionRes { IsSucceeded = true, PurchasedData = Wire.Write(receipt) };
    }

    static bool IsOnSale(Visit visit, string code) =>
        Packages.OnSale(visit).Any(row => row.ProductCodeGoogle == code && Packages.CanBuy(visit, row))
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
