namespace Engine;

/// <summary>
/// The fonts of each style, first choice first: our own letters, then those that print the other scripts.
/// A font is read when a letter is asked for that no earlier font has, unless it was read ahead.
/// </summary>
public sealed class FontChain
{
    /// <summary>The heavy letters. Those of other scripts, which stand in for them, are lighter.</summary>
    public const string Title = "Font/SwingvaleTitle.ttf";

    static readonly string[] OtherScripts =
        ["Font/Latin.ttf", "Font/Korean.otf", "Font/Japanese.otf", "Font/Chinese.otf"];

    static readonly string[] TextFonts = ["Font/SwingvaleText.ttf", .. OtherScripts];
    static readonly string[] TitleFonts = [Title, .. OtherScripts];

    readonly Dictionary<string, Lazy<FontFile?>> files;
    readonly Dictionary<(FontStyle, int), FontFile?> found = [];
    readonly Lock gate = new();

    /// <param name="open">Opens a file on the disk without reading all of it: those of the large scripts have 15 MB.</param>
    public FontChain(IAssetSource assets, Func<string, ReadOnlyMemory<byte>>? open = null) => files =
        TextFonts.Union(TitleFonts).ToDictionary(path => path, path => new Lazy<FontFile?>(() => Read(assets, path, open)));

    /// <summary>
    /// Reads all fonts on another thread. The large ones take several frames, and rivals' names come in every script.
    /// </summary>
    public void ReadAhead() => Task.Run(() =>
    {
        foreach (var font in files.Values)
            _ = font.Value;
    });

    /// <summary>The font that prints a letter, or none.</summary>
    public FontFile? Find(FontStyle style, int codePoint)
    {
        lock (gate)
        {
            if (found.TryGetValue((style, codePoint), out var known))
                return known;
            foreach (var path in style == FontStyle.Title ? TitleFonts : TextFonts)
            {
                if (files[path].Value is { } font && font.Has(codePoint))
                    return found[(style, codePoint)] = font;
            }

            return found[(style, codePoint)] = null;
        }
    }

    public float Advance(FontStyle style, int codePoint) => Find(style, codePoint)?.Advance(codePoint) ?? 0;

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
