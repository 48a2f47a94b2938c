using Engine;
using Raylib_cs;
using Color = Engine.Color;
using Image = Raylib_cs.Image;

namespace Native;

/// <summary>Keeps pictures in the graphics card's memory while they are drawn, and for a while after.</summary>
internal sealed unsafe class PictureBank : IDisposable
{
    private const long FramesKept = 3600;

    private sealed class Loaded
    {
        public uint Texture;
        public RenderTarget? Target;
        public long LastDrawn;
    }

    private readonly List<Picture> loaded = [];
    private long frame;

    public PictureBank()
    {
        uint white = uint.MaxValue;
        White = Upload(&white, 1, 1, repeats: false);
    }

    /// <summary>One white pixel, for plain colours.</summary>
    public uint White { get; }

    public uint Find(Picture picture) => Load(picture).Texture;

    public RenderTarget FindTarget(Picture picture) => Load(picture).Target
        ?? throw new ArgumentException($"{picture.Name} is a loaded picture; a camera draws into one made with Picture.Target.");

    /// <summary>Frees what was not drawn for a minute; should it come back, it is loaded again.</summary>
    public void NextFrame()
    {
        if (++frame % 600 != 0) return;
        loaded.RemoveAll(picture =>
        {
            if (picture.Native is not Loaded known || frame - known.LastDrawn < FramesKept) return false;
            Free(picture);
            return true;
        });
    }

    public void Dispose()
    {
        foreach (var picture in loaded) Free(picture);
        loaded.Clear();
        var white = White;
        Gl.DeleteTextures(1, &white);
    }

    private Loaded Load(Picture picture)
    {
        if (picture.Native is not Loaded known)
        {
            known = picture.IsTarget ? NewTarget(picture) : new Loaded { Texture = Decode(picture) };
            picture.Native = known;
            loaded.Add(picture);
        }
        known.LastDrawn = frame;
        return known;
    }

    private static Loaded NewTarget(Picture picture)
    {
        var target = new RenderTarget(picture.Width, picture.Height);
        return new Loaded { Target = target, Texture = target.Texture };
    }

    private uint Decode(Picture picture)
    {
        if (picture.FileBytes is not { } bytes) return White;
        Image image;
        fixed (byte* first = bytes)
        fixed (byte* type = PictureFile.IsPng(bytes) ? ".png\0"u8 : ".qoi\0"u8)
            image = Raylib.LoadImageFromMemory((sbyte*)type, first, bytes.Length);
        if (image.Data == null)
        {
            Log.Warn($"The picture {picture.Name} is damaged and shows as a plain colour.");
            return White;
        }
        Raylib.ImageFormat(&image, PixelFormat.UncompressedR8G8B8A8);
        MultiplyByAlpha(new Span<Color>(image.Data, image.Width * image.Height));
        var texture = Upload(image.Data, image.Width, image.Height, picture.Repeats);
        Raylib.UnloadImage(image);
        return texture;
    }

    private static void MultiplyByAlpha(Span<Color> pixels)
    {
        foreach (ref var pixel in pixels)
        {
            if (pixel.A == 255) continue;
            var alpha = pixel.A;
            pixel = new Color((byte)(pixel.R * alpha / 255), (byte)(pixel.G * alpha / 255), (byte)(pixel.B * alpha / 255), alpha);
        }
    }

    private static uint Upload(void* pixels, int width, int height, bool repeats)
    {
        var texture = Gl.NewTexture();
        Gl.BindTexture(Gl.Texture2D, texture);
        Gl.TextureImage(Gl.Texture2D, 0, (int)Gl.Rgba8, width, height, 0, Gl.Rgba, Gl.UnsignedByte, pixels);
        Gl.TextureParameter(Gl.Texture2D, Gl.MagFilter, Gl.Linear);
        Gl.TextureParameter(Gl.Texture2D, Gl.MinFilter, width > 1 ? Gl.LinearMipmaps : Gl.Nearest);
        Gl.TextureParameter(Gl.Texture2D, Gl.MaxLevel, 3); // smaller ones would mix neighbours in an atlas
        Gl.TextureParameter(Gl.Texture2D, Gl.WrapS, repeats ? Gl.Repeat : Gl.ClampToEdge);
        Gl.TextureParameter(Gl.Texture2D, Gl.WrapT, repeats ? Gl.Repeat : Gl.ClampToEdge);
        Gl.GenerateMipmaps(Gl.Texture2D);
        return texture;
    }

    private void Free(Picture picture)
    {
        if (picture.Native is not Loaded known) return;
        known.Target?.Dispose();
        var texture = known.Texture;
        if (known.Target is null && texture != White) Gl.DeleteTextures(1, &texture);
        picture.Native = null;
    }
}
