using Engine;

/// <summary>The result of a practice match, with the player's best score.</summary>
public sealed class UIPracticeResult : Component
{
    const float CountTime = 0.7f;

    /// <summary>Vertical position of the score for players with points. A text about their best score is below it.</summary>
    const float OverBest = 152;

    /// <summary>Vertical position of the score for players without points. A tip is below it.</summary>
    const float OverTip = 184;

    /// <summary>Scale of the text for a score of 0.</summary>
    const float ZeroScale = 0.6f;

    public required Label Title { get; init; }
    public required Label Score { get; init; }

    /// <summary>Says that the player has reached a new best score.</summary>
    public required Widget ScoreNew { get; init; }

    public required Label BestScoreLabel { get; init; }

    /// <summary>A tip for players who haven't scored.</summary>
    public required Label TipLabel { get; init; }

    public required Button PlayAgainButton { get; init; }
    public required Button LeaveButton { get; init; }

    protected override void OnCreated() =>
        Owner.Attach(new ButtonShortcutKeys { Enter = [PlayAgainButton], Escape = LeaveButton });

    public void Show()
    {
        var (score, best) = (Match.MyInfo.Score, Global.Instance.PracticeBest);
        Widget.Appear();
        Title.Show(score > 0 ? SysMessageType.Stadium_Practice : SysMessageType.Match_GoodTry);
        NumberCounter.Begin(Score, 0, score, CountTime);
        var isNewBest = score > best;
        ScoreNew.SetActive(isNewBest);
        BestScoreLabel.Show(SysMessageType.Practice_Best, best);
        BestScoreLabel.SetActive(score > 0 && !isNewBest);
        TipLabel.SetActive(score == 0);
        Score.LocalPosition = new(0, score == 0 ? OverTip : OverBest, 0);
        Score.LocalScale = new(score == 0 ? ZeroScale : 1);
        Global.Instance.PracticeBest = Math.Max(score, best);
        PlayAgainButton.Clicked = () => Match.PlayAgain?.Invoke();
        LeaveButton.Clicked = () => Global.Instance.GoLobby(LobbyPage.Home);
    }
}
