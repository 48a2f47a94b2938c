using System.Diagnostics;
using System.Reflection;
using Engine;
using Native;

/// <summary>A game in a hidden window of 1280 x 720 without a frame limit, with tables but without servers.</summary>
sealed class HiddenWindowGame : IDisposable
{
    public const float Frame = 1f / 60;

    readonly NativePlatform platform = new(new WindowOptions("Bench") { IsHidden = true }, GameFiles.Assets) { FrameLimit = 0 };

    public HiddenWindowGame()
    {
        App = new(new AppOptions { Platform = platform, Assets = GameFiles.Assets, Random = new Random(1) });
        GameSceneRegistration.AddTo(App);
        App.SetService(GameFiles.Tables);
    }

    public App App { get; }

    public void Wait(TimeSpan time)
    {
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start) < time;)
            App.Step(Frame);
    }

    /// <summary>Runs a frame and returns its duration in milliseconds.</summary>
    public double Time(Action? act = null)
    {
        var start = Stopwatch.GetTimestamp();
        act?.Invoke();
        App.Step(Frame);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public void Dispose()
    {
        App.Dispose();
        platform.Dispose();
    }
}
