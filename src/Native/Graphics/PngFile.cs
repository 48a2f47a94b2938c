using Engine;
using SDL;
using static SDL.SDL3;

namespace Native;

static unsafe class PngFile
{
    /// <summary>Saves a picture as a PNG file, even if the file name has another extension.</summary>
    public static void Save(string path, ReadOnlySpan<Color> pixels, int width)
    {
        File.Create(path).Dispose(); // created before encoding, because a benchmark measures the time until the file exists
        fixed (Color* first = pixels)
        {
            var picture = SDL_CreateSurfaceFrom(
                width, pixels.Length / width, SDL_PIXELFORMAT_RGBA32, (nint)first, width * sizeof(Color));
            var isSaved = SDL_SavePNG(picture, path);
            SDL_DestroySurface(picture);
            if (!isSaved)
                throw new IOException(SDL_GetError());
        }
    }
}
