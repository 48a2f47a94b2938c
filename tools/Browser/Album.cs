using Native;

/// <summary>Pictures of the stations of a game, numbered in their order. Nothing else of it is drawn.</summary>
sealed class Album
{
    readonly string folder;
    readonly NativePlatform window;
    readonly SparingPlatform sparing;
    int number;

    public Album(string folder, NativePlatform window)
    {
        (this.folder, this.window, sparing) = (folder, window, new(window));
        Directory.CreateDirectory(folder);
    }

    /// <summary>A newcomer, whose game it shows.</summary>
    public OnlinePlayer StartGame() => new(new() { Platform = sparing, HasLessons = true });

    public void Add(OnlinePlayer player, string station)
    {
        sparing.Draws = true;
        player.Run(TestGame.Frame * PictureSeries.DrawnFrames);
        sparing.Draws = false;
        window.SavePicture(Path.Combine(folder, $"{++number:000} {station}.png"));
    }
}
