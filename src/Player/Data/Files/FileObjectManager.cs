using System.Security.Cryptography;
using System.Text;
using System.Xml;
using System.Xml.Linq;
using Engine;

/// <summary>Stores small files for each player, such as lists of the items that the player has already seen.</summary>
public sealed class FileObjectManager : BaseSingleton<FileObjectManager>, IDisposable
{
    string? temporaryFolder;

    string Folder => App.Current.Options.FilesFolder
        ?? (temporaryFolder ??= Directory.CreateTempSubdirectory("Swingvale").FullName);

    /// <summary>Warms up the cipher and the XML writer, whose first use is slow. Can be called from any thread.</summary>
    public static void Prepare()
    {
        using var cipher = DES.Create();
        try
        {
            cipher.EncryptCbc(Encoding.UTF8.GetBytes(new XElement("Nothing").ToString()), cipher.IV);
        }
        catch (CryptographicException)
        {
            // No need to log this error. SaveData will fail for the same reason and log it.
        }
    }

    /// <summary>Writes one of the player's files. If that fails, the old file is kept.</summary>
    /// <param name="isPrecious">Whether to wait until the file is on the disk. This blocks the game for several frames.</param>
    /// <returns>True if the file was written.</returns>
    public bool SaveData<T>(string fileName, T data, bool isPrecious = false) where T : IFileStorable<T>
    {
        try
        {
            using var cipher = Cipher();
            var text = Encoding.UTF8.GetBytes(data.Write().ToString(SaveOptions.DisableFormatting));
            AtomicFile.Write(GetFilePath(fileName), cipher.EncryptCbc(text, cipher.IV), isPrecious);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or CryptographicException)
        {
            // Encryption fails if Windows is configured to refuse weak ciphers such as DES.
            Log.Warn($"The file \"{fileName}\" could not be written: {error.Message}");
            return false;
        }
    }

    /// <summary>Reads one of the player's files. Returns null if there is no readable file. A damaged file is deleted.</summary>
    public T? LoadData<T>(string fileName) where T : class, IFileStorable<T>
    {
        var path = GetFilePath(fileName);
        if (AtomicFile.Read(path) is not { } bytes)
            return null;
        try
        {
            using var cipher = Cipher();
            using var text = new MemoryStream(cipher.DecryptCbc(bytes, cipher.IV));
            using var reader = XmlReader.Create(text);
            return T.Read(XElement.Load(reader));
        }
        catch (Exception error) when (error is CryptographicException or XmlException or FormatException or OverflowException
            or ArgumentNullException)
        {
            Log.Warn($"The file \"{fileName}\" is damaged and was deleted: {error.Message}");
            AtomicFile.Delete(path);
            return null;
        }
    }

    public void DeleteFile(string fileName) => AtomicFile.Delete(GetFilePath(fileName));

    /// <summary>Returns the path of a file. Its name contains the player's ID, so that each player has separate files.</summary>
    public string GetFilePath(string fileName) =>
        Path.Combine(Directory.CreateDirectory(Folder).FullName, $"{fileName}{User.Suid}");

    public void Dispose()
    {
        if (temporaryFolder is not null)
            Directory.Delete(temporaryFolder, recursive: true);
    }

    /// <summary>Creates the cipher. A weak cipher is enough, because the files contain no secrets.</summary>
    static DES Cipher()
    {
        var cipher = DES.Create();
        cipher.Key = cipher.IV = Encoding.ASCII.GetBytes(GameConfig.Settings.Keys.LocalFiles);
        return cipher;
    }
}
