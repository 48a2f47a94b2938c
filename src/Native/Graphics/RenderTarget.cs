namespace Native;

/// <summary>A picture that can be drawn into; with several samples a pixel, if asked.</summary>
sealed unsafe class RenderTarget : IDisposable
{
    /// <summary>Pixels of a line of a processor's cache.</summary>
    const int CacheLine = 16;

    readonly uint depth;
    readonly uint samplesColour;
    readonly uint samplesFrame;
    readonly bool isOwn;
    readonly int rowLength;
    uint flatFrame;

    /// <param name="isFlat">Without depth and stencil: for quads only, which are drawn much faster then by a processor.</param>
    /// <param name="texture">Pixels of another one, to draw into the same; 0: its own.</param>
    /// <param name="rowLength">Its texture's width, if that is more than the picture's.</param>
    public RenderTarget(int width, int height, int samples = 0, bool isFlat = false, uint texture = 0, int rowLength = 0)
    {
        (Width, Height, Samples, isOwn) = (width, height, samples, texture == 0);
        this.rowLength = Math.Max(width, rowLength);
        Texture = isOwn ? Gl.NewTexture(this.rowLength, height) : texture;
        Frame = Gl.NewFramebuffer();
        Gl.BindFramebuffer(Gl.Framebuffer, Frame);
        Gl.FramebufferTexture(Gl.Framebuffer, Gl.ColourAttachment, Gl.Texture2D, Texture, 0);
        if (samples > 1)
        {
            Check();
            samplesFrame = Gl.NewFramebuffer();
            Gl.BindFramebuffer(Gl.Framebuffer, samplesFrame);
            samplesColour = AddLayer(Gl.ColourAttachment, Gl.Rgba8, samples);
        }
        if (!isFlat)
            depth = AddLayer(Gl.DepthStencilAttachment, Gl.Depth24Stencil8, samples);
        Check();
    }

    /// <summary>Keeps a picture of this kind, or puts a new one in its place.</summary>
    public static RenderTarget Fit(
        ref RenderTarget? picture, int width, int height, int samples = 0, bool isFlat = false, uint texture = 0)
    {
        if (picture is { } fits && fits.Width == width && fits.Height == height && fits.Samples == samples
            && (fits.isOwn ? texture == 0 : texture == fits.Texture))
        {
            return fits;
        }
        picture?.Dispose();
        return picture = new RenderTarget(width, height, samples, isFlat, texture, FastRow(width));
    }

    public int Width { get; }
    public int Height { get; }
    public int Samples { get; }
    public uint Texture { get; }

    /// <summary>How much of the texture's width the picture takes.</summary>
    public float Across => (float)Width / rowLength;

    /// <summary>Holds the finished picture after <see cref="Finish"/>.</summary>
    public uint Frame { get; }

    public void Begin()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, samplesFrame != 0 ? samplesFrame : Frame);
        Gl.Viewport(0, 0, Width, Height);
    }

    /// <summary>
    /// The same pixels without their depth, for what lies behind everything: a processor draws that several times as fast.
    /// </summary>
    public void BeginFlat()
    {
        if (samplesFrame != 0 || depth == 0)
        {
            Begin();
            return;
        }
        if (flatFrame == 0)
        {
            flatFrame = Gl.NewFramebuffer();
            Gl.BindFramebuffer(Gl.Framebuffer, flatFrame);
            Gl.FramebufferTexture(Gl.Framebuffer, Gl.ColourAttachment, Gl.Texture2D, Texture, 0);
        }
        Gl.BindFramebuffer(Gl.Framebuffer, flatFrame);
        Gl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Copies everything, depth too, into one of the same size.</summary>
    public void CopyTo(RenderTarget other)
    {
        Gl.BindFramebuffer(Gl.ReadFramebuffer, Frame);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, other.Frame);
        const uint all = Gl.ColourBit | Gl.DepthBit | Gl.StencilBit;
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, all, Gl.Nearest);
        other.Begin();
    }

    /// <summary>Melts several samples a pixel into one.</summary>
    public void Finish()
    {
        if (samplesFrame == 0)
            return;
        Gl.BindFramebuffer(Gl.ReadFramebuffer, samplesFrame);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, Frame);
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, Gl.ColourBit, Gl.Nearest);
    }

    public void Dispose()
    {
        if (isOwn)
            Delete(Texture, Gl.DeleteTextures);
        Delete(Frame, Gl.DeleteFramebuffers);
        Delete(flatFrame, Gl.DeleteFramebuffers);
        Delete(samplesFrame, Gl.DeleteFramebuffers);
        Delete(samplesColour, Gl.DeleteRenderbuffers);
        Delete(depth, Gl.DeleteRenderbuffers);
    }

    /// <summary>
    /// Where rows are an even number of cache lines long, those of a tile share few places in the cache, and a processor that
    /// draws waits for its own pixels. Nobody sees the pixels that make it an odd number.
    /// </summary>
    static int FastRow(int width) => Gl.IsSoftware ? ((width - 1) / CacheLine + 1 | 1) * CacheLine : width;

    uint AddLayer(uint attachment, uint format, int samples)
    {
        var layer = Gl.NewRenderbuffer();
        Gl.BindRenderbuffer(Gl.Renderbuffer, layer);
        Gl.RenderbufferStorage(Gl.Renderbuffer, samples > 1 ? samples : 0, format, rowLength, Height);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, attachment, Gl.Renderbuffer, layer);
        return layer;
    }

    void Check()
    {
        var state = Gl.CheckFramebuffer(Gl.Framebuffer);
        if (state != Gl.FramebufferComplete)
            throw new NotSupportedException($"No picture of {Width} x {Height} to draw into (0x{state:X}).");
    }

    static void Delete(uint thing, delegate* unmanaged<int, uint*, void> delete)
    {
        if (thing != 0)
            delete(1, &thing);
    }
}
