using Microsoft.Data.Sqlite;
using Server;

/// <summary>What the player's files lie on. A folder in the place of a file that is to come stands for a lack of room.</summary>
public sealed class Disk(params string[] files)
{
    public bool IsFull
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            foreach (var coming in files.Select(static file => file + ".new"))
            {
                if (value)
                    Directory.CreateDirectory(coming);
                else
                    Directory.Delete(coming);
            }
        }
    }

    /// <summary>The servers are about to save something.</summary>
    public void Save(bool begins)
    {
        if (begins && IsFull)
            throw new SqliteException("database or disk is full", Database.Full);
    }
}
