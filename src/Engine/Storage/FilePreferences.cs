namespace Engine;

/// <summary>
/// Preferences that are stored in a text file and a backup copy. Writing takes too long for a frame, so a background thread does
/// it. Changes in quick succession are written together.
/// </summary>
public sealed class FilePreferences : MemoryPreferences
{
    readonly string path;
    readonly MirroredFile file;
    readonly Lock gate = new();
    string[]? unwritten;
    Task? writer;

    /// <exception cref="UnauthorizedAccessException">
    /// The file can't be read, for example because it belongs to another user.
    /// </exception>
    public FilePreferences(string path)
    {
        (this.path, file) = (path, new(path));
        var lines = file.Read(out var isMended);
        foreach (var line in lines)
        {
            try
            {
                Read(line);
            }
            catch (Exception e) when (e is FormatException or OverflowException)
            {
                Log.Warn($"A setting can't be read and is ignored: {e.Message}");
                isMended = true;
            }
        }
        if (isMended)
            Changed();
    }

    /// <summary>Waits until all changes are on the disk. Changes that couldn't be written before are tried again.</summary>
    public override void Flush()
    {
        Task? running;
        lock (gate)
            running = writer ??= unwritten is null ? null : Task.Run(Write);
        running?.Wait();
    }

    protected override void Changed()
    {
        lock (gate)
        {
            unwritten = [.. Lines()];
            writer ??= Task.Run(Write);
        }
    }

    void Write()
    {
        while (true)
        {
            string[] lines;
            lock (gate)
            {
                if (unwritten is null)
                {
                    writer = null;
                    return;
                }
                lines = unwritten;
                unwritten = null;
            }
            try
            {
                file.Write(lines);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warn($"The settings could not be written to {path}: {e.Message}");
                lock (gate)
                {
                    if (unwritten is null)
                    {
                        (unwritten, writer) = (lines, null);
                        return;
                    }
                }
            }
        }
    }
}
