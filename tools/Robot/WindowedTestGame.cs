using System.Diagnostics;
using Engine;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Time.Testing;
using Native;
using Server;
using SwingvaleGame;
using Tamrik;

/// <summary>The complete game in a window, with its servers in the same process and a new account.</summary>
public sealed class WindowedTestGame : IDisposable
{
    readonly FakeTimeProvider? clock;
    long lastStep = Stopwatch.GetTimestamp();

    /// <param name="inRealTime">Whether the game runs in real time. Otherwise, <see cref="Step"/> advances the time.</param>
    /// <param name="book">The accounts with which players can sign in, or null if they can only play as guests.</param>
    /// <param name="hasLessons">Whether new players take the tutorial instead of skipping it.</param>
    /// <param name="jitProfile">The name of a file that records compiled methods. Later runs compile them in advance.</param>
    public WindowedTestGame(
        WindowOptions window, bool inRealTime = false, ILogger? log = null, LocalProfileList? book = null,
        bool hasLessons = false, string? jitProfile = null)
    {
        clock = inRealTime ? null : new FakeTimeProvider();
        var time = clock ?? TimeProvider.System;
        Servers = new(new()
        {
            ContentFolder = GameFiles.Folder,
            Settings = GameFiles.Settings,
            Clock = time,
            Seed = 1,
            LocalPlayers = book,
            SkipsTutorial = !hasLessons,
            Log = log ?? NullLogger.Instance,
        });
        Window = new NativePlatform(window, GameFiles.Assets);
        if (!inRealTime)
            Window.FrameLimit = 0;
        App = new App(new AppOptions { Platform = Window, Clock = time, Random = new Random(1), Assets = GameFiles.Assets });
        App.SetService(GameFiles.Settings);
        if (jitProfile is not null)
            App.SetService(new JitWarmupProfile(Path.Combine(Path.GetDirectoryName(GameFiles.Folder)!, $"{jitProfile}.code")));
        GameConfig.SetGate(Servers.GateAddress);
        if (book is not null)
            App.SetService(LocalSignInService.MakeServices(book));
        GameSceneRegistration.AddTo(App);
        App.Scenes.Load("Title");
    }

    public LocalServers Servers { get; }

    public NativePlatform Window { get; }

    public App App { get; }

    /// <summary>Runs one frame, and returns its length in seconds.</summary>
    /// <param name="seconds">The length of the frame. Ignored if the game runs in real time.</param>
    public float Step(float seconds)
    {
        if (clock is not null)
        {
            NetworkIdleWaiter.Settle(App, Servers);
            clock.Advance(TimeSpan.FromSeconds(seconds));
        }
        else
        {
            var now = Stopwatch.GetTimestamp();
            seconds = (float)Stopwatch.GetElapsedTime(lastStep, now).TotalSeconds;
            lastStep = now;
        }
        App.Step(seconds);
        return seconds;
    }

    public void Dispose()
    {
        App.Dispose();
        Window.Dispose();
        Servers.Dispose();
    }
}
