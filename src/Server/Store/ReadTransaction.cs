using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>A read transaction. Until it is disposed, the connection doesn't see changes made by other connections.</summary>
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
