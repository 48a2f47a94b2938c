using Engine;
using SwingvaleGame;

/// <summary>
/// Updates data that changes at certain times, such as offers and seasons, on every page of the lobby. Some changes are
/// calculated in the game, others are requested from the servers.
/// </summary>
public sealed class LobbyDataRefresher : Component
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
    /// Whether the current page needs the results of finished ranking seasons. The home page only needs them after the checks of
    /// <see cref="LobbyEntryChecks"/>, which request the same results.
    /// </summary>
    static bool ShowsSeasons => Lobby is { CurrentPage: LobbyPage.Ranking }
        or { CurrentPage: LobbyPage.Home, Entry.IsDataCheck: true };

    protected override void OnShown() => StartCoroutine(Watch());

    /// <summary>Shows new offers outside of the shop: the packages on the home page and the balls on the cards page.</summary>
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
            // These requests wait until all popups are closed, because a response may open another popup.
            if (UIManager.Instance.GetPopupCount() == 0)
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
