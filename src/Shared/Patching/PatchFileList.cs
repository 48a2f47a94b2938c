using System.IO.Compression;
using System.Text;
using G.Network;
using G.Util;

/// <summary>The list of all files in the patches, as compressed and encrypted text.</summary>
public static class PatchFileList
{
    public const string FileName = "Patch.bin";

    /// <summary>Maximum length of the text in bytes, so that manipulated lists can't use up the memory.</summary>
    const int MaxTextLength = 16 * 1024 * 1024;

    public static byte[] Write(IEnumerable<PatcherItem> items, string key)
    {
        var text = Encoding.UTF8.GetBytes(string.Concat(items.Select(item => $"{item}\n")));
        using var packed = new MemoryStream();
        using (var zlib = new ZLibStream(packed, CompressionLevel.SmallestSize))
            zlib.Write(text);
        return new XXTea(key).Encrypt(packed.ToArray());
    }

    /// <summary>Reads a patch list. Leaves out duplicates and entries with invalid paths or lengths.</summary>
    /// <exception cref="InvalidDataException">Thrown if the list is damaged or was encrypted with another key.</exception>
    public static List<PatcherItem> Read(byte[] list, string key)
    {
        var items = new List<PatcherItem>();
        var names = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        using var rows = new StringReader(Unpack(new XXTea(key).Decrypt(list)));
        try
        {
            while (rows.ReadLine() is { } row && PatcherItem.Parse(row) is { } item)
            {
                if (IsSafe(item) && names.Add(item.FileName))
                    items.Add(item);
            }
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            throw new InvalidDataException(error.Message, error);
        }
        return items;
    }

    /// <summary>Returns whether a file name is a valid relative path that doesn't lead out of its folder.</summary>
    public static bool IsSafe(string name) =>
        name.Length > 0 && !Path.IsPathRooted(name) && !name.Contains(':')
        && name.Split('/', '\\').All(
            part => part.Trim() is not ("" or "." or "..") && part.IndexOfAny(Path.GetInvalidFileNameChars()) < 0);

    static bool IsSafe(PatcherItem item) =>
        IsSafe(item.FileName) && IsSafe(item.ZipName) && (item.Relative.Length == 0 || IsSafe(item.Relative))
        && item is { FileSize: >= 0, ZipSize: >= 0 };

    static string Unpack(byte[] packed)
    {
        using var zlib = new ZLibStream(new MemoryStream(packed), CompressionMode.Decompress);
        using var text = new MemoryStream();
        var buffer = new byte[64 * 1024];
        for (var read = zlib.Read(buffer); read > 0; read = zlib.Read(buffer))
        {
            text.Write(buffer, 0, read);
            if (text.Length > MaxTextLength)
                throw new InvalidDataException("The patch list is too long.");
        }
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }
}
