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
    /// <summary>Largest file, in bytes, that is checked when it is opened. Larger ones are checked later to save time.</summary>
    const long MaxCheckedOnOpen = 16 << 20;

    /// <summary>Free disk space needed to create a database, in bytes. The first hours of play write about as much.</summary>
    const int MinFreeSpace = 8 << 20;

    const int CopiesKept = 7;
    const string CopyEnding = ".copy-", DamagedEnding = ".damaged-", JournalEnding = "-wal";

    static readonly TimeSpan copyPeriod = TimeSpan.FromDays(1);

    readonly bool isOnDisk = path != ":memory:";

    /// <summary>Path of the temporary file for a copy. The copy is moved to its place once it is complete and on disk.</summary>
    readonly string temporaryFile = path + ".new";

    /// <summary>Whether the whole file has been checked since the start.</summary>
    public bool IsChecked { get; private set; }

    /// <summary>Opens the database, or restores it from a backup. A new file is created if no backup is intact.</summary>
    /// <param name="repair">The repair that was necessary, or null if the file was intact.</param>
    /// <param name="isWhole">Whether to check the whole file even if it is large.</param>
    public Database Open(out DatabaseRepair? repair, bool isWhole = false)
    {
        var size = isOnDisk && File.Exists(path) ? new FileInfo(path).Length : 0;
        if (isOnDisk && size == 0)
            CheckFreeSpace();
        IsChecked = isWhole || size <= MaxCheckedOnOpen;
        var isLost = isOnDisk && size == 0 && Copies().Any();
        repair = null;
        return (isLost ? null : TryOpen(IsChecked, out repair)) ?? Replace(out repair);
    }

    /// <summary>Opens a damaged database without repairing it, so that its intact accounts stay usable.</summary>
    /// <returns>The database, or null if it can't be read.</returns>
    public Database? OpenDamaged()
    {
        IsChecked = false;
        return TryOpen(isChecked: false, out _);
    }

    /// <summary>Returns whether the whole file is intact. Other connections can read and write during the check.</summary>
    public bool Check()
    {
        IsChecked = true;
        if (!isOnDisk)
            return true;
        using var reader = Database.OpenReadOnly(path);
        return DatabaseCheck.FindDamaged(reader) is { Count: 0 };
    }

    /// <exception cref="IOException">The disk is almost full.</exception>
    void CheckFreeSpace()
    {
        try
        {
            File.WriteAllBytes(temporaryFile, new byte[MinFreeSpace]);
        }
        finally
        {
            LockedFileRetry.Run(() => File.Delete(temporaryFile));
        }
    }

    /// <summary>Moves the damaged file away and puts the newest intact backup in its place.</summary>
    Database Replace(out DatabaseRepair repair)
    {
        foreach (var copy in Copies())
        {
            // Copy the backup first: if the disk is full, the old file stays where it is.
            CopyWhole(copy, temporaryFile);
            MoveDamagedFile();
            Finish(path);
            if (TryOpen(isChecked: true, out _) is { } database)
            {
                repair = new(DateOf(copy));
                return database;
            }
            File.Delete(path); // this backup is damaged, too
        }
        MoveDamagedFile();
        repair = new(From: null);
        return new(path);
    }

    /// <summary>
    /// Creates an empty journal beside the closed database, to be copied together with it. If such a copy replaces the database
    /// of a game that has crashed, that game's old journal must not be applied to it.
    /// </summary>
    public void CreateEmptyJournal()
    {
        if (!isOnDisk)
            return;
        try
        {
            new FileStream(path + JournalEnding, FileMode.CreateNew).Dispose();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The disk is full. An existing journal may still be needed, so it stays.
        }
    }

    /// <summary>Backs up the database if the last backup is a day old. Other connections can read and write meanwhile.</summary>
    /// <param name="isLast">
    /// Whether the game is closing. A small database is then backed up even if there is a recent backup. If the last two backups
    /// are less than a day apart, the newer one is overwritten.
    /// </param>
    /// <param name="emptyJournal">Writes the contents of the journal into the database file.</param>
    public void BackUp(DateTimeOffset now, bool isLast, Action emptyJournal)
    {
        if (!isOnDisk)
            return;
        string[] copies = [.. Copies()];
        if (copies is [var newest, ..] && IsOfOneDay(now, DateOf(newest)) && !(isLast && IsSmall))
            return;
        LockedFileRetry.Run(() => File.Delete(temporaryFile));
        using (var reader = Database.OpenReadOnly(path))
        {
            if (DatabaseCheck.FindDamaged(reader) is not { Count: 0 })
                return; // a damaged file must not replace an intact backup
            reader.Run("VACUUM INTO $1", temporaryFile);
        }
        // If the journal is lost, the database must be at least as new as its backup.
        emptyJournal();
        File.SetLastWriteTimeUtc(temporaryFile, now.UtcDateTime);
        var isRenewed = copies is [var last, var before, ..] && IsOfOneDay(DateOf(last), DateOf(before));
        Finish(path + CopyEnding + (copies.Length == 0 ? 1 : NumberOf(copies[0]) + (isRenewed ? 0 : 1)));
        foreach (var old in Copies().Skip(CopiesKept))
            File.Delete(old);
    }

    bool IsSmall => new FileInfo(path).Length <= MaxCheckedOnOpen;

    static bool IsOfOneDay(DateTimeOffset one, DateTimeOffset other) => (one - other).Duration() < copyPeriod;

    /// <summary>Moves the temporary file to its place. Even a power failure leaves the target complete or unchanged.</summary>
    void Finish(string place) => LockedFileRetry.Run(() =>
    {
        using (var written = new FileStream(temporaryFile, FileMode.Open))
            written.Flush(flushToDisk: true);
        File.Move(temporaryFile, place, overwrite: true);
    });

    /// <returns>The database, or null if the file is damaged beyond repair.</returns>
    Database? TryOpen(bool isChecked, out DatabaseRepair? repair)
    {
        repair = null;
        Database? database = null;
        var isOpen = false;
        try
        {
            database = new(path);
            var damaged = isOnDisk && isChecked ? DatabaseCheck.FindDamaged(database) : [];
            if (damaged is null)
                return null;
            if (damaged.Count > 0)
            {
                database.Row("PRAGMA wal_checkpoint(TRUNCATE)");
                CopyWhole(path, NewDamagedPath());
                repair = new(DatabaseCheck.RestoreAccounts(database, damaged, [.. Copies()]));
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

    string NewDamagedPath() => path + DamagedEnding + Guid.NewGuid().ToString("N")[..8];

    /// <summary>Renames the damaged file and its journal, which holds the latest changes.</summary>
    void MoveDamagedFile()
    {
        var target = NewDamagedPath();
        foreach (var ending in new[] { "", JournalEnding, "-journal", "-shm" })
        {
            if (File.Exists(path + ending))
                LockedFileRetry.Run(() => File.Move(path + ending, target + ending));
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

    /// <summary>The backups, newest first. They are sorted by number, because the computer's date may have been wrong.</summary>
    IEnumerable<string> Copies()
    {
        var (folder, name) = (Path.GetDirectoryName(Path.GetFullPath(path))!, Path.GetFileName(path));
        return Directory.GetFiles(folder, name + CopyEnding + "*").OrderByDescending(NumberOf);
    }

    static int NumberOf(string copy) => int.TryParse(copy[(copy.LastIndexOf('-') + 1)..], out var number) ? number : 0;

    public static DateTimeOffset DateOf(string copy) => File.GetLastWriteTimeUtc(copy);
}

/// <param name="From">The date of the backup that was used, or null if accounts were lost because no backup had them.</param>
sealed record DatabaseRepair(DateTimeOffset? From);
