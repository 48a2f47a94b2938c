using System.Diagnostics;
using Engine;
using Native;
using static SDL.SDL3;

/// <summary>Measures the speed of the benchmark scene with and without a window.</summary>
static unsafe class SceneBenchmarks
{
    const int Rounds = 3, Warmup = 60, Frames = 120;

    static readonly Lazy<(double Ours, double Direct, double Bytes)> Frame = new(Measure);

    [Benchmark("scene-fps", "frames/s")]
    static double FramesPerSecond() => 1 / Frame.Value.Ours;

    /// <summary>Returns the frame time relative to the same picture drawn by <see cref="RawOpenGlScene"/>.</summary>
    [Benchmark("scene-overhead", "times direct drawing")]
    static double Overhead() => Frame.Value.Ours / Frame.Value.Direct;

    [Benchmark("scene-alloc", "bytes/frame")]
    static double Allocation() => Frame.Value.Bytes;

    /// <summary>Returns how much faster than real time the scene runs without a window, after warm-up.</summary>
    [Benchmark("headless-speed", "times real time")]
    static double Headless()
    {
        const float seconds = 120, secondsToWarmUp = 180;
        using var app = Show(new HeadlessPlatform());
        app.Run(secondsToWarmUp);
        var start = Stopwatch.GetTimestamp();
        app.Run(seconds);
        return seconds / Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    static App Show(IPlatform platform)
    {
        var app = new App(new AppOptions { Platform = platform, Assets = new FolderAssetSource(ContentFolder.Find()) });
        app.Scenes.AddBuilders(typeof(BenchmarkScene).Assembly);
        app.Scenes.Load(BenchmarkScene.Name);
        app.Scenes.GetTemplate("Bench/Screen").Create(app.Scenes.ScreenRoot);
        return app;
    }

    /// <summary>
    /// Returns the median frame times of the engine and of plain OpenGL calls in seconds, and the bytes that the engine allocates
    /// per frame.
    /// </summary>
    static (double Ours, double Direct, double Bytes) Measure()
    {
        var (ours, direct) = (new List<double>(), new List<double>());
        var bytes = 0L;
        for (var round = 0; round < Rounds; round++)
        {
            ours.AddRange(DrawOurs(out bytes));
            direct.AddRange(DrawDirectly());
        }
        return (Middle(ours), Middle(direct), bytes / (double)Frames);
    }

    static double[] DrawOurs(out long bytes)
    {
        using var platform = OpenWindow();
        using var app = Show(platform);
        for (var i = 0; i < Warmup; i++)
            app.Step(1f / 60);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var times = Time(() => app.Step(1f / 60));
        bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        return times;
    }

    static double[] DrawDirectly()
    {
        var headless = new HeadlessPlatform();
        using var app = Show(headless);
        app.Run(1);
        using var platform = OpenWindow();
        var scene = new RawOpenGlScene(app, headless.DrawList.Views[0], platform.WindowSize);
        for (var i = 0; i < Warmup; i++)
            Draw();
        var times = Time(Draw);
        if (Environment.GetEnvironmentVariable("DIRECT_PICTURE") is { } file)
        {
            scene.Draw();
            scene.Save(file);
        }
        return times;

        void Draw()
        {
            scene.Draw();
            SDL_GL_SwapWindow(SDL_GL_GetCurrentWindow());
        }
    }

    static NativePlatform OpenWindow() =>
        new(new WindowOptions("Bench") { IsHidden = true }, new FolderAssetSource(ContentFolder.Find())) { FrameLimit = 0 };

    static double[] Time(Action frame)
    {
        var times = new double[Frames];
        for (var i = 0; i < Frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
        return times;
    }

    static double Middle(List<double> times) => times.Order().ElementAt(times.Count / 2);
}
