using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>Checks the accounts database for damage and restores accounts from backups.</summary>
static class AccountDatabaseCheck
{
    /// <summary>Checks all accounts and returns the IDs of the damaged ones, or null if the whole file is damaged.</summary>
    public static IReadOnlyList<long>? FindDamaged(AccountDatabase database)
    {
        try
        {
            using var transaction = new ReadTransaction(database);
            if (database.Row("PRAGMA integrity_check") is not ["ok"])
                return null;
            var sums = database.Rows($"SELECT suid, {WalletLedger.Sums} FROM ledger GROUP BY suid").ToDictionary(
                row => (long)row[0], row => row[1..]);
            return
            [
                .. database.Rows("SELECT suid FROM account").Select(row => (long)row[0])
                    .Where(suid => !IsIntact(database, suid, sums.GetValueOrDefault(suid) ?? WalletLedger.AmountsOf(default))),
            ];
        }
        catch (Exception e) when (AccountDatabase.IsDamage(e))
        {
            return null;
        }
    }

    /// <summary>Returns whether an account is readable and has the right checksum and a wallet that matches its ledger.</summary>
    static bool IsIntact(AccountDatabase database, long suid, object[] sums)
    {
        try
        {
            return AccountStore.Read(database, suid) is { Wallet: { } wallet }
                && sums.SequenceEqual(WalletLedger.AmountsOf(wallet.Content));
        }
        catch (Exception e) when (AccountDatabase.IsDamage(e))
        {
            return false;
        }
    }

    /// <summary>Restores damaged accounts from the newest backup with an intact copy. Accounts without one are deleted.</summary>
    /// <returns>Returns the date of the oldest backup that was used, or null if an account was deleted.</returns>
    public static DateTimeOffset? RestoreAccounts(
        AccountDatabase database, IEnumerable<long> damaged, IReadOnlyList<string> backups)
    {
        var (from, isLost) = (DateTimeOffset.MaxValue, false);
        foreach (var suid in damaged)
        {
            using var change = new DatabaseTransaction(database, static _ => { });
            database.Run("DELETE FROM ledger WHERE suid = $1", suid);
            var backup = backups.FirstOrDefault(backup => Restore(database, suid, backup));
            if (backup is not null)
            {
                from = AccountDatabaseFile.DateOf(backup) is var date && date < from ? date : from;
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

    static bool Restore(AccountDatabase database, long suid, string backup)
    {
        try
        {
            using var old = AccountDatabase.OpenReadOnly(backup);
            if (!IsIntact(old, suid, old.Row($"SELECT {WalletLedger.Sums} FROM ledger WHERE suid = $1", suid)!))
                return false;
            var account = AccountStore.Read(old, suid)!;
            var owner = database.Number("SELECT suid FROM account WHERE nickname = $1", account.Profile.Nickname);
            if (owner is not null && owner != suid)
                account.Profile.Nickname = ""; // another player has taken this name since the backup
            var state = JsonSerializer.SerializeToUtf8Bytes(account, AccountJsonContext.Default.Account);
            database.Run(
                "UPDATE account SET state = $1, seal = $2, nickname = $3, version = version + 1 WHERE suid = $4",
                state, AccountDatabase.GetChecksum(state), account.Profile.Nickname, suid);
            foreach (var entry in old.Rows($"SELECT reason, {WalletLedger.Columns} FROM ledger WHERE suid = $1", suid))
                WalletLedger.Write(database, suid, entry);
            return true;
        }
        catch (Exception e)
            when (e is SqliteException { SqliteErrorCode: not AccountDatabase.Full } || AccountDatabase.IsDamage(e))
        {
            return false;
        }
    }
}
