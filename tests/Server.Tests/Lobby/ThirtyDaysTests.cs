using Swingvale;
using SwingvaleGame;

/// <summary>A month of one player. All that the servers tell them must fit together, and things must happen.</summary>
public sealed class ThirtyDaysTests(ITestOutputHelper output)
{
    [Fact]
    public async Task AMonthHangsTogether()
    {
        using var life = await Life.Begin(Habit.Evening);
        var (firsts, places) = (new HashSet<long>(), new HashSet<int>());
        for (var day = 0; day < 30; day++)
            await life.LiveADay(Look);
        for (var day = 1; day <= life.Day; day++)
            output.WriteLine(life.Tell(day));

        Assert.True(firsts.Count > 1, "Nobody ever overtakes the best.");
        Assert.True(places.Count > 20, "The player's place never moves.");
        Assert.Equal(0, life.Missed);
        foreach (var word in new[]
        {
            "The league's season ends", "The world's season ends", "On sale", "No longer on sale", "opens",
        })
        {
            Assert.Contains(life.Diary, line => line.Text.Contains(word, StringComparison.Ordinal));
        }

        async Task Look()
        {
            var own = await life.Load();
            var world = await life.Line.Ask<GlobalRankGetRes>(new GlobalRankGetReq());
            var rows = world.TopRanks!.Concat(world.MyRanks ?? []).DistinctBy(row => row.Suid).ToList();
            Assert.Equal(rows.Count, rows.Select(row => row.Nickname).Distinct().Count());
            Assert.Equal(rows.OrderByDescending(row => row.Trophy).Select(row => row.Trophy), rows.Select(row => row.Trophy));
            firsts.Add(world.TopRanks![0].Suid);
            places.Add(world.MyRank);
            if (own.Trophy > 0)
            {
                Assert.Equal(
                    (own.Trophy, world.MyRank),
                    rows.Where(row => row.Suid == life.Line.Suid).Select(row => (row.Trophy, row.Rank)).Single());
            }

            var league = (await life.Line.Ask<LeagueRankGetRes>(new LeagueRankGetReq())).CurrentLeagueInfo!;
            Assert.Equal(league.Ranks!.Count, league.Ranks.Select(row => row.Nickname).Distinct().Count());
            var profile = await Profile(life.Line.Suid);
            Assert.Equal((own.Trophy, own.Nickname, league.Grade), (profile.Trophy, profile.Nickname, profile.LeagueGrade));
            var neighbour = league.Ranks.First(row => row.Suid != life.Line.Suid);
            profile = await Profile(neighbour.Suid);
            Assert.Equal(
                (neighbour.Nickname, neighbour.Country, league.Grade), (profile.Nickname, profile.Country, profile.LeagueGrade));
            Assert.True(profile.BattleWinCount >= neighbour.WinCount);
        }

        async Task<ProfileInfo> Profile(long suid) =>
            (await life.Line.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = suid })).ProfileInfo!;
    }

    /// <summary>
    /// Three ways to live, with three hands. None has a week without progress, none stands before a closed gate without
    /// gold, none has more gold than they can use, and all find their equals within a week.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public async Task TheFirstWeeksAreNeverDead(int habit)
    {
        Habit[] habits =
            [Habit.Often with { Hand = Habit.Good }, Habit.Evening, Habit.Rarely with { Hand = Habit.Beginner }, Habit.Unlucky];
        using var life = await Life.Begin(habits[habit]);
        var spare = long.MaxValue; // in the last week: lucky days may bring more, but it has to go again
        for (var day = 0; day < 28; day++)
        {
            await life.LiveADay();
            if (day >= 21)
                spare = Math.Min(spare, (await life.Load()).AllGold);
        }
        for (var week = 0; week < 4; week++)
            Assert.Contains(life.Diary, line => line.IsProgress && (line.Day - 1) / 7 == week);
        Assert.True(life.Missed < life.Played / 10, $"{life.Missed} duels were missed for want of gold, {life.Played} played.");
        var dearest = GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).Max(park => park.EntranceFee);
        Assert.InRange(spare, 0, 20 * dearest); // gold has its worth only while there is a use for it
        if (life.Habit == Habit.Unlucky)
            return;
        var matches = life.Matches.Where(static match => match.Day > 7).ToList();
        Assert.InRange(matches.Count(static match => match.IsClose) / (double)matches.Count, 0.4, 0.8);
        var duels = matches.FindAll(static match => match.Mode == "duels");
        Assert.InRange(duels.Count(static match => match.IsWon) / (double)duels.Count, 0.45, 0.7);
    }
}
