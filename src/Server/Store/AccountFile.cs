using Engine;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// The file of the accounts database, with daily backups beside it. A damaged file is renamed and replaced by the newest intact
/// backup. If only some accounts are damaged, only these are restored.
/// </summary>
/// <param name="path">The path of the database, or ":memory:" for one that is never saved.</param>
sealed class AccountFile(string path)
{
    /// <summary>
    /// Largest file, in bytes, that is checked completely when it is opened. Larger files are checked later, so that
    /// the game starts without delay.
    /// </summary>
    const long SoonChecked = 16 << 20;

    /// <summary>Free disk space needed to create a database, in bytes. The first hours of play write about as much.</summary>
    const int FirstRoom = 8 << 20;

    const int CopiesKept = 7;
    const string CopyEnding = ".copy-", DamagedEnding = ".damaged-", JournalEnding = "-wal";

    static readonly TimeSpan copyPeriod = TimeSpan.FromDays(1);

    readonly bool isKept = path != ":memory:";

    /// <summary>
    /// Path of the temporary file that a copy is written to. The copy is moved to its final place once it
    /// is complete and flushed to disk.
    /// </summary>
    readonly string unfinished = path + ".new";

    /// <summary>Whether the whole file has been checked since the start.</summary>
    public bool IsChecked { get; private set; }

    /// <summary>
    /// Opens the database and restores it from a backup if it is damaged or lost. A new file is only
    /// created if there are no backups.
    /// </summary>
    /// <param name="mended">The repair that was necessary, or null if the file was intact.</param>
    /// <param name="isWhole">Whether to check the whole file even if it is large.</param>
    public Database Open(out DatabaseRepair? mended, bool isWhole = false)
    {
        var size = isKept && File.Exists(path) ? new FileInfo(path).Length : 0;
        if (isKept && size == 0)
            TryRoom();
        IsChecked = isWhole || size <= SoonChecked;
        var isLost = isKept && size == 0 && Copies().Any();
        mended = null;
        return (isLost ? null : TryOpen(IsChecked, out mended)) ?? Replace(out mended);
    }

    /// <summary>Opens a damaged database without repairing it, so that its intact accounts stay usable.</summary>
    /// <returns>The database, or null if it can't be read.</returns>
    public Database? OpenAsItIs()
    {
        IsChecked = false;
        return TryOpen(isChecked: false, out _);
    }

    /// <summary>Returns whether the whole file is intact. Other connections can read and write during the check.</summary>
    public bool Check()
    {
        IsChecked = true;
        if (!isKept)
            return true;
        using var aside = Database.ToRead(path);
        return DatabaseCheck.Damaged(aside) is { Count: 0 };
    }

    /// <exception cref="IOException">The disk is almost full.</exception>
    void TryRoom()
    {
        try
        {
            File.WriteAllBytes(unfinished, new byte[FirstRoom]);
        }
        finally
        {
            LockedFileRetry.Run(() => File.Delete(unfinished));
        }
    }

    /// <summary>Moves the damaged file away and puts the newest intact backup in its place.</summary>
    Database Replace(out DatabaseRepair mended)
    {
        foreach (var copy in Copies())
        {
            // Copy the backup first: if the disk is full, the old file stays where it is.
            CopyWhole(copy, unfinished);
            PutAside();
            Finish(path);
            if (TryOpen(isChecked: true, out _) is { } database)
            {
                mended = new(DateOf(copy));
                return database;
            }
            File.Delete(path); // this backup is damaged, too
        }
        PutAside();
        mended = new(From: null);
        return new(path);
    }

    /// <summary>
    /// Creates an empty journal beside the closed database, to be copied together with it. If such a copy replaces the database
    /// of a game that has crashed, that game's old journal must not be applied to it.
    /// </summary>
    public void LeaveEmptyJournal()
    {
        if (!isKept)
            return;
        try
        {
            new FileStream(path + JournalEnding, FileMode.CreateNew).Dispose();
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            // The disk is full. An existing journal may still be needed, so it stays.
        }
    }

    /// <summary>
    /// Backs up the database, unless the last backup is less than a day old. Other connections can read and write meanwhile.
    /// </summary>
    /// <param name="isLast">
    /// Whether the game is closing. A small database is then backed up even if there is a recent backup. If the last two backups
    /// are less than a day apart, the newer one is overwritten.
    /// </param>
    /// <param name="settle">Writes the contents of the journal into the database file.</param>
    public void Copy(DateTimeOffset now, bool isLast, Action settle)
    {
        if (!isKept)
            return;
        string[] copies = [.. Copies()];
        if (copies is [var youngest, ..] && IsOfOneDay(now, DateOf(youngest)) && !(isLast && IsSmall))
            return;
        LockedFileRetry.Run(() => File.Delete(unfinished));
        using (var aside = Database.ToRead(path))
        {
            if (DatabaseCheck.Damaged(aside) is not { Count: 0 })
                return; // a damaged file must not replace an intact backup
            aside.Run("VACUUM INTO $1", unfinished);
        }
        // If the journal is lost, the database must be at least as new as its backup.
        settle();
        File.SetLastWriteTimeUtc(unfinished, now.UtcDateTime);
        var isRenewed = copies is [var last, var before, ..] && IsOfOneDay(DateOf(last), DateOf(before));
        Finish(path + CopyEnding + (copies.Length == 0 ? 1 : NumberOf(copies[0]) + (isRenewed ? 0 : 1)));
        foreach (var old in Copies().Skip(CopiesKept))
            File.Delete(old);
    }

    bool IsSmall => new FileInfo(path).Length <= SoonChecked;

    static bool IsOfOneDay(DateTimeOffset one, DateTimeOffset other) => (one - other).Duration() < copyPeriod;

    /// <summary>
    /// Moves the finished temporary file to its place. Even after a power failure, the target is either complete or unchanged.
    /// </summary>
    void Finish(string place) => LockedFileRetry.Run(() =>
    {
        using (var written = new FileStream(unfinished, FileMode.Open))
            written.Flush(flushToDisk: true);
        File.Move(unfinished, place, overwrite: true);
    });

    /// <returns>The database, or null if the file is damaged beyond repair.</returns>
    Database? TryOpen(bool isChecked, out DatabaseRepair? mended)
    {
        mended = null;
        Database? database = null;
        var isOpen = false;
        try
        {
            database = new(path);
            var damaged = isKept && isChecked ? DatabaseCheck.Damaged(database) : [];
            if (damaged is null)
                return null;
            if (damaged.Count > 0)
            {
                database.Row("PRAGMA wal_checkpoint(TRUNCATE)");
                CopyWhole(path, NewPlaceAside());
                mended = new(DatabaseCheck.Mend(database, damaged, [.. Copies()]));
            }
            isOpen = true;
            return database;
        }
        catch (SqliteException e) when (Database.IsDamage(e))
        {
            return null;
        }
        finally
        {
            if (!isOpen)
                database?.Dispose();
        }
    }

    string NewPlaceAside() => path + DamagedEnding + Guid.NewGuid().ToString("N")[..8];

    /// <summary>Renames the damaged file and its journal, which holds the latest changes.</summary>
    void PutAside()
    {
        var aside = NewPlaceAside();
        foreach (var ending in new[] { "", JournalEnding, "-journal", "-shm" })
        {
            if (File.Exists(path + ending))
                LockedFileRetry.Run(() => File.Move(path + ending, aside + ending));
        }
    }

    /// <summary>Copies a file. If that fails, the partial copy is deleted to free its disk space.</summary>
    static void CopyWhole(string from, string to)
    {
        try
        {
            File.Copy(from, to, overwrite: true);
        }
        catch (IOException)
        {
            File.Delete(to);
            throw;
        }
    }

    /// <summary>
    /// The backups, newest first. They are sorted by the number in their names, because the computer's date may have been wrong.
    /// </summary>
    IEnumerable<string> Copies()
    {
        var (folder, name) = (Path.GetDirectoryName(Path.GetFullPath(path))!, Path.GetFileName(path));
        return Directory.GetFiles(folder, name + CopyEnding + "*").OrderByDescending(NumberOf);
    }

    static int NumberOf(string copy) => int.TryParse(copy[(copy.LastIndexOf('-') + 1)..], out var number) ? number : 0;

    public static DateTimeOffset DateOf(string copy) => File.GetLastWriteTimeUtc(copy);
}

/// <summary>A repair of the accounts database.</summary>
/// <param name="From">The date of the backup that was used, or null if accounts were lost because no backup had them.</param>
sealed record DatabaseRepair(DateTimeOffset? From);
