using System.Collections.Concurrent;
using System.Numerics;
using Engine;

namespace Native;

/// <summary>Keeps pictures in the graphics card's memory while they are drawn, and for a while after.</summary>
sealed unsafe class PictureBank : IDisposable
{
    const long FramesKept = 1800;

    /// <summary>What a camera draws into needs no file when it comes back.</summary>
    const long TargetFramesKept = 600;

    /// <summary>What a page shows in turns comes back within these frames.</summary>
    const long FramesOfPage = 240;

    /// <summary>Lines that a thin picture has for each of the window's: what grows for a moment stays sharp.</summary>
    const float Spare = 1.15f;

    /// <summary>Smaller ones take no time that anybody sees, however many come at once.</summary>
    const int LeastPixelsToPrepare = 10_000;

    /// <summary>What a frame takes in of the pictures that are being prepared.</summary>
    const int PixelsPerFrame = 500_000;

    sealed class Loaded
    {
        public uint Texture;
        public bool IsThin;
        public RenderTarget? Target;
        public bool IsSmoothed = true;
        public long LastDrawn;

        /// <summary>Counts how often a camera drew into it.</summary>
        public int Version;

        public Cover Covered = Cover.All;
    }

    readonly List<Picture> loaded = [];
    readonly ConcurrentQueue<Picture> coming = [];
    long frame;

    /// <summary>A thin picture on its way to all its lines.</summary>
    (Picture Picture, Task<DecodedPicture> Decoding, PictureUpload? Upload)? renewal;

    /// <summary>One pixel without colour and cover.</summary>
    readonly uint clear = Finish(new(DecodedPicture.Plain(0))).Texture;

    /// <summary>
    /// Gets a picture ready during the next frames. One that is drawn before waits for its pixels, but many are unpacked at the
    /// same time. Works on any thread.
    /// </summary>
    public void Prepare(Picture picture)
    {
        if (picture.Native is not null || picture.Width * picture.Height < LeastPixelsToPrepare)
            return;
        picture.Native = Task.Run(() => DecodedPicture.Decode(picture, IsEnoughThin(picture)));
        coming.Enqueue(picture);
    }

    /// <summary>Lines of the window: in a small one whole atlases would be memory for pixels that nobody sees.</summary>
    public int Lines { get; set; } = int.MaxValue;

    /// <summary>Samples a pixel in pictures that cameras draw into.</summary>
    public int Samples { get; set; }

    /// <summary>Takes a picture for the next quads. One into which no camera has drawn yet shows nothing.</summary>
    /// <param name="isShrunk">Drawn much smaller than it is: then its smaller copies keep it from flickering, at a price.</param>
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

    /// <summary>For drawing into it.</summary>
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
            $"{picture.Name} is a loaded picture; a camera draws into one made with Picture.Target.");
    }

    /// <summary>Tells how much of a picture the camera that drew into it has covered.</summary>
    public void SetCovered(Picture picture, Cover part) => Load(picture).Covered = part;

    public static Cover CoveredPartOf(Picture picture) => (picture.Native as Loaded)?.Covered ?? Cover.All;

    /// <summary>Size of the pixels that are really there.</summary>
    public static Vector2 SizeOf(Picture picture) =>
        picture.Native is Loaded { IsThin: true } ? picture.Size * 2 / 3 : picture.Size;

    /// <summary>Changes whenever the picture's pixels do.</summary>
    public static int VersionOf(Picture? picture) => (picture?.Native as Loaded)?.Version ?? 0;

    /// <summary>
    /// Takes in what is prepared, and frees what was not drawn for a while; should it come back, it is loaded again.
    /// </summary>
    public void NextFrame()
    {
        TakeIn();
        Renew();
        if (++frame % 600 == 0)
            FreeUnseen(FramesKept, TargetFramesKept);
    }

    /// <summary>Frees at once what the page doesn't show that stands there.</summary>
    public void Tidy() => FreeUnseen(FramesOfPage, FramesOfPage);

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

    void TakeIn()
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
                left -= upload.GoOn(left);
                if (!upload.IsDone)
                    return;
                Load(picture);
            }
            coming.TryDequeue(out _);
        }
    }

    /// <summary>Two thirds of the lines are still more than the window has for them.</summary>
    bool IsEnoughThin(Picture picture) => picture.PixelsPerUnit * 2 / 3 * ScreenSpace.Height >= Lines * Spare;

    /// <summary>The window has grown: thin pictures get all their lines, one after the other.</summary>
    void Renew()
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
        upload.GoOn(PixelsPerFrame);
        renewal = (picture, decoding, upload);
        if (upload.IsDone)
            Replace(picture, upload);
    }

    static Task<DecodedPicture> DecodeWhole(Picture picture) => Task.Run(() => DecodedPicture.Decode(picture, isThin: false));

    void Replace(Picture picture, PictureUpload upload)
    {
        upload.GoOn();
        renewal = null;
        var known = Load(picture);
        var old = known.Texture;
        Gl.DeleteTextures(1, &old);
        (known.Texture, known.IsThin, known.IsSmoothed) = (upload.Texture, false, true);
        known.Version++;
    }

    /// <summary>Goes on from wherever its preparation is.</summary>
    Loaded NewTexture(Picture picture) => Finish(picture.Native as PictureUpload ?? new(
        (picture.Native as Task<DecodedPicture>)?.GetAwaiter().GetResult()
            ?? DecodedPicture.Decode(picture, IsEnoughThin(picture))));

    static Loaded Finish(PictureUpload upload)
    {
        upload.GoOn();
        return new Loaded { Texture = upload.Texture, IsThin = upload.IsThin };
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
