using System.Collections.Concurrent;
using System.Numerics;
using Engine;

namespace Native;

/// <summary>Keeps pictures in the graphics card's memory while they are drawn, and for a while afterwards.</summary>
sealed unsafe class TextureCache : IDisposable
{
    const long FramesKept = 1800;

    /// <summary>
    /// Number of frames for which an unused render target is kept. It is shorter than for other pictures, because no file needs
    /// to be read to create a render target again.
    /// </summary>
    const long TargetFramesKept = 600;

    /// <summary>
    /// Number of frames within which a screen draws each of its pictures at least once, even if it shows them in turns.
    /// </summary>
    const long FramesOfPage = 240;

    /// <summary>
    /// Minimum resolution of a reduced picture compared to that of the window. It is above 1, so that a picture stays sharp when
    /// it is briefly enlarged.
    /// </summary>
    const float Spare = 1.15f;

    /// <summary>
    /// Minimum number of pixels for a picture to be prepared in advance. Loading a smaller one takes no noticeable time.
    /// </summary>
    const int LeastPixelsToPrepare = 10_000;

    /// <summary>Number of pixels of prepared pictures that are uploaded per frame.</summary>
    const int PixelsPerFrame = 500_000;

    sealed class Loaded
    {
        public uint Texture;
        public bool IsThin;
        public RenderTarget? Target;
        public bool IsSmoothed = true;
        public long LastDrawn;

        /// <summary>A number that changes whenever the pixels change.</summary>
        public int Version;

        public CoveredArea Covered = CoveredArea.All;
    }

    readonly List<Picture> loaded = [];
    readonly ConcurrentQueue<Picture> coming = [];
    long frame;

    /// <summary>The reduced picture that is currently being replaced by its full-size version.</summary>
    (Picture Picture, Task<DecodedPicture> Decoding, PictureUpload? Upload)? renewal;

    /// <summary>A transparent texture with a single pixel.</summary>
    readonly uint clear = Finish(new(DecodedPicture.Plain(0))).Texture;

    /// <summary>
    /// Decodes a picture on a worker thread, so that it is ready in one of the next frames. If it is drawn before that, the frame
    /// waits for it. Can be called on any thread.
    /// </summary>
    public void Prepare(Picture picture)
    {
        if (picture.Native is not null || picture.Width * picture.Height < LeastPixelsToPrepare)
            return;
        picture.Native = Task.Run(() => DecodedPicture.Decode(picture, IsEnoughThin(picture)));
        coming.Enqueue(picture);
    }

    /// <summary>The height of the window in pixels. In a small window, pictures are reduced to save memory.</summary>
    public int Lines { get; set; } = int.MaxValue;

    /// <summary>The number of samples per pixel in render targets.</summary>
    public int Samples { get; set; }

    /// <summary>Binds a picture for the next quads. A render target without any contents is transparent.</summary>
    /// <param name="isShrunk">
    /// Whether the picture is drawn much smaller than it is. If so, its mipmaps are used, which prevents flickering, but takes
    /// longer.
    /// </param>
    public void Use(Picture picture, bool isShrunk)
    {
        if (picture is { IsTarget: true, Native: null })
        {
            Gl.BindTexture(Gl.Texture2D, clear);
            return;
        }
        var known = Load(picture);
        Gl.BindTexture(Gl.Texture2D, known.Texture);
        if (known.Target is not null || known.IsSmoothed == isShrunk)
            return;
        known.IsSmoothed = isShrunk;
        Gl.TextureParameter(Gl.Texture2D, Gl.MinFilter, isShrunk ? Gl.LinearMipmaps : Gl.Linear);
    }

    /// <summary>Returns the render target of a picture, so that a camera can draw into it.</summary>
    public RenderTarget FindTarget(Picture picture)
    {
        if (picture.Native is Loaded { Target: { } old } && old.Samples != Samples)
        {
            Free(picture);
            loaded.Remove(picture);
        }
        var known = Load(picture);
        known.Version++;
        return known.Target ?? throw new ArgumentException(
            $"Cameras can't draw into the loaded picture {picture.Name}. Create one with Picture.Target.");
    }

    /// <summary>Sets the part of a picture that its camera has drawn on.</summary>
    public void SetCovered(Picture picture, CoveredArea part) => Load(picture).Covered = part;

    public static CoveredArea CoveredPartOf(Picture picture) => (picture.Native as Loaded)?.Covered ?? CoveredArea.All;

    /// <summary>Returns the size of the texture in pixels. It is smaller than the picture if that was reduced.</summary>
    public static Vector2 SizeOf(Picture picture) =>
        picture.Native is Loaded { IsThin: true } ? picture.Size * 2 / 3 : picture.Size;

    /// <summary>Returns a number that changes whenever the pixels of a picture change.</summary>
    public static int VersionOf(Picture? picture) => (picture?.Native as Loaded)?.Version ?? 0;

    /// <summary>
    /// Uploads prepared pictures, and frees those that haven't been drawn for a while. They are loaded again when they are
    /// needed.
    /// </summary>
    public void NextFrame()
    {
        UploadPrepared();
        RestoreFullSize();
        if (++frame % 600 == 0)
            FreeUnseen(FramesKept, TargetFramesKept);
    }

    /// <summary>Frees all pictures that the current screen doesn't show.</summary>
    public void FreeUnused() => FreeUnseen(FramesOfPage, FramesOfPage);

    public void Dispose()
    {
        if (renewal is { } under)
            Replace(under.Picture, under.Upload ?? new(under.Decoding.GetAwaiter().GetResult()));
        foreach (var picture in coming)
            Load(picture);
        foreach (var picture in loaded)
            Free(picture);
        loaded.Clear();
        var plain = clear;
        Gl.DeleteTextures(1, &plain);
    }

    void FreeUnseen(long frames, long targetFrames) => loaded.RemoveAll(picture =>
    {
        var kept = picture.IsTarget ? targetFrames : frames;
        if (picture.IsKept || picture.Native is not Loaded known || frame - known.LastDrawn < kept)
            return false;
        Free(picture);
        return true;
    });

    Loaded Load(Picture picture)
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

    Loaded NewTarget(Picture picture)
    {
        var target = new RenderTarget(picture.Width, picture.Height, Samples);
        return new Loaded { Target = target, Texture = target.Texture };
    }

    void UploadPrepared()
    {
        var left = PixelsPerFrame;
        while (left > 0 && coming.TryPeek(out var picture))
        {
            if (picture.Native is Task<DecodedPicture> decoding)
            {
                if (!decoding.IsCompleted)
                    return;
                picture.Native = new PictureUpload(decoding.Result);
            }
            if (picture.Native is PictureUpload upload)
            {
                left -= upload.Continue(left);
                if (!upload.IsDone)
                    return;
                Load(picture);
            }
            coming.TryDequeue(out _);
        }
    }

    /// <summary>Returns whether two thirds of the picture's width and height are enough for the window.</summary>
    bool IsEnoughThin(Picture picture) => picture.PixelsPerUnit * 2 / 3 * ScreenSpace.Height >= Lines * Spare;

    /// <summary>
    /// Replaces reduced pictures by their full-size versions after the window has become larger, one at a time.
    /// </summary>
    void RestoreFullSize()
    {
        if (renewal is null)
        {
            foreach (var candidate in loaded)
            {
                if (candidate.Native is not Loaded { IsThin: true } || IsEnoughThin(candidate))
                    continue;
                renewal = (candidate, DecodeWhole(candidate), null);
                break;
            }
            return;
        }
        var (picture, decoding, upload) = renewal.Value;
        if (!decoding.IsCompleted)
            return;
        upload ??= new PictureUpload(decoding.Result);
        upload.Continue(PixelsPerFrame);
        renewal = (picture, decoding, upload);
        if (upload.IsDone)
            Replace(picture, upload);
    }

    static Task<DecodedPicture> DecodeWhole(Picture picture) => Task.Run(() => DecodedPicture.Decode(picture, isThin: false));

    void Replace(Picture picture, PictureUpload upload)
    {
        upload.Continue();
        renewal = null;
        var known = Load(picture);
        var old = known.Texture;
        Gl.DeleteTextures(1, &old);
        (known.Texture, known.IsThin, known.IsSmoothed) = (upload.Texture, false, true);
        known.Version++;
    }

    /// <summary>Uploads a picture at once. If it is already being prepared, only the remaining steps are necessary.</summary>
    Loaded NewTexture(Picture picture) => Finish(picture.Native as PictureUpload ?? new(
        (picture.Native as Task<DecodedPicture>)?.GetAwaiter().GetResult()
            ?? DecodedPicture.Decode(picture, IsEnoughThin(picture))));

    static Loaded Finish(PictureUpload upload)
    {
        upload.Continue();
        return new Loaded { Texture = upload.Texture, IsThin = upload.IsReduced };
    }

    static void Free(Picture picture)
    {
        if (picture.Native is not Loaded known)
            return;
        var texture = known.Texture;
        if (known.Target is not null)
            known.Target.Dispose();
        else
            Gl.DeleteTextures(1, &texture);
        picture.Native = null;
    }
}
