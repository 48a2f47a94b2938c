using System.Numerics;
using Engine;

/// <summary>Skips the drawing of frames that aren't needed, so that a match takes seconds instead of minutes.</summary>
public sealed class RenderSkippingPlatform(IPlatform platform) : IPlatform
{
    readonly FrameDrawList painter = new();
    int frame;
    bool hasDrawn;

    public bool DrawsNextFrame { get; set; }

    /// <summary>One out of this many frames is drawn. With 0, frames are only drawn on request.</summary>
    public int DrawInterval { get; init; }

    /// <summary>Whether the game gets input from the mouse and the keyboard. Input is only read after a drawn frame.</summary>
    public bool HasInput { get; init; }

    public Vector2 WindowSize => platform.WindowSize;

    public ISoundOutput Sound => platform.Sound;

    public IFontProvider Fonts => platform.Fonts;

    public float WorldScale
    {
        get => platform.WorldScale;
        set => platform.WorldScale = value;
    }

    public bool HasShadows
    {
        get => platform.HasShadows;
        set => platform.HasShadows = value;
    }

    public bool HasSmoothEdges
    {
        get => platform.HasSmoothEdges;
        set => platform.HasSmoothEdges = value;
    }

    public string Clipboard
    {
        get => platform.Clipboard;
        set => platform.Clipboard = value;
    }

    public bool IsFullScreen
    {
        get => platform.IsFullScreen;
        set => platform.IsFullScreen = value;
    }

    public void ReadInput(InputState input)
    {
        if (HasInput && hasDrawn)
            platform.ReadInput(input);
    }

    public void Draw(App app)
    {
        hasDrawn = DrawsNextFrame || (DrawInterval > 0 && frame++ % DrawInterval == 0);
        if (hasDrawn)
            platform.Draw(app);
        else
            painter.Paint(app); // needed for touch input, which finds widgets by the order of painting
    }

    public void Prepare(Picture picture) => platform.Prepare(picture);

    public void Vibrate()
    {
    }

    public void OpenAddress(string webAddress)
    {
    }

    public void Close() => platform.Close();
}
