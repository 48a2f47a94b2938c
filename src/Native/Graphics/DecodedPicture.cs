using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;
using Color = Engine.Color;
using Image = Raylib_cs.Image;

namespace Native;

/// <summary>
/// A picture's pixels, ready for the graphics card: multiplied by their alpha, with smaller copies for drawing from afar.
/// They lie outside the managed memory: a page brings many megabytes for a moment, and a collection would hold a frame up.
/// </summary>
sealed unsafe class DecodedPicture : IDisposable
{
    const uint EvenBytes = 0x00FF00FF;

    /// <summary>Down to an eighth; smaller ones would mix neighbours in an atlas.</summary>
    const int MostSizes = 4;

    readonly List<nint> sizes = [];

    /// <summary>A picture without colour and cover.</summary>
    public DecodedPicture(int width, int height)
    {
        (Width, Height) = (width, height);
        for (var (w, h) = (width, height); w > 0 && h > 0 && sizes.Count < MostSizes; (w, h) = (w / 2, h / 2))
            sizes.Add((nint)NativeMemory.AllocZeroed((nuint)(w * h), sizeof(uint)));
    }

    public int Width { get; }
    public int Height { get; }
    public int Sizes => sizes.Count;

    /// <summary>The pixels of the whole picture, or of a smaller copy.</summary>
    public Span<uint> this[int size] => new((void*)sizes[size], (Width >> size) * (Height >> size));

    public static DecodedPicture Plain(uint color)
    {
        var picture = new DecodedPicture(1, 1);
        picture[0].Fill(color);
        return picture;
    }

    /// <summary>Works on any thread.</summary>
    public static DecodedPicture Decode(Picture picture)
    {
        var image = Load(picture);
        if (image.Data == null)
        {
            Log.Warn($"The picture {picture.Name} is damaged or gone and shows as a plain colour.");
            return Plain(uint.MaxValue);
        }
        Raylib.ImageFormat(&image, PixelFormat.UncompressedR8G8B8A8);
        var decoded = new DecodedPicture(image.Width, image.Height);
        CopyMultiplied(new Span<Color>(image.Data, image.Width * image.Height), MemoryMarshal.Cast<uint, Color>(decoded[0]));
        Raylib.UnloadImage(image);
        for (var size = 1; size < decoded.Sizes; size++)
            Halve(decoded[size - 1], decoded.Width >> size - 1, decoded[size], decoded.Width >> size);
        return decoded;
    }

    public void Dispose()
    {
        foreach (var pixels in sizes)
            NativeMemory.Free((void*)pixels);
        sizes.Clear();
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
    static void CopyMultiplied(ReadOnlySpan<Color> from, Span<Color> to)
    {
        for (var i = 0; i < from.Length; i++)
        {
            var pixel = from[i];
            var alpha = pixel.A;
            to[i] = alpha == 255
                ? pixel
                : new Color((byte)(pixel.R * alpha / 255), (byte)(pixel.G * alpha / 255), (byte)(pixel.B * alpha / 255), alpha);
        }
    }

    /// <summary>Each pixel is the middle of four.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Halve(ReadOnlySpan<uint> pixels, int width, Span<uint> half, int halfWidth)
    {
        for (var y = 0; y < half.Length / halfWidth; y++)
        {
            var upper = pixels.Slice(y * 2 * width, width);
            var lower = pixels.Slice((y * 2 + 1) * width, width);
            var row = half.Slice(y * halfWidth, halfWidth);
            for (var x = 0; x < row.Length; x++)
            {
                var (a, b, c, d) = (upper[x * 2], upper[x * 2 + 1], lower[x * 2], lower[x * 2 + 1]);
                // Two bytes at a time, with room between them for the sums.
                var even = (a & EvenBytes) + (b & EvenBytes) + (c & EvenBytes) + (d & EvenBytes) + 0x00020002;
                var odd = (a >> 8 & EvenBytes) + (b >> 8 & EvenBytes) + (c >> 8 & EvenBytes) + (d >> 8 & EvenBytes) + 0x00020002;
                row[x] = even >> 2 & EvenBytes | (odd >> 2 & EvenBytes) << 8;
            }
        }
    }
}
