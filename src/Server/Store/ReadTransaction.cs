using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>A read transaction. Its connection doesn't see changes by other connections until it is disposed.</summary>
readonly ref struct ReadTransaction
{
    readonly AccountDatabase database;

    public ReadTransaction(AccountDatabase database)
    {
        this.database = database;
        database.Run("BEGIN");
    }

    public void Dispose()
    {
        try
        {
            database.Run("ROLLBACK");
        }
        catch (SqliteException)
        {
            // SQLite has already ended the transaction because the file is damaged. Only the original error matters.
        }
    }
}
