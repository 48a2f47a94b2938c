using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Countries by the trophies of their teams: the best players of each.</summary>
static class Nations
{
    const int TeamSize = 20;
    const int Around = 2;

    public static void Register(Routes routes)
    {
        routes.On<NationalRankGetReq>(Show);
        routes.On<NationalUserRankGetReq>(ShowTeam);
        routes.On<NationalUserPreviousRankGetReq>(ShowLastTeam);
    }

    /// <summary>The place of the player's country on a day; 0 without a country.</summary>
    public static int RankOn(Visit visit, DateTime date) =>
        Table(visit, date).Find(nation => nation.Country == visit.Account.Profile.Country)?.Rank ?? 0;

    /// <summary>The player is among the best of his country.</summary>
    public static bool HasInTeam(Visit visit)
    {
        var (country, own) = (visit.Account.Profile.Country, visit.Account.Parks.AllTrophies);
        if (country.Length == 0 || own == 0)
            return false;
        var world = visit.Neighbours.On(visit.Today);
        return world.TeamOf(country).Count(number => world.Trophies(number) >= own) < TeamSize;
    }

    static ProtocolRes Show(Visit visit, NationalRankGetReq request) => new NationalRankGetRes
    {
        TopRanks = Table(visit, visit.Today),
        PreviousNationRank = visit.Account.World.LastNationRank,
        MyRanking = PlaceInCountry(visit),
        RemainTime = WorldRanking.Left(visit),
    };

    static ProtocolRes ShowTeam(Visit visit, NationalUserRankGetReq request)
    {
        var country = request.Country ?? "";
        var team = Team(visit, country, visit.Today);
        var isOwn = country == visit.Account.Profile.Country && visit.Account.Parks.AllTrophies > 0;
        return new NationalUserRankGetRes
        {
            TopRanks = team,
            MyRanks = !isOwn || team.Exists(row => row.Suid == visit.Account.Suid) ? null : AroundPlayer(visit),
        };
    }

    /// <summary>The player isn't in it: nobody remembers what he had that day.</summary>
    static ProtocolRes ShowLastTeam(Visit visit, NationalUserPreviousRankGetReq request)
    {
        var date = Neighbours.LastSeasonEnd(visit.Today);
        return new NationalUserPreviousRankGetRes
        {
            TopRanks =
            [
                .. visit.Neighbours.On(date).TeamOf(
                    visit.Account.Profile.Country).Select((number, place) => Neighbour(visit, number, place + 1, date)),
            ],
        };
    }

    static List<NationalRank> Table(Visit visit, DateTime date)
    {
        var countries = visit.Neighbours.On(date).Countries.ToHashSet();
        if (visit.Account.Profile.Country.Length > 0)
            countries.Add(visit.Account.Profile.Country);
        return [.. countries
            .Select(country => (Country: country, Trophy: Team(visit, country, date).Sum(player => player.Trophy)))
            .OrderByDescending(nation => nation.Trophy).ThenBy(nation => nation.Country, StringComparer.Ordinal)
            .Select((nation, place) => new NationalRank { Rank = place + 1, Country = nation.Country, Trophy = nation.Trophy })];
    }

    static List<NationalUserRank> Team(Visit visit, string country, DateTime date)
    {
        var players = visit.Neighbours.On(date).TeamOf(country).Select(number => Neighbour(visit, number, rank: 0, date));
        if (country == visit.Account.Profile.Country && visit.Account.Parks.AllTrophies > 0)
            players = players.Append(Player(visit));
        var team = players.OrderByDescending(player => player.Trophy).Take(TeamSize).ToList();
        for (var place = 0; place < team.Count; place++)
            team[place].Rank = place + 1;
        return team;
    }

    /// <summary>0 without a country or trophies.</summary>
    static int PlaceInCountry(Visit visit) => visit.Account.Profile.Country.Length == 0 || visit.Account.Parks.AllTrophies == 0
        ? 0
        : Compatriots(visit, Enumerable.Range(1, WorldRanking.RankOf(visit) - 1)).Count() + 1;

    /// <summary>Compatriots with a few trophies more and less.</summary>
    static List<NationalUserRank> AroundPlayer(Visit visit)
    {
        var (world, own) = (WorldRanking.RankOf(visit), PlaceInCountry(visit));
        var ahead = Compatriots(visit, Enumerable.Range(1, world - 1).Reverse()).Take(Around).Reverse().ToList();
        var behind = Compatriots(visit, Enumerable.Range(world, Math.Max(0, Neighbours.Population + 1 - world))).Take(Around);
        var rows = ahead.ConvertAll(number => Neighbour(visit, number, rank: 0, visit.Today));
        rows.Add(Player(visit));
        rows.AddRange(behind.Select(number => Neighbour(visit, number, rank: 0, visit.Today)));
        for (var i = 0; i < rows.Count; i++)
            rows[i].Rank = own - ahead.Count + i;
        return rows;
    }

    static IEnumerable<int> Compatriots(Visit visit, IEnumerable<int> places)
    {
        var world = visit.Neighbours.On(visit.Today);
        return places.Select(world.At).Where(
            number => Neighbours.CountryOf(Neighbours.SuidOf(number)) == visit.Account.Profile.Country);
    }

    static NationalUserRank Neighbour(Visit visit, int number, int rank, DateTime date)
    {
        var suid = Neighbours.SuidOf(number);
        return new()
        {
            Rank = rank,
            Suid = suid,
            Nickname = visit.Neighbours.NameOf(suid),
            PhotoUrl = visit.Neighbours.PhotoOf(suid),
            Country = Neighbours.CountryOf(suid),
            Trophy = visit.Neighbours.On(date).Trophies(number),
            PreviousGlobalRank = visit.Neighbours.LastRankOf(suid, visit.Today),
        };
    }

    static NationalUserRank Player(Visit visit) => new()
    {
        Suid = visit.Account.Suid,
        Nickname = visit.Account.Profile.Nickname,
        PhotoUrl = Faces.PhotoOf(visit.Account),
        Country = visit.Account.Profile.Country,
        Trophy = visit.Account.Parks.AllTrophies,
        PreviousGlobalRank = visit.Account.World.LastRank,
    };
}
