using Engine;

/// <summary>What a practice came to, beside the player's best. It stands there until they go, or bat once more.</summary>
public sealed class UIPracticeResult : Component
{
    const float CountTime = 0.7f;

    /// <summary>Where the score stands: a tip below it takes more room than the best one.</summary>
    const float OverBest = 152, OverTip = 184;

    /// <summary>Nothing isn't worth large letters.</summary>
    const float NothingScale = 0.6f;

    public required Label Title { get; init; }
    public required Label Score { get; init; }

    /// <summary>Says under the score that it is the best so far, in place of the best one.</summary>
    public required Widget ScoreNew { get; init; }

    public required Label Best { get; init; }

    /// <summary>In its place for those who have hit nothing: how to do it.</summary>
    public required Label Tip { get; init; }

    public required Button BtnAgain { get; init; }
    public required Button BtnLeave { get; init; }

    public void Show()
    {
        var (score, best) = (Match.MyInfo.Score, Global.Instance.PracticeBest);
        Widget.Appear();
        Title.Show(score > 0 ? SysMessageType.Stadium_Practice : SysMessageType.Match_GoodTry);
        NumberCounter.Begin(Score, 0, score, CountTime);
        var isNewBest = score > best;
        ScoreNew.SetActive(isNewBest);
        Best.Show(SysMessageType.Practice_Best, best);
        Best.SetActive(score > 0 && !isNewBest);
        Tip.SetActive(score == 0);
        Score.LocalPosition = new(0, score == 0 ? OverTip : OverBest, 0);
        Score.LocalScale = new(score == 0 ? NothingScale : 1);
        Global.Instance.PracticeBest = Math.Max(score, best);
        BtnAgain.Clicked = () => Match.Again?.Invoke();
        BtnLeave.Clicked = () => Global.Instance.GoLobby(LobbyPage.Home);
    }
}
