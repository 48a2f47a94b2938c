using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>A player's results in the world ranking.</summary>
sealed class WorldSeason
{
    const int RivalsKept = 3;

    /// <summary>The first day of the current season.</summary>
    public DateTime Date { get; set; }

    /// <summary>The rank in the previous season, or 0 for none.</summary>
    public int LastRank { get; set; }

    /// <summary>The player's trophies at the end of the previous season.</summary>
    public int LastTrophies { get; set; }

    /// <summary>
    /// The country that the player competed for in the previous season. They may have changed their flag since.
    /// </summary>
    public string LastCountry { get; set; } = "";

    /// <summary>The rank of that country in the previous season.</summary>
    public int LastNationRank { get; set; }

    /// <summary>
    /// Whether there is a previous season to report. It is reported until the next one ends, and the game shows it once.
    /// </summary>
    public bool IsEndKnown { get; set; }

    /// <summary>The reward box that was sent for the previous season, or 0 for none.</summary>
    public int LastBox { get; set; }

    /// <summary>
    /// The IDs of the opponents in the latest duels. The ranking shows them in addition to the ranks around the player.
    /// </summary>
    public List<long> Rivals { get; set; } = [];

    public void Meet(long rival)
    {
        Rivals.Remove(rival);
        Rivals.Add(rival);
        if (Rivals.Count > RivalsKept)
            Rivals.RemoveAt(0);
    }
}

/// <summary>The world ranking of all players by trophies. A season lasts a month.</summary>
static class WorldRanking
{
    const int Top = 100;

    /// <summary>Number of rows above and below the player. Together they fill the list.</summary>
    const int Around = 3;

    public static void Register(Routes routes)
    {
        routes.On<GlobalRankGetReq>(Show);
        routes.On<FriendRankGetReq>(ShowFriends);
        routes.On<GlobalRankEndCheckReq>(ShowEnd);
    }

    public static TimeSpan Left(RequestContext visit) => SeasonOf(visit.Today).AddMonths(1) - visit.Now.UtcDateTime;

    /// <summary>Returns the real players' scores on a day. For a past season, these are the scores at its end.</summary>
    public static IEnumerable<Standing> People(RequestContext visit, DateTime date)
    {
        var (account, season, store) = (visit.Account, SeasonOf(date), visit.Services.Store);
        var present = store.FindStandings(Ranking.World, season);
        var toCome = store.FindStandings(Ranking.World, season.AddMonths(-1))
            .ExceptBy(present.Select(static person => person.Suid), static person => person.Suid)
            .Select(person => AfterEnd(visit, person));
        // The player's own account may have changes that aren't saved yet.
        return present.Concat(toCome).Where(person => person.Suid != account.Suid).Append(
            season == SeasonOf(visit.Today)
                ? new(account.Suid, account.Parks.AllTrophies, account.Profile.Country)
                : new(account.Suid, account.World.LastTrophies, account.World.LastCountry));
    }

    /// <summary>
    /// Returns the score of a player who hasn't played since the previous season ended, reduced to the trophies that they keep.
    /// </summary>
    static Standing AfterEnd(RequestContext visit, Standing person)
    {
        if (person.Points <= ParkRules.Endless(visit.Tables).MaxTrophy)
            return person; // nothing to take away, so there is no need to load the account
        var parks = visit.Services.Store.Find(person.Suid)!.Parks;
        ParkRules.CapEndless(visit.Tables, parks);
        return person with { Points = parks.AllTrophies };
    }

    static Standings On(RequestContext visit, DateTime date) => new(
        People(visit, date), SimulatedPlayers.Population, trophies => visit.SimulatedPlayers.On(date).PlaceFor((int)trophies));

    static ProtocolRes Show(RequestContext visit, GlobalRankGetReq request)
    {
        var world = On(visit, visit.Today);
        var own = world.PlaceOf(visit.Account.Suid);
        return new GlobalRankGetRes
        {
            TopRanks = Rows(visit, world, Enumerable.Range(1, Top)),
            MyRanks = own == 0 ? null : AroundPlayer(visit, world, own),
            RankRewards = [.. Prizes(visit).Select(row => new GlobalRankReward
            {
                RankMin = row.RankMin,
                RankMax = row.RankMax,
                RewardBasicId = row.BoxId,
                RewardCount = 1,
            })],
            RemainTime = Left(visit),
            MyRank = own,
        };
    }

    /// <summary>Returns the ranks around the player and those of their latest opponents.</summary>
    static List<GlobalRank> AroundPlayer(RequestContext visit, Standings world, int own)
    {
        var rivals = visit.Account.World.Rivals.Select(suid => SimulatedPlayers.IsSimulated(suid)
            ? world.GetSimulatedPlayerRank(visit.SimulatedPlayers.On(visit.Today).PlaceOf(SimulatedPlayers.NumberOf(suid)))
            : world.PlaceOf(suid));
        return Rows(visit, world, Enumerable.Range(own - Around, (2 * Around) + 1).Union(rivals).Order());
    }

    /// <summary>
    /// Returns the ranking of the player's friends, from invitations and from an external friends' service. Friends with equal
    /// trophies are sorted by ID, so that they all see the same order.
    /// </summary>
    static ProtocolRes ShowFriends(RequestContext visit, FriendRankGetReq request) => new FriendRankGetRes
    {
        Ranks = [.. Friends.Of(visit).Concat(Friends.SignedIn(visit, request.FacebookIds ?? [])).Distinct()
            .Select(suid => Friend(visit, suid)).OfType<GlobalRank>().Append(Row(visit.Account, rank: 0))
            .Order().ThenBy(static row => row.Suid).Select(Placed)],
    };

    static GlobalRank Placed(GlobalRank row, int place)
    {
        row.Rank = place + 1;
        return row;
    }

    static GlobalRank? Friend(RequestContext visit, long suid) =>
        SimulatedPlayers.IsSimulated(suid) ? Neighbour(visit, SimulatedPlayers.NumberOf(suid), rank: 0)
        : visit.Find(suid) is { } account ? Row(account, rank: 0)
        : null;

    /// <summary>Ends the player's previous season if it is over, and sends its reward.</summary>
    public static WorldSeason Renew(RequestContext visit)
    {
        var own = visit.Account.World;
        if (own.Date == SeasonOf(visit.Today))
            return own;
        own.IsEndKnown = own.Date != default;
        own.Date = SeasonOf(visit.Today);
        if (own.IsEndKnown)
            End(visit, own);
        return own;
    }

    static ProtocolRes ShowEnd(RequestContext visit, GlobalRankEndCheckReq request)
    {
        var own = Renew(visit);
        return new GlobalRankEndCheckRes
        {
            RemainTime = Left(visit),
            IsEnded = own.IsEndKnown,
            PreviousGlobalRank = own.IsEndKnown ? own.LastRank : 0,
            RewardBasicId = own.IsEndKnown ? own.LastBox : 0,
            RewardCount = own is { IsEndKnown: true, LastBox: > 0 } ? 1 : 0,
        };
    }

    static void End(RequestContext visit, WorldSeason own)
    {
        own.LastTrophies = visit.Account.Parks.AllTrophies;
        own.LastCountry = visit.Account.Profile.Country;
        own.LastRank = On(visit, SimulatedPlayers.LastSeasonEnd(visit.Today)).PlaceOf(visit.Account.Suid);
        own.LastNationRank = Nations.RankOn(visit, SimulatedPlayers.LastSeasonEnd(visit.Today));
        own.LastBox = Prizes(visit).Find(row => row.RankMin <= own.LastRank && own.LastRank <= row.RankMax)?.BoxId ?? 0;
        if (own.LastBox > 0)
            Mailbox.Send(visit, MailTitle.GlobalRankReward, ItemKind.Box, own.LastBox, 1);
        ParkRules.CapEndless(visit.Tables, visit.Account.Parks);
    }

    static List<SwingvaleTable.RankReward> Prizes(RequestContext visit) =>
        visit.Prizes.RankRewards.Container.FindAll(row => row.Ranking == (int)Ranking.World);

    static List<GlobalRank> Rows(RequestContext visit, Standings world, IEnumerable<int> places) => world.Rows(
        places, (person, place) => Row(visit.Find(person.Suid)!, place),
        (neighbour, place) => Neighbour(visit, visit.SimulatedPlayers.On(visit.Today).At(neighbour), place));

    static GlobalRank Neighbour(RequestContext visit, int number, int rank)
    {
        var suid = SimulatedPlayers.SuidOf(number);
        return PublicProfiles.Name(visit, suid, new GlobalRank
        {
            Rank = rank,
            Trophy = visit.SimulatedPlayers.On(visit.Today).Trophies(number),
            Gold = visit.SimulatedPlayers.EarnedGoldOf(suid, visit.Now),
        });
    }

    static GlobalRank Row(Account account, int rank) => PublicProfiles.Name(account, new GlobalRank
    {
        Rank = rank,
        Trophy = account.Parks.AllTrophies,
        Gold = account.Profile.EarnedGold,
    });

    /// <summary>Returns the first day of the season that contains a day.</summary>
    public static DateTime SeasonOf(DateTime day) => new(day.Year, day.Month, 1, 0, 0, 0, DateTimeKind.Utc);
}
