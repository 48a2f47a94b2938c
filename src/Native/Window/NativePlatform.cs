using System.Diagnostics;
using System.Numerics;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>
/// The game's window with graphics, sound and input. Only one can exist at a time. Apart from <see cref="Prepare"/>, it can only
/// be used on the thread that created it.
/// </summary>
public sealed unsafe class NativePlatform : IPlatform, IDisposable
{
    /// <summary>Pause between two frames while the window is minimised, in milliseconds.</summary>
    const int MinimisedPause = 15;

    /// <summary>Seconds without input after which the frame rate may be reduced.</summary>
    const int TimeToRest = 5;

    /// <summary>
    /// Reduced frame rate for the 3D world in a background window, and for screens without the 3D world if there is no graphics
    /// card.
    /// </summary>
    const int RestingFrames = 30;

    /// <summary>Reduced frame rate for a background window that doesn't show the 3D world.</summary>
    const int BackgroundFrames = 10;

    /// <summary>
    /// Seconds without input after which the garbage collector runs and memory is reserved, unless the 3D world is shown. This
    /// makes one frame longer, which players don't notice on a still screen.
    /// </summary>
    const float TimeToCollect = 0.5f;

    /// <summary>Seconds without input after which unused memory is returned, unless the 3D world is shown.</summary>
    const float TimeToTrim = 10;

    readonly GameWindow window;
    readonly FrameLimiter pace = new();
    readonly FrameDrawList painter = new();
    readonly GlyphAtlas glyphs;
    readonly Renderer renderer;
    readonly InputReader input;
    readonly ScreenShakeEffect shake = new();
    readonly SleepDetector sleepDetector = new();
    bool isClosing;
    bool isCollected;
    bool isTrimmed;

    /// <summary>Seconds for which a screen has been shown without any input. It is 0 while the 3D world is shown.</summary>
    float screenIdleTime;

    public NativePlatform(WindowOptions options, IAssetSource assets)
    {
        NativeHeapSettings.Apply();
        NativeEnvironmentVariables.Apply();
        window = new(options);
        Sound = options.IsHidden ? new SilentSoundOutput() : new SoundOutput();
        var fonts = new FontFallbackChain(assets, MappedFile.Open);
        fonts.Preload();
        glyphs = new GlyphAtlas(fonts);
        renderer = new Renderer(glyphs, (int)WindowSize.Y);
        input = new InputReader(this, window);
    }

    public Vector2 WindowSize => window.Size;

    /// <summary>The size of the window in logical pixels, as in <see cref="WindowOptions"/>.</summary>
    public Vector2 SizeOnDesktop => window.SizeOnDesktop;

    public bool IsMaximised => window.IsMaximised;
    public ISoundOutput Sound { get; }
    public IFontProvider Fonts => glyphs;

    public float WorldScale
    {
        get => renderer.WorldScale;
        set => renderer.WorldScale = Math.Clamp(value, 0.25f, 1);
    }

    public bool HasGraphicsCard => !OpenGl.IsSoftware;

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

    /// <summary>Called when the player switches full-screen mode on or off, with a key or in the options.</summary>
    public Action<bool>? FullScreenChosen { get; set; }

    /// <summary>
    /// Maximum number of frames per second, or 0 for no limit. If this is null, the limit is the screen's refresh rate, but at
    /// least 60.
    /// </summary>
    public int? FrameLimit { get; set; }

    public void Prepare(Picture picture) => renderer.Prepare(picture);
    public void ReadInput(InputState state) => input.Read(state);

    public void Draw(App app)
    {
        if (window.IsMinimised)
        {
            Thread.Sleep(MinimisedPause);
            return;
        }
        var maxRate = FrameLimit ?? Math.Max(60, window.RefreshRate);
        var limit = Math.Min(maxRate, FramesNow(app));
        var size = WindowSize;
        if (sleepDetector.HasLostTextures(app.Time.Clock))
        {
            glyphs.Clear();
            renderer.Invalidate();
        }
        glyphs.PixelsPerUnit = size.Y / ScreenSpace.Height;
        glyphs.NextFrame();
        painter.Paint(app);
        renderer.Draw(painter, (int)size.X, (int)size.Y);
        renderer.Show((int)size.X, (int)size.Y, shake.Of((int)size.Y));
        window.Show();
        pace.Wait(limit, isResting: limit < maxRate);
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
            Log.Warn($"No program could open the {address.Scheme} link: {e.Message}");
        }
    }

    public void CompactMemory() => NativeHeapSettings.CompactHeap();

    public void ReserveMemory()
    {
        if (!HasGraphicsCard)
            NativeHeapSettings.Reserve();
    }

    public void BringToFront() => window.BringToFront();
    public void ShowBadgeCount(int count) => window.ShowBadgeCount(count);
    public void Close() => isClosing = true;

    /// <summary>
    /// Runs the game until its window is closed. While the window is minimised, the game continues without being drawn.
    /// <see cref="App.Pause"/> is called when the window is minimised or restored.
    /// </summary>
    public void Run(App app)
    {
        var last = Stopwatch.GetTimestamp();
        var isMinimised = false;
        while (!isClosing)
        {
            if (window.IsMinimised != isMinimised)
                app.Pause(isMinimised = !isMinimised);
            var now = Stopwatch.GetTimestamp();
            app.Step((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
        }
    }

    /// <summary>Returns the pixels of the last frame, from top to bottom.</summary>
    public Color[] ReadPicture(out int width, out int height)
    {
        var pixels = renderer.Read(out width, out height);
        foreach (ref var pixel in pixels.AsSpan())
            pixel = pixel with { A = 255 };
        return pixels;
    }

    /// <summary>Saves the last frame as a PNG file, even if the file name has another extension.</summary>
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
        (Sound as IDisposable)?.Dispose(); // closed last, because a sound server may take long and the window is already gone
    }

    /// <summary>
    /// Returns the current maximum number of frames per second. After some time without input, it may be lower, for example in
    /// the background. This method also frees and reserves memory while there is no input.
    /// </summary>
    int FramesNow(App app)
    {
        screenIdleTime = painter.ShowsWorld ? 0 : MathF.Min(screenIdleTime + app.Time.RealDelta, app.Input.IdleTime);
        var restTime = painter.ShowsWorld ? app.Input.IdleTime : screenIdleTime;
        var canCollect = screenIdleTime > TimeToCollect;
        if (canCollect && !isCollected)
        {
            NativeHeapSettings.Collect();
            ReserveMemory(); // shortens the first frames of the next page or popup by about 3 ms
        }
        isCollected = canCollect;
        var canTrim = screenIdleTime > TimeToTrim;
        if (canTrim && !isTrimmed)
        {
            renderer.FreeUnusedPictures();
            NativeHeapSettings.TrimHeap();
        }
        isTrimmed = canTrim;
        var isInBackground = !window.HasFocus;
        return restTime <= TimeToRest ? int.MaxValue
            : isInBackground && !painter.ShowsWorld ? BackgroundFrames
            : isInBackground || (OpenGl.IsSoftware && !painter.ShowsWorld) ? RestingFrames
            : int.MaxValue;
    }
}
