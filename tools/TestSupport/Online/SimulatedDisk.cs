using Microsoft.Data.Sqlite;
using Server;

/// <summary>Simulates a disk that can be full. To make writing fail, it creates folders with the new files' names.</summary>
public sealed class SimulatedDisk(params string[] files)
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

    /// <summary>Called before (true) and after (false) the servers save. Saving fails if the disk is full.</summary>
    public void Save(bool begins)
    {
        if (begins && IsFull)
            throw new SqliteException("database or disk is full", AccountDatabase.Full);
    }
}
