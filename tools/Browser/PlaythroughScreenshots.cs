using Native;

/// <summary>Plays from the first start to the next day, and saves a screenshot of each step.</summary>
static class PlaythroughScreenshots
{
    public static void Fill(string folder, NativePlatform window)
    {
        var screenshots = new ScreenshotFolder(folder, window);
        using var player = screenshots.StartGame();
        new FullPlaythrough(player) { StepReached = Show }.Play();

        void Show(string station)
        {
            screenshots.Add(player, station);
            Console.WriteLine(station);
        }
    }
}
