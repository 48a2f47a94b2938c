using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using StbImageSharp;

namespace Native;

/// <summary>
/// The pixels of a picture with premultiplied alpha and mipmaps. They are stored outside of the managed heap, because a single
/// screen needs many megabytes for a moment, and the garbage collector would delay a frame to free them.
/// </summary>
sealed unsafe class DecodedPicture : IDisposable
{
    const uint EvenBytes = 0x00FF00FF;

    /// <summary>Maximum number of mipmap levels. With more levels, neighbouring sprites of an atlas would mix.</summary>
    const int MaxLevels = 4;

    readonly List<nint> levels = [];

    /// <param name="pixels">The pixels in full size. This class frees them.</param>
    DecodedPicture(void* pixels, int width, int height, bool isReduced = false)
    {
        if (isReduced)
        {
            var reduced = Allocate(width / 3 * 2, height / 3 * 2);
            Reduce(new((uint*)pixels, width * height), width, new((uint*)reduced, width / 3 * 2 * (height / 3 * 2)));
            NativeMemory.Free(pixels);
            pixels = reduced;
            (width, height, IsReduced) = (width / 3 * 2, height / 3 * 2, true);
        }
        (Width, Height) = (width, height);
        levels.Add((nint)pixels);
        for (var (w, h) = (width, height); levels.Count < MaxLevels && w > 1 && h > 1; (w, h) = (w / 2, h / 2))
        {
            levels.Add((nint)Allocate(w / 2, h / 2));
            Halve(this[levels.Count - 2], w, this[levels.Count - 1], w / 2);
        }
    }

    public int Width { get; }
    public int Height { get; }
    public int LevelCount => levels.Count;

    public bool IsReduced { get; }

    /// <summary>The pixels of a mipmap level. Level 0 has the full size.</summary>
    public Span<uint> this[int size] => new((void*)levels[size], (Width >> size) * (Height >> size));

    public static DecodedPicture Plain(uint color, int width = 1, int height = 1)
    {
        var pixels = Allocate(width, height);
        new Span<uint>(pixels, width * height).Fill(color);
        return new DecodedPicture(pixels, width, height);
    }

    /// <summary>Reads and decodes a picture. Can be called on any thread.</summary>
    /// <param name="isReduced">
    /// Whether to reduce the picture to two thirds of its width and height, which must be divisible by 3.
    /// </param>
    public static DecodedPicture Decode(Picture picture, bool isReduced)
    {
        try
        {
            if (picture.ReadFile?.Invoke() is { } file)
                return Read(file, isReduced);
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            // The file has been replaced or deleted, or a picture from the web is invalid.
        }
        Log.Warn($"The picture {picture.Name} is missing or damaged. A plain colour is shown instead.");
        return Plain(uint.MaxValue);
    }

    public void Dispose()
    {
        foreach (var pixels in levels)
            NativeMemory.Free((void*)pixels);
        levels.Clear();
    }

    static void* Allocate(int width, int height) => NativeMemory.Alloc((nuint)(width * height * sizeof(uint)));

    static DecodedPicture Read(byte[] file, bool isReduced)
    {
        if (PictureHeaderReader.GetExtension(file) != ".qoi")
            return ReadOther(file, isReduced);
        var size = PictureHeaderReader.Describe("", file);
        var pixels = Allocate(size.Width, size.Height);
        QoiReader.Read(file, new(pixels, size.Width * size.Height));
        return new DecodedPicture(pixels, size.Width, size.Height, isReduced);
    }

    /// <summary>Decodes a picture from the web, such as a player's photo. The game's own pictures are QOI files.</summary>
    static DecodedPicture ReadOther(byte[] file, bool isReduced)
    {
        var read = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
        var pixels = Allocate(read.Width, read.Height);
        var colors = new Span<Color>(pixels, read.Width * read.Height);
        MemoryMarshal.Cast<byte, Color>(read.Data).CopyTo(colors);
        foreach (ref var color in colors)
            color = QoiReader.Multiply(color);
        return new DecodedPicture(pixels, read.Width, read.Height, isReduced);
    }

    /// <summary>Reduces blocks of 3 x 3 pixels to 2 x 2. Each new pixel mixes four old ones, weighted 4, 2, 2 and 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Reduce(ReadOnlySpan<uint> pixels, int width, Span<uint> reduced)
    {
        var reducedWidth = width / 3 * 2;
        for (var y = 0; y < reduced.Length / reducedWidth; y++)
        {
            var near = pixels.Slice((y / 2 * 3 + y % 2 * 2) * width, width);
            var far = pixels.Slice((y / 2 * 3 + 1) * width, width);
            var row = reduced.Slice(y * reducedWidth, reducedWidth);
            for (var (x, from) = (0, 0); x < row.Length; x += 2, from += 3)
            {
                row[x] = Mix(near[from], near[from + 1], far[from], far[from + 1]);
                row[x + 1] = Mix(near[from + 2], near[from + 1], far[from + 2], far[from + 1]);
            }
        }

        static uint Mix(uint whole, uint beside, uint below, uint corner) =>
            Ninths(whole, beside, below, corner) | Ninths(whole >> 8, beside >> 8, below >> 8, corner >> 8) << 8;

        // Mixes two colour channels of the four pixels. Their weights add up to 9, and 7282 / 65536 is about a ninth.
        static uint Ninths(uint whole, uint beside, uint below, uint corner)
        {
            var halves = (beside & EvenBytes) + (below & EvenBytes);
            var sum = (whole & EvenBytes) * 4 + halves * 2 + (corner & EvenBytes) + 0x00040004;
            return (sum & 0xFFFF) * 7282 >> 16 | (sum >> 16) * 7282 >> 16 << 16;
        }
    }

    /// <summary>Halves the width and height. Each new pixel is the average of four old ones.</summary>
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
                // Calculates two colour channels at a time, with unused bits between them for the sums.
                var even = (a & EvenBytes) + (b & EvenBytes) + (c & EvenBytes) + (d & EvenBytes) + 0x00020002;
                var odd = (a >> 8 & EvenBytes) + (b >> 8 & EvenBytes) + (c >> 8 & EvenBytes) + (d >> 8 & EvenBytes) + 0x00020002;
                row[x] = even >> 2 & EvenBytes | (odd >> 2 & EvenBytes) << 8;
            }
        }
    }
}
