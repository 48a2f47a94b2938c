using Native;

/// <summary>
/// Plays a newcomer's first hour, prints their diary and keeps a picture of each station; then bats with clicks of different
/// lengths.
/// </summary>
static class HourAlbum
{
    const int Pitches = 300;

    public static void Fill(string folder, NativePlatform window)
    {
        Directory.CreateDirectory(folder);
        var sparing = new SparingPlatform(window);
        var number = 0;
        using (var player = new OnlinePlayer(new() { Platform = sparing, HasLessons = true }))
            new FirstHour(player) { Noted = Console.WriteLine, Reached = station => TakePicture(player, station) }.Play();
        foreach (var click in (ReadOnlySpan<float>)[0.04f, 0.08f, 0.12f])
            Console.WriteLine($"clicks of {click * 1000:0} ms: {ClickTrial.GoodSwings(click, Pitches):0.0} % good swings");

        void TakePicture(OnlinePlayer player, string station)
        {
            sparing.Draws = true;
            player.Run(TestGame.Frame * PictureSeries.DrawnFrames);
            sparing.Draws = false;
            window.SavePicture(Path.Combine(folder, $"{++number:000} {station}.png"));
        }
    }
}
