using SwingvaleGame;
using Tamrik;

/// <summary>Handles the end of a mission, which was either completed or abandoned.</summary>
static class MissionEndHandler
{
    /// <summary>
    /// Reports a completed mission to the server before the final banner appears, so that the mission is saved even if the player
    /// closes the game.
    /// </summary>
    /// <returns>
    /// Returns a callback for the end of the banner. It opens the list of missions as soon as the server has responded.
    /// </returns>
    public static Action Report()
    {
        var (isSaved, hasBannerEnded) = (false, false);
        MatchResultReporter.Send(new OpeningMissionClearReq { Id = Match.SelectOpeningmission!.OpmissionType }, _ =>
        {
            isSaved = true;
            LeaveIfDone();
        });
        return () =>
        {
            hasBannerEnded = true;
            LeaveIfDone();
        };

        void LeaveIfDone()
        {
            if (isSaved && hasBannerEnded)
                GoToMissions();
        }
    }

    public static void GoToMissions() => Global.Instance.GoLobby(LobbyPage.OpeningMission);
}
