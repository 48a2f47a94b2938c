using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// A player who buys things all the time and keeps track of what they should own. Requests without a response are repeated, even
/// after the servers or the game were killed.
/// </summary>
sealed class Shopper(BuildSettings settings)
{
    const string Gems = "swingvale.gems1";
    const int GoldForGems = 101;

    /// <summary>The toy money between two restarts of the servers, in cents.</summary>
    const int Allowance = 2000;

    readonly Queue<string> packages = new(
        ["swingvale.starter", "swingvale.gear", "swingvale.monthly", "swingvale.gear", "swingvale.slugger"]);
    string? pass;
    ProtocolReq? envelope;

    /// <summary>What the player owns, and what they will own after the current request.</summary>
    Books? books, next;

    /// <summary>An order that was paid but not delivered yet, or 0.</summary>
    long order;
    string ordered = "";

    /// <summary>Number of successful purchases.</summary>
    public int Purchases { get; private set; }

    /// <summary>Number of paid orders that were delivered after the game had been killed.</summary>
    public int Rescued { get; private set; }

    public long Suid { get; private set; }

    /// <summary>Fills the piggy bank while no servers are running, because waiting for it takes days.</summary>
    public void TakeAllowance(AccountStore store)
    {
        if (Suid == 0)
            return;
        var gain = store.Change(Suid, static account =>
        {
            var had = account.Customer.Cents ?? 0;
            account.Customer.Cents = Allowance;
            return Allowance - had;
        });
        books = Add(books);
        next = Add(next);

        Books? Add(Books? own) => own is { } known ? known with { Cents = known.Cents + gain } : null;
    }

    /// <summary>Buys things until the servers are killed.</summary>
    public async Task Shop(string gate, CancellationToken end)
    {
        try
        {
            using var line = await LobbyClient.Connect(settings, gate);
            await line.LogIn(pass);
            (pass, Suid) = (line.Pass, line.Suid);
            var isNewGame = envelope is null;
            if (envelope is not null)
                await Send(line, envelope); // this comes first, because the shop's list depends on previous purchases
            var shop = await line.Ask<ShopProductListGetRes>(new ShopProductListGetReq());
            if (isNewGame)
                await Start(line, shop);
            while (!end.IsCancellationRequested)
                await Buy(line, shop);
        }
        catch (Exception e) when (e is HttpRequestException or IOException)
        {
            // The servers were killed. The last request is repeated when they are back, unless the game is killed as well.
            if (Random.Shared.Next(2) == 0)
                envelope = null;
        }
    }

    /// <summary>Starts a new game, which loads what the player owns and delivers a paid order.</summary>
    async Task Start(LobbyClient line, ShopProductListGetRes shop)
    {
        var seen = await Look(line, shop);
        if (books is not null && seen != books && seen != next)
            throw new InvalidDataException($"Player {Suid} should own {books} or {next}, but owns {seen}.");
        var wasHandedOut = order > 0 && seen == next && next != books;
        if (!wasHandedOut)
            books = seen;
        if (order == 0)
            return;
        await HandOut(line, shop);
        Rescued++;
    }

    async Task Buy(LobbyClient line, ShopProductListGetRes shop)
    {
        if (order > 0)
        {
            await HandOut(line, shop);
            return;
        }
        var own = books!.Value;
        var balls = shop.ShopBallInfos![0];
        var bag = shop.ProductInfos!.Find(product => product.ProductId == GoldForGems)!;
        var bundle = shop.PackageInfos!.Find(
            package => package.PriceType == PriceType.Jewel && package.BuyCount < package.BuyLimit);
        if (bundle is not null && own.Gems >= bundle.PriceValue)
        {
            bundle.BuyCount++;
            await Ask(
                line, new ShopProductBuyReq { ProductId = bundle.ProductId, Price = (int)bundle.PriceValue },
                own with { Gems = own.Gems - (long)bundle.PriceValue, Mails = own.Mails + bundle.PackageItemInfos!.Count });
        }
        else if (own.Gold >= balls.PriceValue)
        {
            await Ask(
                line, new ShopBallBuyReq { ProductId = balls.ProductId, Price = balls.PriceValue },
                own with { Gold = own.Gold - balls.PriceValue, Balls = own.Balls + balls.ProductValue });
        }
        else if (own.Gems >= bag.PriceValue)
        {
            await Ask(
                line, new ShopProductBuyReq { ProductId = bag.ProductId, Price = (int)bag.PriceValue },
                own with { Gems = own.Gems - (long)bag.PriceValue, Gold = own.Gold + bag.ProductValue });
        }
        else
        {
            ordered = packages.TryPeek(out var package) && PriceOf(shop, package) <= own.Cents ? packages.Dequeue() : Gems;
            if (PriceOf(shop, ordered) <= own.Cents)
                await Ask(line, new SteamInitTransactionReq { Sku = ordered }, own);
            else
                await Task.Delay(1); // the player can't afford anything
        }
    }

    async Task HandOut(LobbyClient line, ShopProductListGetRes shop)
    {
        var own = books!.Value;
        var package = shop.PackageInfos!.Find(package => package.ProductCodeGoogle == ordered);
        var gems = ordered == Gems ? shop.ProductInfos!.Find(product => product.ProductCodeGoogle == Gems)!.ProductValue : 0;
        await Ask(
            line, new SteamFinalizeTransactionReq { OrderId = order },
            own with
            {
                Cents = own.Cents - PriceOf(shop, ordered),
                Gems = own.Gems + gems,
                Mails = own.Mails + (package?.PackageItemInfos!.Count ?? 0),
            });
    }

    static int PriceOf(ShopProductListGetRes shop, string code) => (int)Math.Round(100 * (
        shop.PackageInfos!.Find(package => package.ProductCodeGoogle == code)?.PriceValue
        ?? (decimal)shop.ProductInfos!.Find(product => product.ProductCodeGoogle == code)!.PriceValue));

    async Task Ask(LobbyClient line, Protocol question, Books then)
    {
        (envelope, next) = (new ProtocolReq(Suid, question), then);
        await Send(line, envelope);
    }

    async Task Send(LobbyClient line, ProtocolReq question)
    {
        var answer = await line.Send(question);
        if (answer is not { Result: Result.OK })
            throw new InvalidOperationException($"{question.Protocol!.ProtocolId} was answered with {answer?.Result}.");
        var balances = answer is SteamFinalizeTransactionRes receipt
            ? PurchasedData.Deserialize(receipt.PurchasedData!)
            : answer as IBalances;
        if (balances is not null && !next!.Value.Has(balances))
        {
            throw new InvalidDataException(
                $"Player {Suid} should own {next} after {Purchases} purchases, but received other balances.");
        }

        if (answer is SteamInitTransactionRes or SteamFinalizeTransactionRes)
            order = (answer as SteamInitTransactionRes)?.OrderId ?? 0;
        (books, envelope) = (next, null);
        Purchases++;
    }

    static async Task<Books> Look(LobbyClient line, ShopProductListGetRes shop)
    {
        var player = (await line.Ask<UserDataLoadRes>(new UserDataLoadReq())).Player!;
        var balls = player.Balls?.Find(ball => ball.BasicId == shop.ShopBallInfos![0].BasicId)?.Count ?? 0;
        var mails = (await line.Ask<MailBoxListGetRes>(new MailBoxListGetReq())).Mails!.Count;
        var till = PaymentPageData.Read(
            (await line.Ask<SteamInitTransactionRes>(new SteamInitTransactionReq { Sku = Gems })).SteamUrl!);
        return new(player.AllGold, player.AllGems, balls, mails, till.Balance);
    }

    readonly record struct Books(long Gold, long Gems, long Balls, int Mails, int Cents)
    {
        public bool Has(IBalances told) =>
            (Gold, Gems) == (told.AllGold, told.AllGems);
    }
}
