using System.IO.Hashing;
using System.Runtime.InteropServices;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>A connection to the accounts' file. It isn't safe for several threads.</summary>
sealed class Database : IDisposable
{
    // A finished transaction survives the program's end at any moment. Only a power cut may take the last ones back, whole.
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
            {Ledger.Definitions});
        CREATE TABLE IF NOT EXISTS answer (
            id INTEGER PRIMARY KEY, suid INTEGER NOT NULL, ticks INTEGER NOT NULL, answer BLOB NOT NULL, UNIQUE (suid, ticks));
        -- In the order in which they were given; the unique one sorts them by request.
        CREATE INDEX IF NOT EXISTS answer_suid ON answer (suid);
        """;

    /// <summary>
    /// Rises when earlier versions of the game couldn't read what this one writes, or would lose some of it: they save an
    /// account without what they don't know.
    /// </summary>
    public const int Format = 5;

    /// <summary>The file doesn't have what every one of ours has: its own table of contents is spoilt.</summary>
    const int Nonsense = 1;

    /// <summary>The end of the file is missing. Otherwise it would count as one that can't be written.</summary>
    const int CutShort = 522;

    /// <summary>The drive can't map the file into memory.</summary>
    const int NoSharedMemory = 5386;

    const int Busy = 5, ReadOnly = 8, Unwritable = 10, Damaged = 11, CannotOpen = 14, NoDatabase = 26;

    /// <summary>A question to the open file itself.</summary>
    const int HasMoved = 20;

    /// <summary>The disk has no room left.</summary>
    public const int Full = 13;

    /// <summary>Seconds to wait for another program that holds the file.</summary>
    const int Patience = 2;

    /// <summary>
    /// The same with the older kind of journal, where nobody can write while somebody reads: the day's copy of a slow drive may
    /// take so long. A player's game asks again for as long as this before it speaks of a bad line.
    /// </summary>
    const int PatienceWithReaders = 20;

    /// <summary>The seal of accounts that an earlier version has saved.</summary>
    public const int Unsealed = -1;

    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> commands = [];

    public Database(string file) : this(file, SqliteOpenMode.ReadWriteCreate)
    {
    }

    Database(string file, SqliteOpenMode mode)
    {
        connection = new(new SqliteConnectionStringBuilder
        {
            DataSource = file,
            Mode = mode,
            Pooling = false,
            DefaultTimeout = Patience,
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
                LeaveJournal();
                SetUp("TRUNCATE");
                connection.DefaultTimeout = PatienceWithReaders;
            }
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <param name="journal">How changes are kept until they are whole.</param>
    void SetUp(string journal)
    {
        var written = Number("PRAGMA user_version");
        if (written > Format)
            throw new NewerFilesException();
        MakeTables(journal);
        if (written < Format)
            Run($"PRAGMA user_version = {Format}");
        if (Number("SELECT count(*) FROM pragma_table_info('account') WHERE name = 'seal'") == 0)
            Run("ALTER TABLE account ADD COLUMN seal INTEGER NOT NULL DEFAULT -1");
        // Earlier versions wrote that number by the country's rules, and it became a word where the minus is another sign.
        Run("UPDATE account SET seal = -1 WHERE typeof(seal) = 'text'");
    }

    /// <summary>
    /// Connections agree on the usual journal by memory that they share, which some network drives and shared folders don't have.
    /// There the older kind does. To change it, this one has to be alone for a moment.
    /// </summary>
    void LeaveJournal()
    {
        connection.Close();
        connection.Open();
        Run("PRAGMA locking_mode = EXCLUSIVE");
        Run("PRAGMA journal_mode = TRUNCATE");
        Run("PRAGMA locking_mode = NORMAL");
    }

    /// <summary>A full disk can take a new file's first table and lose it at once: then the next step doesn't find it.</summary>
    void MakeTables(string journal)
    {
        var isNew = Number("SELECT count(*) FROM sqlite_schema") == 0;
        try
        {
            Run($"PRAGMA journal_mode = {journal}");
            Run(setup);
        }
        catch (SqliteException e) when (isNew && e.SqliteErrorCode == Nonsense)
        {
            throw new SqliteException($"The accounts have no room: {e.Message}", Full);
        }
    }

    /// <summary>
    /// Another file lies in this one's place, as when a synchronised folder brings the one of another computer. What is written
    /// from now on, nobody finds again.
    /// </summary>
    public bool IsReplaced => connection.Handle is { } open && File.Exists(connection.DataSource)
        && Control(open, "main", HasMoved, out var isElsewhere) == 0 && isElsewhere != 0;

    /// <summary>Another connection, for a long look that nobody should wait for.</summary>
    public static Database ToRead(string file) => new(file, SqliteOpenMode.ReadOnly);

    /// <summary>What the file says makes no sense.</summary>
    public static bool IsDamage(Exception error) =>
        error is SqliteException { SqliteErrorCode: Nonsense or Damaged or NoDatabase }
            or SqliteException { SqliteExtendedErrorCode: CutShort } or InvalidDataException or JsonException;

    /// <summary>Nothing can be saved: the disk is full, or somebody has protected or locked the file.</summary>
    public static bool IsNoRoom(Exception error) => error is IOException or UnauthorizedAccessException
        or SqliteException { SqliteErrorCode: Busy or ReadOnly or Unwritable or Full or CannotOpen };

    /// <summary>Tells whether an account is still what was written: the file itself wouldn't notice.</summary>
    public static long SealOf(byte[] state) => Crc32.HashToUInt32(state);

    /// <returns>How many rows have changed.</returns>
    public int Run(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteNonQuery();

    /// <returns>The first row, or null when there is none.</returns>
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
    static extern int Control(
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
