/*
 * Starts the Title scene while something is broken and checks what the player is told and what the
 * OK button does. The faults come from an asset source that returns wrong bytes or from a
 * PlayerHostedServers whose Start throws. The app gets its services and scenes before Title is
 * loaded, then runs until a popup opens. Where a retry should succeed, the test removes the fault
 * before it clicks OK, because the click starts the next attempt. The pitch curve test needs no
 * app and calls the parser directly.
 */
using Engine;

public class StartupErrorTests
{
    [Fact]
    public void StartupWithDamagedFile_CanBeRetriedAfterRepair()
    {
        var files = new DamagedAssets(new FolderAssetSource(ContentFolder.Find())) { Damaged = "Data/Table/Reward.bytes" };
        using var app = new App(new AppOptions { Assets = files });
        var opened = 0;
        app.SetService(new PlayerHostedServers
        {
            Start = () =>
            {
                opened++;
                return "http://127.0.0.1:9/";
            },
        });
        GameSceneRegistration.AddTo(app);
        app.Scenes.Load("Title");
        app.RunUntil(() => UIManager.Instance.GetPopupCount() > 0, atMost: 5);
        var popup = UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!;
        Assert.Contains("Data/Table/Reward", popup.Explain.Text);
        // Neither number can be negative, so a sum of 0 shows both that no skills were loaded and
        // that Start wasn't called.
        Assert.Equal(0, Tables.SkillTable.Count + opened);

        files.Damaged = "";
        popup.ClickOK();
        app.RunUntil(() => opened == 1, atMost: 5);
        Assert.True(Tables.RewardTable.Count > 0);
        Assert.Equal("http://127.0.0.1:9/", GameConfig.Settings.Addresses.Gate);
    }

    /// <summary>The player needs the folder's path to find a full disk or missing access rights.</summary>
    [Fact]
    public void FailedSave_ShowsFolderInErrorMessage()
    {
        const string files = "/home/pip/Swingvale";
        using var app = new App(new AppOptions { Assets = new FolderAssetSource(ContentFolder.Find()), FilesFolder = files });
        // The exception holds no path, so the folder in the message has to come from the app's
        // FilesFolder option.
        app.SetService(new PlayerHostedServers { Start = static () => throw new StorageException(new IOException()) });
        GameSceneRegistration.AddTo(app);
        app.Scenes.Load("Title");
        app.RunUntil(() => UIManager.Instance.GetPopupCount() > 0, atMost: 5);
        Assert.Contains(files, UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!.Explain.Text);
    }

    /// <summary>An older version of the game could damage files that a newer one has written.</summary>
    [Fact]
    public void SaveDataOfNewerGameVersion_PreventsGameStart()
    {
        using var app = new App(new AppOptions { Assets = new FolderAssetSource(ContentFolder.Find()) });
        var tries = 0;
        // The condition counts the call and is true from the first one on, so Start throws on each
        // try.
        app.SetService(new PlayerHostedServers { Start = () => ++tries > 0 ? throw new NewerSaveDataException() : "" });
        GameSceneRegistration.AddTo(app);
        app.Scenes.Load("Title");
        app.RunUntil(() => UIManager.Instance.GetPopupCount() > 0, atMost: 5);
        var popup = UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!;
        Assert.Equal(TextOf(SysMessageType.Settings_Quit), popup.OKBtn.Caption.Text);
        popup.ClickOK();
        app.Run(seconds: 1);
        // A count of 1 shows that OK closed the game instead of starting another try.
        Assert.Equal((1, true), (tries, ((HeadlessPlatform)app.Platform).IsClosed));
    }

    [Fact]
    public void MissingPatches_AreReportedAtGameStart()
    {
        using var app = new App(new AppOptions { Assets = new FolderAssetSource(ContentFolder.Find()) });
        var isPatched = false;
        app.SetService(new PlayerHostedServers
        {
            Start = () => isPatched ? "http://127.0.0.1:9/" : throw new DamagedPatchException(new FileNotFoundException()),
        });
        GameSceneRegistration.AddTo(app);
        GameConfig.SetResources(ResourceMode.AssetBundle);
        app.Scenes.Load("Title");
        app.RunUntil(() => UIManager.Instance.GetPopupCount() > 0, atMost: 5);
        var popup = UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!;
        Assert.Equal(TextOf(SysMessageType.Operation_PatchNeeded), popup.Explain.Text);

        isPatched = true;
        popup.ClickOK();
        app.RunUntil(() => GameConfig.Settings.Addresses.Gate == "http://127.0.0.1:9/", atMost: 5);
    }

    [Fact]
    public void DamagedPitchCurveFile_IsNamedInErrorMessage()
    {
        // Whichever curve is read gets the same three bytes, so only the folder in the error's
        // path is checked.
        var error = Assert.Throws<TableException>(() => new PitchCurves(GameFiles.Tables.PitchingBallTable, _ => [1, 2, 3]));
        Assert.StartsWith("BallTypeBezier/", error.Path);
    }

    sealed class DamagedAssets(IAssetSource files) : IAssetSource
    {
        public string Damaged { get; set; } = "";

        /// <summary>
        /// The path must match exactly, including folder and extension. Has and Names still report
        /// the file, so it looks damaged rather than missing.
        /// </summary>
        public byte[]? Read(string path) => path == Damaged ? [1, 2, 3, 4] : files.Read(path);

        public bool Has(string path) => files.Has(path);

        public IEnumerable<string> Names => files.Names;
    }
}
