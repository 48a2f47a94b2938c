using Engine;
using SwingvaleGame;

/// <summary>
/// Updates everything in the lobby that changes at a certain time, whichever page is open. Some changes are calculated in the
/// game, others have to be requested from the servers.
/// </summary>
public sealed class LobbyTimers : Component
{
    readonly RetryBackoff countdownUpdate = new(static () => Web.Request(new RemainTimeGetReq()));
    readonly RetryBackoff giftUpdate = new(static () => Web.Request(new QuestUpdateInfoReq()));
    readonly RetryBackoff offerUpdate = new(static () => ShopData.Fetch(ShowOffers, showIndicator: false));
    readonly RetryBackoff challengeUpdate = new(static () => DailyChallengeLoader.Load(
        static () => Lobby?.GetPage<LobbyModeSelectUI>(LobbyPage.GameModeSelect)?.Refresh(), showIndicator: false));

    readonly RetryBackoff leagueUpdate = new(static () => Web.Request(
        new LeagueRankGetReq(), SeasonPopups.Show, showIndicator: false));

    readonly RetryBackoff worldSeasonUpdate = new(static () => Web.Request(
        new GlobalRankEndCheckReq(), GlobalRankEndPopupUI.Show, showIndicator: false));

    static LobbyController? Lobby => LobbyController.Current;

    /// <summary>
    /// Whether the current page shows the state of the seasons. The home page is only included after
    /// <see cref="LobbyEntryChecks"/> has requested the seasons for the first time.
    /// </summary>
    static bool ShowsSeasons => Lobby is { CurrentPage: LobbyPage.Ranking }
        or { CurrentPage: LobbyPage.Home, Entry.IsDataCheck: true };

    protected override void OnShown() => StartCoroutine(Watch());

    /// <summary>Updates the packages on the home page and the balls on the cards page.</summary>
    static void ShowOffers()
    {
        Lobby?.Home?.Setting();
        Lobby?.GetPage<LobbyCardUI>(LobbyPage.Card)?.ResetBallTab();
    }

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            User.UpdateCountdowns();
            countdownUpdate.SendIf(User.NeedsNewCountdowns);
            if (UIManager.Instance.GetPopupCount() == 0) // the quest popup sends its own requests
            {
                giftUpdate.SendIf(User.DailyRewardRemainTime.IsOver);
                RequestSeasonResults();
                // The shop page updates its offers itself.
                offerUpdate.SendIf(Shop.MustReload && Lobby?.CurrentPage != LobbyPage.Shop);
            }
            challengeUpdate.SendIf(User.HasChallengeEnded);
            yield return Wait.RealSeconds(1);
        }
    }

    /// <summary>Requests the results of finished ranking seasons.</summary>
    void RequestSeasonResults()
    {
        var isLeagueOver = ShowsSeasons && Global.Instance.LeagueRemainTime.IsOver;
        leagueUpdate.SendIf(isLeagueOver);
        worldSeasonUpdate.SendIf(
            ShowsSeasons && Global.Instance.GlobalRankEndRemainTime.IsOver && !isLeagueOver && !Web.IsReloadingData);
    }
}
