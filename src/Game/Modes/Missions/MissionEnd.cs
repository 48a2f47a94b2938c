using SwingvaleGame;
using Tamrik;

/// <summary>How a first mission is left: won, which the servers must hear, or given up.</summary>
static class MissionEnd
{
    public static void Report()
    {
        var mission = InGameManager.Instance.SelectOpeningmission!;
        PlayReport.Send(new OpeningMissionClearReq { Id = mission.OpmissionType }, static _ =>
        {
            UserData.Instance.ClearOpeningMission();
            GoToMissions();
        });
    }

    public static void GoToMissions() => Global.Instance.GoLobby(LobbyPage.OpeningMission);
}
