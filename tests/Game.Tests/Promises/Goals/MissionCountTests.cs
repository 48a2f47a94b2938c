/// <summary>Tests that opening missions end exactly when their task is completed.</summary>
public class MissionCountTests
{
    const float LongestMission = 900;

    static readonly Dictionary<OpeningMissionType, Func<MatchRecord, int>> promises = new()
    {
        [OpeningMissionType.Homerun] = static deeds => deeds.Homeruns.Count(),
        [OpeningMissionType.HomerunAgain] = static deeds => deeds.Homeruns.Count(),
        [OpeningMissionType.Critical] = static deeds => deeds.Balls.Count(static ball => ball.Spot == HitSpot.CRITICAL),
        [OpeningMissionType.Cycling] = static deeds => deeds.Cycles,
        [OpeningMissionType.Predicted] = static deeds => deeds.Homeruns.Count(static ball => ball.Called == ball.Third),
    };

    public static TheoryData<int> Missions => [.. GameFiles.Tables.OpeningmissionTable.Container
        .Select(static mission => mission.OpmissionType).Where(static type => type > 0)];

    [Theory]
    [MemberData(nameof(Missions))]
    public void OpeningMission_EndsWhenTaskIsCompleted(int type)
    {
        using var match = new HeadlessMatch(GameMode.Opening);
        var mission = match.Match.SelectOpeningmission = GameFiles.Tables.OpeningmissionTable.Get(type)!;
        var deeds = new MatchRecord { Mode = GameMode.Opening, Park = match.Match.SelectBaseballStadium! };
        var onlooker = new MatchObserver(match.Controller, deeds);
        match.Controller.ControlStart();

        // Early and late swings hit to different sides, and some missions need both.
        var ways = new[] { 2f, 3.3f, 1f }.Select(depth => new ScriptedBatter(match.Controller, swingAtZ: depth)).ToArray();
        match.Play(() => match.Controller.State == IngameState.MatchOver, LongestMission, () =>
        {
            ways[ways.Sum(static way => way.Swings) % ways.Length].Act();
            onlooker.Look();
        });
        var done = promises[(OpeningMissionType)type](deeds);
        Assert.Equal((mission.SuccessCount, mission.SuccessCount), (done, match.Match.OpeningCount));
    }
}
