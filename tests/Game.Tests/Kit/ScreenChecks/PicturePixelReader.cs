using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Numerics;
using Engine;

/// <summary>Reads the colours of pictures without a renderer.</summary>
static class PicturePixelReader
{
    static readonly ConcurrentDictionary<string, Color[]> cache = new();

    /// <param name="uv">The position in the picture, from 0 to 1, starting in the upper left corner.</param>
    public static Color At(Picture picture, Vector2 uv)
    {
        var colors = cache.GetOrAdd(picture.Name, static (_, picture) => Read(picture), picture);
        var x = Math.Clamp((int)(uv.X * picture.Width), 0, picture.Width - 1);
        var y = Math.Clamp((int)(uv.Y * picture.Height), 0, picture.Height - 1);
        return colors[y * picture.Width + x];
    }

    /// <summary>Decodes a QOI file.</summary>
    static Color[] Read(Picture picture)
    {
        const int headerLength = 14;
        var file = picture.ReadFile?.Invoke() ?? throw new InvalidDataException($"{picture.Name} has no file.");
        Assert.True(file.AsSpan().StartsWith("qoif"u8), $"{picture.Name} isn't a QOI picture.");
        Assert.Equal(picture.Width, BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(4)));
        var colors = new Color[picture.Width * picture.Height];
        Span<Color> seen = stackalloc Color[64];
        var last = new Color(0, 0, 0);
        for (int at = headerLength, done = 0; done < colors.Length; done++)
        {
            int tag = file[at++];
            if (tag < 0xFE && tag >= 0xC0)
            {
                var run = tag - 0xC0 + 1;
                colors.AsSpan(done, run).Fill(last);
                done += run - 1;
                continue;
            }
            last = tag switch
            {
                0xFF => new(file[at++], file[at++], file[at++], file[at++]),
                0xFE => new(file[at++], file[at++], file[at++], last.A),
                >= 0x80 => Shifted(last, (tag & 63) - 32, (file[at] >> 4) - 8, (file[at++] & 15) - 8),
                >= 0x40 => Moved(last, (tag >> 4 & 3) - 2, (tag >> 2 & 3) - 2, (tag & 3) - 2),
                _ => seen[tag],
            };
            seen[(last.R * 3 + last.G * 5 + last.B * 7 + last.A * 11) % 64] = colors[done] = last;
        }
        return colors;
    }

    static Color Shifted(Color last, int green, int red, int blue) => Moved(last, green + red, green, green + blue);

    static Color Moved(Color last, int red, int green, int blue) =>
        new((byte)(last.R + red), (byte)(last.G + green), (byte)(last.B + blue), last.A);
}
