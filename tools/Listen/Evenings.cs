/// <summary>A whole evening without a window: it meets far more sounds than the scenes, in a few minutes.</summary>
static class Evenings
{
    public static IReadOnlySet<string> Listen()
    {
        var log = new SoundLog();
        using var player = new OnlinePlayer(new() { HasLessons = true });
        player.App.Sound.Changed = log.Hear;
        new Evening(player).Play();
        return log.Names;
    }
}
