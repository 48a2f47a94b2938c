using System.Buffers;
using System.Numerics;
using Engine;
using static StbTrueTypeSharp.StbTrueType;

namespace Native;

/// <summary>
/// The opacity of each pixel of a letter, or of its outline. The outline isn't hollow, but also covers the letter itself.
/// </summary>
/// <param name="Box">Left, bottom, right and top edge relative to the pen position, as fractions of the capital height.</param>
readonly record struct RasterizedGlyph(int Width, int Height, Vector4 Box, byte[] Pixels);

sealed unsafe class GlyphRasterizer : IDisposable
{
    /// <summary>Width of the outline as a fraction of the capital height.</summary>
    const float OutlineShare = 0.13f;

    const float Far = 1e10f;

    /// <summary>The loaded fonts. Their shapes point into the bytes of the font files, which are pinned in memory.</summary>
    readonly Dictionary<FontFile, (stbtt_fontinfo? Shapes, MemoryHandle Bytes)> fonts = [];
    byte[] letter = new byte[64 * 64];
    byte[] pixels = new byte[64 * 64];
    float[] distances = new float[64 * 64];
    float[] line = new float[64];
    float[] borders = new float[65];
    int[] parabolas = new int[64];

    /// <summary>Draws a letter or its outline. The pixels are only valid until the next call.</summary>
    /// <param name="bold">How much the strokes are widened on each side, as a fraction of the capital height.</param>
    public RasterizedGlyph Draw(FontFile font, int codePoint, int capitalPixels, bool isOutline, float bold = 0)
    {
        if (FindShapes(font) is not { } shapes)
            return default;
        var perUnit = capitalPixels / (float)font.CapitalHeight;
        var shape = stbtt_FindGlyphIndex(shapes, codePoint);
        int left, top, right, bottom; // relative to the pen position, with y pointing down
        stbtt_GetGlyphBitmapBox(shapes, shape, perUnit, perUnit, &left, &top, &right, &bottom);
        var (letterWidth, letterHeight) = (right - left, bottom - top);
        if (letterWidth == 0 || letterHeight == 0)
            return default;
        var widening = capitalPixels * bold;
        if (isOutline)
            widening += MathF.Max(1.5f, capitalPixels * OutlineShare);
        var margin = (int)MathF.Ceiling(widening) + 1;
        var (width, height) = (letterWidth + margin * 2, letterHeight + margin * 2);
        Reserve(width, height);
        fixed (byte* first = letter)
            stbtt_MakeGlyphBitmap(shapes, first, letterWidth, letterHeight, letterWidth, perUnit, perUnit, shape);
        Fill(letter.AsSpan(0, letterWidth * letterHeight), letterWidth, width, height, margin);
        if (widening > 0)
            Widen(width, height, widening);
        var box = new Vector4(left - margin, -bottom - margin, right + margin, -top + margin);
        return new RasterizedGlyph(width, height, box / capitalPixels, pixels);
    }

    public void Dispose()
    {
        foreach (var (_, bytes) in fonts.Values)
            bytes.Dispose();
        fonts.Clear();
    }

    /// <summary>Returns the shapes of a font, or null if the font is damaged.</summary>
    stbtt_fontinfo? FindShapes(FontFile font)
    {
        if (fonts.TryGetValue(font, out var known))
            return known.Shapes;
        var (shapes, bytes) = (new stbtt_fontinfo(), font.Bytes.Pin());
        fonts[font] = known = (stbtt_InitFont(shapes, (byte*)bytes.Pointer, 0) != 0 ? shapes : null, bytes);
        return known.Shapes;
    }

    void Reserve(int width, int height)
    {
        if (pixels.Length < width * height)
        {
            pixels = new byte[width * height * 2];
            distances = new float[pixels.Length];
            letter = new byte[pixels.Length];
        }
        var longer = Math.Max(width, height);
        if (line.Length >= longer)
            return;
        line = new float[longer * 2];
        parabolas = new int[line.Length];
        borders = new float[line.Length + 1];
    }

    void Fill(ReadOnlySpan<byte> letter, int letterWidth, int width, int height, int margin)
    {
        Array.Clear(pixels, 0, width * height);
        Array.Fill(distances, Far, 0, width * height);
        for (var i = 0; i < letter.Length; i++)
        {
            if (letter[i] == 0)
                continue;
            var at = (i / letterWidth + margin) * width + i % letterWidth + margin;
            pixels[at] = letter[i];
            var outside = MathF.Max(0, 0.5f - letter[i] / 255f); // distance to the letter's edge, where pixels are half covered
            distances[at] = outside * outside;
        }
    }

    /// <summary>Makes the letter thicker on all sides by the given number of pixels.</summary>
    void Widen(int width, int height, float reach)
    {
        for (var x = 0; x < width; x++)
            Spread(x, width, height);
        for (var y = 0; y < height; y++)
            Spread(y * width, 1, width);
        for (var i = 0; i < width * height; i++)
        {
            var cover = Math.Clamp(reach + 0.5f - MathF.Sqrt(distances[i]), 0, 1);
            pixels[i] = Math.Max(pixels[i], (byte)(cover * 255));
        }
    }

    /// <summary>
    /// Updates the squared distances from the pixels of a row or column to the letter. Calling this for all columns and then for
    /// all rows is a common algorithm, the Euclidean distance transform.
    /// </summary>
    void Spread(int start, int stride, int count)
    {
        for (var i = 0; i < count; i++)
            line[i] = distances[start + i * stride];
        var last = 0;
        parabolas[0] = 0;
        borders[0] = -Far;
        borders[1] = Far;
        for (var i = 1; i < count; i++)
        {
            float border;
            do
            {
                var parabola = parabolas[last];
                border = (line[i] - line[parabola] + (float)i * i - (float)parabola * parabola) / (2 * (i - parabola));
            }
            while (border <= borders[last] && --last >= 0);
            parabolas[++last] = i;
            borders[last] = border;
            borders[last + 1] = Far;
        }
        last = 0;
        for (var i = 0; i < count; i++)
        {
            while (borders[last + 1] < i)
                last++;
            var step = i - parabolas[last];
            distances[start + i * stride] = line[parabolas[last]] + step * step;
        }
    }
}
