using Desktop;
using Engine;
using Native;
using Server;
using Tamrik;

/// <summary>Runs the game in its window, together with its servers.</summary>
static class GameRunner
{
    /// <summary>Runs the game until it is closed, and returns the program's exit code.</summary>
    public static int Run(
        CommandLineOptions options, string dataFolder, IPreferenceStore settings, LocalProfileList players,
        SingleInstanceLock instance)
    {
        var crashes = new CrashReportWriter(dataFolder);
        crashes.StartRecording();
        try
        {
            return crashes.Run(
                () => Play(options, dataFolder, settings, players, instance, crashes),
                isKnown: static error => error is UnsupportedSystemException);
        }
        catch (UnsupportedSystemException e)
        {
            StartupErrorReporter.Report(StartupErrorTexts.For(e));
            return 1;
        }
        catch (Exception) when (crashes.UnreportedCrash is { } report)
        {
            // Show the path of the crash report. The game usually offers to send it at the next start, but may crash before that.
            StartupErrorReporter.Report(
                StartupErrorTexts.GetText(StringTag.NoStartFault, report, GameInstallation.ReadSettings().Addresses.Support));
            throw;
        }
    }

    static int Play(
        CommandLineOptions options, string dataFolder, IPreferenceStore settings, LocalProfileList players,
        SingleInstanceLock instance,
        CrashReportWriter crashes)
    {
        GameSceneRegistration.FindBuildersInBackground();
        var installation = new GameInstallation(dataFolder, isGuest: options.ServerAddress is not null);
        if (installation.IsEmpty)
        {
            StartupErrorReporter.Report(StartupErrorTexts.GetText(StringTag.NoStartFiles, AppContext.BaseDirectory));
            return 1;
        }
        // Declared before the servers and the window, so that it is disposed last. Windows may end the program after that.
        using var logoff = new WindowsShutdownHandler();
        using var servers = options.ServerAddress is null ? StartServers(installation, dataFolder, players) : null;
        var links = new DeepLinkReceiver(options.Link);

        var assets = installation.OpenAssets();
        var window = new WindowOptions("Swingvale") { Icon = File.ReadAllBytes(GameInstallation.Icon) };
        using var platform = new NativePlatform(
            options.PicturePath is null ? WindowSettings.Load(settings, window) : window with { IsHidden = true }, assets);
        using var signals = new SignalHandler(platform.Close);
        logoff.Close = platform.Close;
        using var app = new App(new AppOptions
        {
            Platform = platform,
            Assets = assets,
            FilesFolder = dataFolder,
            Preferences = settings,
        });
        app.SetService(crashes);
        app.SetService(installation.Settings);
        app.SetService(new JitWarmupProfile(Path.Combine(dataFolder, "known.code")));
        app.SetService(new PlayerHostedServers
        {
            Start = servers is null ? () => options.ServerAddress! : servers.WaitForAddress,
            IsFriendsGame = servers is null,
            CreateReplacementPass = servers is null ? null : servers.ReplaceLostPass,
        });
        if (servers is not null)
        {
            app.SetService(LocalSignInService.MakeServices(players));
            app.SetService<ISocialPlatform>(new InMemorySocialPlatform(players));
        }
        GameSceneRegistration.AddTo(app);
        if (options.PicturePath is not null)
            return TakePicture(app, platform, options) ? 0 : 1;

        app.Scenes.Load(SceneOBBCheckController.FirstScene);
        ListenForActivation(app, platform, dataFolder, options.ServerAddress, instance, links);
        platform.FullScreenChosen = isOn => WindowSettings.SaveFullScreen(settings, isOn);
        platform.Run(app);
        instance.StopListening();
        app.MainThreadQueue.RunAll(); // if a link arrived while the game was closing, this saves it for the next start
        WindowSettings.Save(settings, platform);
        return 0;
    }

    static ServerStarter StartServers(GameInstallation installation, string dataFolder, LocalProfileList players) => new(
        new()
        {
            ContentFolder = installation.Content,
            Settings = installation.Settings,
            AccountsFile = Path.Combine(dataFolder, "accounts.db"),
            LocalPlayers = players,
            Country = CountriesFlags.GetLocalCountry(),
            Log = new ServerLog(),
        }, installation.Patches, installation.IsSmall);

    /// <summary>Brings the game to the front when a link or notification is opened or the game is started again.</summary>
    static void ListenForActivation(
        App app, NativePlatform platform, string dataFolder, string? serverAddress, SingleInstanceLock instance,
        DeepLinkReceiver links)
    {
        app.SetService<INotificationScheduler>(
            DesktopNotificationService.StartInGame(
                dataFolder, serverAddress, count => app.Post(() => platform.ShowBadgeCount(count)), () => Activate("")));
        instance.Listen(Activate);
        links.Open(Activate);
        _ = UrlSchemeRegistration.Register(
            BuildSettings.UrlScheme.Split(':')[0], Environment.ProcessPath!, GameInstallation.Icon);

        void Activate(string link) => app.Post(() =>
        {
            platform.BringToFront();
            URLScheme.Instance().NativeOpenURL(link);
        });
    }

    /// <summary>Saves a picture of the game. Returns false if an error was logged, as the picture may then be wrong.</summary>
    static bool TakePicture(App app, NativePlatform platform, CommandLineOptions options)
    {
        var hasFailed = false;
        Log.Written += (level, _) => hasFailed |= level == LogLevel.Error;
        app.Scenes.Load(SceneOBBCheckController.FirstScene);
        if (options.Scene is { } scene)
        {
            app.Scenes.Enter(new SceneObject("SceneWatch") { SurvivesSceneChange = true }).Attach(new SceneReadyWatcher(scene));
            platform.Run(app);
        }
        else
        {
            app.Run(options.PictureDelay);
        }
        platform.SavePicture(options.PicturePath!);
        return !hasFailed;
    }
}
