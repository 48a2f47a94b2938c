using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>As long as it lasts, its connection sees the file as it was at the beginning, whatever others write.</summary>
readonly ref struct Moment
{
    readonly Database database;

    public Moment(Database database)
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
            // A damaged file has ended it already. That damage counts.
        }
    }
}
