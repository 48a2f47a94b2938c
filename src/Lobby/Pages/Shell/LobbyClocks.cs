using Engine;
using SwingvaleGame;

/// <summary>
/// Whatever has its time renews itself while the lobby is open, on each of its pages. Some of it comes by the clock alone, and
/// for the rest the servers are asked.
/// </summary>
public sealed class LobbyClocks : Component
{
    readonly PatientQuestion nextRound = new(static () => Web.Request(new RemainTimeGetReq()));
    readonly PatientQuestion nextGifts = new(static () => Web.Request(new QuestUpdateInfoReq()));
    readonly PatientQuestion nextOffers = new(static () => ShopData.Fetch(ShowOffers, showIndicator: false));
    readonly PatientQuestion nextChallenge = new(static () => ChallengeNews.Ask(
        static () => Lobby?.GetPage<LobbyModeSelectUI>(LobbyPage.GameModeSelect)?.Refresh(), showIndicator: false));

    readonly PatientQuestion nextSeason = new(static () => Web.Request(
        new LeagueRankGetReq(), SeasonPopups.Show, showIndicator: false));

    readonly PatientQuestion nextWorldSeason = new(static () => Web.Request(
        new GlobalRankEndCheckReq(), GlobalRankEndPopupUI.Show, showIndicator: false));

    static LobbyController? Lobby => LobbyController.Current;

    /// <summary>Where players see how their season stands. The first look at home asks by itself.</summary>
    static bool ShowsSeasons => Lobby is { CurrentPage: LobbyPage.Ranking }
        or { CurrentPage: LobbyPage.Home, Entry.IsDataCheck: true };

    protected override void OnShown() => StartRoutine(Watch());

    /// <summary>The home page praises the packages, and the windows of the balls sell packs.</summary>
    static void ShowOffers()
    {
        Lobby?.Home?.Setting();
        Lobby?.GetPage<LobbyCardUI>(LobbyPage.Card)?.ResetBallTab();
    }

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            User.TakeTime();
            nextRound.Ask(User.IsNextRoundDue);
            if (UIManager.Instance.GetPopupCount() == 0) // the window of the quests asks for itself
            {
                nextGifts.Ask(User.DailyRewardRemainTime.IsOver);
                AskForSeasons();
                nextOffers.Ask(Global.Instance.ShopData.IsOver && Lobby?.CurrentPage != LobbyPage.Shop); // so does the shop
            }
            nextChallenge.Ask(User.IsChallengeOver);
            yield return Wait.RealSeconds(1);
        }
    }

    /// <summary>Of two that end together the league's is told first.</summary>
    void AskForSeasons()
    {
        var isLeagueOver = ShowsSeasons && Global.Instance.LeagueRemainTime.IsOver;
        nextSeason.Ask(isLeagueOver);
        nextWorldSeason.Ask(
            ShowsSeasons && Global.Instance.GlobalRankEndRemainTime.IsOver && !isLeagueOver && !Web.IsLookingAgain);
    }
}
