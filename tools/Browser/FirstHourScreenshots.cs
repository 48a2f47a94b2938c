using Native;

/// <summary>Plays a new player's first hour with a log and screenshots, then tests clicks of different lengths.</summary>
static class FirstHourScreenshots
{
    const int Pitches = 300;

    public static void Fill(string folder, NativePlatform window)
    {
        var screenshots = new ScreenshotFolder(folder, window);
        using (var player = screenshots.StartGame())
        {
            new NewPlayerPlaythrough(player)
            {
                Noted = Console.WriteLine,
                StepReached = station => screenshots.Add(player, station),
            }
                .Play();
        }
        foreach (var click in (ReadOnlySpan<float>)[0.04f, 0.08f, 0.12f])
            Console.WriteLine($"clicks of {click * 1000:0} ms: {ClickHoldTimeTest.GoodSwings(click, Pitches):0.0} % good swings");
    }
}
