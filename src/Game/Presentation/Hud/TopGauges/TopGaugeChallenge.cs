using Engine;

/// <summary>The challenge: the score against the player's best one.</summary>
public sealed class TopGaugeChallenge : TopGaugeBase
{
    const float CountTime = 1;
    int shown;

    public required Label NowScore { get; init; }
    public required Label BestScore { get; init; }

    /// <summary>The best score has been passed.</summary>
    public required Widget NewObj { get; init; }
    public required UIUserInfo UiUserInfo { get; init; }

    /// <summary>Seconds that a struck clock has given back.</summary>
    public required Label AddedTime { get; init; }

    /// <summary>Tells that one third of the field pays gold, and how much.</summary>
    public required Widget GoldZone { get; init; }
    public required Label GoldZoneLb { get; init; }

    public override void Init()
    {
        base.Init();
        UiUserInfo.SetUserInfo(Match.MyInfo);
        NowScore.Show(shown = 0);
        BestScore.Show(Match.BestScore);
        NewObj.Hide();
        TimeUI!.Owner.Hide();
        AddedTime.Hide();
        GoldZone.Hide();
    }

    /// <summary>Counts the last minute down.</summary>
    public void SetScuffleTime(int seconds, bool isWarning)
    {
        TimeUI!.Owner.Show();
        TimeUI.Show(seconds, isWarning);
    }

    public void ShowAddedTime(int seconds)
    {
        AddedTime.Text = $"+{seconds}";
        AddedTime.Appear();
        AddedTime.Animate(0.3f, share => AddedTime.Alpha = 1 - share).AfterDelay(1.2f).OnDone(AddedTime.Hide);
        TimeUI!.Beat();
    }

    public void ShowGoldZone(PredictedHomerunArea? area, int gold)
    {
        CyclingDirectionUI?.EndCall();
        if (area is not { } third)
        {
            GoldZone.Hide();
            return;
        }
        GoldZoneLb.Show(gold);
        GoldZone.Appear();
        CyclingDirectionUI?.Call(third);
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
        if (!NewObj.ActiveSelf)
            NewObj.Appear();
    }

    public override void GameStart() { }

    public override void GameEnd() { }
}
