/// <summary>Measures the card page of a player who owns every card, at 1280 x 720.</summary>
static class CardPageBenchmarks
{
    const float HomeSeconds = 5, OpenSeconds = 2, ScrollSeconds = 4, Step = 12;

    static readonly Lazy<(double Opening, double Scrolling)> measured = new(Measure);

    /// <summary>Returns the longest frame while the page opens from the lobby's home page.</summary>
    [Benchmark("cards-open-stall", "ms")]
    static double LongestFrame() => measured.Value.Opening;

    [Benchmark("cards-scroll-fps", "frames/s")]
    static double ScrollRate() => 1000 / measured.Value.Scrolling;

    static (double Opening, double Scrolling) Measure()
    {
        using var game = new HiddenWindowGame();
        game.App.Assets.PrepareSprites();
        Web.RequestAble = false; // prevents requests, because there is no server
        SampleUserData.CreateCompletePlayer();
        ControllerManager.Instance.ChangeState(GameState.Lobby);
        game.App.Step(HiddenWindowGame.Frame);
        var lobby = LobbyController.Current!;
        lobby.FadeInCallback(); // starts the lobby, which normally happens after the screen has faded in
        Run(game, HomeSeconds);

        lobby.ChangePage(LobbyPage.Card);
        var opening = Run(game, OpenSeconds);
        var page = lobby.GetPage<LobbyCardUI>(LobbyPage.Card)!;
        page.Tabs.Select((int)LobbyCardUI.Tab.Skill);
        Run(game, OpenSeconds);
        var list = page.Contents[(int)LobbyCardUI.Tab.Skill].List;
        var scrolling = Run(game, ScrollSeconds, () => list.Offset = (list.Offset + Step) % list.MaxOffset);
        return (opening.Max(), scrolling.Average());
    }

    static double[] Run(HiddenWindowGame game, float seconds, Action? eachFrame = null)
    {
        var frames = new double[(int)(seconds / HiddenWindowGame.Frame)];
        for (var i = 0; i < frames.Length; i++)
            frames[i] = game.Time(eachFrame);
        return frames;
    }
}
