using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>A database transaction. It is rolled back on disposal unless <see cref="Commit"/> was called.</summary>
sealed class DatabaseTransaction : IDisposable
{
    readonly AccountDatabase database;
    readonly Action<bool> watcher;
    bool isDone;

    /// <param name="watcher">Called with true when the transaction begins and with false when it has ended.</param>
    public DatabaseTransaction(AccountDatabase database, Action<bool> watcher)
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
            // SQLite has already rolled back the transaction after a serious error. Only the original error matters.
        }
        watcher(false);
    }
}
