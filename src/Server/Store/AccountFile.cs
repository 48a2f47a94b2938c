using Engine;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// Where the accounts lie, with copies of earlier days beside them. A damaged file is put aside, for somebody who can mend it,
/// and the youngest sound copy takes its place. If only some accounts are damaged, the others stay as they are.
/// </summary>
/// <param name="path">":memory:" keeps nothing.</param>
sealed class AccountFile(string path)
{
    /// <summary>Such a file is checked before anybody comes in. With a larger one the game doesn't wait for that.</summary>
    const long SoonChecked = 16 << 20;

    /// <summary>A first evening writes as much. Whoever begins with less can't even get a name.</summary>
    const int FirstRoom = 8 << 20;

    const int CopiesKept = 7;
    const string CopyEnding = ".copy-", DamagedEnding = ".damaged-", JournalEnding = "-wal";

    static readonly TimeSpan copyPeriod = TimeSpan.FromDays(1);

    readonly bool isKept = path != ":memory:";

    /// <summary>A copy lies here until it is whole and has reached the disk.</summary>
    readonly string unfinished = path + ".new";

    /// <summary>All of the file has been looked at since the start.</summary>
    public bool IsChecked { get; private set; }

    /// <summary>Opens the file. A new one is made only where there are no copies: otherwise the file was lost.</summary>
    /// <param name="mended">What had to be done for it; none for a sound file.</param>
    /// <param name="isWhole">Looks at all of it, however large it is.</param>
    public Database Open(out Mended? mended, bool isWhole = false)
    {
        var size = isKept && File.Exists(path) ? new FileInfo(path).Length : 0;
        if (isKept && size == 0)
            TryRoom();
        IsChecked = isWhole || size <= SoonChecked;
        var isLost = isKept && size == 0 && Copies().Any();
        mended = null;
        return (isLost ? null : TryOpen(IsChecked, out mended)) ?? Replace(out mended);
    }

    /// <summary>Opens a damaged file for the sound accounts in it. It is still to be mended.</summary>
    /// <returns>Null when nothing can be read.</returns>
    public Database? OpenAsItIs()
    {
        IsChecked = false;
        return TryOpen(isChecked: false, out _);
    }

    /// <summary>Looks at the whole file, while others go on reading and writing it.</summary>
    public bool Check()
    {
        IsChecked = true;
        if (!isKept)
            return true;
        using var aside = Database.ToRead(path);
        return Inspection.Damaged(aside) is { Count: 0 };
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
            HeldFile.Await(() => File.Delete(unfinished));
        }
    }

    /// <summary>Puts the damaged file aside, and the youngest sound copy into its place.</summary>
    Database Replace(out Mended mended)
    {
        foreach (var copy in Copies())
        {
            CopyWhole(copy, unfinished); // first: where there is no room for it, all stays as it was
            PutAside();
            Finish(path);
            if (TryOpen(isChecked: true, out _) is { } database)
            {
                mended = new(DateOf(copy));
                return database;
            }
            File.Delete(path); // the copy is damaged, too
        }
        PutAside();
        mended = new(From: null);
        return new(path);
    }

    /// <summary>
    /// The file is closed, and all of its journal is in it. A saved game may be copied over one that was ended from outside: that
    /// one's journal would be read into it, if it didn't bring an empty one of its own.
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
            // On a full disk the file may still need its own.
        }
    }

    /// <summary>Copies the file, unless there is a copy of the last day. Others go on reading and writing it.</summary>
    /// <param name="isLast">
    /// Nobody will write any more: the evening's copy is made whatever there is. It takes the place of the youngest one, as long
    /// as that has none of its day before it.
    /// </param>
    /// <param name="settle">Takes what is only in the journal into the file.</param>
    public void Copy(DateTimeOffset now, bool isLast, Action settle)
    {
        if (!isKept)
            return;
        string[] copies = [.. Copies()];
        if (copies is [var youngest, ..] && IsOfOneDay(now, DateOf(youngest)) && !(isLast && IsSmall))
            return;
        HeldFile.Await(() => File.Delete(unfinished));
        using (var aside = Database.ToRead(path))
        {
            if (Inspection.Damaged(aside) is not { Count: 0 })
                return; // it would take the place of a sound copy
            aside.Run("VACUUM INTO $1", unfinished);
        }
        settle(); // should the journal be lost, the file is at least as new as the copy
        File.SetLastWriteTimeUtc(unfinished, now.UtcDateTime);
        var isRenewed = copies is [var last, var before, ..] && IsOfOneDay(DateOf(last), DateOf(before));
        Finish(path + CopyEnding + (copies.Length == 0 ? 1 : NumberOf(copies[0]) + (isRenewed ? 0 : 1)));
        foreach (var old in Copies().Skip(CopiesKept))
            File.Delete(old);
    }

    bool IsSmall => new FileInfo(path).Length <= SoonChecked;

    static bool IsOfOneDay(DateTimeOffset one, DateTimeOffset other) => (one - other).Duration() < copyPeriod;

    /// <summary>A power cut leaves all of the copy at its place, or none of it.</summary>
    void Finish(string place) => HeldFile.Await(() =>
    {
        using (var written = new FileStream(unfinished, FileMode.Open))
            written.Flush(flushToDisk: true);
        File.Move(unfinished, place, overwrite: true);
    });

    /// <returns>Null for a damaged file.</returns>
    Database? TryOpen(bool isChecked, out Mended? mended)
    {
        mended = null;
        Database? database = null;
        var isOpen = false;
        try
        {
            database = new(path);
            var damaged = isKept && isChecked ? Inspection.Damaged(database) : [];
            if (damaged is null)
                return null;
            if (damaged.Count > 0)
            {
                database.Row("PRAGMA wal_checkpoint(TRUNCATE)");
                CopyWhole(path, NewPlaceAside());
                mended = new(Inspection.Mend(database, damaged, [.. Copies()]));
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

    /// <summary>With its journal, which holds the newest changes.</summary>
    void PutAside()
    {
        var aside = NewPlaceAside();
        foreach (var ending in new[] { "", JournalEnding, "-journal", "-shm" })
        {
            if (File.Exists(path + ending))
                HeldFile.Await(() => File.Move(path + ending, aside + ending));
        }
    }

    /// <summary>Half a copy would only take the last room from those who play.</summary>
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

    /// <summary>The youngest first. Their numbers tell, since the computer's date can be wrong.</summary>
    IEnumerable<string> Copies()
    {
        var (folder, name) = (Path.GetDirectoryName(Path.GetFullPath(path))!, Path.GetFileName(path));
        return Directory.GetFiles(folder, name + CopyEnding + "*").OrderByDescending(NumberOf);
    }

    static int NumberOf(string copy) => int.TryParse(copy[(copy.LastIndexOf('-') + 1)..], out var number) ? number : 0;

    public static DateTimeOffset DateOf(string copy) => File.GetLastWriteTimeUtc(copy);
}

/// <summary>A damaged file was replaced.</summary>
/// <param name="From">Of the copy; none when there was no sound one and everybody starts over.</param>
sealed record Mended(DateTimeOffset? From);
