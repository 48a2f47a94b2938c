namespace Engine;

/// <summary>Preferences in a text file. Written beside and then renamed, so that a crash leaves the old ones whole.</summary>
public sealed class FilePreferences : MemoryPreferences
{
    private readonly string path;

    public FilePreferences(string path)
    {
        this.path = path;
        if (!File.Exists(path)) return;
        try
        {
            foreach (var line in File.ReadLines(path)) Read(line);
        }
        catch (Exception e) when (e is FormatException or IOException or OverflowException)
        {
            Log.Warn($"The settings in {path} are damaged and start anew: {e.Message}");
            File.Move(path, path + ".damaged", overwrite: true);
        }
    }

    protected override void Changed() => SafeFile.WriteLines(path, Lines());
}
