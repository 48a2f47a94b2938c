using System.Numerics;
using Engine;

/// <summary>A panel with the current score, the clock, and the best score of the day.</summary>
public sealed class TopGaugeChallenge : TopGaugeBase
{
    const float CountTime = 1, FlyTime = 0.6f, FlyHeight = 70, StayTime = 1.2f;
    const int Coins = 14;

    int shown;
    Vector3 addedHome;

    public required Label NowScore { get; init; }

    /// <summary>The best score of the day.</summary>
    public required Widget BestScorePanel { get; init; }
    public required Label BestScore { get; init; }

    /// <summary>Shown when the player has beaten the best score.</summary>
    public required Widget NewObj { get; init; }
    public required UIUserInfo UiUserInfo { get; init; }
    public required ChallengeTimerDisplay Clock { get; init; }

    /// <summary>The seconds that a hit has added to the clock.</summary>
    public required Label AddedTimeLabel { get; init; }

    /// <summary>Announces that home runs in a certain direction pay gold.</summary>
    public required Widget GoldZone { get; init; }
    public required FlyingCoins Flight { get; init; }

    Widget Ribbon => (Widget)AddedTimeLabel.Parent!;

    public override void Init()
    {
        base.Init();
        Clock.Init();
        UiUserInfo.SetUserInfo(Match.MyInfo);
        NowScore.Show(shown = 0);
        BestScore.Show(Match.BestScore);
        NewObj.Hide();
        Ribbon.Hide();
        GoldZone.Hide();
        BestScorePanel.Show();
    }

    /// <summary>Animates the added seconds, which fly to the clock.</summary>
    /// <param name="from">The start position in the UI's world coordinates.</param>
    public void ShowAddedTime(int seconds, Vector3 from)
    {
        App.Tweens.StopAllOf(Ribbon);
        AddedTimeLabel.Text = $"+{seconds}";
        Ribbon.Alpha = 1;
        Ribbon.LocalScale = Vector3.One;
        Ribbon.Position = from;
        Ribbon.Show();
        var start = Ribbon.LocalPosition;
        Ribbon.Animate(FlyTime, share => Ribbon.LocalPosition =
            Vector3.Lerp(start, addedHome, share) + new Vector3(0, FlyHeight * 4 * share * (1 - share), 0)).With(Ease.QuadIn)
            .OnDone(() =>
            {
                Clock.Pulse();
                Ribbon.Pop(1.5f, 0.2f);
                Ribbon.FadeOut(delay: StayTime);
            });
    }

    public void ShowGoldZone(PredictedHomerunArea? area)
    {
        if (area is not { } third)
        {
            CyclingDirectionUI?.EndHighlight();
            GoldZone.Hide();
            BestScore.Get<NumberCounter>()?.Finish();
            BestScorePanel.Show();
            return;
        }
        BestScorePanel.Hide();
        GoldZone.Appear();
        CyclingDirectionUI?.HighlightArea(third);
    }

    /// <summary>Makes coins fly to the player's gold, and hides the announcement that home runs pay gold.</summary>
    /// <param name="purse">The widget that shows the player's gold.</param>
    public void BurstGoldZone(Widget purse)
    {
        Flight.Fly(FlyingCoins.Coins, GoldZone.Position, purse, Coins);
        ShowGoldZone(null);
    }

    public override void SetScore()
    {
        var score = Match.MyInfo.Score;
        if (score == shown)
            return;
        NumberCounter.Begin(NowScore, shown, score, CountTime);
        shown = score;
        if (score <= Match.BestScore)
            return;
        NumberCounter.Begin(BestScore, Match.BestScore, score, CountTime);
        Match.BestScore = score;
        if (!NewObj.IsActiveSelf)
            NewObj.Appear();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        addedHome = Ribbon.LocalPosition;
    }
}
