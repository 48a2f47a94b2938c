using Engine;

namespace Native;

/// <summary>Keeps pictures in the graphics card's memory while they are drawn, and for a while after.</summary>
internal sealed unsafe class PictureBank : IDisposable
{
    private const long FramesKept = 3600;

    /// <summary>Smaller ones take no time that anybody sees.</summary>
    private const int LeastPixelsToPrepare = 300_000;

    private sealed class Loaded
    {
        public uint Texture;
        public RenderTarget? Target;
        public long LastDrawn;
    }

    private readonly List<Picture> loaded = [];
    private long frame;

    /// <summary>One white pixel, for plain colours.</summary>
    public uint White { get; } = Upload(new DecodedPicture(1, 1, [[uint.MaxValue]]), repeats: false);

    /// <summary>Begins to decode a large picture, so that it is ready when it is first drawn. Works on any thread.</summary>
    public static void Prepare(Picture picture)
    {
        if (picture.Width * picture.Height >= LeastPixelsToPrepare) picture.Native ??= Task.Run(() => DecodedPicture.Decode(picture));
    }

    /// <summary>Samples a pixel in pictures that cameras draw into.</summary>
    public int Samples { get; set; }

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
            known = picture.IsTarget ? NewTarget(picture) : NewTexture(picture);
            picture.Native = known;
            loaded.Add(picture);
        }
        known.LastDrawn = frame;
        return known;
    }

    private Loaded NewTarget(Picture picture)
    {
        var target = new RenderTarget(picture.Width, picture.Height, Samples);
        return new Loaded { Target = target, Texture = target.Texture };
    }

    private static Loaded NewTexture(Picture picture)
    {
        var decoded = (picture.Native as Task<DecodedPicture>)?.GetAwaiter().GetResult() ?? DecodedPicture.Decode(picture);
        return new Loaded { Texture = Upload(decoded, picture.Repeats) };
    }

    private static uint Upload(DecodedPicture picture, bool repeats)
    {
        var texture = Gl.NewTexture();
        Gl.BindTexture(Gl.Texture2D, texture);
        Gl.TextureParameter(Gl.Texture2D, Gl.MagFilter, Gl.Linear);
        Gl.TextureParameter(Gl.Texture2D, Gl.MinFilter, Gl.LinearMipmaps);
        Gl.TextureParameter(Gl.Texture2D, Gl.MaxLevel, picture.Sizes.Length - 1);
        Gl.TextureParameter(Gl.Texture2D, Gl.WrapS, repeats ? Gl.Repeat : Gl.ClampToEdge);
        Gl.TextureParameter(Gl.Texture2D, Gl.WrapT, repeats ? Gl.Repeat : Gl.ClampToEdge);
        for (var size = 0; size < picture.Sizes.Length; size++)
            fixed (uint* pixels = picture.Sizes[size])
                Gl.TextureImage(Gl.Texture2D, size, (int)Gl.Rgba8, picture.Width >> size, picture.Height >> size, 0, Gl.Rgba, Gl.UnsignedByte, pixels);
        return texture;
    }

    private static void Free(Picture picture)
    {
        if (picture.Native is not Loaded known) return;
        var texture = known.Texture;
        if (known.Target is not null) known.Target.Dispose();
        else Gl.DeleteTextures(1, &texture);
        picture.Native = null;
    }
}
