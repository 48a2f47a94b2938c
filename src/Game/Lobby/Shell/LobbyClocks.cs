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

    /// <summary>The home page names the player's league.</summary>
    readonly PatientQuestion nextSeason = new(static () => Web.Request(
        new LeagueRankGetReq(), SeasonPopups.Show, showIndicator: false));

    static LobbyController? Lobby => LobbyController.Current;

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
                nextSeason.Ask(Global.Instance.LeagueRemainTime.IsOver
                    && Lobby is { CurrentPage: LobbyPage.Home, Entry.IsDataCheck: true });
                nextOffers.Ask(Global.Instance.ShopData.IsOver && Lobby?.CurrentPage != LobbyPage.Shop); // so does the shop
            }
            nextChallenge.Ask(User.IsChallengeOver);
            yield return Wait.RealSeconds(1);
        }
    }
}
