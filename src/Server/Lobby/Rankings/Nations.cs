using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Countries by the trophies of their teams: the best players of each.</summary>
static class Nations
{
    const int TeamSize = 20;
    const int Around = 2;

    /// <summary>The places of the world in which teams are looked for.</summary>
    const int Scouted = 2000;

    static readonly Dictionary<string, int[]> teams = Enumerable.Range(1, Scouted)
        .GroupBy(place => Neighbours.CountryOf(Neighbours.FirstSuid + place - 1))
        .ToDictionary(country => country.Key, country => country.Take(TeamSize).ToArray());

    public static void Register(Routes routes)
    {
        routes.On<NationalRankGetReq>(Show);
        routes.On<NationalUserRankGetReq>(ShowTeam);
        routes.On<NationalUserPreviousRankGetReq>((visit, _) =>
            new NationalUserPreviousRankGetRes { TopRanks = Team(visit, visit.Account.Profile.Country) });
    }

    /// <summary>The place of the player's country; 0 without a country.</summary>
    public static int RankOf(Visit visit) =>
        Table(visit).Find(nation => nation.Country == visit.Account.Profile.Country)?.Rank ?? 0;

    /// <summary>The player is among the best of his country.</summary>
    public static bool HasInTeam(Visit visit) =>
        visit.Account.Profile.Country.Length > 0 && Team(visit, visit.Account.Profile.Country).Exists(player => player.Suid == visit.Account.Suid);

    static ProtocolRes Show(Visit visit, NationalRankGetReq request) => new NationalRankGetRes
    {
        TopRanks = Table(visit),
        PreviousNationRank = visit.Account.World.LastNationRank,
        MyRanking = WorldRanking.RankOf(visit.Account),
        RemainTime = WorldRanking.Left(visit),
    };

    static ProtocolRes ShowTeam(Visit visit, NationalUserRankGetReq request)
    {
        var country = request.Country ?? "";
        var team = Team(visit, country);
        var isOwn = country == visit.Account.Profile.Country && visit.Account.Parks.AllTrophies > 0;
        return new NationalUserRankGetRes
        {
            TopRanks = team,
            MyRanks = !isOwn || team.Exists(row => row.Suid == visit.Account.Suid) ? null : AroundPlayer(visit),
        };
    }

    static List<NationalRank> Table(Visit visit)
    {
        var countries = teams.Keys.ToHashSet();
        if (visit.Account.Profile.Country.Length > 0)
            countries.Add(visit.Account.Profile.Country);
        return [.. countries.Select(country => (Country: country, Trophy: Team(visit, country).Sum(player => player.Trophy)))
            .OrderByDescending(nation => nation.Trophy).ThenBy(nation => nation.Country, StringComparer.Ordinal)
            .Select((nation, place) => new NationalRank { Rank = place + 1, Country = nation.Country, Trophy = nation.Trophy })];
    }

    static List<NationalUserRank> Team(Visit visit, string country)
    {
        var players = teams.GetValueOrDefault(country, []).Select(place => Neighbour(visit, place));
        if (country == visit.Account.Profile.Country && visit.Account.Parks.AllTrophies > 0)
            players = players.Append(Player(visit));
        var team = players.OrderByDescending(player => player.Trophy).Take(TeamSize).ToList();
        for (var place = 0; place < team.Count; place++)
            team[place].Rank = place + 1;
        return team;
    }

    /// <summary>Compatriots with a few trophies more and less.</summary>
    static List<NationalUserRank> AroundPlayer(Visit visit)
    {
        var country = visit.Account.Profile.Country;
        var world = WorldRanking.RankOf(visit.Account);
        var ahead = Compatriots(Enumerable.Range(1, world - 1).Reverse());
        var behind = Compatriots(Enumerable.Range(world, Math.Max(0, Neighbours.Population - world)));
        var own = Enumerable.Range(1, world - 1).Count(IsCompatriot) + 1;
        var rows = ahead.Reverse().Append(Player(visit)).Concat(behind).ToList();
        for (var i = 0; i < rows.Count; i++)
            rows[i].Rank = own - rows.FindIndex(row => row.Suid == visit.Account.Suid) + i;
        return rows;

        bool IsCompatriot(int place) => Neighbours.CountryOf(Neighbours.FirstSuid + place - 1) == country;

        NationalUserRank[] Compatriots(IEnumerable<int> places) =>
            [.. places.Where(IsCompatriot).Take(Around).Select(place => Neighbour(visit, place))];
    }

    static NationalUserRank Neighbour(Visit visit, int place)
    {
        var suid = Neighbours.FirstSuid + place - 1;
        return new()
        {
            Suid = suid,
            Nickname = Neighbours.NameOf(suid),
            PhotoUrl = visit.Neighbours.PhotoOf(suid),
            Country = Neighbours.CountryOf(suid),
            Trophy = Neighbours.TrophiesAt(place),
            PreviousGlobalRank = Neighbours.LastRankOf(suid),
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
