using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The ranking of countries. A country's score is the total of its best players' trophies.</summary>
static class Nations
{
    const int Around = 2;

    public static void Register(Routes routes)
    {
        routes.On<NationalRankGetReq>(Show);
        routes.On<NationalUserRankGetReq>(ShowTeam);
        routes.On<NationalUserPreviousRankGetReq>(ShowLastTeam);
    }

    /// <summary>Returns the rank of the player's country on a day, or 0 if the player has no country.</summary>
    public static int RankOn(RequestContext visit, DateTime date) =>
        Table(visit, date).Find(nation => nation.Country == visit.Account.Profile.Country)?.Rank ?? 0;

    /// <summary>Returns whether the player is among the best players of their country, who form its team.</summary>
    public static bool HasInTeam(RequestContext visit) => PlaceInCountry(visit) is > 0 and <= WorldRankingSnapshot.TeamSize;

    static ProtocolRes Show(RequestContext visit, NationalRankGetReq request) => new NationalRankGetRes
    {
        TopRanks = Table(visit, visit.Today),
        PreviousNationRank = visit.Account.World.LastNationRank,
        MyRanking = PlaceInCountry(visit),
        RemainTime = WorldRanking.Left(visit),
    };

    static ProtocolRes ShowTeam(RequestContext visit, NationalUserRankGetReq request)
    {
        var country = request.Country ?? "";
        var own = country == visit.Account.Profile.Country ? PlaceInCountry(visit) : 0;
        return new NationalUserRankGetRes
        {
            TopRanks = Team(visit, country, visit.Today),
            MyRanks = own is 0 or <= WorldRankingSnapshot.TeamSize ? null
                : Rows(visit, country, visit.Today, Enumerable.Range(own - Around, (2 * Around) + 1)), // around the player
        };
    }

    static ProtocolRes ShowLastTeam(RequestContext visit, NationalUserPreviousRankGetReq request) =>
        new NationalUserPreviousRankGetRes
        {
            TopRanks = Team(visit, visit.Account.World.LastCountry, SimulatedPlayers.LastSeasonEnd(visit.Today)),
        };

    static List<NationalRank> Table(RequestContext visit, DateTime date)
    {
        var world = visit.SimulatedPlayers.On(date);
        var teams = new Dictionary<string, int>(world.Teams);
        foreach (var people in WorldRanking.People(visit, date).Where(static person => person.Country.Length > 0)
            .GroupBy(static person => person.Country))
        {
            // Real players may have become part of the team, so calculate its trophies again.
            teams[people.Key] = world.TeamOf(people.Key).Select(world.Trophies)
                .Concat(people.Select(static person => (int)person.Points))
                .OrderDescending().Take(WorldRankingSnapshot.TeamSize).Sum();
        }
        return [.. teams
            .OrderByDescending(team => team.Value).ThenBy(team => team.Key, StringComparer.Ordinal)
            .Select((team, place) => new NationalRank { Rank = place + 1, Country = team.Key, Trophy = team.Value })];
    }

    /// <summary>Returns the player's rank in their country, or 0 without a country or trophies.</summary>
    static int PlaceInCountry(RequestContext visit) => visit.Account.Profile.Country is { Length: > 0 } country
        ? On(visit, country, visit.Today).PlaceOf(visit.Account.Suid)
        : 0;

    static Standings On(RequestContext visit, string country, DateTime date)
    {
        var world = visit.SimulatedPlayers.On(date);
        var players = world.PlayersOf(country);
        return new(
            WorldRanking.People(visit, date).Where(person => person.Country == country), players.Count,
            trophies => players.Count(number => world.Trophies(number) > trophies) + 1);
    }

    static List<NationalUserRank> Team(RequestContext visit, string country, DateTime date) =>
        Rows(visit, country, date, Enumerable.Range(1, WorldRankingSnapshot.TeamSize));

    static List<NationalUserRank> Rows(RequestContext visit, string country, DateTime date, IEnumerable<int> places)
    {
        var world = visit.SimulatedPlayers.On(date);
        return On(visit, country, date).Rows(places, Player, Neighbour);

        NationalUserRank Player(Standing person, int place)
        {
            var row = PublicProfiles.Name(
                visit.Find(person.Suid)!, new NationalUserRank { Rank = place, Trophy = (int)person.Points });
            row.Country = country; // the country at that time, which may not be the current one
            return row;
        }

        NationalUserRank Neighbour(int neighbour, int place)
        {
            var number = world.PlayersOf(country)[neighbour - 1];
            return PublicProfiles.Name(
                visit, SimulatedPlayers.SuidOf(number), new NationalUserRank { Rank = place, Trophy = world.Trophies(number) });
        }
    }
}
