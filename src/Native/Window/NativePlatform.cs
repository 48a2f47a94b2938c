using System.Diagnostics;
using System.Numerics;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>A real window with its picture, sound and input. One at a time; all calls from the thread that made it.</summary>
public sealed unsafe class NativePlatform : IPlatform, IDisposable
{
    /// <summary>Milliseconds between two frames that nobody sees.</summary>
    const int RestOfMinimised = 15;

    /// <summary>Frames a second where nobody has touched anything for this many seconds.</summary>
    const int RestingFrames = 30, FramesBehindOthers = 10, TimeToRest = 5;

    /// <summary>Seconds after a touch in which its answer has come: frames have time to spare, and the next touch none.</summary>
    const float TimeToCollect = 0.5f;

    /// <summary>Seconds after which a page that nobody touches gives memory back.</summary>
    const float TimeToTidy = 10;

    readonly GameWindow window;
    readonly FramePace pace = new();
    readonly ScreenPainter painter = new();
    readonly GlyphAtlas glyphs;
    readonly Renderer renderer;
    readonly InputReader input;
    readonly Shake shake = new();
    readonly Awakening awakening = new();
    readonly TouchedMemory? memory;
    bool isClosing;
    bool isCollected;
    bool isTidy;

    /// <summary>Seconds for which a page has stood there that nobody touches.</summary>
    float pageRest;

    public NativePlatform(WindowOptions options, IAssetSource assets)
    {
        MemoryHabits.Set();
        LibraryHabits.Set();
        window = new(options);
        memory = Gl.IsSoftware ? new() : null;
        memory?.NextFrame();
        Sound = options.IsHidden ? new SilentOutput() : new SoundOutput();
        var fonts = new FontChain(assets, MappedFile.Open);
        fonts.ReadAhead();
        glyphs = new GlyphAtlas(fonts);
        renderer = new Renderer(glyphs, (int)WindowSize.Y);
        input = new InputReader(this, window);
    }

    public Vector2 WindowSize => window.Size;

    /// <summary>As the desktop counts it, and as <see cref="WindowOptions"/> ask for it.</summary>
    public Vector2 SizeOnDesktop => window.SizeOnDesktop;

    public bool IsMaximised => window.IsMaximised;
    public ISoundOutput Sound { get; }
    public IFonts Fonts => glyphs;

    public float WorldScale
    {
        get => renderer.WorldScale;
        set => renderer.WorldScale = Math.Clamp(value, 0.25f, 1);
    }

    public bool HasGraphicsCard => !Gl.IsSoftware;

    public bool HasShadows
    {
        get => renderer.HasShadows;
        set => renderer.HasShadows = value;
    }

    public bool HasSmoothEdges
    {
        get => renderer.HasSmoothEdges;
        set => renderer.HasSmoothEdges = value;
    }

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public bool IsFullScreen
    {
        get => window.IsFullScreen;
        set
        {
            window.IsFullScreen = value;
            FullScreenChosen?.Invoke(value);
        }
    }

    /// <summary>Called with each choice, by key or option.</summary>
    public Action<bool>? FullScreenChosen { get; set; }

    /// <summary>Frames a second at most; 0 sets no limit, and without any there are as many as the screen can show.</summary>
    public int? FrameLimit { get; set; }

    public void Prepare(Picture picture) => renderer.Prepare(picture);
    public void ReadInput(InputState state) => input.Read(state);

    public void Draw(App app)
    {
        if (window.IsMinimised)
        {
            Thread.Sleep(RestOfMinimised);
            return;
        }
        var most = FrameLimit ?? Math.Max(60, window.RefreshRate);
        var limit = Math.Min(most, FramesNow(app));
        if (!isTidy)
            memory?.NextFrame();
        var size = WindowSize;
        if (awakening.TakesPictures(app.Time.Clock))
        {
            glyphs.StartOver();
            renderer.Forget();
        }
        glyphs.PixelsPerUnit = size.Y / ScreenSpace.Height;
        glyphs.NextFrame();
        painter.Paint(app);
        renderer.Draw(painter, (int)size.X, (int)size.Y);
        renderer.Show((int)size.X, (int)size.Y, shake.Of((int)size.Y));
        window.Show();
        pace.Wait(limit, isResting: limit < most);
    }

    public void Vibrate() => shake.Begin();

    public void OpenAddress(string webAddress)
    {
        if (!Uri.TryCreate(webAddress, UriKind.Absolute, out var address)
            || address.Scheme is not ("http" or "https" or "mailto"))
        {
            return;
        }

        try
        {
            Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (System.ComponentModel.Win32Exception e)
        {
            Log.Warn($"Nothing opened for {address.Scheme}: {e.Message}");
        }
    }

    public void TidyMemory() => MemoryHabits.Tidy();

    public void ComeForward() => window.ComeForward();
    public void ShowCount(int count) => window.ShowCount(count);
    public void Close() => isClosing = true;

    /// <summary>Runs the game until its window is closed. While it is minimised the game is told, and goes on unseen.</summary>
    public void Run(App app)
    {
        var last = Stopwatch.GetTimestamp();
        var isAway = false;
        while (!isClosing)
        {
            if (window.IsMinimised != isAway)
                app.Pause(isAway = !isAway);
            var now = Stopwatch.GetTimestamp();
            app.Step((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
        }
    }

    /// <summary>The last frame's pixels, from the top row down.</summary>
    public Color[] ReadPicture(out int width, out int height)
    {
        var pixels = renderer.Read(out width, out height);
        foreach (ref var pixel in pixels.AsSpan())
            pixel = pixel with { A = 255 };
        return pixels;
    }

    /// <summary>Saves the last frame as a PNG file, whatever its name ends in.</summary>
    public void SavePicture(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        PngFile.Save(path, ReadPicture(out var width, out _), width);
    }

    public void Dispose()
    {
        renderer.Dispose();
        glyphs.Dispose();
        window.Dispose();
        (Sound as IDisposable)?.Dispose(); // may have to wait, and nobody should see that
    }

    /// <summary>
    /// A page that nobody touches looks the same with half the frames, and behind other windows with fewer still. A match is
    /// watched there.
    /// </summary>
    /// <returns>How many frames a second are enough now.</returns>
    int FramesNow(App app)
    {
        pageRest = painter.ShowsWorld ? 0 : MathF.Min(pageRest + app.Time.RealDelta, app.Input.RestTime);
        var restTime = painter.ShowsWorld ? app.Input.RestTime : pageRest;
        var isCalm = pageRest > TimeToCollect;
        if (isCalm && !isCollected)
            MemoryHabits.Collect();
        isCollected = isCalm;
        var isLong = pageRest > TimeToTidy;
        if (isLong && !isTidy)
        {
            renderer.Tidy();
            MemoryHabits.GiveBack();
        }
        isTidy = isLong;
        var isBehind = !window.HasFocus;
        return restTime <= TimeToRest ? int.MaxValue
            : isBehind && !painter.ShowsWorld ? FramesBehindOthers
            : isBehind || (Gl.IsSoftware && !painter.ShowsWorld) ? RestingFrames
            : int.MaxValue;
    }
}
