namespace Native;

/// <summary>A texture that can be drawn into, with several samples per pixel if needed.</summary>
sealed unsafe class RenderTarget : IDisposable
{
    /// <summary>Number of pixels in a cache line of the CPU.</summary>
    const int CacheLine = 16;

    readonly uint depth;
    readonly uint samplesColour;
    readonly uint samplesFrame;
    readonly bool isOwn;
    readonly int rowLength;
    uint flatFrame;

    /// <param name="isFlat">
    /// Whether to omit the depth and stencil buffers, which screens don't need. Software rendering is much faster without them.
    /// </param>
    /// <param name="texture">The texture of another target to draw into, or 0 to create a new one.</param>
    /// <param name="rowLength">The width of the texture, if it should be wider than the picture.</param>
    public RenderTarget(int width, int height, int samples = 0, bool isFlat = false, uint texture = 0, int rowLength = 0)
    {
        (Width, Height, Samples, isOwn) = (width, height, samples, texture == 0);
        this.rowLength = Math.Max(width, rowLength);
        Texture = isOwn ? OpenGl.NewTexture(this.rowLength, height) : texture;
        Frame = OpenGl.NewFramebuffer();
        OpenGl.BindFramebuffer(OpenGl.Framebuffer, Frame);
        OpenGl.FramebufferTexture(OpenGl.Framebuffer, OpenGl.ColourAttachment, OpenGl.Texture2D, Texture, 0);
        if (samples > 1)
        {
            Check();
            samplesFrame = OpenGl.NewFramebuffer();
            OpenGl.BindFramebuffer(OpenGl.Framebuffer, samplesFrame);
            samplesColour = AddLayer(OpenGl.ColourAttachment, OpenGl.Rgba8, samples);
        }
        if (!isFlat)
            depth = AddLayer(OpenGl.DepthStencilAttachment, OpenGl.Depth24Stencil8, samples);
        Check();
    }

    /// <summary>Returns the given target if its size, samples and texture match, or else replaces it by a new one.</summary>
    public static RenderTarget GetOrCreate(
        ref RenderTarget? picture, int width, int height, int samples = 0, bool isFlat = false, uint texture = 0)
    {
        if (picture is { } existing && existing.Width == width && existing.Height == height && existing.Samples == samples
            && (existing.isOwn ? texture == 0 : texture == existing.Texture))
        {
            return existing;
        }
        picture?.Dispose();
        return picture = new RenderTarget(width, height, samples, isFlat, texture, FastRow(width));
    }

    public int Width { get; }
    public int Height { get; }
    public int Samples { get; }
    public uint Texture { get; }

    /// <summary>The used fraction of the texture's width.</summary>
    public float UsedWidth => (float)Width / rowLength;

    /// <summary>The framebuffer that contains the finished picture after a call of <see cref="Finish"/>.</summary>
    public uint Frame { get; }

    public void Begin()
    {
        OpenGl.BindFramebuffer(OpenGl.Framebuffer, samplesFrame != 0 ? samplesFrame : Frame);
        OpenGl.Viewport(0, 0, Width, Height);
    }

    /// <summary>
    /// Starts to draw the background. In software rendering, this is several times as fast without a depth buffer, so the depth
    /// buffer is left out if possible.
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
            flatFrame = OpenGl.NewFramebuffer();
            OpenGl.BindFramebuffer(OpenGl.Framebuffer, flatFrame);
            OpenGl.FramebufferTexture(OpenGl.Framebuffer, OpenGl.ColourAttachment, OpenGl.Texture2D, Texture, 0);
        }
        OpenGl.BindFramebuffer(OpenGl.Framebuffer, flatFrame);
        OpenGl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Copies the pixels and their depth to another target of the same size, and starts to draw there.</summary>
    public void CopyTo(RenderTarget other)
    {
        OpenGl.BindFramebuffer(OpenGl.ReadFramebuffer, Frame);
        OpenGl.BindFramebuffer(OpenGl.DrawFramebuffer, other.Frame);
        const uint all = OpenGl.ColourBit | OpenGl.DepthBit | OpenGl.StencilBit;
        OpenGl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, all, OpenGl.Nearest);
        other.Begin();
    }

    /// <summary>Combines the samples of each pixel, if there are several.</summary>
    public void Finish()
    {
        if (samplesFrame == 0)
            return;
        OpenGl.BindFramebuffer(OpenGl.ReadFramebuffer, samplesFrame);
        OpenGl.BindFramebuffer(OpenGl.DrawFramebuffer, Frame);
        OpenGl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, OpenGl.ColourBit, OpenGl.Nearest);
    }

    public void Dispose()
    {
        if (isOwn)
            Delete(Texture, OpenGl.DeleteTextures);
        Delete(Frame, OpenGl.DeleteFramebuffers);
        Delete(flatFrame, OpenGl.DeleteFramebuffers);
        Delete(samplesFrame, OpenGl.DeleteFramebuffers);
        Delete(samplesColour, OpenGl.DeleteRenderbuffers);
        Delete(depth, OpenGl.DeleteRenderbuffers);
    }

    /// <summary>
    /// Returns the texture width to use for a picture. In software rendering, each row has an odd number of cache lines. With an
    /// even number, neighbouring rows would push each other out of the CPU's cache.
    /// </summary>
    static int FastRow(int width) => OpenGl.IsSoftware ? ((width - 1) / CacheLine + 1 | 1) * CacheLine : width;

    uint AddLayer(uint attachment, uint format, int samples)
    {
        var layer = OpenGl.NewRenderbuffer();
        OpenGl.BindRenderbuffer(OpenGl.Renderbuffer, layer);
        OpenGl.RenderbufferStorage(OpenGl.Renderbuffer, samples > 1 ? samples : 0, format, rowLength, Height);
        OpenGl.FramebufferRenderbuffer(OpenGl.Framebuffer, attachment, OpenGl.Renderbuffer, layer);
        return layer;
    }

    void Check()
    {
        var state = OpenGl.CheckFramebuffer(OpenGl.Framebuffer);
        if (state != OpenGl.FramebufferComplete)
            throw new NotSupportedException($"OpenGL can't create a render target of {Width} x {Height} (0x{state:X}).");
    }

    static void Delete(uint name, delegate* unmanaged<int, uint*, void> delete)
    {
        if (name != 0)
            delete(1, &name);
    }
}
