using System.Buffers.Binary;
using Engine;

/// <summary>Writes pictures in the QOI format, which the game reads faster than any other.</summary>
static class QoiWriter
{
    const int LongestRun = 62;

    public static byte[] Write(PixelImage pixels)
    {
        var output = new List<byte>(pixels.Values.Length);
        output.AddRange("qoif"u8);
        Span<byte> size = stackalloc byte[8];
        BinaryPrimitives.WriteInt32BigEndian(size, pixels.Width);
        BinaryPrimitives.WriteInt32BigEndian(size[4..], pixels.Height);
        output.AddRange(size);
        output.AddRange([4, 0]); // four channels, sRGB colours
        WritePixels(pixels.Values, output);
        output.AddRange([0, 0, 0, 0, 0, 0, 0, 1]);
        return [.. output];
    }

    static void WritePixels(Color[] values, List<byte> output)
    {
        Span<Color> seen = stackalloc Color[64];
        var last = new Color(0, 0, 0);
        var run = 0;
        foreach (var color in values)
        {
            if (color == last)
            {
                if (++run == LongestRun)
                    run = EndRun(run, output);
                continue;
            }
            run = EndRun(run, output);
            var place = (color.R * 3 + color.G * 5 + color.B * 7 + color.A * 11) % 64;
            if (seen[place] == color)
                output.Add((byte)place);
            else if (color.A != last.A)
                output.AddRange([0xFF, color.R, color.G, color.B, color.A]);
            else
                WriteDifference(color, last, output);
            seen[place] = last = color;
        }
        EndRun(run, output);
    }

    static int EndRun(int run, List<byte> output)
    {
        if (run > 0)
            output.Add((byte)(0xC0 | (run - 1)));
        return 0;
    }

    static void WriteDifference(Color color, Color last, List<byte> output)
    {
        var (red, green, blue) = ((sbyte)(color.R - last.R), (sbyte)(color.G - last.G), (sbyte)(color.B - last.B));
        var (redToGreen, blueToGreen) = (red - green, blue - green);
        if (red is >= -2 and < 2 && green is >= -2 and < 2 && blue is >= -2 and < 2)
            output.Add((byte)(0x40 | (red + 2) << 4 | (green + 2) << 2 | (blue + 2)));
        else if (green is >= -32 and < 32 && redToGreen is >= -8 and < 8 && blueToGreen is >= -8 and < 8)
            output.AddRange([(byte)(0x80 | (green + 32)), (byte)((redToGreen + 8) << 4 | (blueToGreen + 8))]);
        else
            output.AddRange([0xFE, color.R, color.G, color.B]);
    }
}
