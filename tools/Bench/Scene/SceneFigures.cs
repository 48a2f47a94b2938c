using System.Diagnostics;
using Engine;
using Native;

/// <summary>Speed of the bench scene in a window and without one.</summary>
static class SceneFigures
{
    private const int Rounds = 3, Warmup = 60, Frames = 150;

    private static readonly Lazy<(double Seconds, double Bytes)> Frame = new(Draw);

    [Figure("scene-fps", "frames/s")]
    static double FramesPerSecond() => 1 / Frame.Value.Seconds;

    [Figure("scene-alloc", "bytes/frame")]
    static double Allocation() => Frame.Value.Bytes;

    /// <summary>How much faster than real time the same steps run without a window.</summary>
    [Figure("headless-speed", "times real time")]
    static double Headless()
    {
        const float seconds = 60;
        using var app = new App(new Surroundings { Assets = new FolderAssets(ContentFolder.Find()) });
        Show(app);
        app.Run(2);
        var start = Stopwatch.GetTimestamp();
        app.Run(seconds);
        return seconds / Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    private static void Show(App app)
    {
        app.Scenes.AddBuilders(typeof(BenchScene).Assembly);
        app.Scenes.Load(BenchScene.Name);
        app.Scenes.GetTemplate("Bench/Screen").Create(app.Scenes.ScreenRoot);
    }

    /// <summary>Middle time of a frame, and what it allocates.</summary>
    private static (double Seconds, double Bytes) Draw()
    {
        var assets = new FolderAssets(ContentFolder.Find());
        using var platform = new NativePlatform(new WindowOptions("Bench") { IsHidden = true }, assets) { FrameLimit = 0 };
        using var app = new App(new Surroundings { Platform = platform, Assets = assets });
        Show(app);
        for (var i = 0; i < Warmup; i++) app.Step(1f / 60);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var times = new double[Frames * Rounds];
        for (var i = 0; i < times.Length; i++)
        {
            var start = Stopwatch.GetTimestamp();
            app.Step(1f / 60);
            times[i] = Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        if (Environment.GetEnvironmentVariable("BENCH_PICTURE") is { } picture) platform.SavePicture(picture);
        Array.Sort(times);
        return (times[times.Length / 2], bytes / (double)times.Length);
    }
}
