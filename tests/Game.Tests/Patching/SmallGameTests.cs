using Engine;

/// <summary>A game that ships with little more than its title.</summary>
public sealed class SmallGameTests : IDisposable
{
    const float Longest = 600;

    readonly string files = Directory.CreateTempSubdirectory("small").FullName;

    public void Dispose() => Directory.Delete(files, recursive: true);

    [Fact]
    public void ItLoadsTheWholeGameAndPlaysADuel()
    {
        using (var player = Start())
        {
            DownloadPopupUI? question = null;
            player.Play(() => (question = UIManager.Instance.GetPopupComponent<DownloadPopupUI>()) is not null, Longest, Breathe);
            Assert.NotEqual("0MB", question!.Size.Text);
            question.BtnOkay.Touch.Clicked!(); // the sign of the maker may still lie before it
            ComeIn(player);
            Assert.Equal(TableManager.Instance.RewardTable.Count, GameFiles.Tables.RewardTable.Count);
            player.Click(App.Current.Scenes.Get<LobbyHomeUI>()!.Card.BtnStart);
            player.Play(() => App.Current.Scenes.Get<InGameController>() is { Playing: true }, Longest);
            var batter = new ScriptedBatter(App.Current.Scenes.Get<InGameController>()!);
            player.Play(() => batter.Swings > 2, Longest, batter.Act);
        }
        using var again = Start();
        ComeIn(again);
        Assert.Null(UIManager.Instance.GetPopupComponent<DownloadPopupUI>());
    }

    static void ComeIn(OnlinePlayer player) => player.Play(
        () => ControllerManager.Instance.CurrentState == GameState.Lobby && ScreenFadeManager.Instance.IsFadeEnd, Longest, () =>
        {
            Breathe();
            Newcomer.Act(App.Current);
        });

    /// <summary>Downloads take their own time.</summary>
    static void Breathe() => Thread.Sleep(5);

    OnlinePlayer Start()
    {
        var player = new OnlinePlayer(new() { Files = files, Shipped = new ResourceManager(new FirstSet()) });
        var settings = GameConfig.Settings;
        player.App.SetService(
            settings with { Versions = settings.Versions with { Resources = nameof(ResourceMode.AssetBundle) } });
        player.App.Scenes.Load("Title");
        return player;
    }

    sealed class FirstSet : IAssetSource
    {
        public IEnumerable<string> Names => GameFiles.Assets.Names.Where(Bundles.IsInFirstSet);

        public bool Has(string path) => Bundles.IsInFirstSet(path) && GameFiles.Assets.Has(path);

        public byte[]? Read(string path) => Bundles.IsInFirstSet(path) ? GameFiles.Assets.Read(path) : null;
    }
}
