using Engine;
using SwingvaleGame;

/// <summary>The base class for a tab of the ranking page. The ranking is requested each time the tab is shown.</summary>
public abstract class RankingPageTab : Component
{
    /// <summary>Time until the request is sent, in seconds. Avoids requests while the player quickly changes tabs.</summary>
    const float AskDelay = 0.5f;

    /// <summary>Shortest and longest time between two requests after the end of a season, in seconds.</summary>
    const float MinRetryDelay = 1, MaxRetryDelay = 60;

    List<RankingEntry>? items;
    (SysMessageType Words, Action? Remedy, bool HasFlags)? emptyReason;
    Coroutine? clock;
    float retryDelay = MinRetryDelay;
    bool isAsking;

    public required RankingPageWidgets PageWidgets { get; init; }
    public required RankingTabButton Tab { get; init; }

    /// <summary>Whether the list shows a country's players. The list then isn't replaced when a new ranking arrives.</summary>
    protected bool IsListInUse { get; set; }

    /// <summary>The remaining time of the season, or <c>null</c> for rankings without seasons.</summary>
    protected virtual RemainTime? Season => null;

    /// <summary>Requests the ranking from the server. The current one stays visible until the answer arrives.</summary>
    public abstract void Request();

    /// <summary>Shows the player's rank outside the list, for example on the tab.</summary>
    protected abstract void ShowOwnRank();

    /// <summary>Restarts the countdown after the remaining time of the season has changed.</summary>
    public void SetRemainTime()
    {
        StopCoroutine(clock);
        if (Season is not { } season)
            return;
        if (season.Time > TimeSpan.Zero)
            retryDelay = MinRetryDelay;
        clock = this.CountDown(season, PageWidgets.SeasonPanel.ShowTime, over: () =>
        {
            StartCoroutine(AskAfter(retryDelay));
            retryDelay = MathF.Min(retryDelay * 2, MaxRetryDelay);
        });
    }

    protected override void OnShown()
    {
        IsListInUse = false;
        PageWidgets.List.SetCountry("");
        ShowOwnRank();
        ShowList(isNew: false);
        SetRemainTime();
        StartCoroutine(AskAfter(AskDelay));
    }

    /// <summary>Sends a request in the background, unless another one is in progress.</summary>
    protected void AskOnce<T>(IRequest<T> request, Action<T> answered) where T : ProtocolRes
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

    /// <summary>Stores the rows of the ranking, and shows them if the tab is open.</summary>
    protected void SetItems(List<RankingEntry> ranking)
    {
        var isNew = items is null;
        (items, emptyReason) = (ranking, null);
        Update(isNew);
    }

    protected static void GoPlay() => LobbyController.Current?.ChangePage(LobbyPage.StadiumSelect);

    /// <summary>Stores the reason why there is no ranking, and shows it if the tab is open.</summary>
    /// <param name="remedy">The action of the button below the text, or <c>null</c> for no button.</param>
    protected void SetEmptyReason(SysMessageType text, Action? remedy = null, bool hasFlags = false)
    {
        (items, emptyReason) = (null, (text, remedy, hasFlags));
        Update(isNew: false);
    }

    void Update(bool isNew)
    {
        if (!IsShown)
            return;
        ShowOwnRank();
        if (!IsListInUse)
            ShowList(isNew);
        SetRemainTime();
    }

    void ShowList(bool isNew)
    {
        if (items is not null)
            PageWidgets.List.Show(items, isNew);
        else if (emptyReason is { } reason)
            PageWidgets.List.ShowMessage(reason.Words, reason.Remedy, reason.HasFlags);
        else
            PageWidgets.List.ShowWait();
    }

    void Fail()
    {
        isAsking = false;
        if (!IsShown)
            return;
        if (items is null && emptyReason is null)
            PageWidgets.List.ShowFailure(Retry);
        SetRemainTime(); // restarts the countdown, which requests the new ranking if the season has ended
    }

    void Retry()
    {
        PageWidgets.List.ShowWait();
        Request();
    }

    IEnumerator<Wait> AskAfter(float delay)
    {
        yield return Wait.RealSeconds(delay);
        Request();
    }
}
