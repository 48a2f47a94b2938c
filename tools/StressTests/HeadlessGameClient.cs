/*
 * Drives the game's scenes from code against the servers behind a given gate address, at the speed
 * of a real clock. ComeIn has to come first, because EnterRoyale needs the lobby that it reaches.
 * Both advance the game through the base class, whose frames end up in Step.
 */
using System.Diagnostics;
using Engine;

/// <summary>A game without a window that runs in real time and connects to servers that are already running.</summary>
sealed class HeadlessGameClient : TestGame
{
    readonly Stopwatch watch = Stopwatch.StartNew();
    double played;

    public HeadlessGameClient(string gate) : base(
        new AppOptions
        {
            Platform = new HeadlessPlatform { Fonts = GameFiles.Fonts },
            Assets = GameFiles.Assets,
            Preferences = new InMemoryPreferences(),
        },
        tables: null)
    {
        GameConfig.SetGate(gate);
        Tables.LoadGameFiles();
    }

    public static BattleRoyaleResultPopupUI? Result => UIManager.Instance.GetPopupComponent<BattleRoyaleResultPopupUI>();

    public InGameController? InGame => App.Scenes.Get<InGameController>();

    public void ComeIn(string name)
    {
        App.Scenes.Load("Title");
        NewPlayerSetup.EnterLobby(this, name, atMost: 60);
    }

    public void EnterRoyale()
    {
        LobbyController.Current!.ChangePage(LobbyPage.BattleRoyaleSelect);
        Play(() => App.Scenes.Get<BattleRoyaleSelectUI>() is { Owner.IsActiveInTree: true });
        Run(seconds: 0.5f);
        Click(App.Scenes.Get<BattleRoyaleSelectUI>()!.Items[0].PlayButton);
        Play(() => InGame is { Playing: true }, atMost: 90);
    }

    protected override void Step()
    {
        // Sleeps only while game time is ahead of the clock: at 2.00 s played and 1.99 s elapsed,
        // it waits about 10 ms. After a slow frame it doesn't sleep until the game has caught up.
        played += Frame;
        if (played > watch.Elapsed.TotalSeconds)
            Thread.Sleep(TimeSpan.FromSeconds(played - watch.Elapsed.TotalSeconds));
        App.Step(Frame);
    }
}
