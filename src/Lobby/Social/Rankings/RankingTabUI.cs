using Engine;
using SwingvaleGame;

/// <summary>
/// A ranking of the page. It asks again each time it is shown, a moment after the player has arrived, and shows what it knew
/// until the answer is there.
/// </summary>
public abstract class RankingTabUI : Component
{
    /// <summary>Leafing through the tabs asks nothing.</summary>
    const float AskDelay = 0.5f;

    /// <summary>After a season's end the servers may take their time: the questions come further and further apart.</summary>
    const float FirstPatience = 1, MostPatience = 60;

    List<RankItem>? items;
    (SysMessageType Words, Action? Remedy, bool HasFlags)? nothing;
    Routine? clock;
    float patience = FirstPatience;
    bool isAsking;

    public required RankingBoard Board { get; init; }
    public required RankTab Tab { get; init; }

    /// <summary>The tab shows something else in the list for now: answers wait behind it.</summary>
    protected bool IsListTaken { get; set; }

    /// <summary>Until the season's end; none for rankings without one.</summary>
    protected virtual RemainTime? Season => null;

    /// <summary>Sends the question whose answer fills the ranking.</summary>
    protected abstract void Request();

    /// <summary>Writes the player's standing beside the list.</summary>
    protected abstract void ShowStanding();

    /// <summary>What it shows stays until the answer is there.</summary>
    public void AskAgain() => Request();

    /// <summary>Follows the season's time, which somebody has set again.</summary>
    public void SetRemainTime() => StartClock();

    protected override void OnShown()
    {
        IsListTaken = false;
        Board.List.SetHead("");
        ShowStanding();
        ShowList(isNew: false);
        StartClock();
        StartRoutine(AskAfter(AskDelay));
    }

    /// <summary>Asks, keeps nobody waiting, and recovers from a refusal. One question at a time is enough.</summary>
    protected void AskOnce<T>(IAsk<T> request, Action<T> answered) where T : ProtocolRes
    {
        if (isAsking)
            return;
        isAsking = true;
        this.Ask(
            request, answer =>
            {
                isAsking = false;
                answered(answer);
            },
            failed: Fail, showIndicator: false);
    }

    /// <summary>What the servers told. It shows if the tab is still open.</summary>
    protected void SetItems(List<RankItem> ranking)
    {
        var isNew = items is null;
        (items, nothing) = (ranking, null);
        Update(isNew);
    }

    protected static void GoPlay() => LobbyController.Current?.ChangePage(LobbyPage.StadiumSelect);

    /// <summary>There is no list, and this is why.</summary>
    /// <param name="remedy">What changes that.</param>
    protected void SetWords(SysMessageType text, Action? remedy = null, bool hasFlags = false)
    {
        (items, nothing) = (null, (text, remedy, hasFlags));
        Update(isNew: false);
    }

    void Update(bool isNew)
    {
        if (!IsShown)
            return;
        ShowStanding();
        if (!IsListTaken)
            ShowList(isNew);
        StartClock();
    }

    void ShowList(bool isNew)
    {
        if (items is not null)
            Board.List.Show(items, isNew);
        else if (nothing is { } reason)
            Board.List.ShowWords(reason.Words, reason.Remedy, reason.HasFlags);
        else
            Board.List.ShowWait();
    }

    void Fail()
    {
        isAsking = false;
        if (!IsShown)
            return;
        if (items is null && nothing is null)
            Board.List.ShowFailure(Retry);
        StartClock(); // at a season's end it asks again by itself
    }

    void Retry()
    {
        Board.List.ShowWait();
        Request();
    }

    void StartClock()
    {
        StopRoutine(clock);
        if (Season is not { } season)
            return;
        if (season.Time > TimeSpan.Zero)
            patience = FirstPatience;
        clock = this.CountDown(season, Board.Foot.ShowTime, over: () =>
        {
            StartRoutine(AskAfter(patience));
            patience = MathF.Min(patience * 2, MostPatience);
        });
    }

    IEnumerator<Wait> AskAfter(float delay)
    {
        yield return Wait.RealSeconds(delay);
        Request();
    }
}
