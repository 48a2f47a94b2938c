using Engine;
using Native;

if (args is [] or ["--help"])
{
    Console.WriteLine(BrowserOptions.Usage);
    return 0;
}

BrowserOptions options;
try
{
    options = BrowserOptions.Read(args);
}
catch (FormatException e)
{
    Console.Error.WriteLine(e.Message);
    return 2;
}

if (options.List is { } word)
{
    using var catalogue = new App(new Surroundings { Assets = GameFiles.Assets });
    Browser.AddBuilders(catalogue);
    Browser.List(catalogue, word);
    return 0;
}

try
{
    using var platform = new NativePlatform(new WindowOptions("Swingvale Browser")
    {
        Width = options.Size.Width,
        Height = options.Size.Height,
        IsHidden = (options.Picture ?? options.Evening ?? options.Hour) is not null,
    }, GameFiles.Assets)
    {
        SmoothEdges = SmoothEdges.OnScreens,
    };
    if (options.Picture is not null || options.Evening is not null || options.Hour is not null || options.IsSlow)
        platform.FrameLimit = 0;
    if (options.Evening is { } folder)
    {
        EveningAlbum.Fill(folder, platform);
        return 0;
    }
    if (options.Hour is { } hour)
    {
        HourAlbum.Fill(hour, platform);
        return 0;
    }
    if (options.IsSlow)
    {
        using var game = new SlowGame(platform);
        game.Play(Console.In, Console.Out);
        return 0;
    }
    var sparing = new SparingPlatform(platform);
    foreach (var view in options.Views())
    {
        using var app = new App(new Surroundings
        {
            Platform = view.Picture is null ? platform : sparing,
            Assets = GameFiles.Assets,
        });
        Browser.AddBuilders(app);
        Browser.LoadTables(app, view.Language);
        Browser.Show(app, view);
        if (view.Picture is null)
        {
            TreeOverlay.AddTo(app);
            platform.Run(app);
            return 0;
        }
        PictureSeries.Take(app, sparing, platform, view);
        if (view.PrintsTree)
            Browser.PrintTree(app);
    }
    return 0;
}
catch (Exception e) when (e is NoDisplayException or KeyNotFoundException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
