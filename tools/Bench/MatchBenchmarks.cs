using System.Runtime.InteropServices;
using Native;

/// <summary>Measures the memory that duels use. A <see cref="RobotPlayer"/> plays them in the window.</summary>
static partial class MatchBenchmarks
{
    const float LongestMatch = 300;
    const int Matches = 30;

    /// <summary>
    /// Number of matches to play before the first measurement. Memory grows at first, because unused pictures stay loaded for at
    /// least 1,800 frames.
    /// </summary>
    const int MatchesBefore = 8;
    const double Megabyte = 1 << 20;

    /// <summary>Returns how much the used memory grows over many matches, played at ten times real speed or more.</summary>
    [Benchmark("match-memory", "MB")]
    static double MemoryGain()
    {
        using var game = new WindowedTestGame(new WindowOptions("Swingvale") { Width = 640, Height = 360 });
        var player = new RobotPlayer(game) { Frame = 0.2f };
        player.EnterLobby();
        for (var match = 0; match < MatchesBefore; match++)
            PlayMatch(player);
        var before = Memory();
        for (var match = 0; match < Matches; match++)
            PlayMatch(player);
        return (Memory() - before) / Megabyte;
    }

    static void PlayMatch(RobotPlayer player)
    {
        player.Press("Start");
        player.Play(() => player.Screen.Button("Exit") is not null, LongestMatch, "the result");
        player.Press("Exit");
        player.Play(() => player.Screen.Button("Start") is not null, LongestMatch, "the lobby");
    }

    static long Memory() => NativeMemoryInUse() + GC.GetTotalMemory(forceFullCollection: true);

    /// <summary>
    /// Returns the used native memory in bytes, or 0 if not on Linux. In software rendering, it includes pictures and meshes.
    /// </summary>
    static long NativeMemoryInUse()
    {
        if (!OperatingSystem.IsLinux())
            return 0;
        var heap = mallinfo2();
        return (long)(heap.Used + heap.MappedBytes);
    }

    [LibraryImport("libc")]
    private static partial HeapState mallinfo2();

    /// <summary>The C library's struct <c>mallinfo2</c>.</summary>
    [StructLayout(LayoutKind.Sequential)]
    struct HeapState
    {
        public nuint Arena, FreeChunks, SmallChunks, Mapped, MappedBytes, Most, FreeSmall, Used, Free, FreeAtEnd;
    }
}
