using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>The one connection to the accounts' file. It isn't safe for several threads.</summary>
sealed class Database : IDisposable
{
    // A finished transaction survives the program's end at any moment. Only a power cut may take the last ones back, whole.
    const string Setup = """
        PRAGMA journal_mode = WAL;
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
        CREATE TABLE IF NOT EXISTS ledger (
            id INTEGER PRIMARY KEY, suid INTEGER NOT NULL, reason TEXT NOT NULL,
            gold INTEGER NOT NULL, free_gold INTEGER NOT NULL, cash INTEGER NOT NULL, free_cash INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS answer (
            id INTEGER PRIMARY KEY, suid INTEGER NOT NULL, ticks INTEGER NOT NULL, answer BLOB NOT NULL, UNIQUE (suid, ticks));
        """;

    const int Damaged = 11, NoDatabase = 26;

    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> commands = [];

    Database(string file)
    {
        connection = new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        try
        {
            connection.Open();
            Run(Setup);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Opens the file, or makes a new one. A damaged one is put aside: without accounts nobody could play.</summary>
    /// <param name="isDamaged">The accounts are in a file beside this one, for somebody who can mend it.</param>
    public static Database Open(string file, out bool isDamaged)
    {
        isDamaged = false;
        try
        {
            return new(file);
        }
        catch (SqliteException e) when (e.SqliteErrorCode is Damaged or NoDatabase)
        {
            isDamaged = true;
            File.Move(file, file + ".damaged", overwrite: true);
            File.Delete(file + "-wal");
            File.Delete(file + "-shm");
            return new(file);
        }
    }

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

    public List<long> Numbers(string sql)
    {
        var numbers = new List<long>();
        using var reader = Prepare(sql, []).ExecuteReader();
        while (reader.Read())
            numbers.Add(reader.GetInt64(0));
        return numbers;
    }

    public void Dispose()
    {
        foreach (var command in commands.Values)
            command.Dispose();
        connection.Dispose();
    }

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
