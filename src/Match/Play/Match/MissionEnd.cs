using SwingvaleGame;
using Tamrik;

/// <summary>How a first mission ends: won, which the servers must be told, or given up.</summary>
static class MissionEnd
{
    /// <summary>The servers hear of it before the player does: whoever closes the game over the words has won.</summary>
    /// <returns>For the end of the words: leads back to the missions as soon as the servers know.</returns>
    public static Action Report()
    {
        var (isKept, isRead) = (false, false);
        PlayReport.Send(new OpeningMissionClearReq { Id = Match.SelectOpeningmission!.OpmissionType }, _ =>
        {
            isKept = true;
            GoOn();
        });
        return () =>
        {
            isRead = true;
            GoOn();
        };

        void GoOn()
        {
            if (isKept && isRead)
                GoToMissions();
        }
    }

    public static void GoToMissions() => Global.Instance.GoLobby(LobbyPage.OpeningMission);
}
