using Swingvale;
using SwingvaleGame;

/// <summary>
/// A player who buys and buys, and keeps books of his own. A question without an answer is asked again, also after the
/// servers have died: nothing may then be lost or done twice.
/// </summary>
sealed class Shopper(BuildSettings settings)
{
    const string Gems = "swingvale.gems1";
    const int GoldForGems = 101;

    readonly Dictionary<int, int> balls = [];
    string? pass;
    Protocol? asking;
    ProtocolReq? envelope;
    long order;
    long gold = -1, gems;

    /// <summary>Purchases that went well.</summary>
    public int Purchases { get; private set; }

    public long Suid { get; private set; }

    /// <summary>Shops until the servers are gone.</summary>
    public async Task Shop(string gate, CancellationToken end)
    {
        try
        {
            using var line = await Caller.Connect(settings, gate);
            await line.LogIn(pass);
            (pass, Suid) = (line.Pass, line.Suid);
            if (gold < 0)
                Note((await line.Ask<UserDataLoadRes>(new UserDataLoadReq())).Player!);
            var shop = await line.Ask<ShopProductListGetRes>(new ShopProductListGetReq());
            while (!end.IsCancellationRequested)
                await BuySomething(line, shop);
        }
        catch (Exception e) when (e is HttpRequestException or IOException)
        {
            // the servers have died; what was asked last is asked again when they are back
        }
    }

    async Task BuySomething(Caller line, ShopProductListGetRes shop)
    {
        var pack = shop.ShopBallInfos![0];
        var bag = shop.ProductInfos!.Find(product => product.ProductId == GoldForGems)!;
        var chest = shop.ProductInfos.Find(product => product.ProductCodeGoogle == Gems)!;
        asking ??= gold >= pack.PriceValue ? new ShopBallBuyReq { ProductId = pack.ProductId, Price = pack.PriceValue }
            : gems >= bag.PriceValue ? new ShopProductBuyReq { ProductId = bag.ProductId, Price = (int)bag.PriceValue }
            : order > 0 ? new SteamFinalizeTransactionReq { OrderId = order }
            : new SteamInitTransactionReq { Sku = Gems };
        envelope ??= new ProtocolReq(Suid, asking);
        var answer = await line.Send(envelope);
        switch (answer)
        {
            case ShopBallBuyRes { Result: Result.OK } bought:
                gold -= pack.PriceValue;
                balls[pack.BasicId] = balls.GetValueOrDefault(pack.BasicId) + pack.ProductValue;
                Expect(balls[pack.BasicId], bought.TotalCount, "balls");
                Expect(bought);
                break;
            case ShopProductBuyRes { Result: Result.OK } bought:
                gems -= (int)bag.PriceValue;
                gold += bag.ProductValue;
                Expect(bought);
                break;
            case SteamInitTransactionRes { Result: Result.OK } begun:
                order = begun.OrderId;
                break;
            case SteamFinalizeTransactionRes { Result: Result.OK } done:
                order = 0;
                gems += chest.ProductValue;
                Expect(PurchasedData.Deserialize(done.PurchasedData!)!);
                break;
            default:
                throw new InvalidOperationException($"{asking.ProtocolId} was answered with {answer?.Result}.");
        }
        (asking, envelope) = (null, null);
        Purchases++;
    }

    void Note(PlayerInfo player) => (gold, gems) = (player.TotalGold + player.TotalFreeGold, player.TotalCash + player.TotalFreeCash);

    void Expect(IBalances told)
    {
        Expect(gold, told.TotalGold + told.TotalFreeGold, "gold");
        Expect(gems, told.TotalCash + told.TotalFreeCash, "gems");
    }

    void Expect(long own, long told, string what)
    {
        if (own != told)
            throw new InvalidDataException($"Player {Suid} should have {own} {what} after {Purchases} purchases, but has {told}.");
    }
}
