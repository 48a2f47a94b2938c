using Engine;

/// <summary>The name of the round, shown below the countdown at the start of each cup match.</summary>
static class CupRoundBanner
{
    /// <summary>Vertical position of the text.</summary>
    const float Y = -300;

    const float StayTime = 2, FadeTime = 0.25f;

    public static void Show(InGameController play)
    {
        if (play.UiInGame is not UIInGame display)
            return;
        var cup = MatchServerConnections.Instance.TournamentClient;
        var ribbon = display.Center.CupRibbon(Y, 280, 58);
        ribbon.Show(cup.SelectType, CupWidgetExtensions.GetRoundName(cup.TournamentStep));
        var band = ribbon.Band;
        band.Appear();
        band.FadeTo(0, FadeTime).AfterDelay(StayTime).OnDone(band.Destroy);
    }
}
