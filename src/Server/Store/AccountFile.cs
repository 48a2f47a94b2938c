using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// Where the accounts lie, with copies of earlier days beside them. A damaged file is put aside, for somebody who can mend it,
/// and the youngest sound copy takes its place.
/// </summary>
/// <param name="path">":memory:" keeps nothing.</param>
/// <param name="isSound">Reads all of a file and says whether it makes sense.</param>
sealed class AccountFile(string path, Func<Database, bool> isSound)
{
    /// <summary>Such a file is checked before anybody comes in. With a larger one the game doesn't wait for that.</summary>
    const long SoonChecked = 16 << 20;

    const int CopiesKept = 7;
    const string CopyEnding = ".copy-", DamagedEnding = ".damaged-";

    static readonly TimeSpan copyPeriod = TimeSpan.FromDays(1);

    readonly bool isKept = path != ":memory:";

    /// <summary>A copy lies here until it is whole and has reached the disk.</summary>
    readonly string unfinished = path + ".new";

    /// <summary>All of the file has been looked at since the start.</summary>
    public bool IsChecked { get; private set; }

    /// <summary>Opens the file. A new one is made only where there are no copies: else the file was lost.</summary>
    /// <param name="mended">What had to be done for it; none for a sound file.</param>
    public Database Open(out Mended? mended)
    {
        mended = null;
        var size = isKept && File.Exists(path) ? new FileInfo(path).Length : 0;
        IsChecked = size <= SoonChecked;
        var isLost = isKept && size == 0 && Copies().Any();
        return (isLost ? null : TryOpen(IsChecked)) ?? Replace(out mended);
    }

    /// <summary>Looks at the whole file, while others go on reading and writing it.</summary>
    public bool Check()
    {
        IsChecked = true;
        if (!isKept)
            return true;
        using var aside = Database.ToRead(path);
        return isSound(aside);
    }

    /// <summary>Puts the damaged file aside, and the youngest sound copy into its place.</summary>
    public Database Replace(out Mended mended)
    {
        PutAside();
        foreach (var copy in Copies())
        {
            File.Copy(copy, unfinished, overwrite: true);
            Finish(path);
            if (TryOpen(isChecked: true) is not { } database)
                continue;
            mended = new(DateOf(copy));
            return database;
        }
        File.Delete(path);
        mended = new(From: null);
        return new(path);
    }

    /// <summary>Copies the file, unless there is a copy of the last day. Others go on reading and writing it.</summary>
    /// <param name="settle">Takes what is only in the journal into the file.</param>
    public void Copy(DateTimeOffset now, Action settle)
    {
        if (!isKept)
            return;
        var youngest = Copies().FirstOrDefault();
        if (youngest is not null && (now - DateOf(youngest)).Duration() < copyPeriod)
            return;
        File.Delete(unfinished);
        using (var aside = Database.ToRead(path))
            aside.Run("VACUUM INTO $1", unfinished);
        settle(); // should the journal be lost, the file is at least as new as the copy
        File.SetLastWriteTimeUtc(unfinished, now.UtcDateTime);
        Finish(path + CopyEnding + (youngest is null ? 1 : NumberOf(youngest) + 1));
        foreach (var old in Copies().Skip(CopiesKept))
            File.Delete(old);
    }

    /// <summary>A power cut leaves all of the copy at its place, or none of it.</summary>
    void Finish(string place)
    {
        using (var written = new FileStream(unfinished, FileMode.Open))
            written.Flush(flushToDisk: true);
        File.Move(unfinished, place, overwrite: true);
    }

    /// <returns>Null for a damaged file.</returns>
    Database? TryOpen(bool isChecked)
    {
        Database? database = null;
        try
        {
            database = new(path);
            if (!isKept || !isChecked || isSound(database))
                return database;
        }
        catch (SqliteException e) when (Database.IsDamage(e))
        {
        }
        database?.Dispose();
        return null;
    }

    /// <summary>With its journal, which holds the newest changes.</summary>
    void PutAside()
    {
        var aside = path + DamagedEnding + Guid.NewGuid().ToString("N")[..8];
        foreach (var ending in new[] { "", "-wal", "-shm" })
        {
            if (File.Exists(path + ending))
                File.Move(path + ending, aside + ending);
        }
    }

    /// <summary>The youngest first. Their numbers tell, since the computer's date can be wrong.</summary>
    IEnumerable<string> Copies()
    {
        var (folder, name) = (Path.GetDirectoryName(Path.GetFullPath(path))!, Path.GetFileName(path));
        return Directory.GetFiles(folder, name + CopyEnding + "*").OrderByDescending(NumberOf);
    }

    static int NumberOf(string copy) => int.TryParse(copy[(copy.LastIndexOf('-') + 1)..], out var number) ? number : 0;

    static DateTimeOffset DateOf(string copy) => File.GetLastWriteTimeUtc(copy);
}

/// <summary>A damaged file was replaced.</summary>
/// <param name="From">Of the copy; none when there was no sound one and everybody begins anew.</param>
sealed record Mended(DateTimeOffset? From);
