using Native;

/// <summary>Saves numbered screenshots of a playthrough. All other frames are skipped.</summary>
sealed class ScreenshotFolder
{
    readonly string folder;
    readonly NativePlatform window;
    readonly FrameSkippingPlatform sparing;
    int number;

    public ScreenshotFolder(string folder, NativePlatform window)
    {
        (this.folder, this.window, sparing) = (folder, window, new(window));
        Directory.CreateDirectory(folder);
    }

    /// <summary>Starts the game as a new player.</summary>
    public OnlinePlayer StartGame() => new(new() { Platform = sparing, HasTutorial = true });

    public void Add(OnlinePlayer player, string station)
    {
        sparing.Draws = true;
        player.Run(TestGame.Frame * PictureSeries.DrawnFrames);
        sparing.Draws = false;
        window.SavePicture(Path.Combine(folder, $"{++number:000} {station}.png"));
    }
}
