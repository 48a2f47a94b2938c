using System.Reflection;
using Engine;
using Native;
using Server;
using Tamrik;

// Starts the game in its window. For looking at it without playing: --picture FILE saves a picture and ends,
// --after SECONDS says when.

var options = StartOptions.Read(args);
if (options is null)
{
    Console.Error.WriteLine("Usage: Swingvale [--picture FILE] [--after SECONDS]");
    return 2;
}

try
{
    var files = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Swingvale");
    Directory.CreateDirectory(files);
    var crashes = new CrashReports(files);
    crashes.Listen();
    var settings = BuildSettings.Read(Path.Combine(ContentFolder.Find(), BuildSettings.FileName));
    var book = new PlayerBook(Path.Combine(files, "players.txt"));
    using var servers = new ServerStart(new() // they start while the window opens
    {
        ContentFolder = ContentFolder.Find(),
        Settings = settings,
        AccountsFile = Path.Combine(files, "accounts.db"),
        PlayerBook = book,
        Country = CountriesFlags.OfThisComputer(),
        SkipsLessons = true,
        Log = new ServerLog(),
    });

    var assets = new ResourceManager(new FolderAssets(ContentFolder.Find()));
    using var platform = new NativePlatform(new WindowOptions("Swingvale")
    {
        Icon = assets.Read("Icon/Swingvale256.png"),
        IsHidden = options.Picture is not null,
    }, assets);
    using var app = new App(new Surroundings
    {
        Platform = platform,
        Assets = assets,
        FilesFolder = files,
        Preferences = new FilePreferences(Path.Combine(files, "settings.txt")),
    });
    app.SetService(crashes);
    var hasFailed = false; // a picture of a game in trouble is no success
    Log.Written += (level, _) => hasFailed |= level == LogLevel.Error;
    app.SetService(settings);
    app.SetService(new OwnServers { Open = servers.Open });
    app.SetService(BookSignIn.MakeServices(book));
    app.Scenes.AddBuilders(Assembly.Load("Swingvale.Game"));
    app.Scenes.Load(SceneOBBCheckController.FirstScene);
    if (options.Picture is null)
    {
        crashes.Watch(() => platform.Run(app));
        return 0;
    }
    app.Run(options.After);
    platform.SavePicture(options.Picture);
    return hasFailed ? 1 : 0;
}
catch (NoDisplayException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
