using SwingvaleGame;
using Tamrik;

/// <summary>
/// Handles pauses of the game. After a long pause, the game restarts from the title screen, because its data may be out of date.
/// After a short pause, only the countdowns are updated. The game also restarts if the player has opened a link to it.
/// </summary>
public partial class Global
{
    /// <summary>Length of a pause after which the game restarts from the title screen.</summary>
    static readonly TimeSpan longestPause = TimeSpan.FromSeconds(300);

    /// <summary>If more time passes between two frames, the computer was probably asleep or its clock was changed.</summary>
    static readonly TimeSpan sleepThreshold = TimeSpan.FromSeconds(10);

    /// <summary>The time at which the game was paused, as a timestamp that doesn't depend on the computer's date.</summary>
    long pausedAt;

    DateTimeOffset lastFrameTime;

    /// <summary>Whether new countdowns must be requested, because the computer was asleep or its clock was changed.</summary>
    bool hasClockChanged;

    bool hasLink;

    /// <summary>Whether the loaded data is out of date, so that the game must restart from the title screen.</summary>
    public bool IsOutdated { private get; set; }

    /// <summary>Whether a scene is loading, or the player is in a match, in matchmaking or connected to a match server.</summary>
    public bool IsInMatch => Scenes.CurrentState == GameState.InGame || !Scenes.IsSceneLoad
        || UIManager.Instance.GetPopupComponent<IMatchmakingScreen>() is not null
        || MatchClients is { IsConnected: true };

    /// <summary>Whether the game is loading, logging in, handling a purchase or showing the loading indicator.</summary>
    bool IsBusy => !UserDataLoad || Scenes.CurrentState == GameState.Title || IsPurchase || IsLoginProcess || Web.IsIndicator();

    /// <summary>Whether a rewarded video, a reward or a match's result is shown, which a restart must not interrupt.</summary>
    public bool IsShowingRewardOrResult =>
        AdShowing || UIManager.Instance.GetPopupComponent<PopupBase>(static popup => popup.HasRewardOrResult) is not null;

    static bool IsEnteringLobby => Lobby is { IsEntering: true };

    protected override void OnPaused(bool paused)
    {
        if (!paused)
            Notification.SetAppIconBadgeCount(0);
        IsAway = paused;
        SettingNotification(paused);
        if (paused)
            pausedAt = App.Time.Clock.GetTimestamp();
        else if (!IsBusy && App.Time.Clock.GetElapsedTime(pausedAt) >= longestPause)
            RestartAfterPause();
        else
            RequestCountdowns();
        if (!paused && (App.Time.UtcNow - lastFrameTime).Duration() < longestPause)
            lastFrameTime = App.Time.UtcNow; // keeps CheckClock from handling the same pause again
    }

    void RestartAfterPause()
    {
        if (IsShowingRewardOrResult || MatchClients is { IsInCup: true })
            IsOutdated = true;
        else
            ReturnToTitle();
    }

    void CheckClock()
    {
        var now = App.Time.UtcNow;
        var jump = lastFrameTime == default ? TimeSpan.Zero : (now - lastFrameTime).Duration();
        lastFrameTime = now;
        if (jump >= longestPause)
            IsOutdated = true;
        else if (hasClockChanged |= jump > sleepThreshold)
            hasClockChanged = !RequestCountdowns();
    }

    /// <summary>Called when a link to the game is opened while the game is running. The title screen handles the link.</summary>
    void OnOpenURLScheme(string url, IReadOnlyDictionary<string, string> parameters) => hasLink = true;

    /// <summary>Restarts the game if its data is out of date or a link was opened, but doesn't interrupt the player.</summary>
    void RestartIfNeeded()
    {
        if (!(IsOutdated || hasLink) || IsBusy || IsInMatch || IsEnteringLobby || IsShowingRewardOrResult)
            return;
        if (IsOutdated || URLScheme.Instance().CheckUrlScheme())
            ReturnToTitle();
        hasLink = false;
    }

    /// <summary>Requests the current countdowns. Returns false if that isn't possible now, for example during a match.</summary>
    bool RequestCountdowns()
    {
        if (IsBusy || IsEnteringLobby || AdShowing || !Scenes.IsSceneLoad || Scenes.CurrentState == GameState.InGame)
            return false;
        this.Ask(new RemainTimeGetReq(), RemainTimeGet, showIndicator: false);
        Web.Request(new QuestUpdateInfoReq()); // the response contains the countdowns of the daily gifts
        return true;
    }

    void RemainTimeGet(RemainTimeGetRes answer)
    {
        // If the server sends a longer countdown than the game has, the server already has new offers. That countdown is ignored,
        // because the game only loads the new offers when its own countdown ends.
        if (answer.ShopRefreshRemainTime <= ShopData.RemainTime.Time + sleepThreshold)
            ShopData.RemainTime.Time = answer.ShopRefreshRemainTime;
        // The countdown of a finished season stays at zero, which makes the lobby request and show the season's results.
        if (!LeagueRemainTime.IsOver)
            LeagueRemainTime.Time = answer.CurrentLeagueRemainTime;
        Lobby?.OnApplicationResume();
    }

    public void ReturnToTitle()
    {
        IsLoginFromOptions = UserDataLoad = IsPurchase = false;
        MatchClients?.AllDisconnect();
        Web.InitOnProcess();
        UIManager.Instance.ClearPopup();
        Scenes.ChangeState(GameState.Title);
    }
}
