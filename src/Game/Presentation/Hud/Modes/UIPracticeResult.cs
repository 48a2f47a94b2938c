using Engine;

/// <summary>What a practice came to, beside the player's best. It stands there until they go, or bat once more.</summary>
public sealed class UIPracticeResult : Component
{
    const float CountTime = 0.7f, ReadTime = 0.5f;

    bool isRead;

    public required Label Score { get; init; }

    /// <summary>The score is the best so far.</summary>
    public required Widget ScoreNew { get; init; }

    public required Label Best { get; init; }
    public required Button BtnAgain { get; init; }

    public void Show()
    {
        var (score, best) = (Match.MyInfo.Score, Global.Instance.PracticeBest);
        ((Widget)Owner).Appear();
        NumberCounter.Begin(Score, 0, score, CountTime);
        ScoreNew.SetActive(score > best);
        Best.Show(SysMessageType.Practice_Best, Math.Max(score, best));
        Global.Instance.PracticeBest = Math.Max(score, best);
        BtnAgain.Clicked = () =>
        {
            isRead = false;
            Match.Again?.Invoke();
        };
        After(ReadTime, () => isRead = true);
    }

    /// <summary>A click anywhere else leads home.</summary>
    protected override void OnFrame()
    {
        if (isRead && App.Input.AnyTouchEnded)
            Global.Instance.GoLobby(LobbyPage.Home);
    }
}
