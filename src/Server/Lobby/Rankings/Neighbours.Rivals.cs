using Swingvale;
using LeagueGrade = Swingvale.LeagueGrade;

namespace Server;

/// <summary>Whom a player meets in their matches.</summary>
sealed partial class Neighbours
{
    /// <summary>Somebody to play against, with a card about as good as the player's.</summary>
    /// <param name="trophies">About how many they have.</param>
    /// <param name="present">
    /// Who is there already, the player first. The rival is none of them, and nobody from the player's last duels. Where there
    /// is a choice, they bring a batter and a picture of their own.
    /// </param>
    public UserSlimInfo Draw(IReadOnlyList<Entrant> present, int trophies, Random random, DateTimeOffset now)
    {
        const int best = 12;
        var (player, lastRivals) = (present[0].Profile, present[0].LastRivals);
        var grade = tables.BatterBasicTable.Item(player.Batter?.BesBasicId ?? 0)?.GradeType ?? 1;
        // Every other one is somebody whom the player finds again in their league.
        var fellows = random.Next(2) == 0 ? FellowsOf(player, trophies, now) : [];
        var around = (fellows.Count >= best ? fellows : PeopleAround(trophies, random, now))
            .FindAll(suid => !lastRivals.Contains(suid) && !present.Any(other => other.Profile.PlayerId == suid));
        // Beginners have so few batters that one of the players in a cup may have to bring one of them again.
        var others = around.FindAll(suid => !present.Any(other => other.Profile.Batter?.BesBasicId == BatterOf(suid)));
        var lastBatters = lastRivals.Where(IsNeighbour).Select(BatterOf).ToList();
        // Beside the figure another batter's face would be a stranger's.
        var rival = (others.Count > 0 ? others : around)
            .OrderByDescending(ShowsBatter).ThenBy(Misfit).ThenBy(_ => random.Next()).Take(best)
            .OrderBy(suid => lastBatters.Contains(BatterOf(suid)))
            .ThenBy(suid => present.Any(other => other.Profile.PhotoUrl == PhotoOf(suid))).ThenBy(_ => random.Next()).First();
        var profile = Profile(rival, now)!;
        return new()
        {
            Nickname = profile.Nickname,
            PlayerId = rival,
            Trophy = profile.Trophy,
            PhotoUrl = profile.PhotoUrl,
            Batter = profile.Batter,
            Country = profile.Country,
            CurrentLeagueGrade = profile.LeagueGrade,
            IsNationalTeam = profile.IsNationalTeam,
            PreviousGlobalRank = profile.PreviousGlobalRank,
            // One more victory is the most that their profile tells of.
            CurrentBattleContinueWinCount = profile.BattleContinueWinCount - 1,
        };

        // A single level or grade makes no match unfair, and brings other faces.
        int Misfit(long suid) => Math.Max(1, Math.Abs(LevelOf(suid) - (player.Batter?.Level ?? 1))
            + Math.Abs(tables.BatterBasicTable.Item(BatterOf(suid))!.GradeType - grade));
    }

    /// <summary>Those of the player's league who have about this many trophies.</summary>
    List<long> FellowsOf(UserSlimInfo player, int trophies, DateTimeOffset now)
    {
        if (player.CurrentLeagueGrade == LeagueGrade.None)
            return [];
        var (world, reach) = (On(now.UtcDateTime.Date), 90 + (trophies / 10));
        return
        [
            .. GroupOf(player.PlayerId, player.CurrentLeagueGrade, Leagues.SeasonOf(now)).Where(
                suid => Math.Abs(world.Trophies(NumberOf(suid)) - trophies) <= reach),
        ];
    }

    /// <summary>Some of those whose place in the world this many trophies earn.</summary>
    List<long> PeopleAround(int trophies, Random random, DateTimeOffset now)
    {
        const int looked = 400;
        var world = On(now.UtcDateTime.Date);
        var place = world.PlaceFor(trophies);
        var reach = Math.Clamp(place / 4, 15, 600); // the best stand far apart
        return
        [
            .. Enumerable.Range(0, looked).Select(
                _ => SuidOf(world.At(Math.Clamp(place + random.Next(-reach, reach), 1, Population)))).Distinct(),
        ];
    }
}
