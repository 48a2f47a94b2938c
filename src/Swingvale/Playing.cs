using System.Reflection;
using Desktop;
using Engine;
using Native;
using Server;
using Tamrik;

/// <summary>The game in its window, with its servers beside it.</summary>
static class Playing
{
    /// <returns>The program's exit code.</returns>
    public static int Begin(StartOptions options, string files, IPreferenceStore settings, OneGame game)
    {
        var crashes = new CrashReports(files);
        crashes.Listen();
        try
        {
            return crashes.Watch(
                () => Play(options, files, settings, game, crashes), isKnown: static error => error is NoDisplayException);
        }
        catch (NoDisplayException e)
        {
            LastWords.Say(e.Message);
            return 1;
        }
    }

    static int Play(StartOptions options, string files, IPreferenceStore settings, OneGame game, CrashReports crashes)
    {
        var installation = new Installation(files);
        var players = new TwinFile(Path.Combine(files, "players.txt"));
        var book = new PlayerBook(players.Read(out _), players.Write);
        using var servers = options.Gate is not null ? null : new ServerStart(new() // they start while the window opens
        {
            ContentFolder = installation.Content,
            Settings = installation.Settings,
            AccountsFile = Path.Combine(files, "accounts.db"),
            PlayerBook = book,
            Country = CountriesFlags.OfThisComputer(),
            Log = new ServerLog(),
        }, installation.Patches);

        var asked = options.Address;
        Action<string> open = address => asked = address; // a Mac reports it while the window opens
        if (OperatingSystem.IsMacOS())
            MacLinks.Listen(address => open(address));

        var assets = installation.OpenAssets();
        var window = new WindowOptions("Swingvale") { Icon = File.ReadAllBytes(Installation.Icon), KeptKeys = files };
        using var platform = new NativePlatform(
            options.Picture is null ? WindowPlace.Recall(settings, window) : window with { IsHidden = true }, assets);
        using var app = new App(new Surroundings
        {
            Platform = platform,
            Assets = assets,
            FilesFolder = files,
            Preferences = settings,
        });
        app.SetService(crashes);
        var hasFailed = false; // a picture of a game in trouble is no success
        Log.Written += (level, _) => hasFailed |= level == LogLevel.Error;
        app.SetService(installation.Settings);
        app.SetService(new OwnServers { Open = options.Gate is { } gate ? () => gate : servers!.Open });
        if (options.Gate is null) // other servers don't know this computer's players
        {
            app.SetService(BookSignIn.MakeServices(book));
            app.SetService<IGameRecords>(new BookRecords(book));
        }
        GameScenes.AddTo(app);
        app.Scenes.Load(SceneOBBCheckController.FirstScene);
        if (options.Picture is null)
        {
            void Call(string address) => app.Post(() =>
            {
                platform.ComeForward();
                URLScheme.Instance().NativeOpenURL(address);
            });
            app.SetService<IReminders>(
                Reminding.InGame(files, count => app.Post(() => platform.ShowCount(count)), () => Call("")));
            game.Called += open = Call;
            if (asked.Length > 0)
                Call(asked);
            LinkRegistration.Register(BuildSettings.UrlScheme.Split(':')[0], Environment.ProcessPath!, Installation.Icon);
            platform.Run(app);
            WindowPlace.Keep(settings, platform);
            return 0;
        }
        if (options.Scene is { } scene)
        {
            app.Scenes.Enter(new SceneObject("SceneWatch") { SurvivesSceneChange = true }).Attach(new SceneWatch(scene));
            platform.Run(app);
        }
        else
        {
            app.Run(options.After);
        }
        platform.SavePicture(options.Picture);
        return hasFailed ? 1 : 0;
    }
}
