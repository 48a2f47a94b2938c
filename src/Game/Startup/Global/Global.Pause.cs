using Engine;
using SwingvaleGame;
using Tamrik;

/// <summary>The player was away: the window was minimised, or the computer slept.</summary>
public partial class Global
{
    /// <summary>After a longer pause too much has changed: the game starts anew at the title.</summary>
    static readonly TimeSpan longestPause = TimeSpan.FromSeconds(300);

    /// <summary>No frame takes so long: the computer has slept.</summary>
    static readonly TimeSpan sleep = TimeSpan.FromSeconds(10);

    DateTimeOffset leftAt, lastFrame;

    static SwingvaleWebClient Web => SwingvaleWebClient.Instance;

    protected override void OnPaused(bool paused)
    {
        var now = lastFrame = App.Time.UtcNow;
        if (!paused)
            Notification.SetAppIconBadgeCount(0);
        SettingNotification(paused);
        if (paused)
            leftAt = now;
        else
            ComeBack(now - leftAt);
    }

    void WatchForSleep()
    {
        var now = App.Time.UtcNow;
        if (lastFrame != default && (now - lastFrame).Duration() > sleep)
            ComeBack(now - lastFrame);
        lastFrame = now;
    }

    /// <param name="away">Below zero when the clock was set back meanwhile: then no countdown is right any more.</param>
    void ComeBack(TimeSpan away)
    {
        if (!UserDataLoad || Scenes.CurrentState == GameState.Title || IsPurchase || IsLoginProcess || Web.IsIndicator())
            return;
        if (away < TimeSpan.Zero || away >= longestPause)
        {
            ReturnToTitle();
            return;
        }
        var lobby = Scenes.Controller as LobbyController;
        if (lobby is { CurrentPage: LobbyPage.Home, Entry.IsDataCheck: false } || AdShowing
            || Scenes.CurrentState == GameState.InGame)
        {
            return;
        }

        Web.Request(new RemainTimeGetReq(), RemainTimeGet, showIndicator: false);
    }

    void RemainTimeGet(RemainTimeGetRes answer)
    {
        UserData.Instance.SetRemainTimes(answer);
        ShopData.RemainTime.Time = answer.ShopRefreshRemainTime;
        LeagueRemainTime.Time = answer.CurrentLeagueRemainTime;
        (Scenes.Controller as LobbyController)?.OnApplicationResume();
    }

    void ReturnToTitle()
    {
        OptionLogin = UserDataLoad = false;
        AllDisconnect();
        Web.InitOnProcess();
        UIManager.Instance.ClearPopup();
        Scenes.ChangeState(GameState.Title);
    }
}
