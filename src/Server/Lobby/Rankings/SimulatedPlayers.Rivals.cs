using Swingvale;
using LeagueGrade = Swingvale.LeagueGrade;

namespace Server;

/// <summary>Selects the simulated players who compete in matches.</summary>
sealed partial class SimulatedPlayers
{
    /// <summary>
    /// Selects a simulated opponent for a match. The opponent's batter is about as good as that of the first player in
    /// <paramref name="present"/>.
    /// </summary>
    /// <param name="trophies">The approximate number of trophies that the opponent should have.</param>
    /// <param name="present">
    /// The players who are already in the match. They aren't selected again, and neither are the latest opponents of the first
    /// player in this list. If possible, the new opponent's batter and picture differ from those of all players in the list.
    /// </param>
    public UserSlimInfo SelectOpponent(IReadOnlyList<Entrant> present, int trophies, Random random, DateTimeOffset now)
    {
        const int best = 12;
        var (player, lastOpponents) = (present[0].Profile, present[0].LastOpponents);
        var grade = tables.BatterBasicTable.Item(player.Batter?.BesBasicId ?? 0)?.GradeType ?? 1;
        // In half of the cases, first look in the player's league group, so that its ranking shows the opponent.
        var groupMembers = random.Next(2) == 0 ? GroupMembersNear(player, trophies, now) : [];
        var candidates = (groupMembers.Count >= best ? groupMembers : FindPlayersNear(trophies, random, now))
            .FindAll(suid => !lastOpponents.Contains(suid) && !present.Any(other => other.Profile.PlayerId == suid));
        // Prefer opponents whose batter isn't in the match yet. For beginners, there may be too few different batters.
        var others = candidates.FindAll(suid => !present.Any(other => other.Profile.Batter?.BesBasicId == BatterOf(suid)));
        var lastBatters = lastOpponents.Where(IsSimulated).Select(BatterOf).ToList();
        // Prefer opponents whose profile picture shows their batter, because the match displays the picture beside the batter.
        var opponent = (others.Count > 0 ? others : candidates)
            .OrderByDescending(ShowsBatter).ThenBy(CardDifference).ThenBy(_ => random.Next()).Take(best)
            .OrderBy(suid => lastBatters.Contains(BatterOf(suid)))
            .ThenBy(suid => present.Any(other => other.Profile.PhotoUrl == PhotoOf(suid))).ThenBy(_ => random.Next()).First();
        var profile = Profile(opponent, now)!;
        return new()
        {
            Nickname = profile.Nickname,
            PlayerId = opponent,
            Trophy = profile.Trophy,
            PhotoUrl = profile.PhotoUrl,
            Batter = profile.Batter,
            Country = profile.Country,
            CurrentLeagueGrade = profile.LeagueGrade,
            IsNationalTeam = profile.IsNationalTeam,
            PreviousGlobalRank = profile.PreviousGlobalRank,
            // The opponent's current winning streak is one below their longest, so that winning this match doesn't exceed it.
            CurrentBattleContinueWinCount = profile.BattleContinueWinCount - 1,
        };

        // Returns how much an opponent's batter differs from the player's in level and grade. A difference of 0 counts as 1.
        int CardDifference(long suid) => Math.Max(1, Math.Abs(LevelOf(suid) - (player.Batter?.Level ?? 1))
            + Math.Abs(tables.BatterBasicTable.Item(BatterOf(suid))!.GradeType - grade));
    }

    /// <summary>Returns the members of the player's league group who have about this many trophies.</summary>
    List<long> GroupMembersNear(UserSlimInfo player, int trophies, DateTimeOffset now)
    {
        if (player.CurrentLeagueGrade == LeagueGrade.None)
            return [];
        var (world, reach) = (GetRanking(now.UtcDateTime.Date), 90 + (trophies / 10));
        return
        [
            .. GroupOf(player.PlayerId, player.CurrentLeagueGrade, LeagueService.SeasonOf(now)).Where(
                suid => Math.Abs(world.Trophies(GetIndex(suid)) - trophies) <= reach),
        ];
    }

    /// <summary>Returns random players with about this many trophies.</summary>
    List<long> FindPlayersNear(int trophies, Random random, DateTimeOffset now)
    {
        const int sampleSize = 400;
        var world = GetRanking(now.UtcDateTime.Date);
        var place = world.RankFor(trophies);
        var reach = Math.Clamp(place / 4, 15, 600); // fewer ranks near the top, where trophies differ more from rank to rank
        return
        [
            .. Enumerable.Range(0, sampleSize).Select(
                _ => SuidOf(world.PlayerAt(Math.Clamp(place + random.Next(-reach, reach), 1, Population)))).Distinct(),
        ];
    }
}
