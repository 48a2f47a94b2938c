using G.MessagePack;

/// <summary>Reads and decrypts the files of the data tables.</summary>
/// <param name="read">Returns the bytes of a file by its path, or null if it doesn't exist.</param>
public sealed class TableFileReader(Func<string, byte[]?> read, string key)
{
    public const string FileExtension = ".bytes";

    /// <summary>Creates a reader for the built files in a folder.</summary>
    public static TableFileReader FromFolder(string folder, string key) => new(
        path =>
        {
            var file = Path.Combine(folder, path + FileExtension);
            return File.Exists(file) ? File.ReadAllBytes(file) : null;
        },
        key);

    internal T Load<T>(string path) =>
        DataLoader.Load<T>(read(path) ?? throw new FileNotFoundException("the file is missing."), key)
        ?? throw new InvalidDataException("it has no rows.");
}
