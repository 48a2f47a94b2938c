namespace Server;

/// <summary>The database table with all changes to wallets. A wallet's contents are the sum of its changes.</summary>
static class WalletLedger
{
    static readonly (string Name, Func<WalletLedgerEntry, object> Amount)[] columns =
    [
        ("gold", static entry => entry.Gold), ("free_gold", static entry => entry.FreeGold),
        ("cash", static entry => entry.Cash), ("free_cash", static entry => entry.FreeCash),
    ];

    public static readonly string
        Columns = ForEach("*"), Definitions = ForEach("* INTEGER NOT NULL"), Sums = ForEach("ifnull(sum(*), 0)");

    public static object[] AmountsOf(WalletLedgerEntry entry) => Array.ConvertAll(columns, column => column.Amount(entry));

    /// <summary>Adds a change of a wallet to the table.</summary>
    /// <param name="entry">The reason for the change, followed by the amounts in the order of the columns.</param>
    public static void Write(AccountDatabase database, long suid, object[] entry) => database.Run(
        $"INSERT INTO ledger (suid, reason, {Columns}) VALUES ($1, $2, $3, $4, $5, $6)", [suid, .. entry]);

    static string ForEach(string form) => string.Join(", ", columns.Select(column => form.Replace("*", column.Name)));
}
