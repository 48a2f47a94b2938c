using Engine;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// The file of the accounts database, with daily backups beside it. A damaged file is renamed and replaced by the newest intact
/// backup. If only some accounts are damaged, only these are restored.
/// </summary>
/// <param name="path">The path of the database, or ":memory:" for one that is never saved.</param>
sealed class AccountDatabaseFile(string path)
{
    /// <summary>Largest file, in bytes, that is checked when it is opened. Larger files are checked later to save time.</summary>
    const long MaxCheckedOnOpen = 16 << 20;

    /// <summary>Free disk space needed to create a database, in bytes. The first hours of play write about as much.</summary>
    const int MinFreeSpace = 8 << 20;

    const int BackupsKept = 7;
    const string BackupSuffix = ".copy-", DamagedSuffix = ".damaged-", JournalSuffix = "-wal";

    static readonly TimeSpan backupInterval = TimeSpan.FromDays(1);

    readonly bool isOnDisk = path != ":memory:";

    /// <summary>Path of the temporary file for a copy. The copy is moved to its place once it is complete and on disk.</summary>
    readonly string temporaryFile = path + ".new";

    /// <summary>Whether the whole file has been checked since the start of the game. False again after a failed repair.</summary>
    public bool IsChecked { get; private set; }

    /// <summary>Opens the database, or restores it from a backup. A new file is created if no backup is intact.</summary>
    /// <param name="repair">The repair that was necessary, or null if no damage was found.</param>
    /// <param name="isWhole">Whether to check the whole file even if it is large.</param>
    public AccountDatabase Open(out AccountDatabaseRepair? repair, bool isWhole = false)
    {
        var size = isOnDisk && File.Exists(path) ? new FileInfo(path).Length : 0;
        if (isOnDisk && size == 0)
            CheckFreeSpace();
        IsChecked = isWhole || size <= MaxCheckedOnOpen;
        var isLost = isOnDisk && size == 0 && FindBackups().Any();
        repair = null;
        return (isLost ? null : TryOpen(IsChecked, out repair)) ?? RestoreBackup(out repair);
    }

    /// <summary>Opens a damaged database without repairing it, so that its intact accounts stay usable.</summary>
    /// <returns>Returns the database, or null if it can't be read.</returns>
    public AccountDatabase? OpenDamaged()
    {
        IsChecked = false;
        return TryOpen(isChecked: false, out _);
    }

    /// <summary>Checks the whole file and returns whether it is intact. Other connections can read it during the check.</summary>
    public bool Check()
    {
        IsChecked = true;
        if (!isOnDisk)
            return true;
        using var reader = AccountDatabase.OpenReadOnly(path);
        return AccountDatabaseCheck.FindDamaged(reader) is { Count: 0 };
    }

    /// <summary>Checks that the disk has space for a new database, and throws an <see cref="IOException"/> if not.</summary>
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

    /// <summary>Replaces the damaged file with the newest intact backup, or with a new database if there is none.</summary>
    AccountDatabase RestoreBackup(out AccountDatabaseRepair repair)
    {
        foreach (var backup in FindBackups())
        {
            // Copy the backup before the damaged file is moved away. If the disk is too full for the copy, the damaged file stays
            // in place, and its intact accounts remain usable.
            CopyOrDelete(backup, temporaryFile);
            MoveDamagedFile();
            MoveIntoPlace(path);
            if (TryOpen(isChecked: true, out _) is { } database)
            {
                repair = new(DateOf(backup));
                return database;
            }
            File.Delete(path); // this backup is damaged as well, so try the next one
        }
        MoveDamagedFile();
        repair = new(From: null);
        return new(path);
    }

    /// <summary>
    /// Creates an empty journal beside the closed database. Players may copy both files to another computer, where the empty
    /// journal replaces an old one. SQLite would apply an old journal to the copied database.
    /// </summary>
    public void CreateEmptyJournal()
    {
        if (!isOnDisk)
            return;
        try
        {
            new FileStream(path + JournalSuffix, FileMode.CreateNew).Dispose();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The journal couldn't be created, for example because the disk is full. An existing journal isn't replaced, because
            // it may contain changes.
        }
    }

    /// <summary>Backs up the database if the last backup is at least a day old. The database stays readable meanwhile.</summary>
    /// <param name="isLast">Whether the game is closing. A small database is then backed up in any case.</param>
    /// <param name="emptyJournal">Writes the contents of the journal into the database file.</param>
    public void BackUp(DateTimeOffset now, bool isLast, Action emptyJournal)
    {
        if (!isOnDisk)
            return;
        string[] backups = [.. FindBackups()];
        if (backups is [var newest, ..] && AreWithinOneDay(now, DateOf(newest)) && !(isLast && IsSmall))
            return;
        LockedFileRetry.Run(() => File.Delete(temporaryFile));
        using (var reader = AccountDatabase.OpenReadOnly(path))
        {
            if (AccountDatabaseCheck.FindDamaged(reader) is not { Count: 0 })
                return; // a damaged file must not replace a backup
            reader.Run("VACUUM INTO $1", temporaryFile);
        }
        // The backup also contains the latest changes, which may still be in the journal. Write them into the database file, too.
        // Otherwise, the database file would be older than its backup.
        emptyJournal();
        File.SetLastWriteTimeUtc(temporaryFile, now.UtcDateTime);
        // If the last two backups are less than a day apart, the new backup overwrites the last one.
        var isRenewed = backups is [var last, var before, ..] && AreWithinOneDay(DateOf(last), DateOf(before));
        MoveIntoPlace(path + BackupSuffix + (backups.Length == 0 ? 1 : GetBackupNumber(backups[0]) + (isRenewed ? 0 : 1)));
        foreach (var old in FindBackups().Skip(BackupsKept))
            File.Delete(old);
    }

    bool IsSmall => new FileInfo(path).Length <= MaxCheckedOnOpen;

    static bool AreWithinOneDay(DateTimeOffset one, DateTimeOffset other) => (one - other).Duration() < backupInterval;

    /// <summary>Moves the temporary file to its place. Even a power failure leaves the target complete or unchanged.</summary>
    void MoveIntoPlace(string place) => LockedFileRetry.Run(() =>
    {
        using (var written = new FileStream(temporaryFile, FileMode.Open))
            written.Flush(flushToDisk: true);
        File.Move(temporaryFile, place, overwrite: true);
    });

    /// <summary>
    /// Opens the database and returns null if the whole file is damaged. If <paramref name="isChecked"/> is true, damaged
    /// accounts are found and restored.
    /// </summary>
    AccountDatabase? TryOpen(bool isChecked, out AccountDatabaseRepair? repair)
    {
        repair = null;
        AccountDatabase? database = null;
        var isOpen = false;
        try
        {
            database = new(path);
            var damaged = isOnDisk && isChecked ? AccountDatabaseCheck.FindDamaged(database) : [];
            if (damaged is null)
                return null;
            if (damaged.Count > 0)
            {
                database.Row("PRAGMA wal_checkpoint(TRUNCATE)");
                CopyOrDelete(path, NewDamagedPath());
                repair = new(AccountDatabaseCheck.RestoreAccounts(database, damaged, [.. FindBackups()]));
            }
            isOpen = true;
            return database;
        }
        catch (SqliteException e) when (AccountDatabase.IsDamage(e))
        {
            return null;
        }
        finally
        {
            if (!isOpen)
                database?.Dispose();
        }
    }

    string NewDamagedPath() => path + DamagedSuffix + Guid.NewGuid().ToString("N")[..8];

    /// <summary>Renames the damaged file and its journal, which holds the latest changes.</summary>
    void MoveDamagedFile()
    {
        var target = NewDamagedPath();
        foreach (var ending in new[] { "", JournalSuffix, "-journal", "-shm" })
        {
            if (File.Exists(path + ending))
                LockedFileRetry.Run(() => File.Move(path + ending, target + ending));
        }
    }

    /// <summary>Copies a file. If that fails, the partial copy is deleted to free its disk space.</summary>
    static void CopyOrDelete(string from, string to)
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
    IEnumerable<string> FindBackups()
    {
        var (folder, name) = (Path.GetDirectoryName(Path.GetFullPath(path))!, Path.GetFileName(path));
        return Directory.GetFiles(folder, name + BackupSuffix + "*").OrderByDescending(GetBackupNumber);
    }

    static int GetBackupNumber(string backup) =>
        int.TryParse(backup[(backup.LastIndexOf('-') + 1)..], out var number) ? number : 0;

    public static DateTimeOffset DateOf(string backup) => File.GetLastWriteTimeUtc(backup);
}

/// <summary>A repair of the accounts database.</summary>
/// <param name="From">The date of the oldest backup that was used, or null if some data was in no intact backup.</param>
sealed record AccountDatabaseRepair(DateTimeOffset? From);
