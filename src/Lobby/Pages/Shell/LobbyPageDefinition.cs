/// <summary>Properties of a lobby page that are needed before the page is created.</summary>
/// <param name="Info">The text below the title.</param>
/// <param name="Back">The parent page, which the back button opens.</param>
public sealed record LobbyPageDefinition(
    string Path, SysMessageType Title, SysMessageType Info = SysMessageType.None, LobbyPage Back = LobbyPage.Home,
    string Music = LobbyPageDefinition.CommonMusic)
{
    const string CommonMusic = "BGM_CommonMain";

    static readonly Dictionary<LobbyPage, LobbyPageDefinition> pages = new()
    {
        [LobbyPage.Home] = new(LobbyHomeUI.Path, SysMessageType.MainLobby_Home),
        [LobbyPage.Shop] = new(LobbyShopUI.Path, SysMessageType.MainLobby_Shop, SysMessageType.MainLobby_ShopInfo),
        [LobbyPage.Card] = new(LobbyCardUI.Path, SysMessageType.MainLobby_Cards, SysMessageType.MainLobby_CradInfo),
        [LobbyPage.Ranking] = new(
            LobbyRankingUI.Path, SysMessageType.MainLobby_Ranking, SysMessageType.MainLobby_RankingInfo),
        [LobbyPage.Achievement] = new(
            LobbyAchievementUI.Path, SysMessageType.MainLobby_Achievements, SysMessageType.MainLobby_AchievementInfo),
        [LobbyPage.GameModeSelect] = new(
            LobbyModeSelectUI.Path, SysMessageType.MainLobby_Modes, SysMessageType.MainLobby_PlaymodeInfo),
        [LobbyPage.StadiumSelect] = new(
            LobbyStadiumUI.Path, SysMessageType.Mode_Duel, SysMessageType.MainLobby_PlaymodeInfo3,
            LobbyPage.GameModeSelect, "BGM_BattleMode"),
        [LobbyPage.TournamentSelect] = new(
            TournamentSelectUI.Path, SysMessageType.Tournament_Title, SysMessageType.MainLobby_PlaymodeInfo2,
            LobbyPage.GameModeSelect, "BGM_HomerunTournament"),
        [LobbyPage.BattleRoyaleSelect] = new(
            BattleRoyaleSelectUI.Path, SysMessageType.Mode_BattleRoyale, SysMessageType.MainLobby_PlaymodeInfo2,
            LobbyPage.GameModeSelect, "BGM_BattleRoyale"),
        [LobbyPage.OpeningMission] = new(
            LobbyOpeningMissionUI.Path, SysMessageType.MainLobby_Missions, SysMessageType.MainLobby_PlaymodeInfo4),
    };

    public static LobbyPageDefinition Of(LobbyPage page) => pages[page];
}
