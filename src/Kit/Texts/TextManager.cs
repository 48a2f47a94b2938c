using System.Buffers.Binary;
using System.Text;
using Engine;
using G.Util;
using Swingvale;

namespace Tamrik;

/// <summary>The texts that may be needed before the game's tables have been loaded, such as network errors.</summary>
public static class TextManager
{
    const string Unknown = "Unknown Text";

    static readonly string[] fallbacks = [nameof(Language.English), nameof(Language.Korean)];

    static Texts Loaded => App.Current.Service<Texts>();

    /// <summary>
    /// Loads the texts of a language, which is given by its English name. Without a name, loads the current language.
    /// </summary>
    public static void Initialize(string? language = null)
    {
        var texts = Loaded;
        texts.Language = language ?? texts.Language ?? LanguageSettings.Current.ToString();
        texts.Table = new[] { texts.Language }.Concat(fallbacks)
            .Select(Load).FirstOrDefault(static table => table is not null) ?? [];
    }

    public static void SetLanguageSetting(string language)
    {
        if (language != Loaded.Language)
            Initialize(language);
    }

    public static string GetLanguageSetting() => Loaded.Language ??= LanguageSettings.Current.ToString();

    public static string GetString(StringTag tag)
    {
        if (Loaded.Table is null)
            Initialize();
        return Loaded.Table!.ElementAtOrDefault((int)tag) ?? Unknown;
    }

    /// <summary>Returns a text from a file. Use this for errors that occur before the game has started.</summary>
    /// <param name="file">The encrypted file with the texts of one language.</param>
    public static string GetString(StringTag tag, byte[] file, string key) => Read(new XXTea(key).Decrypt(file))[(int)tag];

    /// <summary>Loads the texts of a language. Returns null if they are missing or damaged.</summary>
    static List<string>? Load(string language)
    {
        var path = language + TableFileReader.FileExtension;
        var assets = App.Current.Assets;
        try
        {
            return ((assets.Source as ResourceManager)?.LoadInternalResource(path) ?? assets.FindBytes(path)) is { } file
                ? Read(new XXTea(GameConfig.Settings.Keys.Texts).Decrypt(file))
                : null;
        }
        catch (InvalidDataException error)
        {
            Log.Warn($"{path}: {error.Message}");
            return null;
        }
    }

    /// <summary>Reads the texts from a decrypted file.</summary>
    internal static List<string> Read(ReadOnlySpan<byte> file)
    {
        var texts = new List<string>();
        for (var left = ReadNumber(ref file); left > 0; left--)
        {
            var length = ReadNumber(ref file);
            if (length > file.Length)
                throw Damaged();
            texts.Add(Encoding.UTF8.GetString(file[..length]));
            file = file[length..];
        }
        return texts;
    }

    static int ReadNumber(ref ReadOnlySpan<byte> file)
    {
        if (!BinaryPrimitives.TryReadUInt16BigEndian(file, out var number))
            throw Damaged();
        file = file[sizeof(ushort)..];
        return number;
    }

    static InvalidDataException Damaged() => new("The platform texts are incomplete. Build the project ContentBuilder again.");

    sealed class Texts
    {
        public string? Language { get; set; }

        public List<string>? Table { get; set; }
    }
}
