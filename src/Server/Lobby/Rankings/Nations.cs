using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Countries by the trophies of their teams: the best players of each.</summary>
static class Nations
{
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

    /// <summary>The player is among the best of their country.</summary>
    public static bool HasInTeam(Visit visit)
    {
        var (country, own) = (visit.Account.Profile.Country, visit.Account.Parks.AllTrophies);
        if (country.Length == 0 || own == 0)
            return false;
        var world = visit.Neighbours.On(visit.Today);
        return world.TeamOf(country).Count(number => world.Trophies(number) > own) < WorldDay.TeamSize;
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
        var own = country == visit.Account.Profile.Country ? visit.Account.Parks.AllTrophies : 0;
        var team = Team(visit, country, visit.Today, own);
        return new NationalUserRankGetRes
        {
            TopRanks = team,
            MyRanks = own == 0 || team.Exists(row => row.Suid == visit.Account.Suid) ? null : AroundPlayer(visit),
        };
    }

    static ProtocolRes ShowLastTeam(Visit visit, NationalUserPreviousRankGetReq request) => new NationalUserPreviousRankGetRes
    {
        TopRanks = Team(
            visit, visit.Account.World.LastCountry, Neighbours.LastSeasonEnd(visit.Today), visit.Account.World.LastTrophies),
    };

    static List<NationalRank> Table(Visit visit, DateTime date)
    {
        var world = visit.Neighbours.On(date);
        var teams = new Dictionary<string, int>(world.Teams);
        if (visit.Account.Profile.Country is { Length: > 0 } own)
        {
            // The player may have joined the team since.
            teams[own] = world.TeamOf(own).Select(world.Trophies).Append(visit.Account.Parks.AllTrophies)
                .OrderDescending().Take(WorldDay.TeamSize).Sum();
        }
        return [.. teams
            .OrderByDescending(team => team.Value).ThenBy(team => team.Key, StringComparer.Ordinal)
            .Select((team, place) => new NationalRank { Rank = place + 1, Country = team.Key, Trophy = team.Value })];
    }

    /// <param name="own">What the player had on that day; 0 if they played for another country.</param>
    static List<NationalUserRank> Team(Visit visit, string country, DateTime date, int own)
    {
        var players = visit.Neighbours.On(date).TeamOf(country).Select(number => Neighbour(visit, number, date));
        if (own > 0)
            players = players.Prepend(Player(visit, country, own)); // before equals, as in the world
        var team = players.OrderByDescending(player => player.Trophy).Take(WorldDay.TeamSize).ToList();
        for (var place = 0; place < team.Count; place++)
            team[place].Rank = place + 1;
        return team;
    }

    /// <summary>0 without a country or trophies.</summary>
    static int PlaceInCountry(Visit visit)
    {
        var (country, own) = (visit.Account.Profile.Country, visit.Account.Parks.AllTrophies);
        if (country.Length == 0 || own == 0)
            return 0;
        var world = visit.Neighbours.On(visit.Today);
        return world.PlayersOf(country).Count(number => world.Trophies(number) > own) + 1;
    }

    /// <summary>Compatriots with a few trophies more and less.</summary>
    static List<NationalUserRank> AroundPlayer(Visit visit)
    {
        var own = PlaceInCountry(visit);
        var first = Math.Max(1, own - Around);
        var rows = visit.Neighbours.On(visit.Today).PlayersOf(visit.Account.Profile.Country)
            .Skip(first - 1).Take(own - first + Around)
            .Select(number => Neighbour(visit, number, visit.Today)).ToList();
        rows.Insert(own - first, Player(visit, visit.Account.Profile.Country, visit.Account.Parks.AllTrophies));
        for (var i = 0; i < rows.Count; i++)
            rows[i].Rank = first + i;
        return rows;
    }

    static NationalUserRank Neighbour(Visit visit, int number, DateTime date) => Faces.Name(
        visit, Neighbours.SuidOf(number), new NationalUserRank { Trophy = visit.Neighbours.On(date).Trophies(number) });

    /// <param name="country">For which they played then.</param>
    static NationalUserRank Player(Visit visit, string country, int trophies)
    {
        var row = Faces.Name(visit.Account, new NationalUserRank { Trophy = trophies });
        row.Country = country;
        return row;
    }
}
