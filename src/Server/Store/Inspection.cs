using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>Checks whether what the accounts' file says makes sense.</summary>
static class Inspection
{
    /// <returns>The damaged accounts; none for a file that can't be trusted at all.</returns>
    public static IReadOnlyList<long>? Damaged(Database database)
    {
        try
        {
            using var moment = new Moment(database);
            if (database.Row("PRAGMA integrity_check") is not ["ok"])
                return null;
            var books = database.Rows($"SELECT suid, {Ledger.Sums} FROM ledger GROUP BY suid").ToDictionary(
                row => (long)row[0], row => row[1..]);
            return
            [
                .. database.Rows("SELECT suid FROM account").Select(row => (long)row[0])
                    .Where(suid => !IsSound(database, suid, books.GetValueOrDefault(suid) ?? Ledger.AmountsOf(default))),
            ];
        }
        catch (Exception e) when (Database.IsDamage(e))
        {
            return null;
        }
    }

    /// <summary>The account is what was written, can be read, and its wallet agrees with its ledger.</summary>
    static bool IsSound(Database database, long suid, object[] books)
    {
        try
        {
            return AccountStore.Read(database, suid) is { Wallet: { } wallet }
                && books.SequenceEqual(Ledger.AmountsOf(wallet.Content));
        }
        catch (Exception e) when (Database.IsDamage(e))
        {
            return false;
        }
    }

    /// <summary>Takes damaged accounts from the youngest copy that has them sound; the others stay as they are.</summary>
    /// <returns>The date of the oldest copy that was needed; none if an account is in no copy, and lost.</returns>
    public static DateTimeOffset? Mend(Database database, IEnumerable<long> damaged, IReadOnlyList<string> copies)
    {
        var (from, isLost) = (DateTimeOffset.MaxValue, false);
        foreach (var suid in damaged)
        {
            using var change = new Transaction(database, static _ => { });
            database.Run("DELETE FROM ledger WHERE suid = $1", suid);
            var copy = copies.FirstOrDefault(copy => Restore(database, suid, copy));
            if (copy is not null)
            {
                from = AccountFile.DateOf(copy) is var date && date < from ? date : from;
            }
            else
            {
                isLost = true;
                foreach (var table in new[] { "account", "pass", "sign_in", "standing" })
                    database.Run($"DELETE FROM {table} WHERE suid = $1", suid);
            }
            change.Commit();
        }
        return isLost ? null : from;
    }

    static bool Restore(Database database, long suid, string copy)
    {
        try
        {
            using var old = Database.ToRead(copy);
            if (!IsSound(old, suid, old.Row($"SELECT {Ledger.Sums} FROM ledger WHERE suid = $1", suid)!))
                return false;
            var account = AccountStore.Read(old, suid)!;
            var owner = database.Number("SELECT suid FROM account WHERE nickname = $1", account.Profile.Nickname);
            if (owner is not null && owner != suid)
                account.Profile.Nickname = ""; // somebody else has the name by now: the player chooses another
            var state = JsonSerializer.SerializeToUtf8Bytes(account, AccountJson.Default.Account);
            database.Run(
                "UPDATE account SET state = $1, seal = $2, nickname = $3, version = version + 1 WHERE suid = $4",
                state, Database.SealOf(state), account.Profile.Nickname, suid);
            foreach (var entry in old.Rows($"SELECT reason, {Ledger.Columns} FROM ledger WHERE suid = $1", suid))
                Ledger.Write(database, suid, entry);
            return true;
        }
        catch (Exception e) when (e is SqliteException { SqliteErrorCode: not Database.Full } || Database.IsDamage(e))
        {
            return false; // this copy is damaged, too
        }
    }
}
