using Swingvale;
using SwingvaleGame;

/// <summary>Simulates a month of daily play. Tests that the gold is sufficient and the servers' data is consistent.</summary>
public sealed class MonthSimulationTests(ITestOutputHelper output)
{
    [Fact]
    public async Task MonthOfDailyPlay_LeavesEnoughGoldForEveryDuel()
    {
        using var simulation = await PlayerSimulation.Begin(SimulatedPlayerProfile.TwentyMinutesDaily);
        var (leaders, places) = (new HashSet<long>(), new HashSet<int>());
        for (var day = 0; day < 30; day++)
            await simulation.PlayDay(Look);
        for (var day = 1; day <= simulation.Day; day++)
            output.WriteLine(simulation.SummarizeDay(day));

        Assert.True(leaders.Count > 1, "The leader of the ranking never changes.");
        Assert.True(places.Count > 20, "The player's rank hardly changes.");
        Assert.Equal(0, simulation.UnaffordableDuels);
        foreach (var text in new[]
        {
            "The league's season ends", "The world's season ends", "On sale", "No longer on sale", "opens",
        })
        {
            Assert.Contains(simulation.Diary, line => line.Text.Contains(text, StringComparison.Ordinal));
        }

        async Task Look()
        {
            var own = await simulation.Load();
            var world = await simulation.Client.Ask<GlobalRankGetRes>(new GlobalRankGetReq());
            var rows = world.TopRanks!.Concat(world.MyRanks ?? []).DistinctBy(row => row.Suid).ToList();
            Assert.Equal(rows.Count, rows.Select(row => row.Nickname).Distinct().Count());
            Assert.Equal(rows.OrderByDescending(row => row.Trophy).Select(row => row.Trophy), rows.Select(row => row.Trophy));
            leaders.Add(world.TopRanks![0].Suid);
            places.Add(world.MyRank);
            if (own.Trophy > 0)
            {
                Assert.Equal(
                    (own.Trophy, world.MyRank),
                    rows.Where(row => row.Suid == simulation.Client.Suid).Select(row => (row.Trophy, row.Rank)).Single());
            }

            var league = (await simulation.Client.Ask<LeagueRankGetRes>(new LeagueRankGetReq())).CurrentLeagueInfo!;
            Assert.Equal(league.Ranks!.Count, league.Ranks.Select(row => row.Nickname).Distinct().Count());
            var profile = await Profile(simulation.Client.Suid);
            Assert.Equal((own.Trophy, own.Nickname, league.Grade), (profile.Trophy, profile.Nickname, profile.LeagueGrade));
            var neighbour = league.Ranks.First(row => row.Suid != simulation.Client.Suid);
            profile = await Profile(neighbour.Suid);
            Assert.Equal(
                (neighbour.Nickname, neighbour.Country, league.Grade), (profile.Nickname, profile.Country, profile.LeagueGrade));
            Assert.True(profile.BattleWinCount >= neighbour.WinCount);
        }

        async Task<ProfileInfo> Profile(long suid) =>
            (await simulation.Client.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = suid })).ProfileInfo!;
    }
}
