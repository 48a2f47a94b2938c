namespace Engine;

/// <summary>
/// Preferences in a text file. Written beside and then renamed, so that a crash leaves the old ones whole. Writing takes
/// longer than a frame may, so another thread does it, and changes that come quickly are written together.
/// </summary>
public sealed class FilePreferences : MemoryPreferences
{
    readonly string path;
    readonly Lock gate = new();
    string[]? unwritten;
    Task? writer;

    public FilePreferences(string path)
    {
        this.path = path;
        if (!File.Exists(path))
            return;
        try
        {
            foreach (var line in File.ReadLines(path))
                Read(line);
        }
        catch (Exception e) when (e is FormatException or IOException or OverflowException)
        {
            Log.Warn($"The settings in {path} are damaged and start anew: {e.Message}");
            File.Move(path, path + ".damaged", overwrite: true);
        }
    }

    /// <summary>Waits until everything is on the disk.</summary>
    public override void Flush()
    {
        Task? running;
        lock (gate)
            running = writer;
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
                SafeFile.WriteLines(path, lines);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warn($"The settings could not be written to {path}: {e.Message}");
            }
        }
    }
}
