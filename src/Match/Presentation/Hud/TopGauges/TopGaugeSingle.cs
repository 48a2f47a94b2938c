using Engine;

/// <summary>The panel for practice matches, with the score and the number of pitches left.</summary>
public sealed class TopGaugeSingle : TopGaugeBase
{
    const float CountTime = 1;
    int shown;

    public required Label MyScore { get; init; }
    public required Label CountNum { get; init; }
    public required UIUserInfo UiUserInfo { get; init; }

    /// <summary>The points for each kind of target.</summary>
    public required Label[] PriceLabels { get; init; }

    public override void Init()
    {
        base.Init();
        UiUserInfo.SetUserInfo(Match.MyInfo);
        CountNum.Show(Match.PitchingCount);
        var points = new HitScoreTable(Tuning, challenge: false);
        for (var i = 0; i < PriceLabels.Length; i++)
            PriceLabels[i].Show(points.GetObjectPoints(PracticeTargetFactory.TargetKinds[i].Type));
        SetScore();
    }

    public void SetCount(int left)
    {
        CountNum.Show(left);
        CountNum.Pop(1.5f, 0.25f);
    }

    public override void SetScore() => MyScore.Show(shown = Match.MyInfo.Score);

    public override void ResetGauge()
    {
        NumberCounter.Begin(MyScore, shown, Match.MyInfo.Score, CountTime);
        shown = Match.MyInfo.Score;
    }
}
