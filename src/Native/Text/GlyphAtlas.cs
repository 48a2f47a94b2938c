using System.Numerics;
using Engine;

namespace Native;

/// <summary>
/// A texture atlas with all letters and outlines that have been needed so far. When it is full, it is cleared before the next
/// frame.
/// </summary>
sealed unsafe class GlyphAtlas(FontFallbackChain fonts) : IFontProvider, IDisposable
{
    const int Side = 2048;
    const int FirstHeight = 512;
    const int Gap = 1;

    /// <summary>
    /// Maximum height in pixels, which all graphics cards support. On a 4K screen, this is enough for the letters of a whole
    /// evening. The atlas should rarely become full, because letters are missing for a frame when it is cleared, and the next
    /// frame takes long.
    /// </summary>
    const int MaxHeight = 8192;

    /// <summary>
    /// How much the strokes of letters from other fonts are widened on each side, to look as bold as the title font. This is a
    /// fraction of the capital height.
    /// </summary>
    const float TitleBold = 0.035f;

    /// <summary>Like <see cref="TitleBold"/>, but smaller, because Chinese characters have many strokes.</summary>
    const float DenseBold = 0.014f;

    readonly Dictionary<(IReadOnlyList<string> Fonts, FontStyle Style, int CodePoint, int Pixels, bool IsOutline), Glyph>
        glyphs = [];
    readonly GlyphRasterizer drawer = new();
    int left;
    int top;
    int rowHeight;
    int height;
    bool isClearRequested;

    public float PixelsPerUnit
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Version++;
        }
    } = 1;

    public uint Texture { get; private set; }

    /// <summary>
    /// Factor for the vertical texture coordinates of glyphs. Glyphs store coordinates for a square atlas, because its real
    /// height can change.
    /// </summary>
    public float Stretch => (float)Side / height;

    /// <summary>
    /// A number that changes when the atlas is cleared or the window's height changes. Texts then use other parts of the atlas.
    /// </summary>
    public int Version { get; private set; }

    public float Advance(FontStyle style, int codePoint) => fonts.Advance(style, codePoint);

    public Glyph Find(FontStyle style, int codePoint, float size, bool isOutline)
    {
        var pixels = Step(size * PixelsPerUnit);
        var key = (FontFallbackChain.FallbackFonts, style, codePoint, pixels, isOutline);
        if (glyphs.TryGetValue(key, out var glyph))
            return glyph;
        if (fonts.Find(style, codePoint) is not { } font)
            return default;
        var isDense = codePoint is >= '一' and <= '鿿';
        var bold = style != FontStyle.Title || font.Name == FontFallbackChain.Title ? 0 : isDense ? DenseBold : TitleBold;
        return glyphs[key] = Add(drawer.Draw(font, codePoint, pixels, isOutline, bold));
    }

    public void Clear() => isClearRequested = true;

    public void NextFrame()
    {
        if (!isClearRequested)
            return;
        glyphs.Clear();
        left = top = rowHeight = 0;
        isClearRequested = false;
        Version++;
    }

    public void Dispose()
    {
        drawer.Dispose();
        var texture = Texture;
        if (texture != 0)
            OpenGl.DeleteTextures(1, &texture);
        Texture = 0;
    }

    /// <summary>
    /// Rounds a size in pixels up to the next step, so that similar sizes share their letters. The result is from 8 to 140.
    /// </summary>
    static int Step(float pixels)
    {
        var step = pixels switch { < 28 => 1, < 60 => 4, _ => 10 };
        return Math.Clamp((int)MathF.Ceiling(pixels / step - 0.01f) * step, 8, 140);
    }

    Glyph Add(in RasterizedGlyph drawn)
    {
        if (drawn.Width == 0)
            return default;
        if (left + drawn.Width + Gap > Side)
            (left, top, rowHeight) = (0, top + rowHeight + Gap, 0);
        if (top + drawn.Height > MaxHeight)
        {
            Clear();
            return default;
        }
        if (top + drawn.Height > height)
            Grow();
        OpenGl.BindTexture(OpenGl.Texture2D, Texture);
        OpenGl.PixelStore(OpenGl.UnpackAlignment, 1);
        fixed (byte* pixels = drawn.Pixels)
        {
            OpenGl.TexturePart(
                OpenGl.Texture2D, 0, left, top, drawn.Width, drawn.Height, OpenGl.Red, OpenGl.UnsignedByte, pixels);
        }
        // Leave out the outer half of the transparent border, because remains of older letters may be next to it.
        var inner = new Vector4(0.5f, 0.5f, -0.5f, -0.5f);
        var uv = (new Vector4(left, top, left + drawn.Width, top + drawn.Height) + inner) / Side;
        left += drawn.Width + Gap;
        rowHeight = Math.Max(rowHeight, drawn.Height);
        return new Glyph(drawn.Box + inner * (drawn.Box.Z - drawn.Box.X) / drawn.Width, uv);
    }

    void Grow()
    {
        var (oldTexture, oldHeight) = (Texture, height);
        height = height == 0 ? FirstHeight : height * 2;
        Texture = OpenGl.NewTexture(Side, height, isOpacity: true);
        if (oldTexture == 0)
            return;
        var frame = OpenGl.NewFramebuffer();
        OpenGl.BindFramebuffer(OpenGl.ReadFramebuffer, frame);
        OpenGl.FramebufferTexture(OpenGl.ReadFramebuffer, OpenGl.ColourAttachment, OpenGl.Texture2D, oldTexture, 0);
        OpenGl.CopyToTexture(OpenGl.Texture2D, 0, 0, 0, 0, 0, Side, oldHeight);
        OpenGl.BindFramebuffer(OpenGl.ReadFramebuffer, 0);
        OpenGl.DeleteFramebuffers(1, &frame);
        OpenGl.DeleteTextures(1, &oldTexture);
    }
}
