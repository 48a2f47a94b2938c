using Swingvale;
using SwingvaleGame;

/// <summary>What the ways to play cost and bring can change: the servers tell it anew each time that their pages open.</summary>
public static class PageNews
{
    static UserData User => UserData.Instance;

    /// <param name="then">Runs when the page has all that it shows; never, if the servers don't answer.</param>
    public static void Ask(LobbyPage page, Action then)
    {
        switch (page)
        {
            case LobbyPage.GameModeSelect:
                Ask(new GameModeSelectInfoReq(), InGameManager.Instance.SetModes);
                break;
            case LobbyPage.TournamentSelect:
                Ask(new TournamentInfoGetReq(), static answer => User.TournamentInfos = answer.TournamentInfos ?? []);
                break;
            case LobbyPage.BattleRoyaleSelect:
                Ask(new BattleRoyaleInfoGetReq(), static answer => User.BattleRoyaleInfos = answer.BattleRoyaleInfos ?? []);
                break;
            case LobbyPage.StadiumSelect:
                Ask(new PvpStadiumGetReq(), static answer => SetParks(answer.PvpStadiums ?? []));
                break;
            default:
                then();
                break;
        }

        void Ask<T>(IAsk<T> request, Action<T> take) where T : ProtocolRes => SwingvaleWebClient.Instance.Request(
            request, answer =>
            {
                take(answer);
                then();
            });
    }

    static void SetParks(List<PvpStadium> parks)
    {
        TableManager.Instance.BaseballStadiumTable.ReLoad(parks);
        User.StadiumRewards = [.. parks.Select(static park => new StadiumRewardData(park))];
        User.CheckParkRewards();
    }
}
