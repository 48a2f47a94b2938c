/// <summary>Tests that the missions for new players end exactly when their task is completed.</summary>
public class OpeningMissionProgressTests
{
    const float LongestMission = 900;

    static readonly Dictionary<OpeningMissionType, Func<MatchStatistics, int>> counts = new()
    {
        [OpeningMissionType.Homerun] = static record => record.Homeruns.Count(),
        [OpeningMissionType.HomerunAgain] = static record => record.Homeruns.Count(),
        [OpeningMissionType.Critical] = static record => record.Balls.Count(static ball => ball.Spot == HitSpot.CRITICAL),
        [OpeningMissionType.Cycling] = static record => record.Cycles,
        [OpeningMissionType.Predicted] = static record => record.Homeruns.Count(static ball => ball.Called == ball.FieldThird),
    };

    public static TheoryData<int> Missions => [.. GameFiles.Tables.OpeningmissionTable.Container
        .Select(static mission => mission.OpmissionType).Where(static type => type > 0)];

    [Theory]
    [MemberData(nameof(Missions))]
    public void MissionForNewPlayers_EndsMatchWhenTaskIsCompleted(int type)
    {
        using var match = new HeadlessMatch(GameMode.Opening);
        var mission = match.Match.SelectOpeningmission = GameFiles.Tables.OpeningmissionTable.Get(type)!;
        var record = new MatchStatistics { Mode = GameMode.Opening, Park = match.Match.SelectBaseballStadium! };
        var observer = new MatchEventRecorder(match.Controller, record);
        match.Controller.ControlStart();

        // Some missions require hits to different sides of the field. An earlier or later swing changes the side.
        var batters = new[] { 2f, 3.3f, 1f }.Select(depth => new TouchBattingBot(match.Controller, swingAtZ: depth)).ToArray();
        match.Play(() => match.Controller.State == IngameState.MatchOver, LongestMission, () =>
        {
            batters[batters.Sum(static batter => batter.Swings) % batters.Length].Act();
            observer.Update();
        });
        var done = counts[(OpeningMissionType)type](record);
        Assert.Equal((mission.SuccessCount, mission.SuccessCount), (done, match.Match.OpeningCount));
    }
}
