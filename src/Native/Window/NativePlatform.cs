using System.Diagnostics;
using System.Numerics;
using Engine;
using Raylib_cs;
using Color = Engine.Color;
using Image = Raylib_cs.Image;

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

    readonly ScreenPainter painter = new();
    readonly GlyphAtlas glyphs;
    readonly Renderer renderer;
    readonly InputReader input;
    readonly Shake shake = new();
    readonly string title;
    readonly TouchedMemory? memory;
    bool isClosing;
    int limitNow;
    bool isCollected;
    bool isTidy;

    /// <summary>Seconds for which a page has stood there that nobody touches.</summary>
    float pageRest;

    public NativePlatform(WindowOptions options, IAssetSource assets)
    {
        title = options.Title;
        MemoryHabits.Set();
        SoftwareDrawing.UseMoreThreads();
        using var display = new DisplayCheck();
        LibraryLog.Listen();
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow;
        Raylib.SetConfigFlags(options.IsHidden ? flags | ConfigFlags.HiddenWindow : flags);
        Raylib.InitWindow(options.Width, options.Height, options.Title);
        if (!Raylib.IsWindowReady())
            throw new NoStartException("No window could be opened. OpenGL 3.3 is needed.");
        if (!options.IsHidden)
        {
            Raylib.ClearWindowState(ConfigFlags.HiddenWindow); // the library remembers it from an earlier window
            FitScreen(options);
        }
        IsFullScreen = options.IsFullScreen;
        Raylib.SetWindowMinSize(640, 360);
        Raylib.SetExitKey(KeyboardKey.Null);
        memory = Gl.IsSoftware ? new() : null;
        memory?.NextFrame();
        SetIcon(options.Icon);
        Sound = options.IsHidden ? new SilentOutput() : SoundOutput.Open();
        var fonts = new FontChain(assets, MappedFile.Open);
        fonts.ReadAhead();
        glyphs = new GlyphAtlas(fonts);
        renderer = new Renderer(glyphs, (int)WindowSize.Y);
        input = new InputReader(this);
        FrameLimit = Math.Max(60, Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()));
    }

    public Vector2 WindowSize => new(Math.Max(1, Raylib.GetScreenWidth()), Math.Max(1, Raylib.GetScreenHeight()));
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
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    public bool IsFullScreen
    {
        get => Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        set
        {
            if (value != IsFullScreen)
                Raylib.ToggleBorderlessWindowed();
        }
    }

    /// <summary>Frames a second at most; 0 sets no limit.</summary>
    public int FrameLimit
    {
        get;
        set
        {
            field = value;
            Raylib.SetTargetFPS(value);
        }
    }

    public void Prepare(Picture picture) => renderer.Prepare(picture);
    public void ReadInput(InputState state) => input.Read(state);

    public void Draw(App app)
    {
        if (Raylib.IsWindowMinimized())
        {
            Raylib.PollInputEvents(); // there is no picture whose end would take in events and wait
            Thread.Sleep(RestOfMinimised);
            return;
        }
        Rest(app);
        if (!isTidy)
            memory?.NextFrame();
        var size = WindowSize;
        glyphs.PixelsPerUnit = size.Y / ScreenSpace.Height;
        glyphs.NextFrame();
        painter.Paint(app);
        renderer.Draw(painter, (int)size.X, (int)size.Y);
        renderer.Show(Raylib.GetRenderWidth(), Raylib.GetRenderHeight(), shake.Of((int)size.Y));
        Raylib.EndDrawing(); // shows the picture, waits for the next frame's time and takes in events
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

    public void ComeForward()
    {
        Raylib.RestoreWindow();
        Raylib.SetWindowFocused();
    }

    public void ShowCount(int count) => Raylib.SetWindowTitle(count > 0 ? $"({count}) {title}" : title);

    public void Close() => isClosing = true;

    /// <summary>Runs the game until its window is closed. While it is minimised the game is told, and goes on unseen.</summary>
    public void Run(App app)
    {
        var last = Stopwatch.GetTimestamp();
        var isAway = false;
        while (!isClosing && !Raylib.WindowShouldClose())
        {
            if (Raylib.IsWindowMinimized() != isAway)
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
        File.Create(path).Dispose(); // tells whoever takes the time that the picture is on the screen
        var pixels = ReadPicture(out var width, out var height);
        fixed (Color* first = pixels)
        fixed (byte* png = ".png"u8)
        {
            var image = new Image
            {
                Data = first,
                Width = width,
                Height = height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            };
            int length;
            var file = (byte*)Raylib.ExportImageToMemory(image, (sbyte*)png, &length);
            File.WriteAllBytes(path, new ReadOnlySpan<byte>(file, length));
            Raylib.MemFree(file);
        }
    }

    public void Dispose()
    {
        input.Dispose();
        renderer.Dispose();
        glyphs.Dispose();
        Raylib.CloseWindow();
        (Sound as IDisposable)?.Dispose(); // may have to wait, and nobody should see that
    }

    /// <summary>
    /// A page that nobody touches looks the same with half the frames, and behind other windows with fewer still. A match is
    /// watched there. No limit stays none.
    /// </summary>
    void Rest(App app)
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
            MemoryHabits.GiveBack(TouchedMemory.AtRest);
        }
        isTidy = isLong;
        var isBehind = !Raylib.IsWindowFocused();
        var limit = restTime <= TimeToRest ? FrameLimit
            : isBehind && !painter.ShowsWorld ? FramesBehindOthers
            : isBehind || (Gl.IsSoftware && !painter.ShowsWorld) ? RestingFrames
            : FrameLimit;
        limit = Math.Min(limit, FrameLimit);
        if (limitNow == limit)
            return;
        limitNow = limit;
        Raylib.SetTargetFPS(limit);
    }

    static void FitScreen(WindowOptions options)
    {
        var monitor = Raylib.GetCurrentMonitor();
        var (screenWidth, screenHeight) = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var (width, height) = options.SizeOn(screenWidth, screenHeight);
        if ((width, height) == (options.Width, options.Height))
            return;
        var corner = Raylib.GetMonitorPosition(monitor);
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition((int)corner.X + (screenWidth - width) / 2, (int)corner.Y + (screenHeight - height) / 2);
    }

    static void SetIcon(byte[]? png)
    {
        if (png is null)
            return;
        var image = Raylib.LoadImageFromMemory(".png", png);
        if (image.Data == null)
            return;
        Raylib.ImageFormat(&image, PixelFormat.UncompressedR8G8B8A8);
        Raylib.SetWindowIcon(image);
        Raylib.UnloadImage(image);
    }
}

public sealed record WindowOptions(string Title)
{
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    /// <summary>Nobody has chosen the size yet.</summary>
    public bool SuitsScreen { get; init; }

    public bool IsFullScreen { get; init; }

    /// <summary>Draws without showing a window, for pictures and tests.</summary>
    public bool IsHidden { get; init; }

    /// <summary>A PNG picture.</summary>
    public byte[]? Icon { get; init; }

    /// <summary>
    /// On a large screen the usual window would be a stamp: the first one takes two thirds. On a small one its title and the
    /// desktop's panels need room, too. One that the player has sized only shrinks to what a smaller screen has.
    /// </summary>
    public (int Width, int Height) SizeOn(int screenWidth, int screenHeight)
    {
        const float room = 0.9f;
        var large = screenHeight * 2 / 3;
        var (width, height) = SuitsScreen && large > Height ? (large * 16 / 9, large) : (Width, Height);
        var scale = Math.Min((float)screenWidth / width, (float)screenHeight / height) * (SuitsScreen ? room : 1);
        return scale is <= 0 or >= 1 ? (width, height) : ((int)(width * scale), (int)(height * scale));
    }
}
