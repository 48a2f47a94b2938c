using System.IO.Hashing;
using System.Runtime.InteropServices;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>A connection to the accounts database. It isn't thread-safe.</summary>
sealed class AccountDatabase : IDisposable
{
    // Saved changes survive a crash of the game. After a power failure, the latest transactions may be missing. The write-ahead
    // log ensures that no transaction is saved only in part.
    static readonly string setup = $"""
        PRAGMA synchronous = NORMAL;
        CREATE TABLE IF NOT EXISTS account (
            suid INTEGER PRIMARY KEY AUTOINCREMENT, pass BLOB NOT NULL UNIQUE, origin TEXT NOT NULL UNIQUE,
            nickname TEXT NOT NULL DEFAULT '' COLLATE NOCASE, version INTEGER NOT NULL, state BLOB NOT NULL);
        INSERT INTO sqlite_sequence (name, seq) SELECT 'account', 100000 WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence);
        CREATE UNIQUE INDEX IF NOT EXISTS account_nickname ON account (nickname) WHERE nickname <> '';
        CREATE TABLE IF NOT EXISTS pass (pass BLOB PRIMARY KEY, suid INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS sign_in (
            kind INTEGER NOT NULL, outside TEXT NOT NULL, suid INTEGER NOT NULL, PRIMARY KEY (kind, outside));
        CREATE INDEX IF NOT EXISTS sign_in_suid ON sign_in (suid);
        CREATE TABLE IF NOT EXISTS standing (
            ranking INTEGER NOT NULL, begin INTEGER NOT NULL, suid INTEGER NOT NULL, points INTEGER NOT NULL,
            country TEXT NOT NULL, PRIMARY KEY (ranking, begin, suid)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS clock (id INTEGER PRIMARY KEY CHECK (id = 1), own INTEGER NOT NULL, computer INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS ledger (
            id INTEGER PRIMARY KEY, suid INTEGER NOT NULL, reason TEXT NOT NULL,
            {WalletLedger.Definitions});
        CREATE TABLE IF NOT EXISTS answer (
            id INTEGER PRIMARY KEY, suid INTEGER NOT NULL, ticks INTEGER NOT NULL, answer BLOB NOT NULL, UNIQUE (suid, ticks));
        -- Finds the latest answers to a player. The unique index above sorts them by request instead.
        CREATE INDEX IF NOT EXISTS answer_suid ON answer (suid);
        """;

    /// <summary>
    /// The version of the file format. Increase it when earlier versions of the game couldn't read the accounts, or
    /// would lose new data by saving them.
    /// </summary>
    public const int Format = 5;

    /// <summary>SQLite's general error code. In an existing file, it probably means that damage has removed a table.</summary>
    const int GeneralError = 1;

    /// <summary>The extended error code for a file whose end is missing.</summary>
    const int Truncated = 522;

    /// <summary>The extended error code for a drive that doesn't support memory-mapped files.</summary>
    const int NoSharedMemory = 5386;

    const int Busy = 5, ReadOnly = 8, InputOutputError = 10, Damaged = 11, CannotOpen = 14, NoDatabase = 26;

    /// <summary>The file control code that asks whether the open file was moved or replaced.</summary>
    const int HasMoved = 20;

    /// <summary>SQLite's error code for a full disk.</summary>
    public const int Full = 13;

    /// <summary>The usual maximum time to wait for a locked file, in seconds.</summary>
    const int LockTimeout = 2;

    /// <summary>
    /// Maximum time to wait for a locked file if the older journal mode is used, in seconds. In this mode, the daily backup
    /// blocks all writing while it reads the file, which can take long on a slow drive. A longer wait would be useless, because
    /// the game gives up a request after the same time.
    /// </summary>
    const int BackupLockTimeout = 20;

    /// <summary>Stored instead of a checksum for accounts that were saved by versions without checksums.</summary>
    public const int NoChecksum = -1;

    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> commands = [];

    public AccountDatabase(string file) : this(file, SqliteOpenMode.ReadWriteCreate)
    {
    }

    AccountDatabase(string file, SqliteOpenMode mode)
    {
        connection = new(new SqliteConnectionStringBuilder
        {
            DataSource = file,
            Mode = mode,
            Pooling = false,
            DefaultTimeout = LockTimeout,
        }.ToString());
        try
        {
            connection.Open();
            if (mode == SqliteOpenMode.ReadOnly)
                return;
            try
            {
                SetUp("WAL");
            }
            catch (SqliteException e) when (e is { SqliteErrorCode: CannotOpen } or { SqliteExtendedErrorCode: NoSharedMemory })
            {
                DisableWriteAheadLog();
                SetUp("TRUNCATE");
                connection.DefaultTimeout = BackupLockTimeout;
            }
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Creates missing tables and updates a file from an earlier version.</summary>
    /// <param name="journal">The journal mode, as SQLite names it.</param>
    void SetUp(string journal)
    {
        var written = Number("PRAGMA user_version");
        if (written > Format)
            throw new NewerSaveDataException();
        CreateTables(journal);
        if (written < Format)
            Run($"PRAGMA user_version = {Format}");
        if (Number("SELECT count(*) FROM pragma_table_info('account') WHERE name = 'seal'") == 0)
            Run("ALTER TABLE account ADD COLUMN seal INTEGER NOT NULL DEFAULT -1");
        // On systems whose language uses another minus sign, earlier versions stored the checksum -1 as a text.
        Run("UPDATE account SET seal = -1 WHERE typeof(seal) = 'text'");
    }

    /// <summary>
    /// Switches from the write-ahead log to the older journal mode. The log needs shared memory, which some network drives and
    /// shared folders don't support. The switch needs exclusive access to the file.
    /// </summary>
    void DisableWriteAheadLog()
    {
        connection.Close();
        connection.Open();
        Run("PRAGMA locking_mode = EXCLUSIVE");
        Run("PRAGMA journal_mode = TRUNCATE");
        Run("PRAGMA locking_mode = NORMAL");
    }

    /// <summary>Creates the missing tables. Reports a full disk, for which SQLite may only return a general error.</summary>
    void CreateTables(string journal)
    {
        var isNew = Number("SELECT count(*) FROM sqlite_schema") == 0;
        try
        {
            Run($"PRAGMA journal_mode = {journal}");
            Run(setup);
        }
        catch (SqliteException e) when (isNew && e.SqliteErrorCode == GeneralError)
        {
            throw new SqliteException($"There is no space for the account database: {e.Message}", Full);
        }
    }

    /// <summary>
    /// Whether another file has replaced the open one, for example in a folder that is synchronised with another computer. Later
    /// changes are then lost.
    /// </summary>
    public bool IsReplaced => connection.Handle is { } open && File.Exists(connection.DataSource)
        && FileControl(open, "main", HasMoved, out var isElsewhere) == 0 && isElsewhere != 0;

    /// <summary>Opens a read-only connection, for backups or for long reads that shouldn't block other requests.</summary>
    public static AccountDatabase OpenReadOnly(string file) => new(file, SqliteOpenMode.ReadOnly);

    public static bool IsDamage(Exception error) =>
        error is SqliteException { SqliteErrorCode: GeneralError or Damaged or NoDatabase }
            or SqliteException { SqliteExtendedErrorCode: Truncated } or InvalidDataException or JsonException;

    /// <summary>Returns whether an error means that the file can't be accessed, for example because the disk is full.</summary>
    public static bool IsStorageError(Exception error) => error is IOException or UnauthorizedAccessException
        or SqliteException { SqliteErrorCode: Busy or ReadOnly or InputOutputError or Full or CannotOpen };

    /// <summary>Returns the checksum of a saved account. It is needed because SQLite doesn't detect damaged contents.</summary>
    public static long GetChecksum(byte[] state) => Crc32.HashToUInt32(state);

    /// <summary>Runs an SQL statement and returns the number of changed rows.</summary>
    public int Run(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteNonQuery();

    /// <summary>Runs a query and returns the first row, or null if there is none.</summary>
    public object[]? Row(string sql, params ReadOnlySpan<object> values)
    {
        using var reader = Prepare(sql, values).ExecuteReader();
        if (!reader.Read())
            return null;
        var row = new object[reader.FieldCount];
        reader.GetValues(row);
        return row;
    }

    public long? Number(string sql, params ReadOnlySpan<object> values) => Row(sql, values) is [long number] ? number : null;

    public List<object[]> Rows(string sql, params ReadOnlySpan<object> values)
    {
        var rows = new List<object[]>();
        using var reader = Prepare(sql, values).ExecuteReader();
        while (reader.Read())
        {
            rows.Add(new object[reader.FieldCount]);
            reader.GetValues(rows[^1]);
        }
        return rows;
    }

    public void Dispose()
    {
        foreach (var command in commands.Values)
            command.Dispose();
        connection.Dispose();
    }

    [DllImport("e_sqlite3", EntryPoint = "sqlite3_file_control")]
    static extern int FileControl(
        SQLitePCL.sqlite3 database, [MarshalAs(UnmanagedType.LPUTF8Str)] string name, int question, out int answer);

    SqliteCommand Prepare(string sql, ReadOnlySpan<object> values)
    {
        if (!commands.TryGetValue(sql, out var command))
        {
            commands[sql] = command = connection.CreateCommand();
            command.CommandText = sql;
            for (var i = 1; i <= values.Length; i++)
                command.Parameters.Add(new($"${i}", null));
        }
        for (var i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i];
        return command;
    }
}
