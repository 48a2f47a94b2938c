using Engine;

/// <summary>Names the round below the countdown to each of a cup's matches.</summary>
static class RoundCall
{
    /// <summary>Clear of the pitcher's card, which comes at the same time.</summary>
    const float Y = -300;

    const float StayTime = 2, FadeTime = 0.25f;

    public static void Show(InGameController play)
    {
        if (play.UiInGame is not UIInGame display)
            return;
        var cup = MatchLines.Instance.TournamentClient;
        var ribbon = display.Center.CupRibbon(Y, 280, 58);
        ribbon.Show(cup.SelectType, CupFace.RoundOf(cup.TournamentStep));
        var band = ribbon.Band;
        band.Appear();
        band.FadeTo(0, FadeTime).AfterDelay(StayTime).OnDone(band.Destroy);
    }
}
