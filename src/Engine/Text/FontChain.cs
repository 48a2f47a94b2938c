using System.Globalization;

namespace Engine;

/// <summary>
/// The fonts of each style, first choice first: our own letters, then those that print the other scripts.
/// A font is read when a letter is asked for that no earlier font has, unless it was read ahead.
/// Chinese characters and their full stops are drawn differently from country to country, and each of these fonts has its own:
/// readers get those of the language that their game speaks.
/// </summary>
public sealed class FontChain
{
    /// <summary>The heavy letters. Those of other scripts, which stand in for them, are lighter.</summary>
    public const string Title = "Font/SwingvaleTitle.ttf";

    const string Text = "Font/SwingvaleText.ttf", Latin = "Font/Latin.ttf";
    const string Korean = "Font/Korean.otf", Japanese = "Font/Japanese.otf", Chinese = "Font/Chinese.otf";

    static readonly string[] ForMost = [Latin, Korean, Japanese, Chinese];
    static readonly string[] ForJapanese = [.. new[] { Latin, Japanese }.Union(ForMost)];
    static readonly string[] ForChinese = [.. new[] { Latin, Chinese, Japanese }.Union(ForMost)];

    readonly Dictionary<string, Lazy<FontFile?>> files;
    readonly Dictionary<(FontStyle, int, IReadOnlyList<string> Others), FontFile?> found = [];
    readonly Lock gate = new();

    /// <param name="open">Opens a file on the disk without reading all of it: those of the large scripts have 15 MB.</param>
    public FontChain(IAssetSource assets, Func<string, ReadOnlyMemory<byte>>? open = null) => files =
        ForMost.Append(Text).Append(Title)
            .ToDictionary(path => path, path => new Lazy<FontFile?>(() => Read(assets, path, open)));

    /// <summary>
    /// Reads all fonts on another thread. The large ones take several frames, and rivals' names come in every script.
    /// </summary>
    public void ReadAhead() => Task.Run(() =>
    {
        foreach (var font in files.Values)
            _ = font.Value;
    });

    /// <summary>
    /// The fonts of other scripts, in the order for readers of the present language. What was drawn for one order fits no other.
    /// </summary>
    public static IReadOnlyList<string> Others => CultureInfo.CurrentCulture.TwoLetterISOLanguageName switch
    {
        "ja" => ForJapanese,
        "zh" => ForChinese,
        _ => ForMost,
    };

    /// <summary>The font that prints a letter for readers of the present language, or none.</summary>
    public FontFile? Find(FontStyle style, int codePoint)
    {
        var others = Others;
        lock (gate)
        {
            if (!found.TryGetValue((style, codePoint, others), out var font))
                found[(style, codePoint, others)] = font = Search(style == FontStyle.Title ? Title : Text, others, codePoint);
            return font;
        }
    }

    public float Advance(FontStyle style, int codePoint) => Find(style, codePoint)?.Advance(codePoint) ?? 0;

    FontFile? Search(string own, IReadOnlyList<string> others, int codePoint)
    {
        if (files[own].Value is { } first && first.Has(codePoint))
            return first;
        foreach (var path in others)
        {
            if (files[path].Value is { } font && font.Has(codePoint))
                return font;
        }

        return null;
    }

    static FontFile? Read(IAssetSource assets, string path, Func<string, ReadOnlyMemory<byte>>? open)
    {
        try
        {
            if (open is not null && assets.FindFile(path) is { } file)
                return new FontFile(path, open(file));
            return assets.Read(path) is { } bytes ? new FontFile(path, bytes) : null;
        }
        catch (InvalidDataException e)
        {
            Log.Warn($"{path} is damaged: {e.Message}");
            return null;
        }
    }
}

/// <summary>The true widths of all letters, without a window to draw them in.</summary>
public sealed class MeasuredFonts(IAssetSource assets) : IFonts
{
    readonly FontChain fonts = new(assets);

    public float Advance(FontStyle style, int codePoint) => fonts.Advance(style, codePoint);

    public Glyph Find(FontStyle style, int codePoint, float size, bool isOutline) =>
        new(new System.Numerics.Vector4(0, 0, Advance(style, codePoint), 1), System.Numerics.Vector4.Zero);
}
