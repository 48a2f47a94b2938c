using System.Diagnostics;
using System.Reflection;
using Engine;
using Native;

/// <summary>The page of cards for somebody who has every card, drawn at 1280 x 720.</summary>
static class CardFigures
{
    const float Frame = 1f / 60, HomeSeconds = 5, OpenSeconds = 2, ScrollSeconds = 4, Step = 12;

    static readonly Lazy<(double Opening, double Scrolling)> measured = new(Measure);

    /// <summary>The longest frame on the way from the lobby's home to the page.</summary>
    [Figure("cards-open-stall", "ms")]
    static double LongestFrame() => measured.Value.Opening;

    [Figure("cards-scroll-fps", "frames/s")]
    static double ScrollRate() => 1000 / measured.Value.Scrolling;

    static (double Opening, double Scrolling) Measure()
    {
        var assets = new FolderAssets(ContentFolder.Find());
        using var platform = new NativePlatform(new WindowOptions("Bench") { IsHidden = true }, assets) { FrameLimit = 0 };
        using var app = new App(new Surroundings { Platform = platform, Assets = assets, Random = new Random(1) });
        app.Scenes.AddBuilders(Assembly.Load("Swingvale.Game"));
        app.SetService(GameFiles.Tables);
        app.Assets.PrepareSprites();
        SwingvaleWebClient.Instance.RequestAble = false; // nobody is there to answer
        SamplePlayer.Everything();
        ControllerManager.Instance.ChangeState(GameState.Lobby);
        Run(app, HomeSeconds);

        var lobby = LobbyController.Current!;
        lobby.ChangePage(LobbyPage.Card);
        var opening = Run(app, OpenSeconds);
        var page = lobby.GetPage<LobbyCardUI>(LobbyPage.Card)!;
        page.Tabs.Select((int)LobbyCardUI.Tab.Skill);
        Run(app, OpenSeconds);
        var list = page.Contents[(int)LobbyCardUI.Tab.Skill].List;
        var scrolling = Run(app, ScrollSeconds, () => list.Offset = (list.Offset + Step) % list.MostOffset);
        return (opening.Max(), scrolling.Average());
    }

    static double[] Run(App app, float seconds, Action? eachFrame = null)
    {
        var frames = new double[(int)(seconds / Frame)];
        for (var i = 0; i < frames.Length; i++)
        {
            var start = Stopwatch.GetTimestamp();
            eachFrame?.Invoke();
            app.Step(Frame);
            frames[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        return frames;
    }
}
