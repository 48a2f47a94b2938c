using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads the letters of a TrueType or OpenType font and their widths, without drawing them.</summary>
public sealed class FontFile
{
    readonly Dictionary<int, ushort> glyphs = [];
    readonly int widthsStart;
    readonly int widthCount;

    public FontFile(string name, ReadOnlyMemory<byte> bytes)
    {
        Name = name;
        Bytes = bytes;
        try
        {
            var head = FindTable("head"u8);
            var horizontalHeader = FindTable("hhea"u8);
            UnitsPerEm = Unsigned(head + 18);
            widthCount = Unsigned(horizontalHeader + 34);
            widthsStart = FindTable("hmtx"u8);
            var metrics = FindTable("OS/2"u8);
            CapitalHeight = Unsigned(metrics) >= 2 && Signed(metrics + 88) > 0 ? Signed(metrics + 88) : UnitsPerEm * 7 / 10;
            ReadLetters(FindTable("cmap"u8));
            // Chinese and Korean characters are taller than capital letters. Text sizes are divided by CapitalHeight, so a larger
            // value makes these characters smaller.
            if (Has('一') || Has('가'))
                CapitalHeight = CapitalHeight * 17 / 16;
        }
        catch (ArgumentOutOfRangeException)
        {
            throw new InvalidDataException("the font ends too early");
        }
    }

    public string Name { get; }
    public ReadOnlyMemory<byte> Bytes { get; }
    public int UnitsPerEm { get; }

    /// <summary>Height of a capital letter in font units, for scaling texts. Slightly increased in East Asian fonts.</summary>
    public int CapitalHeight { get; }

    public bool Has(int codePoint) => glyphs.ContainsKey(codePoint);

    /// <summary>Returns the width of a letter with its spacing, relative to the capital height, or 0 if it is missing.</summary>
    public float Advance(int codePoint)
    {
        if (!glyphs.TryGetValue(codePoint, out var glyph))
            return 0;
        return Unsigned(widthsStart + Math.Min(glyph, widthCount - 1) * 4) / (float)CapitalHeight;
    }

    int FindTable(ReadOnlySpan<byte> tag)
    {
        int count = Unsigned(4);
        for (var i = 0; i < count; i++)
        {
            if (Bytes.Span.Slice(12 + i * 16, 4).SequenceEqual(tag))
                return Long(12 + i * 16 + 8);
        }

        throw new InvalidDataException("not a TrueType or OpenType font");
    }

    /// <summary>Reads the character map. Format 4 only covers the first 65,536 characters, so format 12 is preferred.</summary>
    void ReadLetters(int table)
    {
        var (best, bestFormat) = (0, 0);
        for (var i = 0; i < Unsigned(table + 2); i++)
        {
            var map = table + Long(table + 4 + i * 8 + 4);
            var format = Unsigned(map);
            if (format is 4 or 12 && format > bestFormat)
                (best, bestFormat) = (map, format);
        }
        if (bestFormat == 12)
            ReadGroups(best);
        else if (bestFormat == 4)
            ReadSegments(best);
    }

    void ReadGroups(int map)
    {
        for (var i = 0; i < Long(map + 12); i++)
        {
            var group = map + 16 + i * 12;
            var (first, last, glyph) = (Long(group), Long(group + 4), Long(group + 8));
            for (var code = first; code <= last; code++)
                glyphs[code] = (ushort)(glyph + code - first);
        }
    }

    void ReadSegments(int map)
    {
        int doubled = Unsigned(map + 6);
        for (var i = 0; i < doubled; i += 2)
        {
            var last = Unsigned(map + 14 + i);
            var first = Unsigned(map + 16 + doubled + i);
            var delta = Unsigned(map + 16 + doubled * 2 + i);
            var rangeAt = map + 16 + doubled * 3 + i;
            var range = Unsigned(rangeAt);
            for (int code = first; code <= last && code != 0xFFFF; code++)
            {
                var glyph = range == 0 ? code : Unsigned(rangeAt + range + (code - first) * 2);
                if (range == 0 || glyph != 0)
                    glyph = (glyph + delta) & 0xFFFF;
                if (glyph != 0)
                    glyphs[code] = (ushort)glyph;
            }
        }
    }

    ushort Unsigned(int at) => BinaryPrimitives.ReadUInt16BigEndian(Bytes.Span[at..]);
    short Signed(int at) => BinaryPrimitives.ReadInt16BigEndian(Bytes.Span[at..]);
    int Long(int at) => BinaryPrimitives.ReadInt32BigEndian(Bytes.Span[at..]);
}
