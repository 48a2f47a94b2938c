using SwingvaleGame;

/// <summary>Requests the current fees and rewards before the page of a game mode opens.</summary>
public static class GameModePageLoader
{
    /// <param name="then">Called when all data for the page is available. It isn't called if the request fails.</param>
    public static void Load(LobbyPage page, Action then)
    {
        switch (page)
        {
            case LobbyPage.GameModeSelect:
                Web.Request(new GameModeSelectInfoReq(), _ => then());
                break;
            case LobbyPage.TournamentSelect:
                Web.Request(new TournamentInfoGetReq(), _ => then());
                break;
            case LobbyPage.BattleRoyaleSelect:
                Web.Request(new BattleRoyaleInfoGetReq(), _ => then());
                break;
            case LobbyPage.StadiumSelect:
                Web.Request(new PvpStadiumGetReq(), _ => then());
                break;
            default:
                then();
                break;
        }
    }
}
