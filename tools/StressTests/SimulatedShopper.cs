using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// A player who buys things all the time and keeps track of what they should own. After the servers were killed, the game either
/// repeats its last request or is restarted.
/// </summary>
sealed class SimulatedShopper(BuildSettings settings)
{
    const string Gems = "swingvale.gems1";
    const int GoldForGems = 101;

    /// <summary>After each crash of the servers, the player's money for the shop is reset to this amount, in cents.</summary>
    const int Allowance = 2000;

    readonly Queue<string> packages = new(
        ["swingvale.starter", "swingvale.gear", "swingvale.monthly", "swingvale.gear", "swingvale.slugger"]);
    string? pass;
    ProtocolReq? pendingRequest;

    /// <summary>What the player owns, and what they will own after the current request.</summary>
    Inventory? owned, nextOwned;

    /// <summary>The ID of an order whose delivery wasn't confirmed yet, or 0.</summary>
    long order;
    string orderedSku = "";

    public int Purchases { get; private set; }

    /// <summary>Number of unfinished orders that the game completed after it was killed and started again.</summary>
    public int Rescued { get; private set; }

    public long Suid { get; private set; }

    /// <summary>Refills the player's money for the shop, which would take days to earn. No servers may be running.</summary>
    public void TakeAllowance(AccountStore store)
    {
        if (Suid == 0)
            return;
        var added = store.Change(Suid, static account =>
        {
            var had = account.Customer.Cents ?? 0;
            account.Customer.Cents = Allowance;
            return Allowance - had;
        });
        owned = Add(owned);
        nextOwned = Add(nextOwned);

        Inventory? Add(Inventory? own) => own is { } known ? known with { Cents = known.Cents + added } : null;
    }

    public async Task Shop(string gate, CancellationToken end)
    {
        try
        {
            using var client = await LobbyClient.Connect(settings, gate);
            await client.LogIn(pass);
            (pass, Suid) = (client.Pass, client.Suid);
            var isNewGame = pendingRequest is null;
            if (pendingRequest is not null)
                await Send(client, pendingRequest); // finish this purchase first, because it can change the shop's offers
            var shop = await client.Ask<ShopProductListGetRes>(new ShopProductListGetReq());
            if (isNewGame)
                await Start(client, shop);
            while (!end.IsCancellationRequested)
                await Buy(client, shop);
        }
        catch (Exception e) when (e is HttpRequestException or IOException)
        {
            // The servers were killed. Half of the time, the game is killed as well, so it can't repeat the last request later.
            if (Random.Shared.Next(2) == 0)
                pendingRequest = null;
        }
    }

    /// <summary>Restarts the game, which loads what the player owns and completes an unfinished order.</summary>
    async Task Start(LobbyClient client, ShopProductListGetRes shop)
    {
        var loaded = await LoadInventory(client, shop);
        if (owned is not null && loaded != owned && loaded != nextOwned)
            throw new InvalidDataException($"Player {Suid} should own {owned} or {nextOwned}, but owns {loaded}.");
        var wasDelivered = order > 0 && loaded == nextOwned && nextOwned != owned;
        if (!wasDelivered)
            owned = loaded;
        if (order == 0)
            return;
        await DeliverOrder(client, shop);
        Rescued++;
    }

    async Task Buy(LobbyClient client, ShopProductListGetRes shop)
    {
        if (order > 0)
        {
            await DeliverOrder(client, shop);
            return;
        }
        var own = owned!.Value;
        var balls = shop.ShopBallInfos![0];
        var goldPack = shop.ProductInfos!.Find(product => product.ProductId == GoldForGems)!;
        var bundle = shop.PackageInfos!.Find(
            package => package.PriceType == PriceType.Jewel && package.BuyCount < package.BuyLimit);
        if (bundle is not null && own.Gems >= bundle.PriceValue)
        {
            bundle.BuyCount++;
            await Ask(
                client, new ShopProductBuyReq { ProductId = bundle.ProductId, Price = (int)bundle.PriceValue },
                own with { Gems = own.Gems - (long)bundle.PriceValue, Mails = own.Mails + bundle.PackageItemInfos!.Count });
        }
        else if (own.Gold >= balls.PriceValue)
        {
            await Ask(
                client, new ShopBallBuyReq { ProductId = balls.ProductId, Price = balls.PriceValue },
                own with { Gold = own.Gold - balls.PriceValue, Balls = own.Balls + balls.ProductValue });
        }
        else if (own.Gems >= goldPack.PriceValue)
        {
            await Ask(
                client, new ShopProductBuyReq { ProductId = goldPack.ProductId, Price = (int)goldPack.PriceValue },
                own with { Gems = own.Gems - (long)goldPack.PriceValue, Gold = own.Gold + goldPack.ProductValue });
        }
        else
        {
            orderedSku = packages.TryPeek(out var package) && PriceOf(shop, package) <= own.Cents ? packages.Dequeue() : Gems;
            if (PriceOf(shop, orderedSku) <= own.Cents)
                await Ask(client, new SteamInitTransactionReq { Sku = orderedSku }, own);
            else
                await Task.Delay(1);
        }
    }

    async Task DeliverOrder(LobbyClient client, ShopProductListGetRes shop)
    {
        var own = owned!.Value;
        var package = shop.PackageInfos!.Find(package => package.ProductCodeGoogle == orderedSku);
        var gems = orderedSku == Gems ? shop.ProductInfos!.Find(product => product.ProductCodeGoogle == Gems)!.ProductValue : 0;
        await Ask(
            client, new SteamFinalizeTransactionReq { OrderId = order },
            own with
            {
                Cents = own.Cents - PriceOf(shop, orderedSku),
                Gems = own.Gems + gems,
                Mails = own.Mails + (package?.PackageItemInfos!.Count ?? 0),
            });
    }

    static int PriceOf(ShopProductListGetRes shop, string code) => (int)Math.Round(100 * (
        shop.PackageInfos!.Find(package => package.ProductCodeGoogle == code)?.PriceValue
        ?? (decimal)shop.ProductInfos!.Find(product => product.ProductCodeGoogle == code)!.PriceValue));

    async Task Ask(LobbyClient client, Protocol request, Inventory next)
    {
        (pendingRequest, nextOwned) = (new ProtocolReq(Suid, request), next);
        await Send(client, pendingRequest);
    }

    async Task Send(LobbyClient client, ProtocolReq request)
    {
        var response = await client.Send(request);
        if (response is not { Result: Result.OK })
            throw new InvalidOperationException($"{request.Protocol!.ProtocolId} was answered with {response?.Result}.");
        var balances = response is SteamFinalizeTransactionRes receipt
            ? PurchasedData.Deserialize(receipt.PurchasedData!)
            : response as ICurrencyBalances;
        if (balances is not null && !nextOwned!.Value.Has(balances))
        {
            throw new InvalidDataException(
                $"Player {Suid} should own {nextOwned} after {Purchases} purchases, but received other balances.");
        }

        if (response is SteamInitTransactionRes or SteamFinalizeTransactionRes)
            order = (response as SteamInitTransactionRes)?.OrderId ?? 0;
        (owned, pendingRequest) = (nextOwned, null);
        Purchases++;
    }

    static async Task<Inventory> LoadInventory(LobbyClient client, ShopProductListGetRes shop)
    {
        var player = (await client.Ask<UserDataLoadRes>(new UserDataLoadReq())).Player!;
        var balls = player.Balls?.Find(ball => ball.BasicId == shop.ShopBallInfos![0].BasicId)?.Count ?? 0;
        var mails = (await client.Ask<MailBoxListGetRes>(new MailBoxListGetReq())).Mails!.Count;
        var paymentPage = PaymentPageData.Read(
            (await client.Ask<SteamInitTransactionRes>(new SteamInitTransactionReq { Sku = Gems })).SteamUrl!);
        return new(player.AllGold, player.AllGems, balls, mails, paymentPage.Balance);
    }

    readonly record struct Inventory(long Gold, long Gems, long Balls, int Mails, int Cents)
    {
        public bool Has(ICurrencyBalances received) =>
            (Gold, Gems) == (received.AllGold, received.AllGems);
    }
}
