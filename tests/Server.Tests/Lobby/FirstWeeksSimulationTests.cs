/// <summary>Simulates four weeks of different players to test their progress, gold and opponents.</summary>
public sealed class FirstWeeksSimulationTests
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public async Task PlayersOfAnySkill_MakeProgressInEachOfTheFirstWeeks(int habit)
    {
        SimulatedPlayerProfile[] habits =
        [
            SimulatedPlayerProfile.HourDaily with { BattingSkill = SimulatedPlayerProfile.Good },
            SimulatedPlayerProfile.TwentyMinutesDaily,
            SimulatedPlayerProfile.EveryThirdDay with { BattingSkill = SimulatedPlayerProfile.Beginner },
            SimulatedPlayerProfile.AlwaysLosing,
        ];
        using var simulation = await PlayerSimulation.Begin(habits[habit]);
        var spare = long.MaxValue;
        for (var day = 0; day < 28; day++)
        {
            await simulation.PlayDay();
            if (day >= 21)
                spare = Math.Min(spare, (await simulation.Load()).AllGold);
        }
        for (var week = 0; week < 4; week++)
            Assert.Contains(simulation.Diary, line => line.IsProgress && (line.Day - 1) / 7 == week);
        Assert.True(
            simulation.UnaffordableDuels < simulation.Played / 10,
            $"{simulation.UnaffordableDuels} duels were missed for lack of gold, {simulation.Played} played.");
        var highestFee = GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).Max(park => park.EntranceFee);
        Assert.True(spare <= 40 * highestFee, $"{spare} gold is unused in the fourth week, which is more than 40 entry fees.");
        if (simulation.Profile == SimulatedPlayerProfile.AlwaysLosing)
            return;
        var matches = simulation.Matches.Where(static match => match.Day > 7).ToList();
        GameplayBalanceAssert.AssertShare(
            "Close matches", matches.Count(static match => match.IsClose) / (double)matches.Count, 0.4, 0.8);
        var duels = matches.FindAll(static match => match.Mode == "duels");
        GameplayBalanceAssert.AssertShare("Duels won", duels.Count(static match => match.IsWon) / (double)duels.Count, 0.45, 0.7);
    }
}
