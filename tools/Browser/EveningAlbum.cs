using Native;

/// <summary>Plays a whole evening and keeps a picture of each station, numbered in their order.</summary>
static class EveningAlbum
{
    public static void Fill(string folder, NativePlatform window)
    {
        Directory.CreateDirectory(folder);
        var sparing = new SparingPlatform(window);
        using var player = new OnlinePlayer(new() { Platform = sparing, HasLessons = true });
        var number = 0;
        new Evening(player) { Reached = TakePicture }.Play();

        void TakePicture(string station)
        {
            sparing.Draws = true;
            player.Run(TestGame.Frame * PictureSeries.DrawnFrames);
            sparing.Draws = false;
            window.SavePicture(Path.Combine(folder, $"{++number:00} {station}.png"));
            Console.WriteLine(station);
        }
    }
}
