using SwingvaleGame;
using Tamrik;

/// <summary>How a first mission ends: won, which the servers must be told, or given up.</summary>
static class MissionEnd
{
    public static void Report()
    {
        var mission = Match.SelectOpeningmission!;
        PlayReport.Send(new OpeningMissionClearReq { Id = mission.OpmissionType }, static _ =>
        {
            User.ClearOpeningMission();
            GoToMissions();
        });
    }

    public static void GoToMissions() => Global.Instance.GoLobby(LobbyPage.OpeningMission);
}
