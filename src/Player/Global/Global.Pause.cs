using SwingvaleGame;
using Tamrik;

/// <summary>
/// The player was away, or their computer's date has moved: what the game knows is old. After a long time it starts over at the
/// title, and so it does for a link; but no match is interrupted for that.
/// </summary>
public partial class Global
{
    /// <summary>After a longer pause too much has changed.</summary>
    static readonly TimeSpan longestPause = TimeSpan.FromSeconds(300);

    /// <summary>No frame takes this long: the computer has slept, or somebody has set its clock.</summary>
    static readonly TimeSpan sleep = TimeSpan.FromSeconds(10);

    /// <summary>By the clock that no date moves.</summary>
    long leftAt;

    DateTimeOffset lastFrame;

    /// <summary>Countdowns may be wrong by minutes. The servers are asked as soon as nothing else is under way.</summary>
    bool hasDateMoved;

    bool hasLink;

    /// <summary>What the game knows is from another time: it has to start over. The title asks for everything anew.</summary>
    public bool IsOutdated { private get; set; }

    /// <summary>The player is in a match, or on their way: they look for a rival, or wait between two rounds.</summary>
    public bool IsInMatch => Scenes.CurrentState == GameState.InGame || !Scenes.IsSceneLoad
        || UIManager.Instance.GetPopupComponent<IMatchRoom>() is not null // even without a line: the match finds the way back
        || Lines is { AreOpen: true };

    /// <summary>Something is under way that an answer will end.</summary>
    bool IsBusy => !UserDataLoad || Scenes.CurrentState == GameState.Title || IsPurchase || IsLoginProcess || Web.IsIndicator();

    /// <summary>A film that pays, or what the player has just got: they see it to its end.</summary>
    public bool IsShowingGain =>
        AdShowing || UIManager.Instance.GetPopupComponent<PopupBase>(static popup => popup.ShowsGain) is not null;

    static bool IsEnteringLobby => Lobby is { IsEntering: true };

    protected override void OnPaused(bool paused)
    {
        if (!paused)
            Notification.SetAppIconBadgeCount(0);
        IsAway = paused;
        SettingNotification(paused);
        if (paused)
            leftAt = App.Time.Clock.GetTimestamp();
        else if (!IsBusy && App.Time.Clock.GetElapsedTime(leftAt) >= longestPause)
            BeginAnewAfterPause();
        else
            AskForCountdowns();
        if (!paused && (App.Time.UtcNow - lastFrame).Duration() < longestPause)
            lastFrame = App.Time.UtcNow; // asked once is enough
    }

    void BeginAnewAfterPause()
    {
        if (IsShowingGain || Lines is { IsInCup: true })
            IsOutdated = true;
        else
            ReturnToTitle();
    }

    void WatchDate()
    {
        var now = App.Time.UtcNow;
        var jump = lastFrame == default ? TimeSpan.Zero : (now - lastFrame).Duration();
        lastFrame = now;
        if (jump >= longestPause)
            IsOutdated = true;
        else if (hasDateMoved |= jump > sleep)
            hasDateMoved = !AskForCountdowns();
    }

    /// <summary>A link has been opened while the game runs: the title knows what to do with it.</summary>
    void OnOpenURLScheme(string url, IReadOnlyDictionary<string, string> parameters) => hasLink = true;

    /// <summary>As soon as the player loses nothing by it, not even the sight of what they have just got.</summary>
    void BeginAnewWhenNeeded()
    {
        if (!(IsOutdated || hasLink) || IsBusy || IsInMatch || IsEnteringLobby || IsShowingGain)
            return;
        if (IsOutdated || URLScheme.Instance().CheckUrlScheme())
            ReturnToTitle();
        hasLink = false;
    }

    /// <returns>False while something else is under way.</returns>
    bool AskForCountdowns()
    {
        if (IsBusy || IsEnteringLobby || AdShowing || !Scenes.IsSceneLoad || Scenes.CurrentState == GameState.InGame)
            return false;
        this.Ask(new RemainTimeGetReq(), RemainTimeGet, showIndicator: false);
        Web.Request(new QuestUpdateInfoReq()); // it has the clocks of gifts
        return true;
    }

    void RemainTimeGet(RemainTimeGetRes answer)
    {
        if (answer.ShopRefreshRemainTime <= ShopData.RemainTime.Time + sleep)
            ShopData.RemainTime.Time = answer.ShopRefreshRemainTime; // or a new day has begun, with other offers
        if (!LeagueRemainTime.IsOver) // or the lobby has still to ask how the season has ended
            LeagueRemainTime.Time = answer.CurrentLeagueRemainTime;
        Lobby?.OnApplicationResume();
    }

    public void ReturnToTitle()
    {
        OptionLogin = UserDataLoad = IsPurchase = false;
        Lines?.AllDisconnect();
        Web.InitOnProcess();
        UIManager.Instance.ClearPopup();
        Scenes.ChangeState(GameState.Title);
    }
}
