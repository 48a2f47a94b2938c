using System.Diagnostics;
using System.Runtime.Versioning;

/// <summary>The game itself, in a process of its own, on a computer on which something is wrong.</summary>
[SupportedOSPlatform("linux")]
public sealed class OwnProgramTests : IDisposable
{
    static readonly string program =
        Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", "..", "Swingvale", "debug", "Swingvale"));

    /// <summary>On a busy computer, programs take long to start.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    readonly string home = Directory.CreateTempSubdirectory("home").FullName;

    public void Dispose() => Directory.Delete(home, recursive: true);

    /// <summary>Whoever has clicked the game sees nothing of what it writes.</summary>
    [Fact]
    public async Task AGameThatCannotBeginSaysSoOnTheDesktop()
    {
        using var bus = new SessionBus();
        using var desktop = await NoteService.Start(bus.Address);
        var files = Path.Combine(home, "file", "files");
        File.WriteAllText(Path.Combine(home, "file"), "");
        using var game = Start(("DBUS_SESSION_BUS_ADDRESS", bus.Address), "--files", files);
        await game.WaitForExitAsync().WaitAsync(patience);
        Assert.Equal(1, game.ExitCode);
        Assert.Contains(files, desktop.Shown.Values.Single(), StringComparison.Ordinal);
    }

    static Process Start((string Name, string Value) surroundings, params string[] words)
    {
        var start = new ProcessStartInfo(program, words) { RedirectStandardError = true };
        start.Environment[surroundings.Name] = surroundings.Value;
        return Process.Start(start)!;
    }
}
