using Native;

static class PlaythroughBenchmarks
{
    /// <summary>
    /// Only one in this number of frames is drawn. Images are loaded when they are drawn, so this is enough to load all of them.
    /// </summary>
    const int DrawInterval = 30;

    /// <summary>
    /// Seconds to wait before measuring. Unused textures and meshes are unloaded after up to 4,200 frames, or 70 seconds.
    /// </summary>
    const float UnloadTime = 75;

    /// <summary>Returns the memory used after a long session, relative to the memory after every page was opened once.</summary>
    [Benchmark("memory-evening", "x")]
    static double Memory()
    {
        var (before, after) = (1L, 0L);
        using var window =
            new NativePlatform(new WindowOptions("Bench") { IsHidden = true }, GameFiles.Assets) { FrameLimit = 0 };
        var platform = new RenderSkippingPlatform(window) { DrawInterval = DrawInterval };
        using var player = new OnlinePlayer(new() { Platform = platform, HasTutorial = true });
        new FullPlaythrough(player)
        {
            StepReached = station => (before, after) = station switch
            {
                FullPlaythrough.EveryPageSeen => (MeasureMemory(), after),
                FullPlaythrough.End => (before, MeasureMemory()),
                _ => (before, after),
            },
        }.Play();
        return (double)after / before;

        long MeasureMemory()
        {
            platform.DrawsNextFrame = true;
            player.Run(UnloadTime);
            platform.DrawsNextFrame = false;
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            return Environment.WorkingSet;
        }
    }
}
