using Swingvale;
using SwingvaleTable;
using LeagueGrade = Swingvale.LeagueGrade;

namespace Server;

/// <summary>The careers of the simulated players: their leagues, duels and winnings.</summary>
sealed partial class SimulatedPlayers
{
    /// <summary>Minimum number of weeks that a simulated player had played before the first season.</summary>
    const int MinWeeks = 3;

    /// <summary>Average number of trophies that an improving player gains per duel.</summary>
    const int TrophiesPerDuel = 8;

    /// <summary>Number of trophies at which a player's batting skill reaches its maximum.</summary>
    const float MastersTrophies = 4000;

    /// <summary>The rank of the last simulated player in each league, starting with the highest league.</summary>
    static readonly int[] lastRanks =
        [300, 900, 1_900, 3_400, 5_400, 8_150, 11_650, 15_900, 20_900, 26_400, 32_650, 39_900, Population];

    /// <summary>Returns a simulated player's league in a season. It depends on their rank on the season's first day.</summary>
    public LeagueGrade GetLeague(long suid, DateTime season) => GetLeagueAt(GetRanking(season).RankOf(GetIndex(suid)));

    /// <summary>Returns the best league that a simulated player has ever reached.</summary>
    public static LeagueGrade BestGradeOf(long suid) => GetLeagueAt(1 + (GetIndex(suid) * 3 / 4));

    static LeagueGrade GetLeagueAt(int place) => LeagueGrade.World3 - Array.FindIndex(lastRanks, last => place <= last);

    public IEnumerable<long> GroupOf(long player, LeagueGrade grade, DateTime season)
    {
        const int size = LeagueService.GroupSize - 1;
        var league = LeagueGrade.World3 - grade;
        var first = league == 0 ? 1 : lastRanks[league - 1] + 1;
        var groups = (lastRanks[league] - first + 1) / size;
        var world = GetRanking(season);
        return Enumerable.Range(first + (ChannelOf(player, season) % groups * size), size).Select(
            place => SuidOf(world.PlayerAt(place)));
    }

    /// <summary>Returns a number that determines the player's group within their league.</summary>
    public static int ChannelOf(long player, DateTime season) => (int)(Hash(player + season.Ticks) % 1000);

    /// <summary>Returns how many duels a simulated player has played and won in a season so far.</summary>
    /// <param name="share">The part of the season that is over, from 0 to 1.</param>
    public static (int Played, int Won) CountDuels(long suid, DateTime season, double share)
    {
        var start = Hash(suid + season.Ticks) % 100 / 250.0;
        // Round to the nearest integer. If this were rounded down, the last duel would only count at the very end of the season.
        var played = (int)Math.Round(DuelsPerWeek(suid) * Math.Clamp((share - start) / (1 - start), 0, 1));
        return (played, played * WinPercentage(suid) / 100);
    }

    public long EarnedGoldOf(long suid, DateTimeOffset now) =>
        (long)CountCareerDuels(suid, now).Won * ParkOf(suid, BestGradeOf(suid)).WinGold;

    /// <summary>Returns the public profile of a simulated player, or null if there is none with this ID.</summary>
    public ProfileInfo? Profile(long suid, DateTimeOffset now)
    {
        if (!IsSimulated(suid))
            return null;
        var today = now.UtcDateTime.Date;
        var (world, seed) = (GetRanking(today), Hash(suid + 3));
        var skill = SkillOf(suid);
        var (duels, won) = CountCareerDuels(suid, now);
        var home = tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp, LastParkOf(suid));
        return new()
        {
            Nickname = NameOf(suid),
            PhotoUrl = PhotoOf(suid),
            Country = CountryOf(suid),
            Gold = (long)(seed % 60) * home.WinGold,
            Trophy = world.Trophies(GetIndex(suid)),
            LeagueGrade = GetLeague(suid, LeagueService.SeasonOf(now)),
            LeagueBestGrade = BestGradeOf(suid),
            LeagueBestRank = (int)(seed % 20) + 1,
            BattleGameCount = duels,
            BattleWinCount = won,
            BattleLoseCount = duels - won,
            BattleContinueWinCount = 3 + (int)((seed % 5) + (8 * skill)),
            BattleRoyaleVictoryCount = (int)(won * (seed / 13 % 30) / 100),
            EarnedGold = EarnedGoldOf(suid, now),
            BestHitDistance = 560 + (300 * MathF.Sqrt(skill)) + (seed % 900 / 10f),
            BestCombo = 3 + (int)((seed / 7 % 4) + (10 * skill)),
            BestContinueCritical = 1 + (int)((seed / 11 % 3) + (4 * skill)),
            Batter = CardOf(suid),
            PreviousGlobalRank = LastRankOf(suid, today),
            IsNationalTeam = world.TeamOf(CountryOf(suid)).Contains(GetIndex(suid)),
            StadiumId = home.StadiumId,
        };
    }

    /// <summary>Returns how many duels a player has ever played and won, including those before the first season.</summary>
    static (int Duels, int Won) CountCareerDuels(long suid, DateTimeOffset now)
    {
        var season = LeagueService.SeasonOf(now);
        var (played, _) = CountDuels(suid, season, (now.UtcDateTime - season) / LeagueService.Season);
        var weeks = MinWeeks + (int)(Hash(suid + 3) % 100)
            + Math.Max(0, (int)((season - LeagueService.FirstSeason) / LeagueService.Season));
        var climb = (int)WorldRankingSnapshot.AverageTrophiesOf(GetIndex(suid)) / TrophiesPerDuel;
        var duels = climb + played + (DuelsPerWeek(suid) * weeks);
        return (duels, duels * WinPercentage(suid) / 100);
    }

    /// <summary>Returns the ballpark in which a simulated player competes.</summary>
    public BaseballStadium ParkOf(long suid, LeagueGrade grade)
    {
        var parks = tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp);
        var extraParks = (Hash(suid + 8) % 16) switch { 0 => 2, < 5 => 1, _ => 0 };
        return parks[Math.Min(parks.Count - 1, (((int)grade - 1) / 3) + extraParks)];
    }

    /// <summary>Returns a player's duels per week: fewer than 25 for half of the players, more than 100 for some.</summary>
    static int DuelsPerWeek(long suid) =>
        (int)((1 + (46 * Math.Pow(Hash(suid + 6) % 1000 / 1000.0, 2.5))) * 100 / WinPercentage(suid));

    /// <summary>Returns the percentage of duels that a player wins. It usually grows with the number of trophies.</summary>
    static int WinPercentage(long suid) => 30 + (int)((25 * SkillOf(suid)) + (Hash(suid + 7) % 10));

    /// <summary>Returns a player's batting skill, from 0 to 1.</summary>
    static float SkillOf(long suid) =>
        MathF.Min(1, (float)WorldRankingSnapshot.AverageTrophiesOf(GetIndex(suid)) / MastersTrophies);
}
