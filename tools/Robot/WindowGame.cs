using System.Diagnostics;
using Engine;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Time.Testing;
using Native;
using Server;
using SwingvaleGame;
using Tamrik;

/// <summary>The whole game as players have it: a window, and the servers in the same process. The account is a new one.</summary>
public sealed class WindowGame : IDisposable
{
    readonly FakeTimeProvider? clock;
    long lastStep = Stopwatch.GetTimestamp();

    /// <param name="inRealTime">Otherwise time is stepped by hand, and goes on only when no message is on its way.</param>
    /// <param name="log">Gets what the servers report.</param>
    /// <param name="book">Whose sign-ins the servers take; none knows only guests.</param>
    /// <param name="hasLessons">The first name leads into the lessons, and not past them.</param>
    /// <param name="evening">Names what is done: from the second time on its code is ready before, as players have it.</param>
    public WindowGame(
        WindowOptions window, bool inRealTime = false, ILogger? log = null, PlayerBook? book = null, bool hasLessons = false,
        string? evening = null)
    {
        clock = inRealTime ? null : new FakeTimeProvider();
        var time = clock ?? TimeProvider.System;
        Servers = new(new()
        {
            ContentFolder = GameFiles.Folder,
            Settings = GameFiles.Settings,
            Clock = time,
            Seed = 1,
            PlayerBook = book,
            SkipsLessons = !hasLessons,
            Log = log ?? NullLogger.Instance,
        });
        Window = new NativePlatform(window, GameFiles.Assets);
        if (!inRealTime)
            Window.FrameLimit = 0;
        App = new App(new Surroundings { Platform = Window, Clock = time, Random = new Random(1), Assets = GameFiles.Assets });
        App.SetService(GameFiles.Settings);
        if (evening is not null)
            App.SetService(new KnownCode(Path.Combine(Path.GetDirectoryName(GameFiles.Folder)!, $"{evening}.code")));
        GameConfig.SetGate(Servers.GateAddress);
        if (book is not null)
            App.SetService(BookSignIn.MakeServices(book));
        GameScenes.AddTo(App);
        App.Scenes.Load("Title");
    }

    public LocalServers Servers { get; }

    public NativePlatform Window { get; }

    public App App { get; }

    /// <param name="seconds">How much time passes; real time doesn't ask.</param>
    /// <returns>How much time has passed.</returns>
    public float Step(float seconds)
    {
        if (clock is not null)
        {
            ServerLines.Settle(App, Servers);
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
