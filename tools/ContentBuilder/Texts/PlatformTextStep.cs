using System.Buffers.Binary;
using System.Text;
using G.Util;

/// <summary>
/// Builds the platform's own texts, a file for each language. They are found by position, so their order in
/// content/texts/platform.json is part of their meaning.
/// </summary>
sealed class PlatformTextStep : IBuildStep
{
    const string Source = "texts/platform.json";

    public void Build(Workshop workshop)
    {
        var texts = SourceFile.Read(workshop, Source).SelectMany(row => row.Entries)
            .Select(entry => Translations.Read(workshop, entry, entry.Name)).ToList();
        var cipher = new XXTea(workshop.Settings.Keys.Texts);
        foreach (var spoken in SpokenLanguage.All)
        {
            var bytes = Pack([.. texts.Select(text => text.GetValueOrDefault(spoken.Code, ""))]);
            workshop.Write(spoken.Language + TableSource.FileEnding, cipher.Encrypt(bytes));
        }
    }

    /// <summary>The number of texts, then each with its length in bytes; numbers are 16 bits, high byte first.</summary>
    static byte[] Pack(string[] texts)
    {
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
            BinaryPrimitives.WriteUInt16BigEndian(bytes, checked((ushort)number));
            stream.Write(bytes);
        }
    }
}
