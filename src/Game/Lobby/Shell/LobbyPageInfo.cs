/// <summary>What the lobby knows of a page without building it.</summary>
/// <param name="Path">Of the page's template: others write their pages under these names.</param>
/// <param name="Title">Stands in the top bar beside the way back.</param>
/// <param name="Info">A line of words below the title.</param>
/// <param name="Back">Where the back key leads.</param>
public sealed record LobbyPageInfo(
    string Path, SysMessageType Title, SysMessageType Info = SysMessageType.None, LobbyPage Back = LobbyPage.Home,
    string Music = LobbyPageInfo.CommonMusic)
{
    const string CommonMusic = "BGM_CommonMain";
    const string Folder = "UI/Prefabs/LobbyUI/";

    static readonly Dictionary<LobbyPage, LobbyPageInfo> pages = new()
    {
        [LobbyPage.Home] = new(Folder + "LobbyHomeUI", SysMessageType.MainLobby_Home),
        [LobbyPage.Shop] = new(Folder + "LobbyShopUI", SysMessageType.MainLobby_Shop, SysMessageType.MainLobby_ShopInfo),
        [LobbyPage.Card] = new(Folder + "LobbyCardUI", SysMessageType.MainLobby_Cards, SysMessageType.MainLobby_CradInfo),
        [LobbyPage.Ranking] = new(
            Folder + "LobbyRankingUI", SysMessageType.MainLobby_Ranking, SysMessageType.MainLobby_RankingInfo),
        [LobbyPage.Achievement] = new(
            Folder + "LobbyAchievementUI", SysMessageType.MainLobby_Achievements, SysMessageType.MainLobby_AchievementInfo),
        [LobbyPage.GameModeSelect] = new(
            Folder + "LobbyModeSelectUI", SysMessageType.MainLobby_Modes, SysMessageType.MainLobby_PlaymodeInfo),
        [LobbyPage.StadiumSelect] = new(
            Folder + "LobbyStadiumUI", SysMessageType.Mode_Duel, SysMessageType.MainLobby_PlaymodeInfo3,
            LobbyPage.GameModeSelect, "BGM_BattleMode"),
        [LobbyPage.TournamentSelect] = new(
            Folder + "LobbyTournamentSelectUI", SysMessageType.Tournament_Title, SysMessageType.MainLobby_PlaymodeInfo2,
            LobbyPage.GameModeSelect, "BGM_HomerunTournament"),
        [LobbyPage.BattleRoyaleSelect] = new(
            Folder + "LobbyBattleRoyaleSelectUI", SysMessageType.Mode_BattleRoyale, SysMessageType.MainLobby_PlaymodeInfo2,
            LobbyPage.GameModeSelect, "BGM_BattleRoyale"),
        [LobbyPage.OpeningMission] = new(
            Folder + "LobbyOpeningMissionUI", SysMessageType.MainLobby_Missions, SysMessageType.MainLobby_PlaymodeInfo4),
    };

    public static LobbyPageInfo Of(LobbyPage page) => pages[page];
}
