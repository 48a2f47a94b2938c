using SwingvaleGame;
using Tamrik;

/// <summary>How a first mission is left: won, which the servers must hear, or given up.</summary>
static class MissionEnd
{
    public static void Report() =>
        PlayReport.Send(new OpeningMissionClearReq { Id = InGameManager.Instance.SelectOpeningmission!.OpmissionType }, static _ =>
        {
            UserData.Instance.ClearOpeningMission();
            GoToMissions();
        });

    public static void GoToMissions()
    {
        Global.Instance.LobbyPage = LobbyPage.OpeningMission;
        ControllerManager.Instance.ChangeState(GameState.Lobby);
    }
}
