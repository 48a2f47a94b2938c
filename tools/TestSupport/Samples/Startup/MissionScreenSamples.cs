using Swingvale;

static class MissionScreenSamples
{
    [SampleScreen("Missions/none completed")]
    static void New() => Show(0);

    [SampleScreen("Missions/two completed")]
    static void Middle() => Show(2);

    [SampleScreen("Missions/reward to claim")]
    static void Prize()
    {
        User.OpeningMissions.Add(new() { MissionId = 3, State = OpeningMissionState.Cleared });
        Show(2);
    }

    [SampleScreen("Missions/box to claim")]
    static void Box() => Show(5);

    static void Show(int paid)
    {
        for (var i = 1; i <= paid; i++)
            User.OpeningMissions.Add(new() { MissionId = i, State = OpeningMissionState.Rewarded });
        SampleLobbyPages.Open(LobbyPage.OpeningMission);
    }
}
