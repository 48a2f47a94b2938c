using Engine;

/// <summary>What a practice came to, beside the player's best. It stands there until they go, or bat once more.</summary>
public sealed class UIPracticeResult : Component
{
    const float CountTime = 0.7f;

    /// <summary>The score stands in the middle of the room above the buttons, or a little higher with words below it.</summary>
    const float ScoreY = 108, ScoreOverWords = 144;

    public required Label Title { get; init; }
    public required Label Score { get; init; }

    /// <summary>Says under the score that it is the best so far, in place of the best one.</summary>
    public required Widget ScoreNew { get; init; }

    public required Label Best { get; init; }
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
        Best.SetActive(!isNewBest && best > 0);
        Score.LocalPosition = new(0, isNewBest || best > 0 ? ScoreOverWords : ScoreY, 0);
        Global.Instance.PracticeBest = Math.Max(score, best);
        BtnAgain.Clicked = () => Match.Again?.Invoke();
        BtnLeave.Clicked = () => Global.Instance.GoLobby(LobbyPage.Home);
    }
}
