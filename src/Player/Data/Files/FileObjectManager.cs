using System.Security.Cryptography;
using System.Text;
using System.Xml;
using System.Xml.Linq;
using Engine;

/// <summary>
/// Small files that remember what a player has seen. Each player has files of their own; losing one only brings some
/// badges back.
/// </summary>
public sealed class FileObjectManager : BaseSingleton<FileObjectManager>, IDisposable
{
    string? temporary;

    string Folder => App.Current.Surroundings.FilesFolder
        ?? (temporary ??= Directory.CreateTempSubdirectory("Swingvale").FullName);

    /// <summary>Prepares what writing needs, which is slow the first time. Any thread may do it.</summary>
    public static void Prepare()
    {
        using var cipher = DES.Create();
        try
        {
            cipher.EncryptCbc(Encoding.UTF8.GetBytes(new XElement("Nothing").ToString()), cipher.IV);
        }
        catch (CryptographicException)
        {
            // Nobody waits for this file: whoever writes the first real one will tell.
        }
    }

    /// <summary>Replaces the player's file of that name whole, or leaves it as it was.</summary>
    /// <param name="isPrecious">Waits until the disk has it, which holds the picture for several frames.</param>
    /// <returns>False when it could not be written.</returns>
    public bool SaveData<T>(string fileName, T data, bool isPrecious = false) where T : ILocalData<T>
    {
        try
        {
            using var cipher = Cipher();
            var text = Encoding.UTF8.GetBytes(data.Write().ToString(SaveOptions.DisableFormatting));
            SafeFile.Write(GetFilePath(fileName), cipher.EncryptCbc(text, cipher.IV), isPrecious);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or CryptographicException)
        {
            // A Windows that allows only the strongest ciphers refuses this one.
            Log.Warn($"The file \"{fileName}\" could not be written: {error.Message}");
            return false;
        }
    }

    /// <returns>None without a file. A damaged one is reported and removed.</returns>
    public T? LoadData<T>(string fileName) where T : class, ILocalData<T>
    {
        var path = GetFilePath(fileName);
        if (SafeFile.Read(path) is not { } bytes)
            return null;
        try
        {
            using var cipher = Cipher();
            using var text = new MemoryStream(cipher.DecryptCbc(bytes, cipher.IV));
            using var reader = XmlReader.Create(text);
            return T.Read(XElement.Load(reader));
        }
        catch (Exception error) when (error is CryptographicException or XmlException or FormatException or OverflowException)
        {
            Log.Warn($"The file \"{fileName}\" is damaged and starts anew: {error.Message}");
            SafeFile.Delete(path);
            return null;
        }
    }

    public void DeleteFile(string fileName) => SafeFile.Delete(GetFilePath(fileName));

    /// <summary>The name followed by the player's number, so that nobody gets another player's file.</summary>
    public string GetFilePath(string fileName) =>
        Path.Combine(Directory.CreateDirectory(Folder).FullName, $"{fileName}{User.Suid}");

    public void Dispose()
    {
        if (temporary is not null)
            Directory.Delete(temporary, recursive: true);
    }

    /// <summary>Keeps curious eyes away. Nothing in these files is secret.</summary>
    static DES Cipher()
    {
        var cipher = DES.Create();
        cipher.Key = cipher.IV = Encoding.ASCII.GetBytes(GameConfig.Settings.Keys.LocalFiles);
        return cipher;
    }
}
