using Native;

/// <summary>Plays from the first start to the next day, and saves a screenshot of each station.</summary>
static class PlaythroughScreenshots
{
    public static void Fill(string folder, NativePlatform window)
    {
        var album = new ScreenshotFolder(folder, window);
        using var player = album.StartGame();
        new FullPlaythrough(player) { Reached = Show }.Play();

        void Show(string station)
        {
            album.Add(player, station);
            Console.WriteLine(station);
        }
    }
}
