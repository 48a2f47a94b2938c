using Engine;
using Native;

if (args is [] or ["--help"])
{
    Console.WriteLine(ScreenBrowserOptions.Usage);
    return 0;
}

ScreenBrowserOptions options;
try
{
    options = ScreenBrowserOptions.Read(args);
}
catch (FormatException e)
{
    Console.Error.WriteLine(e.Message);
    return 2;
}

if (options.List is { } word)
{
    using var catalogue = new App(new AppOptions { Assets = GameFiles.Assets });
    SceneTemplateViewer.AddBuilders(catalogue);
    SceneTemplateViewer.List(catalogue, word);
    return 0;
}

try
{
    if (options.Evening is { } evening)
    {
        using var window = OpenWindow();
        PlaythroughScreenshots.Fill(evening, window);
    }
    else if (options.Hour is { } hour)
    {
        using var window = OpenWindow();
        FirstHourScreenshots.Fill(hour, window);
    }
    else if (options.Start is { } start)
    {
        foreach (var view in options.GetViews())
        {
            using var window = OpenWindow();
            FirstStartScreenshots.Fill(Path.Combine(start, view.Language ?? ""), window, view.Language);
        }
    }
    else if (options.IsSlow)
    {
        using var window = OpenWindow();
        window.FrameLimit = 0;
        using var game = new ConsoleControlledGame(window);
        game.Play(Console.In, Console.Out);
    }
    else
    {
        foreach (var view in options.GetViews())
            Show(view);
    }
    return 0;
}
catch (Exception e) when (e is UnsupportedSystemException or KeyNotFoundException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

NativePlatform OpenWindow()
{
    var isSeen = options.Picture is null && (options.Evening ?? options.Hour ?? options.Start) is null;
    var window = new NativePlatform(new WindowOptions("Swingvale Browser")
    {
        Width = options.Size.Width,
        Height = options.Size.Height,
        IsHidden = !isSeen,
    }, GameFiles.Assets)
    {
        HasSmoothEdges = true,
    };
    window.FrameLimit = isSeen ? null : 0;
    return window;
}

// Opens a new window for each view, to free the memory of everything that the previous view has loaded.
void Show(ScreenBrowserOptions view)
{
    using var window = OpenWindow();
    var platform = new RenderSkippingPlatform(window);
    using var app = new App(new AppOptions
    {
        Platform = view.Picture is null ? window : platform,
        Assets = GameFiles.Assets,
        Random = view.Picture is null ? Random.Shared : new Random(1), // makes the pictures reproducible
    });
    SceneTemplateViewer.AddBuilders(app);
    SceneTemplateViewer.LoadTables(app, view.Language);
    if (view.IsPlain)
        SaveData.Instance.Graphic = GraphicsOption.Low;
    SceneTemplateViewer.Show(app, view);
    if (view.Picture is null)
    {
        ObjectTreeOverlay.AddTo(app);
        window.Run(app);
        return;
    }
    TimedScreenshots.Take(app, platform, window, view);
    if (view.IsTreePrinted)
        SceneTemplateViewer.PrintTree(app);
}
