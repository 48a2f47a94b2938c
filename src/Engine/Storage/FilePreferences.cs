namespace Engine;

/// <summary>
/// Preferences in a text file and its twin. Writing takes longer than a frame may, so another thread does it, and changes that
/// come quickly are written together.
/// </summary>
public sealed class FilePreferences : MemoryPreferences
{
    readonly string path;
    readonly TwinFile file;
    readonly Lock gate = new();
    string[]? unwritten;
    Task? writer;

    /// <exception cref="UnauthorizedAccessException">The file belongs to somebody else.</exception>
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
                Log.Warn($"A setting can't be read and is left out: {e.Message}");
                isMended = true;
            }
        }
        if (isMended)
            Changed();
    }

    /// <summary>Waits until everything is on the disk. What didn't fit there before is tried again.</summary>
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
