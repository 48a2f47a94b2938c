using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Server;

/// <summary>
/// Stores the players' accounts, the ledger of their wallets and the responses to their requests. Callers change a copy of an
/// account. The copy, its ledger entries and the response are saved in one transaction.
/// </summary>
sealed partial class AccountStore : IAccountReader, IDisposable
{
    /// <summary>Number of responses stored in full for each account. Of older ones, only the timestamp is kept.</summary>
    const int AnswersKept = 64;

    /// <summary>The lowest random value for <see cref="FirstSuid"/>. Earlier versions could assign lower player IDs.</summary>
    public const int LowestSuid = 1_000_000;

    /// <summary>The version of an account that hasn't been changed since its creation.</summary>
    const int NewVersion = 1;

    readonly Lock gate = new();

    /// <summary>The lock for long operations on the file. Code that also needs <see cref="gate"/> takes this one first.</summary>
    readonly Lock maintenanceLock = new();

    readonly AccountDatabaseFile file;
    readonly Action<bool> watcher;
    AccountDatabase database;

    /// <param name="file">The path of the database, or ":memory:" for one that is never saved.</param>
    /// <param name="watcher">Called with true when a transaction begins and with false when it has ended.</param>
    public AccountStore(string file, Action<bool>? watcher = null)
    {
        this.file = new(file);
        database = this.file.Open(out var repair);
        LastRepair = repair;
        this.watcher = watcher ?? (static _ => { });
    }

    /// <summary>The last repair of the database, or null if none was necessary.</summary>
    public AccountDatabaseRepair? LastRepair { get; private set; }

    /// <summary>
    /// New accounts get player IDs above this one, unless the database already has high IDs. Each installation uses another
    /// value, so that two servers don't assign the same IDs. Games store settings by player ID and would mix them up.
    /// </summary>
    public long FirstSuid { get; init; }

    /// <summary>
    /// Creates an account and returns its player ID. A repeated request returns the same ID. Returns null if the account has been
    /// changed since its creation, because the game must then have received an earlier response.
    /// </summary>
    /// <param name="pass">The secret login ID that the player's device will use.</param>
    /// <param name="origin">Identifies the request.</param>
    public long? Create(string pass, string origin, Func<long, Account> create)
    {
        lock (gate)
        {
            if (database.Row("SELECT suid, version FROM account WHERE origin = $1", origin) is [long known, long version])
            {
                if (version > NewVersion)
                    return null;
                // The game has repeated its request and may receive either response. Each response contains another login ID, so
                // both IDs must be valid.
                AddPass(known, pass);
                return known;
            }
            using var change = new DatabaseTransaction(database, watcher);
            database.Run(
                "UPDATE sqlite_sequence SET seq = $1 WHERE name = 'account' AND seq < min($1, $2)", FirstSuid, LowestSuid);
            database.Run(
                "INSERT INTO account (pass, origin, version, state, seal) VALUES ($1, $2, 0, x'', -1)", Hash(pass), origin);
            var account = create(database.Number("SELECT last_insert_rowid()")!.Value);
            Write(account, JsonSerializer.SerializeToUtf8Bytes(account, AccountJsonContext.Default.Account));
            change.Commit();
            return account.Suid;
        }
    }

    public long? FindByPass(string pass)
    {
        lock (gate)
        {
            return database.Number("SELECT suid FROM account WHERE pass = $1", Hash(pass))
                ?? database.Number("SELECT suid FROM pass WHERE pass = $1", Hash(pass));
        }
    }

    public long? FindByNickname(string nickname)
    {
        lock (gate)
            // The index excludes empty names. SQLite only uses it if the query excludes them, too.
            return database.Number("SELECT suid FROM account WHERE nickname = $1 AND nickname <> ''", nickname);
    }

    public Account? Find(long suid)
    {
        lock (gate)
            return Read(database, suid);
    }

    /// <summary>Returns the stored response to a request that has already changed the account, or null if none exists.</summary>
    /// <param name="ticks">The timestamp that identifies the request.</param>
    /// <returns>Returns an empty array if the response is no longer stored.</returns>
    public byte[]? FindAnswer(long suid, long ticks)
    {
        lock (gate)
            return database.Row("SELECT answer FROM answer WHERE suid = $1 AND ticks = $2", suid, ticks)?[0] as byte[];
    }

    /// <summary>Changes and saves an account. If it was saved elsewhere in the meantime, the change is made again.</summary>
    public T Change<T>(long suid, Func<Account, T> change)
    {
        while (true)
        {
            var account = Find(suid) ?? throw new KeyNotFoundException($"There is no account {suid}.");
            var result = change(account);
            if (TrySave(account))
                return result;
        }
    }

    public void Change(long suid, Action<Account> change) => Change(suid, account =>
    {
        change(account);
        return true;
    });

    /// <summary>
    /// Saves the changes to an account and to those in <see cref="Account.SavedTogether"/>, with the response to the request.
    /// Returns false and saves nothing if a changed account was saved elsewhere since it was read.
    /// </summary>
    /// <param name="ticks">The timestamp that identifies the request.</param>
    public bool TrySave(Account account, long ticks = 0, byte[]? answer = null)
    {
        var changed = account.SavedTogether.Prepend(account)
            .Select(static each => (Account: each, State: JsonSerializer.SerializeToUtf8Bytes(
                each, AccountJsonContext.Default.Account)))
            .Where(static each => !each.State.AsSpan().SequenceEqual(each.Account.SavedState)).ToList();
        if (changed.Count == 0)
            return true;
        lock (gate)
        {
            using var change = new DatabaseTransaction(database, watcher);
            if (!changed.TrueForAll(each => Write(each.Account, each.State)))
                return false;
            if (answer is not null)
                SaveAnswer(account.Suid, ticks, answer);
            change.Commit();
            return true;
        }
    }

    /// <summary>Checks the whole database and compares every wallet with its ledger.</summary>
    /// <exception cref="InvalidDataException">Thrown if the file is damaged, or if a wallet doesn't match its ledger.</exception>
    public void Check()
    {
        lock (gate)
        {
            if (AccountDatabaseCheck.FindDamaged(database) is not { } damaged)
                throw new InvalidDataException("The account database is damaged.");
            if (damaged.Count > 0)
                throw new InvalidDataException($"Damaged or inconsistent accounts: {string.Join(", ", damaged)}.");
        }
    }

    /// <summary>Whether the file still has to be checked. Large files aren't checked at the start.</summary>
    public bool NeedsCheck => !file.IsChecked;

    /// <summary>
    /// Checks the whole file and restores damaged accounts from a backup. Returns false if the file was intact. If the disk is
    /// too full for the repair, an exception is thrown, and the intact accounts remain usable.
    /// </summary>
    public bool Repair()
    {
        lock (maintenanceLock)
        {
            if (file.Check())
                return false;
            lock (gate)
            {
                database.Dispose();
                try
                {
                    database = file.Open(out var repair, isWhole: true);
                    LastRepair = repair;
                }
                catch (Exception error) when (AccountDatabase.IsStorageError(error))
                {
                    database = file.OpenDamaged() ?? database;
                    throw;
                }
            }
            return true;
        }
    }

    public SavedServerTime? FindClock()
    {
        lock (gate)
        {
            return database.Row("SELECT own, computer FROM clock") is [long own, long computer]
                ? new(new(own, TimeSpan.Zero), new(computer, TimeSpan.Zero)) : null;
        }
    }

    public void Save(SavedServerTime clock)
    {
        lock (gate)
            database.Run("INSERT OR REPLACE INTO clock VALUES (1, $1, $2)", clock.Own.UtcTicks, clock.Computer.UtcTicks);
    }

    /// <summary>Backs up the database, unless the last backup is less than a day old.</summary>
    /// <param name="isLast">Whether the game is closing. A small database is then backed up in any case.</param>
    public void BackUp(DateTimeOffset now, bool isLast = false)
    {
        lock (maintenanceLock)
        {
            lock (gate)
            {
                if (database.Row("SELECT 1 FROM account LIMIT 1") is null)
                    return;
            }
            file.BackUp(now, isLast, emptyJournal: EmptyJournal);
        }
    }

    /// <summary>
    /// If another file has replaced the database, empties the journal, which must not be applied to that file. Returns false if
    /// the database hasn't been replaced.
    /// </summary>
    public bool EmptyJournalIfReplaced()
    {
        lock (gate)
        {
            if (!database.IsReplaced)
                return false;
            EmptyJournal();
            return true;
        }
    }

    public void Dispose()
    {
        lock (maintenanceLock)
        {
            lock (gate)
            {
                EmptyJournalIfReplaced();
                database.Dispose();
            }
            file.CreateEmptyJournal();
        }
    }

    void EmptyJournal()
    {
        lock (gate)
            database.Row("PRAGMA wal_checkpoint(TRUNCATE)");
    }

    /// <summary>Reads an account. Returns null if it doesn't exist, and throws an exception if it is damaged.</summary>
    internal static Account? Read(AccountDatabase database, long suid)
    {
        var row = database.Row("SELECT version, state, seal FROM account WHERE suid = $1", suid);
        if (row is not [long version, byte[] state, long seal])
            return null;
        var isWhole = seal == AccountDatabase.NoChecksum || seal == AccountDatabase.GetChecksum(state);
        if (!isWhole || JsonSerializer.Deserialize(state, AccountJsonContext.Default.Account) is not { } account)
            throw new InvalidDataException($"Account {suid} is damaged.");
        (account.Version, account.SavedState) = (version, state);
        return account;
    }

    bool Write(Account account, byte[] state)
    {
        var isCurrent = database.Run(
            "UPDATE account SET state = $1, seal = $2, nickname = $3, version = version + 1 WHERE suid = $4 AND version = $5",
            state, AccountDatabase.GetChecksum(state), account.Profile.Nickname, account.Suid, account.Version) == 1;
        if (!isCurrent)
            return false;
        foreach (var entry in account.Wallet.Entries)
            WalletLedger.Write(database, account.Suid, [entry.Reason.ToString(), .. WalletLedger.AmountsOf(entry)]);
        WriteStandings(account);
        return true;
    }

    void SaveAnswer(long suid, long ticks, byte[] answer)
    {
        database.Run("INSERT INTO answer (suid, ticks, answer) VALUES ($1, $2, $3)", suid, ticks, answer);
        // Remove the content of an old response. Its row is deleted and inserted again without content, because an update would
        // leave most of its database page unused.
        var old = database.Row(
            """
            DELETE FROM answer
            WHERE id = (SELECT id FROM answer WHERE suid = $1 ORDER BY id DESC LIMIT 1 OFFSET $2)
            RETURNING id, suid, ticks
            """,
            suid, AnswersKept);
        if (old is not null)
            database.Run("INSERT INTO answer (id, suid, ticks, answer) VALUES ($1, $2, $3, x'')", old);
    }

    internal static byte[] Hash(string pass) => SHA256.HashData(Encoding.UTF8.GetBytes(pass));
}
