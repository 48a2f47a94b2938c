using SwingvaleGame;
using Tamrik;

/// <summary>Handles the end of an opening mission, which was either completed or abandoned.</summary>
static class MissionEndHandler
{
    /// <summary>
    /// Reports a completed mission to the server. This happens before the banner,
    /// so that the success is saved even if the player closes the game during it.
    /// </summary>
    /// <returns>
    /// A callback for the end of the banner. It returns to the list of missions as soon as the server has confirmed the success.
    /// </returns>
    public static Action Report()
    {
        var (isKept, isRead) = (false, false);
        MatchResultReporter.Send(new OpeningMissionClearReq { Id = Match.SelectOpeningmission!.OpmissionType }, _ =>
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
