using Native;

static class EveningFigures
{
    /// <summary>Frames in half a second: enough to load all that is shown.</summary>
    const int Glance = 30;

    /// <summary>Pictures are let go a minute after they were last seen.</summary>
    const float Rest = 75;

    /// <summary>Memory of the lobby after a whole evening, against what it took once every page had been open.</summary>
    [Figure("memory-evening", "x")]
    static double Memory()
    {
        var (before, after) = (1L, 0L);
        using var window =
            new NativePlatform(new WindowOptions("Bench") { IsHidden = true }, GameFiles.Assets) { FrameLimit = 0 };
        var platform = new SparingPlatform(window) { Every = Glance };
        using var player = new OnlinePlayer(new() { Platform = platform, HasLessons = true });
        new Evening(player)
        {
            Reached = station => (before, after) = station switch
            {
                Evening.EveryPageSeen => (Weigh(), after),
                Evening.End => (before, Weigh()),
                _ => (before, after),
            },
        }.Play();
        return (double)after / before;

        long Weigh()
        {
            platform.Draws = true;
            player.Run(Rest);
            platform.Draws = false;
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            return Environment.WorkingSet;
        }
    }
}
