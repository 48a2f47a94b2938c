using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>Changes that count together or not at all: without <see cref="Commit"/> they are taken back.</summary>
sealed class Transaction : IDisposable
{
    readonly Database database;
    readonly Action<bool> watcher;
    bool isDone;

    /// <param name="watcher">Called when the transaction opens, and when it is over.</param>
    public Transaction(Database database, Action<bool> watcher)
    {
        (this.database, this.watcher) = (database, watcher);
        watcher(true);
        database.Run("BEGIN IMMEDIATE");
    }

    public void Commit()
    {
        database.Run("COMMIT");
        isDone = true;
    }

    public void Dispose()
    {
        try
        {
            if (!isDone)
                database.Run("ROLLBACK");
        }
        catch (SqliteException)
        {
            // After a grave error the database has taken the changes back on its own. That error counts.
        }
        watcher(false);
    }
}
