using SwingvaleGame;

/// <summary>
/// What the ways to play cost and bring can change: the servers report it again each time that their pages open.
/// </summary>
public static class PageNews
{
    /// <param name="then">Runs when the page has all that it shows; never, if the servers don't answer.</param>
    public static void Ask(LobbyPage page, Action then)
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
