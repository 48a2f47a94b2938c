using System.Runtime.CompilerServices;
using Engine;

namespace Native;

/// <summary>Reads QOI pictures, as all are that the game brings along: nothing else is read as fast.</summary>
static class QoiReader
{
    const int HeaderLength = 14, EndLength = 8, LongestRun = 0xFD;

    /// <summary>Fills in the pixels, multiplied by their alpha. Where the file ends too early, the last colour goes on.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // millions of rounds in its first call
    public static void Read(ReadOnlySpan<byte> file, Span<Color> pixels)
    {
        Span<Color> seen = stackalloc Color[64], seenMultiplied = stackalloc Color[64];
        var (last, multiplied) = (Color.Black, Color.Black);
        var at = HeaderLength;
        for (var i = 0; i < pixels.Length; i++)
        {
            int mark = at < file.Length - EndLength ? file[at++] : LongestRun;
            if (mark < 0x40) // a colour from before
            {
                last = seen[mark];
                pixels[i] = multiplied = seenMultiplied[mark];
                continue;
            }
            if (mark is >= 0xC0 and < 0xFE) // the last one again, some times
            {
                var more = Math.Min(mark & 0x3F, pixels.Length - i - 1);
                pixels.Slice(i, more + 1).Fill(multiplied);
                i += more;
                continue;
            }
            if (mark == 0xFF)
            {
                last = new Color(file[at++], file[at++], file[at++], file[at++]);
            }
            else if (mark == 0xFE)
            {
                last = new Color(file[at++], file[at++], file[at++], last.A);
            }
            else if (mark < 0x80) // nearly the last one
            {
                last = Add(last, (mark >> 4 & 3) - 2, (mark >> 2 & 3) - 2, (mark & 3) - 2);
            }
            else // like the last one, lighter or darker
            {
                var (change, sides) = ((mark & 0x3F) - 32, file[at++]);
                last = Add(last, change + (sides >> 4) - 8, change, change + (sides & 0xF) - 8);
            }
            var place = (last.R * 3 + last.G * 5 + last.B * 7 + last.A * 11) % 64;
            seen[place] = last;
            pixels[i] = seenMultiplied[place] = multiplied = Multiply(last);
        }
    }

    public static Color Multiply(Color color) => color.A == 255 ? color : new(
        (byte)(color.R * color.A / 255), (byte)(color.G * color.A / 255), (byte)(color.B * color.A / 255), color.A);

    static Color Add(Color color, int red, int green, int blue) =>
        new((byte)(color.R + red), (byte)(color.G + green), (byte)(color.B + blue), color.A);
}
