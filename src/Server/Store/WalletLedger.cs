namespace Server;

/// <summary>The table of changes to wallets, which add up to their contents. Only this class names amount columns.</summary>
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

    /// <param name="entry">The reason, followed by an amount for each column.</param>
    public static void Write(AccountDatabase database, long suid, object[] entry) => database.Run(
        $"INSERT INTO ledger (suid, reason, {Columns}) VALUES ($1, $2, $3, $4, $5, $6)", [suid, .. entry]);

    static string ForEach(string form) => string.Join(", ", columns.Select(column => form.Replace("*", column.Name)));
}
