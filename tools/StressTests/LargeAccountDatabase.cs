using System.Text;
using Server;

/// <summary>Creates a large accounts database, by copying the account of a player who is simulated for a month.</summary>
static class LargeAccountDatabase
{
    const int Inhabitants = 10_000, Days = 30, Months = 12;
    const string ModelName = "Wanderer";

    /// <param name="veterans">Number of players with eleven months of transactions. The others have one transaction.</param>
    public static async Task Build(string accounts, int veterans)
    {
        long simulatedId;
        using (var simulation = await PlayerSimulation.Begin(SimulatedPlayerProfile.TwentyMinutesDaily, accounts))
        {
            simulatedId = simulation.Client.Suid;
            for (var day = 0; day < Days; day++)
                await simulation.PlayDay();
        }
        using var database = new AccountDatabase(accounts);
        var state = Encoding.UTF8.GetString((byte[])database.Row("SELECT state FROM account WHERE suid = $1", simulatedId)![0]);
        database.Run($"CREATE TEMP TABLE month AS SELECT * FROM ledger WHERE suid = {simulatedId}");
        using var change = new DatabaseTransaction(database, static _ => { });
        for (var number = 0; number < Inhabitants; number++)
        {
            var suid = simulatedId + 1 + number;
            var own = Encoding.UTF8.GetBytes(
                state.Replace($"\"Suid\":{simulatedId}", $"\"Suid\":{suid}").Replace(ModelName, NameOf(number)));
            database.Run(
                "INSERT INTO account (suid, pass, origin, nickname, version, state, seal) VALUES ($1, $2, $3, $4, 2, $5, $6)",
                suid, AccountStore.Hash(PassOf(number)), $"town{number}", NameOf(number), own, AccountDatabase.GetChecksum(own));
            if (number >= veterans)
            {
                database.Run("INSERT INTO ledger (suid, reason, gold, free_gold, cash, free_cash) "
                    + "SELECT $1, 'Gift', sum(gold), sum(free_gold), sum(cash), sum(free_cash) FROM month", suid);
                continue;
            }
            // Store the simulated month's transactions eleven times, six times as they are and five times with the opposite sign.
            // Their sum is then that of one month, which is the balance in the copied account.
            for (var month = 0; month < Months; month += 2)
                Live(suid, sign: 1);
            for (var month = 2; month < Months; month += 2)
                Live(suid, sign: -1);
        }
        change.Commit();

        void Live(long suid, int sign) => database.Run(
            "INSERT INTO ledger (suid, reason, gold, free_gold, cash, free_cash) "
            + "SELECT $1, reason, $2 * gold, $2 * free_gold, $2 * cash, $2 * free_cash FROM month", suid, sign);
    }

    public static string PassOf(int number) => $"town{number}pass";

    static string NameOf(int number) => $"Town{number}";
}
