using System.Runtime.CompilerServices;
using Engine;

namespace Native;

/// <summary>Decodes QOI pictures. The game's own pictures have this format, because it is the fastest to decode.</summary>
static class QoiReader
{
    const int HeaderLength = 14, EndLength = 8, LongestRun = 0xFD;

    /// <summary>
    /// Decodes the pixels and premultiplies their alpha. If the file is incomplete, the last colour fills the rest.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // optimised at once, because the first call already takes long
    public static void Read(ReadOnlySpan<byte> file, Span<Color> pixels)
    {
        Span<Color> seen = stackalloc Color[64], seenMultiplied = stackalloc Color[64];
        var (last, multiplied) = (Color.Black, Color.Black);
        var at = HeaderLength;
        for (var i = 0; i < pixels.Length; i++)
        {
            int tag = at < file.Length - EndLength ? file[at++] : LongestRun;
            if (tag < 0x40) // QOI_OP_INDEX: a colour that was used recently
            {
                last = seen[tag];
                pixels[i] = multiplied = seenMultiplied[tag];
                continue;
            }
            if (tag is >= 0xC0 and < 0xFE) // QOI_OP_RUN: repetitions of the last colour
            {
                var more = Math.Min(tag & 0x3F, pixels.Length - i - 1);
                pixels.Slice(i, more + 1).Fill(multiplied);
                i += more;
                continue;
            }
            if (tag == 0xFF)
            {
                last = new Color(file[at++], file[at++], file[at++], file[at++]);
            }
            else if (tag == 0xFE)
            {
                last = new Color(file[at++], file[at++], file[at++], last.A);
            }
            else if (tag < 0x80) // QOI_OP_DIFF: a small difference to the last colour
            {
                last = Add(last, (tag >> 4 & 3) - 2, (tag >> 2 & 3) - 2, (tag & 3) - 2);
            }
            else // QOI_OP_LUMA: a difference that is mostly in brightness
            {
                var (change, sides) = ((tag & 0x3F) - 32, file[at++]);
                last = Add(last, change + (sides >> 4) - 8, change, change + (sides & 0xF) - 8);
            }
            var index = (last.R * 3 + last.G * 5 + last.B * 7 + last.A * 11) % 64;
            seen[index] = last;
            pixels[i] = seenMultiplied[index] = multiplied = Multiply(last);
        }
    }

    public static Color Multiply(Color color) => color.A == 255 ? color : new(
        (byte)(color.R * color.A / 255), (byte)(color.G * color.A / 255), (byte)(color.B * color.A / 255), color.A);

    static Color Add(Color color, int red, int green, int blue) =>
        new((byte)(color.R + red), (byte)(color.G + green), (byte)(color.B + blue), color.A);
}
