using G.MessagePack;

/// <summary>Where the tables' files come from, and the key under which they were enciphered.</summary>
/// <param name="read">Gives the bytes of a resource by its path, or null when there is none.</param>
public sealed class TableSource(Func<string, byte[]?> read, string key)
{
    public const string FileEnding = ".bytes";

    /// <summary>The built files below a folder of the disk.</summary>
    public static TableSource FromFolder(string folder, string key) => new(
        path =>
        {
            var file = Path.Combine(folder, path + FileEnding);
            return File.Exists(file) ? File.ReadAllBytes(file) : null;
        },
        key);

    internal T Load<T>(string path) =>
        DataLoader.Load<T>(read(path) ?? throw new FileNotFoundException("there is no such file."), key)
        ?? throw new InvalidDataException("it holds no rows.");
}
