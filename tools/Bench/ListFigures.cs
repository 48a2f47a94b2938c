using System.Diagnostics;
using System.Reflection;
using Engine;
using Native;

/// <summary>Long lists, opened and scrolled through at 1280 x 720.</summary>
static class ListFigures
{
    const float Frame = 1f / 60;
    const int Frames = 120;

    /// <summary>How far one frame scrolls: a quick finger.</summary>
    const float Pace = 90;

    static readonly TimeSpan lobbyTime = TimeSpan.FromSeconds(3);

    /// <summary>The longest frame while 105 ranks and 249 flags open and run past.</summary>
    [Figure("long-list-worst", "ms")]
    static double WorstFrame()
    {
        var assets = new FolderAssets(ContentFolder.Find());
        using var platform = new NativePlatform(new WindowOptions("Bench") { IsHidden = true }, assets) { FrameLimit = 0 };
        using var app = new App(new Surroundings { Platform = platform, Assets = assets, Random = new Random(1) });
        app.Scenes.AddBuilders(Assembly.Load("Swingvale.Game"));
        app.SetService(GameFiles.Tables);
        app.Assets.PrepareSprites();

        // Players come from the lobby, which has drawn letters, frames and a batter.
        Samples.Show("Profile/own");
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start) < lobbyTime;)
            app.Step(Frame);
        UIManager.Instance.Clear();
        app.Step(Frame);
        return Math.Max(Open(app, "Ranking/world"), Open(app, "Flags/first"));
    }

    static double Open(App app, string sample)
    {
        var worst = Time(() =>
        {
            Samples.Show(sample);
            app.Step(Frame);
        });
        for (var i = 0; i < Frames; i++)
            worst = Math.Max(worst, Time(() => app.Step(Frame)));
        var list = app.Scenes.ScreenRoot.AllBelow<ScrollList>().MaxBy(list => list.MostOffset)!;
        for (var offset = 0f; offset < list.MostOffset; offset += Pace)
        {
            list.Offset = offset;
            worst = Math.Max(worst, Time(() => app.Step(Frame)));
        }
        UIManager.Instance.Clear();
        app.Step(Frame);
        return worst;
    }

    static double Time(Action act)
    {
        var start = Stopwatch.GetTimestamp();
        act();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
