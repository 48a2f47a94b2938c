using Desktop;
using Engine;
using Native;
using Server;
using Tamrik;

/// <summary>Runs the game in its window, together with its servers.</summary>
static class Playing
{
    /// <returns>The program's exit code.</returns>
    public static int Begin(
        StartOptions options, string files, IPreferenceStore settings, LocalPlayerList book, SingleInstance game)
    {
        var crashes = new CrashReports(files);
        crashes.Listen();
        try
        {
            return crashes.Run(
                () => Play(options, files, settings, book, game, crashes),
                isKnown: static error => error is UnsupportedSystemException);
        }
        catch (UnsupportedSystemException e)
        {
            StartupErrorReporter.Report(StartupErrors.For(e));
            return 1;
        }
        catch (Exception) when (crashes.UnreportedCrash is { } report)
        {
            // Tells the player where the report is. If the game always crashes this early, it can't
            // ask about it at the next start either.
            StartupErrorReporter.Report(
                StartupErrors.Tell(StringTag.NoStartFault, report, Installation.ReadSettings().Addresses.Support));
            throw;
        }
    }

    static int Play(
        StartOptions options, string files, IPreferenceStore settings, LocalPlayerList book, SingleInstance game,
        CrashReports crashes)
    {
        GameScenes.FindBuildersInBackground(); // runs while the window opens
        var installation = new Installation(files, isGuest: options.ServerAddress is not null);
        if (installation.IsEmpty)
        {
            StartupErrorReporter.Report(StartupErrors.Tell(StringTag.NoStartFiles, AppContext.BaseDirectory));
            return 1;
        }
        using var session = new LogoffHandler(); // disposed last, so that Windows waits for all the rest
        // The servers start while the window opens.
        using var servers = options.ServerAddress is null ? StartServers(installation, files, book) : null;
        var links = new LinkReceiver(options.Address);

        var assets = installation.OpenAssets();
        var window = new WindowOptions("Swingvale") { Icon = File.ReadAllBytes(Installation.Icon) };
        using var platform = new NativePlatform(
            options.Picture is null ? WindowSettings.Recall(settings, window) : window with { IsHidden = true }, assets);
        using var end = new SignalHandler(platform.Close);
        session.Close = platform.Close;
        using var app = new App(new AppOptions
        {
            Platform = platform,
            Assets = assets,
            FilesFolder = files,
            Preferences = settings,
        });
        app.SetService(crashes);
        app.SetService(installation.Settings);
        app.SetService(new JitProfile(Path.Combine(files, "known.code")));
        app.SetService(new HostedServers
        {
            Open = servers is null ? () => options.ServerAddress! : servers.Open,
            IsGuest = servers is null,
            CreateReplacementPass = servers is null ? null : servers.ReplaceLostPass,
        });
        if (servers is not null) // a friend's servers can't verify this computer's players
        {
            app.SetService(LocalSignInService.MakeServices(book));
            app.SetService<IGameRecords>(new LocalGameRecords(book));
        }
        GameScenes.AddTo(app);
        if (options.Picture is not null)
            return TakePicture(app, platform, options) ? 0 : 1;

        app.Scenes.Load(SceneOBBCheckController.FirstScene);
        BeReached(app, platform, files, options.ServerAddress, game, links);
        platform.FullScreenChosen = isOn => WindowSettings.KeepFullScreen(settings, isOn);
        platform.Run(app);
        game.StopListening();
        app.Queue.RunAll(); // stores a link from the last frame for the next start
        WindowSettings.Keep(settings, platform);
        return 0;
    }

    static ServerStart StartServers(Installation installation, string files, LocalPlayerList book) => new(
        new()
        {
            ContentFolder = installation.Content,
            Settings = installation.Settings,
            AccountsFile = Path.Combine(files, "accounts.db"),
            LocalPlayers = book,
            Country = CountriesFlags.OfThisComputer(),
            Log = new ServerLog(),
        }, installation.Patches, installation.IsSmall);

    /// <summary>
    /// Brings the game to the front when the player opens a link, starts the game again or clicks on a notification.
    /// </summary>
    static void BeReached(
        App app, NativePlatform platform, string files, string? gate, SingleInstance game, LinkReceiver links)
    {
        app.SetService<IReminders>(
            ReminderHost.InGame(files, gate, count => app.Post(() => platform.ShowBadgeCount(count)), () => Call("")));
        game.Listen(Call);
        links.Open(Call);
        _ = LinkRegistration.Register(BuildSettings.UrlScheme.Split(':')[0], Environment.ProcessPath!, Installation.Icon);

        void Call(string address) => app.Post(() =>
        {
            platform.BringToFront();
            URLScheme.Instance().NativeOpenURL(address);
        });
    }

    /// <returns>False if the game has logged an error. The picture may then be wrong.</returns>
    static bool TakePicture(App app, NativePlatform platform, StartOptions options)
    {
        var hasFailed = false;
        Log.Written += (level, _) => hasFailed |= level == LogLevel.Error;
        app.Scenes.Load(SceneOBBCheckController.FirstScene);
        if (options.Scene is { } scene)
        {
            app.Scenes.Enter(new SceneObject("SceneWatch") { SurvivesSceneChange = true }).Attach(new SceneCloser(scene));
            platform.Run(app);
        }
        else
        {
            app.Run(options.After);
        }
        platform.SavePicture(options.Picture!);
        return !hasFailed;
    }
}
