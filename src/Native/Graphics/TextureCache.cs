using System.Collections.Concurrent;
using System.Numerics;
using Engine;

namespace Native;

/// <summary>Keeps pictures in the graphics card's memory while they are drawn, and for a while afterwards.</summary>
sealed unsafe class TextureCache : IDisposable
{
    const long FramesKept = 1800;

    /// <summary>
    /// Number of frames for which an unused render target is kept. Other pictures are kept longer, because loading them again
    /// takes more time.
    /// </summary>
    const long TargetFramesKept = 600;

    /// <summary>A picture that hasn't been drawn for this number of frames no longer belongs to the current screen.</summary>
    const long FramesOfScreen = 240;

    /// <summary>
    /// Minimum resolution of a reduced picture relative to the window. Values above 1 keep pictures sharp when they are briefly
    /// enlarged.
    /// </summary>
    const float Spare = 1.15f;

    /// <summary>Minimum number of pixels of a picture that is prepared in advance. Smaller pictures load fast enough.</summary>
    const int MinPixelsToPrepare = 10_000;

    /// <summary>Approximate maximum number of pixels of prepared pictures that are uploaded per frame.</summary>
    const int PixelsPerFrame = 500_000;

    sealed class Loaded
    {
        public uint Texture;
        public bool IsReduced;
        public RenderTarget? Target;
        public bool IsSmoothed = true;
        public long LastDrawn;
        public int Version;
        public OpaquePictureBounds Covered = OpaquePictureBounds.All;
    }

    readonly List<Picture> loaded = [];
    readonly ConcurrentQueue<Picture> uploadQueue = [];
    long frame;

    /// <summary>The reduced picture that is currently being replaced by its full-size version.</summary>
    (Picture Picture, Task<DecodedPicture> Decoding, TextureUpload? Upload)? replacement;
    readonly uint transparent = Finish(new(DecodedPicture.Plain(0))).Texture;

    /// <summary>
    /// Decodes a large picture on a worker thread. If it is drawn before it is ready, the frame waits for it. Can be called on
    /// any thread.
    /// </summary>
    public void Prepare(Picture picture)
    {
        if (picture.Native is not null || picture.Width * picture.Height < MinPixelsToPrepare)
            return;
        picture.Native = Task.Run(() => DecodedPicture.Decode(picture, IsReducedEnough(picture)));
        uploadQueue.Enqueue(picture);
    }

    /// <summary>The height of the window in pixels. In a small window, pictures are reduced to save memory.</summary>
    public int Lines { get; set; } = int.MaxValue;
    public int Samples { get; set; }

    /// <summary>Binds a picture for the next quads. A render target without any contents is transparent.</summary>
    /// <param name="isShrunk">
    /// Whether to use the picture's mipmaps. They prevent flickering if it is drawn much smaller than it is, but take longer.
    /// </param>
    public void Use(Picture picture, bool isShrunk)
    {
        if (picture is { IsTarget: true, Native: null })
        {
            OpenGl.BindTexture(OpenGl.Texture2D, transparent);
            return;
        }
        var entry = Load(picture);
        OpenGl.BindTexture(OpenGl.Texture2D, entry.Texture);
        if (entry.Target is not null || entry.IsSmoothed == isShrunk)
            return;
        entry.IsSmoothed = isShrunk;
        OpenGl.TextureParameter(OpenGl.Texture2D, OpenGl.MinFilter, isShrunk ? OpenGl.LinearMipmaps : OpenGl.Linear);
    }

    /// <summary>Returns the render target of a picture, so that a camera can draw into it.</summary>
    public RenderTarget FindTarget(Picture picture)
    {
        if (picture.Native is Loaded { Target: { } old } && old.Samples != Samples)
        {
            Free(picture);
            loaded.Remove(picture);
        }
        var entry = Load(picture);
        entry.Version++;
        return entry.Target ?? throw new ArgumentException(
            $"Cameras can't draw into the loaded picture {picture.Name}. Create one with Picture.Target.");
    }

    public void SetCovered(Picture picture, OpaquePictureBounds part) => Load(picture).Covered = part;

    public static OpaquePictureBounds GetOpaqueArea(Picture picture) =>
        (picture.Native as Loaded)?.Covered ?? OpaquePictureBounds.All;

    /// <summary>Returns the size of a picture's texture in pixels. Reduced pictures have a smaller texture.</summary>
    public static Vector2 GetSize(Picture picture) =>
        picture.Native is Loaded { IsReduced: true } ? picture.Size * 2 / 3 : picture.Size;

    /// <summary>Returns a number that changes whenever the pixels of a picture change.</summary>
    public static int GetVersion(Picture? picture) => (picture?.Native as Loaded)?.Version ?? 0;

    /// <summary>Uploads prepared pictures, and frees pictures that haven't been drawn for a while.</summary>
    public void NextFrame()
    {
        UploadPrepared();
        RestoreFullSize();
        if (++frame % 600 == 0)
            FreeUnseen(FramesKept, TargetFramesKept);
    }

    /// <summary>Frees pictures that the current screen doesn't show, unless <see cref="Picture.IsKept"/> is set.</summary>
    public void FreeUnused() => FreeUnseen(FramesOfScreen, FramesOfScreen);

    public void Dispose()
    {
        if (replacement is { } pending)
            Replace(pending.Picture, pending.Upload ?? new(pending.Decoding.GetAwaiter().GetResult()));
        foreach (var picture in uploadQueue)
            Load(picture);
        foreach (var picture in loaded)
            Free(picture);
        loaded.Clear();
        var plain = transparent;
        OpenGl.DeleteTextures(1, &plain);
    }

    void FreeUnseen(long frames, long targetFrames) => loaded.RemoveAll(picture =>
    {
        var kept = picture.IsTarget ? targetFrames : frames;
        if (picture.IsKept || picture.Native is not Loaded entry || frame - entry.LastDrawn < kept)
            return false;
        Free(picture);
        return true;
    });

    Loaded Load(Picture picture)
    {
        if (picture.Native is not Loaded entry)
        {
            entry = picture.IsTarget ? NewTarget(picture) : NewTexture(picture);
            picture.Native = entry;
            loaded.Add(picture);
        }
        entry.LastDrawn = frame;
        return entry;
    }

    Loaded NewTarget(Picture picture)
    {
        var target = new RenderTarget(picture.Width, picture.Height, Samples);
        return new Loaded { Target = target, Texture = target.Texture };
    }

    void UploadPrepared()
    {
        var left = PixelsPerFrame;
        while (left > 0 && uploadQueue.TryPeek(out var picture))
        {
            if (picture.Native is Task<DecodedPicture> decoding)
            {
                if (!decoding.IsCompleted)
                    return;
                picture.Native = new TextureUpload(decoding.Result);
            }
            if (picture.Native is TextureUpload upload)
            {
                left -= upload.Continue(left);
                if (!upload.IsDone)
                    return;
                Load(picture);
            }
            uploadQueue.TryDequeue(out _);
        }
    }

    /// <summary>Returns whether a picture still looks sharp in the window if it is reduced to two thirds of its size.</summary>
    bool IsReducedEnough(Picture picture) => picture.PixelsPerUnit * 2 / 3 * ScreenSpace.Height >= Lines * Spare;

    /// <summary>Replaces reduced pictures by full-size versions after the window has become larger, one at a time.</summary>
    void RestoreFullSize()
    {
        if (replacement is null)
        {
            foreach (var candidate in loaded)
            {
                if (candidate.Native is not Loaded { IsReduced: true } || IsReducedEnough(candidate))
                    continue;
                replacement = (candidate, DecodeWhole(candidate), null);
                break;
            }
            return;
        }
        var (picture, decoding, upload) = replacement.Value;
        if (!decoding.IsCompleted)
            return;
        upload ??= new TextureUpload(decoding.Result);
        upload.Continue(PixelsPerFrame);
        replacement = (picture, decoding, upload);
        if (upload.IsDone)
            Replace(picture, upload);
    }

    static Task<DecodedPicture> DecodeWhole(Picture picture) => Task.Run(() => DecodedPicture.Decode(picture, isReduced: false));

    void Replace(Picture picture, TextureUpload upload)
    {
        upload.Continue();
        replacement = null;
        var entry = Load(picture);
        var old = entry.Texture;
        OpenGl.DeleteTextures(1, &old);
        (entry.Texture, entry.IsReduced, entry.IsSmoothed) = (upload.Texture, false, true);
        entry.Version++;
    }

    /// <summary>
    /// Decodes and uploads a picture that is needed now. If this has already begun in the background, only the rest of the work
    /// is done.
    /// </summary>
    Loaded NewTexture(Picture picture) => Finish(picture.Native as TextureUpload ?? new(
        (picture.Native as Task<DecodedPicture>)?.GetAwaiter().GetResult()
            ?? DecodedPicture.Decode(picture, IsReducedEnough(picture))));

    static Loaded Finish(TextureUpload upload)
    {
        upload.Continue();
        return new Loaded { Texture = upload.Texture, IsReduced = upload.IsReduced };
    }

    static void Free(Picture picture)
    {
        if (picture.Native is not Loaded entry)
            return;
        var texture = entry.Texture;
        if (entry.Target is not null)
            entry.Target.Dispose();
        else
            OpenGl.DeleteTextures(1, &texture);
        picture.Native = null;
    }
}
