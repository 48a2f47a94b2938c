using Engine;

/// <summary>What a challenge brought: the score, and the gold of the whole day, row by row.</summary>
public sealed class UIChallengeResult : Component
{
    const float CountTime = 0.7f, Pause = 0.35f;
    bool isLeaving;

    public required Widget Box { get; init; }
    public required Label ScoreLb { get; init; }

    /// <summary>The player's best score.</summary>
    public required Widget ScoreNew { get; init; }
    public required Label GoldLb { get; init; }
    public required Label BonusLb { get; init; }

    /// <summary>What the day's other runs have brought.</summary>
    public required Label EarlierLb { get; init; }

    /// <summary>The sum of the rows above it.</summary>
    public required Label DailyGoldLb { get; init; }
    public required Button LeaveBtn { get; init; }

    /// <summary>Goes back to the lobby. It gets what to call when that has failed, so that the player can try again.</summary>
    public Action<Action>? Leaving { get; set; }

    public void Show()
    {
        var score = Match.MyInfo.Score;
        var bonus = BonusOf(Match.PlayGold, Match.BonusGold);
        Box.Appear(0.3f);
        NumberCounter.Begin(ScoreLb, 0, score, CountTime);
        ScoreNew.SetActive(score > 0 && score >= Match.BestScore);
        NumberCounter.Begin(GoldLb, 0, Match.PlayGold - bonus, CountTime, delay: Pause);
        NumberCounter.Begin(BonusLb, 0, bonus, CountTime, "+{0:n0}", Pause * 2);
        NumberCounter.Begin(EarlierLb, 0, Match.ChallengeGold, CountTime, "+{0:n0}", Pause * 3);
        NumberCounter.Begin(DailyGoldLb, 0, Match.ChallengeGold + Match.PlayGold, CountTime, delay: Pause * 4);
    }

    /// <summary>The bonus is part of the gold.</summary>
    public static long BonusOf(long gold, float rate) => (long)(gold * rate);

    protected override void OnCreated() => LeaveBtn.Clicked = OnClickLeave;

    void OnClickLeave()
    {
        if (isLeaving || Leaving is null)
            return;
        isLeaving = true;
        Leaving(() => isLeaving = false);
    }
}
