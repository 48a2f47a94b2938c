using System.Globalization;

namespace Engine;

/// <summary>
/// The fonts for each text style: first the game's own font, then fonts for other scripts. Each font is loaded when it is needed,
/// or in advance by <see cref="Preload"/>. Chinese characters differ by country, so the order depends on the game's language.
/// </summary>
public sealed class FontFallbackChain
{
    /// <summary>The bold font for titles. Other scripts use lighter fonts instead.</summary>
    public const string Title = "Font/SwingvaleTitle.ttf";

    const string Text = "Font/SwingvaleText.ttf", Latin = "Font/Latin.ttf";
    const string Korean = "Font/Korean.otf", Japanese = "Font/Japanese.otf", Chinese = "Font/Chinese.otf";

    static readonly string[] DefaultOrder = [Latin, Korean, Japanese, Chinese];
    static readonly string[] JapaneseOrder = [.. new[] { Latin, Japanese }.Union(DefaultOrder)];
    static readonly string[] ChineseOrder = [.. new[] { Latin, Chinese, Japanese }.Union(DefaultOrder)];

    readonly Dictionary<string, Lazy<FontFile?>> files;
    readonly Dictionary<(FontStyle, int, IReadOnlyList<string> Others), FontFile?> cache = [];
    readonly Lock gate = new();

    /// <param name="open">Opens a file without loading all of it, because the East Asian fonts have 15 MB in total.</param>
    public FontFallbackChain(IAssetSource assets, Func<string, ReadOnlyMemory<byte>>? open = null) => files =
        DefaultOrder.Append(Text).Append(Title)
            .ToDictionary(path => path, path => new Lazy<FontFile?>(() => Read(assets, path, open)));

    /// <summary>Loads all fonts in the background, because players' names can be in any script and loading takes long.</summary>
    public void Preload() => Task.Run(() =>
    {
        foreach (var font in files.Values)
            _ = font.Value;
    });

    /// <summary>The fonts for other scripts, in the order for the current language.</summary>
    public static IReadOnlyList<string> FallbackFonts => CultureInfo.CurrentCulture.TwoLetterISOLanguageName switch
    {
        "ja" => JapaneseOrder,
        "zh" => ChineseOrder,
        _ => DefaultOrder,
    };

    /// <summary>Returns the font for a letter in the current language, or null if no font has the letter.</summary>
    public FontFile? Find(FontStyle style, int codePoint)
    {
        var others = FallbackFonts;
        lock (gate)
        {
            if (!cache.TryGetValue((style, codePoint, others), out var font))
                cache[(style, codePoint, others)] = font = Search(style == FontStyle.Title ? Title : Text, others, codePoint);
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

/// <summary>Provides the real widths of letters, so that texts can be measured without a window.</summary>
public sealed class HeadlessFonts(IAssetSource assets) : IFontProvider
{
    readonly FontFallbackChain fonts = new(assets);

    public float Advance(FontStyle style, int codePoint) => fonts.Advance(style, codePoint);

    public Glyph Find(FontStyle style, int codePoint, float size, bool isOutline) =>
        new(new System.Numerics.Vector4(0, 0, Advance(style, codePoint), 1), System.Numerics.Vector4.Zero);
}
