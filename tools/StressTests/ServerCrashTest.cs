using Server;

/// <param name="Number">How often the servers were killed.</param>
/// <param name="InTransaction">How often the servers were killed during a transaction.</param>
/// <param name="Purchases">Number of successful shop requests.</param>
/// <param name="Rescued">Number of unfinished orders that the game completed after it was killed and started again.</param>
public sealed record ServerCrashReport(int Number, int InTransaction, int Purchases, int Rescued)
{
    public override string ToString() =>
        $"{Number} kills, {InTransaction} of them in a transaction; {Purchases} purchases, each booked once, {Rescued} of them "
            + "paid before the game died";
}

/// <summary>Kills the servers at random moments under load, and checks all accounts after each time.</summary>
public static class ServerCrashTest
{
    const int Players = 8;

    /// <summary>Maximum delay before the servers are killed, and maximum wait for a transaction, in milliseconds.</summary>
    const int LongestLife = 250;

    /// <summary>Kills the servers at least the given number of times while players shop, and checks the accounts.</summary>
    /// <exception cref="InvalidDataException">Thrown if a purchase was lost or made twice.</exception>
    public static async Task<ServerCrashReport> Run(int kills)
    {
        var folder = Directory.CreateTempSubdirectory("storm").FullName;
        var (accounts, mark) = (Path.Combine(folder, "accounts.db"), Path.Combine(folder, "transaction"));
        var shoppers = Enumerable.Range(0, Players).Select(_ => new SimulatedShopper(GameFiles.Settings)).ToArray();
        var (killed, inTransaction) = (0, 0);
        while (killed < kills || (inTransaction == 0 && killed < 10 * kills)) // at least one kill should interrupt a transaction
        {
            using var server = new ServerProcess(accounts, mark);
            using var end = new CancellationTokenSource();
            var shopping = shoppers.Select(shopper => Task.Run(() => shopper.Shop(server.Gate, end.Token))).ToArray();
            await WaitForPurchase(shoppers, shopping);
            await Task.Delay(Random.Shared.Next(LongestLife));
            if (killed % 2 == 1)
                SpinWait.SpinUntil(() => server.IsInTransaction, LongestLife); // random moments seldom hit a transaction
            server.Kill();
            inTransaction += server.IsInTransaction ? 1 : 0;
            killed++;
            end.Cancel();
            await Task.WhenAll(shopping);
            using var store = new AccountStore(accounts);
            store.Check();
            foreach (var shopper in shoppers)
                shopper.TakeAllowance(store);
        }
        Directory.Delete(folder, recursive: true);
        return new(killed, inTransaction, shoppers.Sum(shopper => shopper.Purchases), shoppers.Sum(shopper => shopper.Rescued));
    }

    static async Task WaitForPurchase(SimulatedShopper[] shoppers, Task[] shopping)
    {
        var before = shoppers.Sum(shopper => shopper.Purchases);
        while (shoppers.Sum(shopper => shopper.Purchases) == before && !Array.Exists(shopping, task => task.IsFaulted))
            await Task.Delay(1);
    }
}
