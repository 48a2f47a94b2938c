using Swingvale;
using SwingvaleTable;
using LeagueGrade = Swingvale.LeagueGrade;

namespace Server;

/// <summary>What the neighbours do: the leagues that they play in, and what their duels have brought.</summary>
sealed partial class Neighbours
{
    /// <summary>Weeks that the youngest had played before the first season.</summary>
    const int FewestWeeks = 3;

    /// <summary>Those who climb win about this many more than they lose, over all their duels.</summary>
    const int TrophiesADuel = 8;

    /// <summary>With this many trophies somebody bats as well as anybody can.</summary>
    const float MastersTrophies = 4000;

    /// <summary>The last place in the world of each league, from the highest league down.</summary>
    static readonly int[] lastPlaces =
        [300, 900, 1_900, 3_400, 5_400, 8_150, 11_650, 15_900, 20_900, 26_400, 32_650, 39_900, Population];

    /// <summary>The league of this season: by the place in the world on its first day.</summary>
    public LeagueGrade GradeOf(long suid, DateTime season) => GradeAt(On(season).PlaceOf(NumberOf(suid)));

    /// <summary>Their best season took them past a fourth of those who stand ahead of them.</summary>
    public static LeagueGrade BestGradeOf(long suid) => GradeAt(1 + (NumberOf(suid) * 3 / 4));

    static LeagueGrade GradeAt(int place) => LeagueGrade.World3 - Array.FindIndex(lastPlaces, last => place <= last);

    /// <summary>Those with whom a player shares their league for a season.</summary>
    public IEnumerable<long> GroupOf(long player, LeagueGrade grade, DateTime season)
    {
        const int size = Leagues.GroupSize - 1;
        var league = LeagueGrade.World3 - grade;
        var first = league == 0 ? 1 : lastPlaces[league - 1] + 1;
        var groups = (lastPlaces[league] - first + 1) / size;
        var world = On(season);
        return Enumerable.Range(first + (ChannelOf(player, season) % groups * size), size).Select(
            place => SuidOf(world.At(place)));
    }

    /// <summary>Which of their league's groups a player is in.</summary>
    public static int ChannelOf(long player, DateTime season) => (int)(Mix(player + season.Ticks) % 1000);

    /// <summary>
    /// The duels of a season so far: some play a lot, many a little, and each at days of their own. Rounded, their last one comes
    /// some time before the season's end: otherwise all would play it in the very last moment.
    /// </summary>
    /// <param name="share">How much of the season is over.</param>
    public static (int Played, int Won) DuelsOf(long suid, DateTime season, double share)
    {
        var start = Mix(suid + season.Ticks) % 100 / 250.0;
        var played = (int)Math.Round(DuelsInAWeek(suid) * Math.Clamp((share - start) / (1 - start), 0, 1));
        return (played, played * WinsInAHundred(suid) / 100);
    }

    /// <summary>All that their duels have brought.</summary>
    public long EarnedGoldOf(long suid, DateTimeOffset now) =>
        (long)CareerOf(suid, now).Won * ParkOf(suid, BestGradeOf(suid)).WinGold;

    /// <summary>How somebody appears in a ranking or league; null for a number that nobody has.</summary>
    public ProfileInfo? Profile(long suid, DateTimeOffset now)
    {
        if (!IsNeighbour(suid))
            return null;
        var today = now.UtcDateTime.Date;
        var (world, seed) = (On(today), Mix(suid + 3));
        var skill = SkillOf(suid);
        var (duels, won) = CareerOf(suid, now);
        var home = tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp, ReachOf(suid));
        return new()
        {
            Nickname = NameOf(suid),
            PhotoUrl = PhotoOf(suid),
            Country = CountryOf(suid),
            Gold = (long)(seed % 60) * home.WinGold,
            Trophy = world.Trophies(NumberOf(suid)),
            LeagueGrade = GradeOf(suid, Leagues.SeasonOf(now)),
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
            IsNationalTeam = world.TeamOf(CountryOf(suid)).Contains(NumberOf(suid)),
            StadiumId = home.StadiumId,
        };
    }

    /// <summary>All duels of somebody, those before the first season with them.</summary>
    static (int Duels, int Won) CareerOf(long suid, DateTimeOffset now)
    {
        var season = Leagues.SeasonOf(now);
        var (played, _) = DuelsOf(suid, season, (now.UtcDateTime - season) / Leagues.Season);
        var weeks = FewestWeeks + (int)(Mix(suid + 3) % 100)
            + Math.Max(0, (int)((season - Leagues.FirstSeason) / Leagues.Season));
        var climb = (int)WorldDay.StrengthOf(NumberOf(suid)) / TrophiesADuel;
        var duels = climb + played + (DuelsInAWeek(suid) * weeks);
        return (duels, duels * WinsInAHundred(suid) / 100);
    }

    /// <summary>
    /// Where somebody plays for their league's gold. Each league has a few who are on their way to better ones.
    /// </summary>
    public BaseballStadium ParkOf(long suid, LeagueGrade grade)
    {
        var parks = tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp);
        var ahead = (Mix(suid + 8) % 16) switch { 0 => 2, < 5 => 1, _ => 0 };
        return parks[Math.Min(parks.Count - 1, (((int)grade - 1) / 3) + ahead)];
    }

    /// <summary>Most win now and then, a few all the time.</summary>
    static int DuelsInAWeek(long suid) =>
        (int)((1 + (46 * Math.Pow(Mix(suid + 6) % 1000 / 1000.0, 2.5))) * 100 / WinsInAHundred(suid));

    /// <summary>In the first park a third is enough to stay in place; in the last it takes a half.</summary>
    static int WinsInAHundred(long suid) => 30 + (int)((25 * SkillOf(suid)) + (Mix(suid + 7) % 10));

    /// <summary>From 0 to 1.</summary>
    static float SkillOf(long suid) => MathF.Min(1, (float)WorldDay.StrengthOf(NumberOf(suid)) / MastersTrophies);
}
