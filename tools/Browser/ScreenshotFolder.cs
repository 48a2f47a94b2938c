/*
 * Runs the game on a platform that skips drawing, and switches drawing on only while Add takes a
 * picture. The player given to Add should come from StartGame, which ties it to that platform.
 */
using Native;

/// <summary>Saves numbered screenshots of a playthrough. All other frames aren't drawn, to save time.</summary>
sealed class ScreenshotFolder
{
    readonly string folder;
    readonly NativePlatform window;
    readonly RenderSkippingPlatform platform;
    int number;

    public ScreenshotFolder(string folder, NativePlatform window)
    {
        (this.folder, this.window, platform) = (folder, window, new(window));
        Directory.CreateDirectory(folder);
    }

    public OnlinePlayer StartGame(LocalProfileList? localPlayers = null) =>
        new(new() { Platform = platform, HasTutorial = true, LocalPlayers = localPlayers });

    public void Add(OnlinePlayer player, string station)
    {
        // Must be switched on before the run, since SavePicture saves what these frames leave in
        // the window. The first file is "001", then the station.
        platform.DrawsNextFrame = true;
        player.Run(TestGame.Frame * TimedScreenshots.DrawnFrames);
        platform.DrawsNextFrame = false;
        window.SavePicture(Path.Combine(folder, $"{++number:000} {station}.png"));
    }
}
