using Engine;
using Server;
using SwingvaleGame;

/// <summary>Tests installations without most content files, which the game downloads at the first start.</summary>
public sealed class FirstStartDownloadTests : IDisposable
{
    const float Longest = 600;

    readonly string files = Directory.CreateTempSubdirectory("small").FullName;

    public void Dispose() => Directory.Delete(files, recursive: true);

    [Fact]
    public void PartialInstallation_CanPlayDuelAfterDownload()
    {
        using (var player = Start(new(new PartialAssets(BundleNames.IsNeededForTitle))))
        {
            DownloadPopupUI? question = null;
            player.Await(() => (question = UIManager.Instance.GetPopupComponent<DownloadPopupUI>()) is not null);
            Assert.NotEqual("0MB", question!.Size.Text);
            // Calls the click handler directly, because the splash screen may still cover the button.
            question.OkButton.Touch.Clicked!();
            EnterLobby(player);
            Assert.Equal(Tables.RewardTable.Count, GameFiles.Tables.RewardTable.Count);
            player.Click(App.Current.Scenes.Get<LobbyHomeUI>()!.Card.StartButton);
            player.Play(() => App.Current.Scenes.Get<InGameController>() is { Playing: true }, Longest);
            var batter = new TouchBattingBot(App.Current.Scenes.Get<InGameController>()!);
            player.Play(() => batter.Swings > 2, Longest, batter.Act);
        }
        // After the download, the game can start without its original content files.
        using (var again = Start(new(new PartialAssets(static file => file == BuildSettings.FileName))
        {
            Assetbundles = AssetBundles.OpenAll(AssetBundleUtility.GetAssetBundlesPath(files)),
        }))
        {
            EnterLobby(again);
            Assert.Null(UIManager.Instance.GetPopupComponent<DownloadPopupUI>());
        }
        // If the texts in a patch are damaged, the title uses those that came with the game.
        using var damaged = Start(new(new PartialAssets(BundleNames.IsNeededForTitle))
        {
            Assetbundles = new Dictionary<string, IAssetSource>
            {
                ["table"] = new ScrambledAssets("Data/Table/SysMessage_EN.bytes", "English.bytes"),
            },
        });
        EnterLobby(damaged);
    }

    /// <summary>The downloaded files are damaged. Without them, a partial installation lacks data that the lobby needs.</summary>
    /// <param name="isWhole">Whether the installation is complete, so that the game starts without the download.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void PartialInstallation_AsksForMissingUpdateBeforeLogin(bool isWhole)
    {
        using var player = Start(
            new(new PartialAssets(file => isWhole || BundleNames.IsNeededForTitle(file)))
            {
                Assetbundles =
                    new Dictionary<string, IAssetSource> { ["table"] = new ScrambledAssets("Data/Table/GameModifier.bytes") },
            }, hasPatches: false);
        if (isWhole)
        {
            EnterLobby(player);
            return;
        }
        player.Play(static () => UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is not null);
        Assert.Equal(
            TextOf(SysMessageType.Operation_PatchNeeded), UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!.Explain.Text);
    }

    /// <summary>The game must report that the host has left instead of retrying forever, even after earlier errors.</summary>
    [Fact]
    public void ServerShutdownDuringDownload_IsReported()
    {
        using var player = Start(new(new PartialAssets(BundleNames.IsNeededForTitle)));
        App.Current.SetService(new PlayerHostedServers { IsFriendsGame = true });
        player.Await(static () => UIManager.Instance.GetPopupComponent<DownloadPopupUI>() is not null);
        player.Group.CloseServers();
        Log.Error("A fault.");
        player.Errors.Clear();
        // Game time passes faster than real time, so the game reaches its timeouts sooner.
        player.FrameTiming = FrameTiming.Steady(20);
        UIManager.Instance.GetPopupComponent<DownloadPopupUI>()!.OkButton.Touch.Clicked!();
        WaitForMessage(Tamrik.TextManager.GetString(Tamrik.StringTag.ErrorDownloadFiles));
        WaitForMessage(TextOf(SysMessageType.Operation_HostSilent));

        void WaitForMessage(string text)
        {
            player.Await(
                () => UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is { } popup && popup.Explain.Text == text);
            UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!.OKBtn.Touch.Clicked!();
        }
    }

    /// <summary>After an error, the title restarts if there is no progress. A slow download must not cause a restart.</summary>
    [Fact]
    public void SlowDownload_ContinuesAfterUnrelatedError()
    {
        using var player = Start(new(new PartialAssets(BundleNames.IsNeededForTitle)));
        player.Await(static () => UIManager.Instance.GetPopupComponent<DownloadPopupUI>() is not null);
        Log.Error("A fault.");
        player.Errors.Clear();
        UIManager.Instance.GetPopupComponent<DownloadPopupUI>()!.OkButton.Touch.Clicked!();
        var bar = App.Current.Scenes.Get<TitleUI>()!.Progress;
        for (var i = 0; i < 10; i++)
        {
            var before = bar.Value;
            player.FrameTiming = FrameTiming.Steady(1000);
            player.Await(() => bar.Value != before || UIManager.Instance.GetPopupCount() > 0);
            player.FrameTiming = FrameTiming.Steady(4);
            player.Run(seconds: 3);
        }
        Assert.Null(UIManager.Instance.GetPopupComponent<DownloadPopupUI>());
        var starts = 0;
        player.Servers.FaultToInject = request =>
        {
            starts += request is HandshakeReq ? 1 : 0;
            return new InjectedFault.Delayed(TimeSpan.FromSeconds(3));
        };
        EnterLobby(player);
        Assert.Equal(0, starts);
    }

    [Fact]
    public void DownloadDialog_WaitsUntilQuitDialogIsClosed()
    {
        using var player = Start(new(new PartialAssets(BundleNames.IsNeededForTitle)));
        player.App.Input.ReportKey(Key.Escape, true);
        player.Play(static () => UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is not null);
        var seen = player.App.Time.RealNow;
        player.Await(() => player.App.Time.RealNow > seen + 8);
        Assert.Equal(1, UIManager.Instance.GetPopupCount());
        player.Click(UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!.CancelBtn);
        player.Await(static () => UIManager.Instance.GetPopupComponent<DownloadPopupUI>() is not null);
    }

    [Fact]
    public void DamagedExpansionFile_IsDeletedAndReported()
    {
        var shipped = new ResourceManager(new PartialAssets(BundleNames.IsNeededForTitle));
        using var player = new OnlinePlayer(new() { FilesFolder = files, InstalledFiles = shipped });
        GameConfig.SetResources(ResourceMode.OBB);
        var expansion = Tamrik.BGWebClient.GetOBBFilePath(-1);
        Directory.CreateDirectory(Path.GetDirectoryName(expansion)!);
        File.WriteAllText(expansion, "no pack");
        player.App.Scenes.Load(SceneOBBCheckController.FirstScene);
        DefaultPopupUI? message = null;
        player.Play(() => (message = UIManager.Instance.GetPopupComponent<DefaultPopupUI>()) is not null);
        Assert.False(File.Exists(expansion));
        player.Run(seconds: 0.3f);
        player.Click(message!.OKBtn);
        player.Run(seconds: 0.1f);
        Assert.True(((HeadlessPlatform)player.App.Platform).IsClosed);
    }

    [Fact]
    public void ExpansionFile_IsDownloadedWithoutRestartingGame()
    {
        var patches = Directory.CreateDirectory(Path.Combine(files, "published")).FullName;
        Directory.CreateSymbolicLink(
            Path.Combine(patches, BuildSettings.PlatformName), Path.Combine(GameFiles.PatchFolder, BuildSettings.PlatformName));
        var made = new PatchArchiveWriter(patches, GameFiles.Settings).Write();
        var shipped = new ResourceManager(new PartialAssets(BundleNames.IsNeededForTitle));
        using var player = new OnlinePlayer(new() { FilesFolder = files, InstalledFiles = shipped, PatchFolder = patches });
        GameConfig.SetResources(ResourceMode.OBB);
        player.App.Scenes.Load(SceneOBBCheckController.FirstScene);
        DefaultPopupUI? question = null;
        player.Await(() => (question = UIManager.Instance.GetPopupComponent<DefaultPopupUI>()) is not null);
        player.Run(seconds: 0.3f);
        player.Click(question!.OKBtn);
        EnterLobby(player);
        Assert.Equal(new FileInfo(made).Length, new FileInfo(Tamrik.BGWebClient.GetOBBFilePath(-1)).Length);
    }

    static void EnterLobby(OnlinePlayer player) => player.Await(
        static () => ControllerManager.Instance.CurrentState == GameState.Lobby && ScreenFadeManager.Instance.IsFadeEnd,
        static () => NewPlayerSetup.PressExpectedButton(App.Current));

    OnlinePlayer Start(ResourceManager shipped, bool hasPatches = true)
    {
        var player = new OnlinePlayer(
            new() { FilesFolder = files, InstalledFiles = shipped, PatchFolder = hasPatches ? GameFiles.PatchFolder : null });
        GameConfig.SetResources(ResourceMode.AssetBundle);
        player.App.Scenes.Load("Title");
        return player;
    }

    sealed class ScrambledAssets(params string[] names) : IAssetSource
    {
        public IEnumerable<string> Names => names;

        public bool Has(string path) => names.Contains(path);

        public byte[]? Read(string path) => Has(path) ? [1, 2, 3, 4] : null;
    }

    sealed class PartialAssets(Func<string, bool> holds) : IAssetSource
    {
        public IEnumerable<string> Names => GameFiles.Assets.Names.Where(holds);

        public bool Has(string path) => holds(path) && GameFiles.Assets.Has(path);

        public byte[]? Read(string path) => holds(path) ? GameFiles.Assets.Read(path) : null;
    }
}
