using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Server;

/// <summary>
/// Keeps the accounts, a row each, with the ledger of their wallets and the answers that their requests got. Whoever changes
/// an account works on a copy. Copy, ledger and answer are saved together or not at all, so a crash leaves no half of them.
/// </summary>
sealed partial class AccountStore : IDisposable
{
    /// <summary>Answers that are kept in full for each account; of the older ones only their numbers remain.</summary>
    const int AnswersKept = 64;

    /// <summary>Earlier versions have given out lower ones.</summary>
    public const int LowestOwnNumber = 1_000_000;

    /// <summary>An account's version until its player first changes it.</summary>
    const int NewVersion = 1;

    readonly Lock gate = new();

    /// <summary>For long work on the whole file, which holds nobody up. Whoever needs both takes this one first.</summary>
    readonly Lock care = new();

    readonly AccountFile file;
    readonly Action<bool> watcher;
    Database database;

    /// <param name="file">":memory:" keeps nothing.</param>
    /// <param name="watcher">Called when a transaction opens, and when it is over.</param>
    public AccountStore(string file, Action<bool>? watcher = null)
    {
        this.file = new(file);
        database = this.file.Open(out var mended);
        Mended = mended;
        this.watcher = watcher ?? (static _ => { });
    }

    /// <summary>The file was damaged, and another has taken its place.</summary>
    public Mended? Mended { get; private set; }

    /// <summary>
    /// From here on new players of this file are counted, until there are some with such high numbers: what a game remembers of
    /// its player at home counts for nobody at a friend's. Those who are there keep theirs, which earlier versions began alike
    /// everywhere.
    /// </summary>
    public long FirstNumber { get; init; }

    /// <summary>Takes in a new account under a pass that only its player will know.</summary>
    /// <param name="origin">Names the request for it. The same request sent again finds the same account.</param>
    /// <returns>
    /// The player's number. Null when the account of that request has been played with: its player has their pass, and whoever
    /// sends the request once more mustn't get another.
    /// </returns>
    public long? Create(string pass, string origin, Func<long, Account> make)
    {
        lock (gate)
        {
            if (database.Row("SELECT suid, version FROM account WHERE origin = $1", origin) is [long known, long version])
            {
                if (version > NewVersion)
                    return null;
                AddPass(known, pass); // the game has heard one answer of the two, and nobody knows which
                return known;
            }
            using var change = new Transaction(database, watcher);
            database.Run(
                "UPDATE sqlite_sequence SET seq = $1 WHERE name = 'account' AND seq < min($1, $2)", FirstNumber, LowestOwnNumber);
            database.Run(
                "INSERT INTO account (pass, origin, version, state, seal) VALUES ($1, $2, 0, x'', -1)", Hash(pass), origin);
            var account = make(database.Number("SELECT last_insert_rowid()")!.Value);
            Write(account, JsonSerializer.SerializeToUtf8Bytes(account, AccountJson.Default.Account));
            change.Commit();
            return account.Suid;
        }
    }

    /// <returns>The player's number, or null when the pass opens no account.</returns>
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
        // The index has no empty names, and helps only a search that says so.
        lock (gate)
            return database.Number("SELECT suid FROM account WHERE nickname = $1 AND nickname <> ''", nickname);
    }

    /// <returns>A copy of the account, or null when there is none.</returns>
    public Account? Find(long suid)
    {
        lock (gate)
            return Read(database, suid);
    }

    /// <summary>The answer to a request that has already changed the account.</summary>
    /// <param name="ticks">The request's own number.</param>
    /// <returns>Null for a new request; empty for one of long ago.</returns>
    public byte[]? FindAnswer(long suid, long ticks)
    {
        lock (gate)
            return database.Row("SELECT answer FROM answer WHERE suid = $1 AND ticks = $2", suid, ticks)?[0] as byte[];
    }

    /// <summary>
    /// Changes an account. Should somebody else save it in the meantime, the change starts again from their state.
    /// </summary>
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

    /// <summary>Saves a changed account together with the answer to the request that changed it.</summary>
    /// <returns>False when somebody else has saved the account since this copy was read: then nothing is written.</returns>
    public bool TrySave(Account account, long ticks = 0, byte[]? answer = null)
    {
        var state = JsonSerializer.SerializeToUtf8Bytes(account, AccountJson.Default.Account);
        if (state.AsSpan().SequenceEqual(account.SavedState))
            return true;
        lock (gate)
        {
            using var change = new Transaction(database, watcher);
            if (!Write(account, state))
                return false;
            if (answer is not null)
                Remember(account.Suid, ticks, answer);
            change.Commit();
            return true;
        }
    }

    /// <summary>Reads everything and compares every wallet with its ledger.</summary>
    /// <exception cref="InvalidDataException">The file is damaged, or the two differ.</exception>
    public void Check()
    {
        lock (gate)
        {
            if (Inspection.Damaged(database) is not { } damaged)
                throw new InvalidDataException("The accounts' file is damaged.");
            if (damaged.Count > 0)
                throw new InvalidDataException($"Damaged, or unlike their ledgers: {string.Join(", ", damaged)}.");
        }
    }

    /// <summary>The file was too large to be looked at before the first player came.</summary>
    public bool IsUnchecked => !file.IsChecked;

    /// <summary>
    /// Looks at the whole file. What makes no sense in it comes from a sound copy. Where a full disk has no room for that, the
    /// file stays as it is: all others can still play.
    /// </summary>
    /// <returns>False when the file is all right.</returns>
    public bool Heal()
    {
        lock (care)
        {
            if (file.Check())
                return false;
            lock (gate)
            {
                database.Dispose();
                try
                {
                    database = file.Open(out var mended, isWhole: true);
                    Mended = mended;
                }
                catch (Exception trouble) when (Database.IsNoRoom(trouble))
                {
                    database = file.OpenAsItIs() ?? database;
                    throw;
                }
            }
            return true;
        }
    }

    /// <summary>The date that these accounts have lived to.</summary>
    public ClockState? FindClock()
    {
        lock (gate)
        {
            return database.Row("SELECT own, computer FROM clock") is [long own, long computer]
                ? new(new(own, TimeSpan.Zero), new(computer, TimeSpan.Zero)) : null;
        }
    }

    public void Save(ClockState clock)
    {
        lock (gate)
            database.Run("INSERT OR REPLACE INTO clock VALUES (1, $1, $2)", clock.Own.UtcTicks, clock.Computer.UtcTicks);
    }

    /// <summary>Makes the day's copy, unless it is there.</summary>
    /// <param name="isLast">The game closes: then the newest copy is made again.</param>
    public void Copy(DateTimeOffset now, bool isLast = false)
    {
        lock (care)
        {
            lock (gate)
            {
                if (database.Row("SELECT 1 FROM account LIMIT 1") is null)
                    return; // there is nothing to keep yet
            }
            file.Copy(now, isLast, settle: EmptyJournal);
        }
    }

    /// <summary>
    /// Another file may have taken the place of this one, which is lost when the game ends. Then the journal is emptied: the next
    /// start would read it into the other file.
    /// </summary>
    /// <returns>False when the file is still in its place.</returns>
    public bool GiveWay()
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
        lock (care)
        {
            lock (gate)
            {
                GiveWay();
                database.Dispose();
            }
            file.LeaveEmptyJournal();
        }
    }

    void EmptyJournal()
    {
        lock (gate)
            database.Row("PRAGMA wal_checkpoint(TRUNCATE)");
    }

    /// <exception cref="InvalidDataException">It isn't what was written.</exception>
    internal static Account? Read(Database database, long suid)
    {
        var row = database.Row("SELECT version, state, seal FROM account WHERE suid = $1", suid);
        if (row is not [long version, byte[] state, long seal])
            return null;
        var isWhole = seal == Database.Unsealed || seal == Database.SealOf(state);
        if (!isWhole || JsonSerializer.Deserialize(state, AccountJson.Default.Account) is not { } account)
            throw new InvalidDataException($"Account {suid} is damaged.");
        (account.Version, account.SavedState) = (version, state);
        return account;
    }

    bool Write(Account account, byte[] state)
    {
        var isMine = database.Run(
            "UPDATE account SET state = $1, seal = $2, nickname = $3, version = version + 1 WHERE suid = $4 AND version = $5",
            state, Database.SealOf(state), account.Profile.Nickname, account.Suid, account.Version) == 1;
        if (!isMine)
            return false;
        foreach (var entry in account.Wallet.Entries)
            Ledger.Write(database, account.Suid, [entry.Reason.ToString(), .. Ledger.AmountsOf(entry)]);
        WriteStandings(account);
        return true;
    }

    void Remember(long suid, long ticks, byte[] answer)
    {
        database.Run("INSERT INTO answer (suid, ticks, answer) VALUES ($1, $2, $3)", suid, ticks, answer);
        // Emptied in its place, an answer would leave most of a page unused for ever.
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
