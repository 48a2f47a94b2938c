using System.Numerics;
using Engine;

/// <summary>Draws only the frames that somebody looks at: a match of minutes then takes seconds.</summary>
public sealed class SparingPlatform(IPlatform platform) : IPlatform
{
    readonly ScreenPainter painter = new();
    int frame;
    bool hasDrawn;

    /// <summary>The next frame will be drawn.</summary>
    public bool Draws { get; set; }

    /// <summary>Frames from one that is drawn in any case to the next; 0 for none.</summary>
    public int Every { get; init; }

    /// <summary>Mouse and keyboard count; they are asked once for each frame that is drawn.</summary>
    public bool Listens { get; init; }

    public Vector2 WindowSize => platform.WindowSize;

    public ISoundOutput Sound => platform.Sound;

    public IFonts Fonts => platform.Fonts;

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
        if (Listens && hasDrawn)
            platform.ReadInput(input);
    }

    public void Draw(App app)
    {
        hasDrawn = Draws || (Every > 0 && frame++ % Every == 0);
        if (hasDrawn)
            platform.Draw(app);
        else
            painter.Paint(app); // touches go by the order in which things are painted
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
