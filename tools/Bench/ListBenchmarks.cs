using Engine;

/// <summary>Measures opening and scrolling long lists at 1280 x 720.</summary>
static class ListBenchmarks
{
    const int Frames = 120;

    /// <summary>Distance that the list scrolls per frame, as with a quick finger, in units of the screen plane.</summary>
    const float Pace = 90;

    static readonly TimeSpan lobbyTime = TimeSpan.FromSeconds(3);

    /// <summary>Returns the longest frame while lists of over 100 ranks and over 200 flags are opened and scrolled.</summary>
    [Benchmark("long-list-worst", "ms")]
    static double WorstFrame()
    {
        using var game = new HiddenWindowGame();
        game.App.Assets.PrepareSprites();

        // Open another screen first, as players do, so that fonts, frames and a batter are already loaded.
        SampleScreens.Show("Profile/own");
        game.Wait(lobbyTime);
        game.Time(UIManager.Instance.Clear);
        return Math.Max(Open(game, "Ranking/world"), Open(game, "Flags/first choice"));
    }

    static double Open(HiddenWindowGame game, string sample)
    {
        var worst = game.Time(() => SampleScreens.Show(sample));
        for (var i = 0; i < Frames; i++)
            worst = Math.Max(worst, game.Time());
        var list = game.App.Scenes.ScreenRoot.GetAllInChildren<ScrollList>().MaxBy(list => list.MaxOffset)!;
        for (var offset = 0f; offset < list.MaxOffset; offset += Pace)
        {
            list.Offset = offset;
            worst = Math.Max(worst, game.Time());
        }
        game.Time(UIManager.Instance.Clear);
        return worst;
    }
}
