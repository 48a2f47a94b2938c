using System.Runtime.CompilerServices;
using Engine;
using Raylib_cs;
using Color = Engine.Color;
using Image = Raylib_cs.Image;

namespace Native;

/// <summary>
/// A picture's pixels, ready for the graphics card: multiplied by their alpha, with smaller copies for drawing from afar.
/// </summary>
sealed unsafe record DecodedPicture(int Width, int Height, uint[][] Sizes)
{
    const uint EvenBytes = 0x00FF00FF;

    /// <summary>Down to an eighth; smaller ones would mix neighbours in an atlas.</summary>
    const int MostSizes = 4;

    static readonly DecodedPicture Damaged = new(1, 1, [[uint.MaxValue]]);

    /// <summary>Works on any thread.</summary>
    public static DecodedPicture Decode(Picture picture)
    {
        var image = Load(picture);
        if (image.Data == null)
        {
            Log.Warn($"The picture {picture.Name} is damaged or gone and shows as a plain colour.");
            return Damaged;
        }
        Raylib.ImageFormat(&image, PixelFormat.UncompressedR8G8B8A8);
        MultiplyByAlpha(new Span<Color>(image.Data, image.Width * image.Height));
        var decoded = WithSmallerCopies(
            new ReadOnlySpan<uint>(image.Data, image.Width * image.Height).ToArray(), image.Width, image.Height);
        Raylib.UnloadImage(image);
        return decoded;
    }

    static Image Load(Picture picture)
    {
        try
        {
            return picture.ReadFile?.Invoke() is { } bytes
                ? Raylib.LoadImageFromMemory(PictureFile.EndingOf(bytes), bytes)
                : default;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or ObjectDisposedException)
        {
            return default; // its file was exchanged or removed since it was found
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // millions of rounds in its first call
    static void MultiplyByAlpha(Span<Color> pixels)
    {
        foreach (ref var pixel in pixels)
        {
            if (pixel.A == 255)
                continue;
            var alpha = pixel.A;
            pixel = new Color((byte)(pixel.R * alpha / 255), (byte)(pixel.G * alpha / 255), (byte)(pixel.B * alpha / 255), alpha);
        }
    }

    static DecodedPicture WithSmallerCopies(uint[] pixels, int width, int height)
    {
        var sizes = new List<uint[]> { pixels };
        for (var (w, h) = (width, height); sizes.Count < MostSizes && w > 1 && h > 1; (w, h) = (w / 2, h / 2))
            sizes.Add(Halve(sizes[^1], w, h));
        return new DecodedPicture(width, height, [.. sizes]);
    }

    /// <summary>Each pixel is the middle of four.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static uint[] Halve(ReadOnlySpan<uint> pixels, int width, int height)
    {
        var half = new uint[width / 2 * (height / 2)];
        for (var y = 0; y < height / 2; y++)
        {
            var upper = pixels.Slice(y * 2 * width, width);
            var lower = pixels.Slice((y * 2 + 1) * width, width);
            var row = half.AsSpan(y * (width / 2), width / 2);
            for (var x = 0; x < row.Length; x++)
            {
                var (a, b, c, d) = (upper[x * 2], upper[x * 2 + 1], lower[x * 2], lower[x * 2 + 1]);
                // Two bytes at a time, with room between them for the sums.
                var even = (a & EvenBytes) + (b & EvenBytes) + (c & EvenBytes) + (d & EvenBytes) + 0x00020002;
                var odd = (a >> 8 & EvenBytes) + (b >> 8 & EvenBytes) + (c >> 8 & EvenBytes) + (d >> 8 & EvenBytes) + 0x00020002;
                row[x] = even >> 2 & EvenBytes | (odd >> 2 & EvenBytes) << 8;
            }
        }
        return half;
    }
}
