using System.Diagnostics;
using System.Reflection;
using Engine;
using Native;

/// <summary>A game in a hidden window of 1280 x 720 that draws as fast as it can, with tables and no servers.</summary>
sealed class HiddenGame : IDisposable
{
    public const float Frame = 1f / 60;

    readonly NativePlatform platform = new(new WindowOptions("Bench") { IsHidden = true }, GameFiles.Assets) { FrameLimit = 0 };

    public HiddenGame()
    {
        App = new(new Surroundings { Platform = platform, Assets = GameFiles.Assets, Random = new Random(1) });
        GameScenes.AddTo(App);
        App.SetService(GameFiles.Tables);
    }

    public App App { get; }

    /// <summary>Lets real time pass.</summary>
    public void Wait(TimeSpan time)
    {
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start) < time;)
            App.Step(Frame);
    }

    /// <summary>Plays a frame.</summary>
    /// <param name="act">What belongs to it.</param>
    /// <returns>Milliseconds that it took.</returns>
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
