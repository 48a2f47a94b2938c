using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The ranking of countries. A country's score is the total of its best players' trophies.</summary>
static class CountryRankingService
{
    const int RowsAround = 2;

    public static void Register(RequestRouter routes)
    {
        routes.On<NationalRankGetReq>(Show);
        routes.On<NationalUserRankGetReq>(ShowTeam);
        routes.On<NationalUserPreviousRankGetReq>(ShowLastTeam);
    }

    /// <summary>Returns the rank of the player's country on a day, or 0 if the player has no country.</summary>
    public static int RankOn(RequestContext context, DateTime date) =>
        GetCountryRanking(context, date).Find(nation => nation.Country == context.Account.Profile.Country)?.Rank ?? 0;

    /// <summary>Returns whether the player is among the best players of their country, who form its team.</summary>
    public static bool IsInTeam(RequestContext context) => GetRankInCountry(context) is > 0 and <= WorldRankingSnapshot.TeamSize;

    static ProtocolRes Show(RequestContext context, NationalRankGetReq request) => new NationalRankGetRes
    {
        TopRanks = GetCountryRanking(context, context.Today),
        PreviousNationRank = context.Account.World.LastNationRank,
        MyRanking = GetRankInCountry(context),
        RemainTime = WorldRanking.GetTimeLeft(context),
    };

    static ProtocolRes ShowTeam(RequestContext context, NationalUserRankGetReq request)
    {
        var country = request.Country ?? "";
        var own = country == context.Account.Profile.Country ? GetRankInCountry(context) : 0;
        return new NationalUserRankGetRes
        {
            TopRanks = GetTeam(context, country, context.Today),
            MyRanks = own is 0 or <= WorldRankingSnapshot.TeamSize ? null
                : Rows(context, country, context.Today, Enumerable.Range(own - RowsAround, (2 * RowsAround) + 1)),
        };
    }

    static ProtocolRes ShowLastTeam(RequestContext context, NationalUserPreviousRankGetReq request) =>
        new NationalUserPreviousRankGetRes
        {
            TopRanks = GetTeam(context, context.Account.World.LastCountry, SimulatedPlayers.LastSeasonEnd(context.Today)),
        };

    static List<NationalRank> GetCountryRanking(RequestContext context, DateTime date)
    {
        var world = context.SimulatedPlayers.GetRanking(date);
        var teams = new Dictionary<string, int>(world.Teams);
        foreach (var people in WorldRanking.GetRealPlayers(context, date).Where(static person => person.Country.Length > 0)
            .GroupBy(static person => person.Country))
        {
            // The totals in "teams" only include simulated players, so calculate them again for countries with real players.
            teams[people.Key] = world.TeamOf(people.Key).Select(world.Trophies)
                .Concat(people.Select(static person => (int)person.Points))
                .OrderDescending().Take(WorldRankingSnapshot.TeamSize).Sum();
        }
        return [.. teams
            .OrderByDescending(team => team.Value).ThenBy(team => team.Key, StringComparer.Ordinal)
            .Select((team, place) => new NationalRank { Rank = place + 1, Country = team.Key, Trophy = team.Value })];
    }

    /// <summary>Returns the player's rank in their country, or 0 without a country or trophies.</summary>
    static int GetRankInCountry(RequestContext context) => context.Account.Profile.Country is { Length: > 0 } country
        ? StandingsOn(context, country, context.Today).RankOf(context.Account.Suid)
        : 0;

    static RankingWithSimulatedPlayers StandingsOn(RequestContext context, string country, DateTime date)
    {
        var world = context.SimulatedPlayers.GetRanking(date);
        var players = world.PlayersOf(country);
        return new(
            WorldRanking.GetRealPlayers(context, date).Where(person => person.Country == country), players.Count,
            trophies => players.Count(number => world.Trophies(number) > trophies) + 1);
    }

    static List<NationalUserRank> GetTeam(RequestContext context, string country, DateTime date) =>
        Rows(context, country, date, Enumerable.Range(1, WorldRankingSnapshot.TeamSize));

    static List<NationalUserRank> Rows(RequestContext context, string country, DateTime date, IEnumerable<int> places)
    {
        var world = context.SimulatedPlayers.GetRanking(date);
        return StandingsOn(context, country, date).CreateRows(places, PlayerRow, SimulatedRow);

        NationalUserRank PlayerRow(RankingScore person, int place)
        {
            var row = PublicProfileFactory.FillIn(
                context.Find(person.Suid)!, new NationalUserRank { Rank = place, Trophy = (int)person.Points });
            row.Country = country; // the country that the player competed for in this season, which may not be their current one
            return row;
        }

        NationalUserRank SimulatedRow(int simulatedRank, int place)
        {
            var number = world.PlayersOf(country)[simulatedRank - 1];
            return PublicProfileFactory.FillIn(
                context, SimulatedPlayers.SuidOf(number), new NationalUserRank { Rank = place, Trophy = world.Trophies(number) });
        }
    }
}
