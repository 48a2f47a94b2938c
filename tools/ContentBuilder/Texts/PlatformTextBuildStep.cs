/*
 * Builds one encrypted file of platform texts per language. Build groups the entries by name, Find
 * picks the translations for each name in StringTag, and Pack joins the texts of one language
 * before encryption. The files contain no names, so a text is known by its position alone: the
 * order of names must be kept up to Pack, and a missing text must still take its place.
 */
using System.Buffers.Binary;
using System.Text;
using G.Util;
using Tamrik;

/// <summary>Writes the texts of content/texts/platform.json for each language, in the order of <see cref="StringTag"/>.</summary>
sealed class PlatformTextBuildStep : IBuildStep
{
    const string Source = "texts/platform.json";

    public void Build(ContentBuild build)
    {
        // A lookup keeps repeated names, which a dictionary would reject, so that Find can report
        // them.
        var entries = SourceFileReader.Read(build, Source).SelectMany(static row => row.Entries)
            .ToLookup(static entry => entry.Name);
        // Otherwise a source without entries would give an error for each name in StringTag.
        if (entries.Count == 0)
            return;
        // GetNames sorts by value, not by declaration, so changing a value in StringTag can move
        // texts in the files.
        var names = Enum.GetNames<StringTag>().Except([nameof(StringTag.Max)]).ToList();
        foreach (var unknown in entries.Where(text => !names.Contains(text.Key)))
        {
            build.Report(
                unknown.First().Place, $"The game doesn't use the text {unknown.Key}: delete it, or add it to StringTag.");
        }
        var texts = names.Select(name => Find(build, entries[name], name)).ToList();
        var cipher = new XXTea(build.Settings.Keys.Texts);
        foreach (var language in SupportedLanguage.All)
        {
            var bytes = Pack([.. texts.Select(text => text.GetValueOrDefault(language.Code, ""))]);
            build.Write(language.Language + TableFileReader.FileExtension, cipher.Encrypt(bytes));
        }
    }

    static Dictionary<string, string> Find(ContentBuild build, IEnumerable<JsonSourceProperty> entries, string name)
    {
        if (entries.ToList() is [var only])
            return TranslationReader.Read(build, only, name);
        build.Report(
            entries.LastOrDefault()?.Place ?? new(Source, 1),
            entries.Any()
                ? $"The text {name} appears twice: delete one."
                : $"The text {name} is missing, but the game needs it: add it.");
        // An empty dictionary gives an empty text in each language and keeps later texts at their
        // positions.
        return [];
    }

    /// <summary>Packs the number of texts, then the length and the bytes of each text. Numbers are 16-bit big-endian.</summary>
    static byte[] Pack(string[] texts)
    {
        // For example, "A" and an empty text become 00 02, 00 01 41, 00 00. Lengths count UTF-8
        // bytes, not characters.
        using var stream = new MemoryStream();
        Write(texts.Length);
        foreach (var text in texts)
        {
            var bytes = Encoding.UTF8.GetBytes(text);
            Write(bytes.Length);
            stream.Write(bytes);
        }
        return stream.ToArray();

        void Write(int number)
        {
            Span<byte> bytes = stackalloc byte[2];
            // Above 65535, checked throws an OverflowException instead of writing a truncated
            // number.
            BinaryPrimitives.WriteUInt16BigEndian(bytes, checked((ushort)number));
            stream.Write(bytes);
        }
    }
}
