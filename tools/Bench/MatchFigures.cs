using Native;

/// <summary>Measures whole duels that a <see cref="RobotPlayer"/> plays in the window.</summary>
static class MatchFigures
{
    const float LongestMatch = 300;
    const int Matches = 30;

    /// <summary>Matches before the first measurement, because unused resources stay loaded for 1,800 frames.</summary>
    const int MatchesBefore = 8;
    const double Megabyte = 1 << 20;

    /// <summary>Returns how much the used memory grows over many matches, played at ten times real speed or more.</summary>
    [Figure("match-memory", "MB")]
    static double MemoryGain()
    {
        using var game = new WindowGame(new WindowOptions("Swingvale") { Width = 640, Height = 360 });
        var player = new RobotPlayer(game) { Frame = 0.2f };
        player.ComeIn();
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

    static long Memory() => TouchedMemory.InUse + GC.GetTotalMemory(forceFullCollection: true);
}
