namespace Engine;

/// <summary>
/// Preferences in a text file with a backup copy. A background thread writes them, because that takes too long for a frame.
/// Changes in quick succession are written together.
/// </summary>
public sealed class FilePreferences : InMemoryPreferences
{
    readonly string path;
    readonly MirroredFile file;
    readonly Lock gate = new();
    string[]? pendingLines;
    Task? writer;

    /// <summary>Reads the preferences from a file. Invalid lines are ignored.</summary>
    /// <exception cref="UnauthorizedAccessException">Thrown if there are copies of the file, but none can be read.</exception>
    public FilePreferences(string path)
    {
        (this.path, file) = (path, new(path));
        var lines = file.Read(out var isDamaged);
        foreach (var line in lines)
        {
            try
            {
                Read(line);
            }
            catch (Exception e) when (e is FormatException or OverflowException)
            {
                Log.Warn($"A setting can't be read and is ignored: {e.Message}");
                isDamaged = true;
            }
        }
        if (isDamaged)
            Changed();
    }

    /// <summary>Waits while the latest changes are written. Changes that couldn't be written before are tried again.</summary>
    public override void Flush()
    {
        Task? running;
        lock (gate)
            running = writer ??= pendingLines is null ? null : Task.Run(Write);
        running?.Wait();
    }

    protected override void Changed()
    {
        lock (gate)
        {
            pendingLines = [.. Lines()];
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
                if (pendingLines is null)
                {
                    writer = null;
                    return;
                }
                lines = pendingLines;
                pendingLines = null;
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
                    if (pendingLines is null)
                    {
                        (pendingLines, writer) = (lines, null);
                        return;
                    }
                }
            }
        }
    }
}
