using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>A player's results in the world ranking.</summary>
sealed class WorldRankingResults
{
    const int RivalsKept = 3;

    public DateTime Date { get; set; }

    /// <summary>The rank at the end of the previous season, or 0 for none.</summary>
    public int LastRank { get; set; }

    public int LastTrophies { get; set; }

    /// <summary>The country that the player competed for in the previous season, which may not be the current one.</summary>
    public string LastCountry { get; set; } = "";

    /// <summary>The rank of <see cref="LastCountry"/> in the previous season.</summary>
    public int LastNationRank { get; set; }

    /// <summary>Whether the player has a result from a previous season, which the game can show.</summary>
    public bool IsEndKnown { get; set; }

    /// <summary>The reward box that was sent for the previous season, or 0 for none.</summary>
    public int LastBox { get; set; }

    /// <summary>IDs of the latest duel opponents, who are also listed in the ranking.</summary>
    public List<long> Rivals { get; set; } = [];

    public void AddOpponent(long rival)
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

    /// <summary>Number of rows shown above and below the player in the ranking.</summary>
    const int RowsAround = 3;

    public static void Register(RequestRouter routes)
    {
        routes.On<GlobalRankGetReq>(Show);
        routes.On<FriendRankGetReq>(ShowFriends);
        routes.On<GlobalRankEndCheckReq>(ShowEnd);
    }

    public static TimeSpan GetTimeLeft(RequestContext context) => SeasonOf(context.Today).AddMonths(1) - context.Now.UtcDateTime;

    /// <summary>Returns the real players' scores in the season that contains a day.</summary>
    public static IEnumerable<RankingScore> GetRealPlayers(RequestContext context, DateTime date)
    {
        var (account, season, store) = (context.Account, SeasonOf(date), context.Services.Store);
        var active = store.FindStandings(Ranking.World, season);
        var inactive = store.FindStandings(Ranking.World, season.AddMonths(-1))
            .ExceptBy(active.Select(static person => person.Suid), static person => person.Suid)
            .Select(person => GetKeptScore(context, person));
        // Use the current account instead of its stored copy, which may be out of date.
        return active.Concat(inactive).Where(person => person.Suid != account.Suid).Append(
            season == SeasonOf(context.Today)
                ? new(account.Suid, account.Parks.AllTrophies, account.Profile.Country)
                : new(account.Suid, account.World.LastTrophies, account.World.LastCountry));
    }

    /// <summary>Returns the score of an inactive player, reduced to the trophies that players keep after a season.</summary>
    static RankingScore GetKeptScore(RequestContext context, RankingScore person)
    {
        if (person.Points <= ParkProgression.UnlimitedPark(context.Tables).MaxTrophy)
            return person;
        var parks = context.Services.Store.Find(person.Suid)!.Parks;
        ParkProgression.CapUnlimitedPark(context.Tables, parks);
        return person with { Points = parks.AllTrophies };
    }

    static RankingWithSimulatedPlayers StandingsOn(RequestContext context, DateTime date) => new(
        GetRealPlayers(context, date), SimulatedPlayers.Population,
        trophies => context.SimulatedPlayers.GetRanking(date).RankFor((int)trophies));

    static ProtocolRes Show(RequestContext context, GlobalRankGetReq request)
    {
        var world = StandingsOn(context, context.Today);
        var own = world.RankOf(context.Account.Suid);
        return new GlobalRankGetRes
        {
            TopRanks = Rows(context, world, Enumerable.Range(1, Top)),
            MyRanks = own == 0 ? null : AroundPlayer(context, world, own),
            RankRewards = [.. GetRewards(context).Select(row => new GlobalRankReward
            {
                RankMin = row.RankMin,
                RankMax = row.RankMax,
                RewardBasicId = row.BoxId,
                RewardCount = 1,
            })],
            RemainTime = GetTimeLeft(context),
            MyRank = own,
        };
    }

    /// <summary>Returns the rows of the player, of players with similar ranks, and of the latest opponents.</summary>
    static List<GlobalRank> AroundPlayer(RequestContext context, RankingWithSimulatedPlayers world, int own)
    {
        var rivals = context.Account.World.Rivals.Select(suid => SimulatedPlayers.IsSimulated(suid)
            ? world.GetSimulatedPlayerRank(
                context.SimulatedPlayers.GetRanking(context.Today).RankOf(SimulatedPlayers.GetIndex(suid)))
            : world.RankOf(suid));
        return Rows(context, world, Enumerable.Range(own - RowsAround, (2 * RowsAround) + 1).Union(rivals).Order());
    }

    /// <summary>Returns the ranking of the player and their friends. Players with equal results are sorted by ID.</summary>
    static ProtocolRes ShowFriends(RequestContext context, FriendRankGetReq request) => new FriendRankGetRes
    {
        Ranks = [.. FriendService.GetFriends(context)
            .Concat(FriendService.FindExternalFriends(context, request.FacebookIds ?? [])).Distinct()
            .Select(suid => FriendRow(context, suid)).OfType<GlobalRank>().Append(Row(context.Account, rank: 0))
            .Order().ThenBy(static row => row.Suid).Select(WithRank)],
    };

    static GlobalRank WithRank(GlobalRank row, int place)
    {
        row.Rank = place + 1;
        return row;
    }

    static GlobalRank? FriendRow(RequestContext context, long suid) =>
        SimulatedPlayers.IsSimulated(suid) ? SimulatedRow(context, SimulatedPlayers.GetIndex(suid), rank: 0)
        : context.Find(suid) is { } account ? Row(account, rank: 0)
        : null;

    /// <summary>Ends the player's previous season if it is over, and sends its reward.</summary>
    public static WorldRankingResults Renew(RequestContext context)
    {
        var own = context.Account.World;
        if (own.Date == SeasonOf(context.Today))
            return own;
        own.IsEndKnown = own.Date != default;
        own.Date = SeasonOf(context.Today);
        if (own.IsEndKnown)
            EndSeason(context, own);
        return own;
    }

    static ProtocolRes ShowEnd(RequestContext context, GlobalRankEndCheckReq request)
    {
        var own = Renew(context);
        return new GlobalRankEndCheckRes
        {
            RemainTime = GetTimeLeft(context),
            IsEnded = own.IsEndKnown,
            PreviousGlobalRank = own.IsEndKnown ? own.LastRank : 0,
            RewardBasicId = own.IsEndKnown ? own.LastBox : 0,
            RewardCount = own is { IsEndKnown: true, LastBox: > 0 } ? 1 : 0,
        };
    }

    static void EndSeason(RequestContext context, WorldRankingResults own)
    {
        own.LastTrophies = context.Account.Parks.AllTrophies;
        own.LastCountry = context.Account.Profile.Country;
        own.LastRank = StandingsOn(context, SimulatedPlayers.LastSeasonEnd(context.Today)).RankOf(context.Account.Suid);
        own.LastNationRank = CountryRankingService.RankOn(context, SimulatedPlayers.LastSeasonEnd(context.Today));
        own.LastBox = GetRewards(context).Find(row => row.RankMin <= own.LastRank && own.LastRank <= row.RankMax)?.BoxId ?? 0;
        if (own.LastBox > 0)
            MailService.Send(context, MailTitle.GlobalRankReward, ItemKind.Box, own.LastBox, 1);
        ParkProgression.CapUnlimitedPark(context.Tables, context.Account.Parks);
    }

    static List<SwingvaleTable.RankReward> GetRewards(RequestContext context) =>
        context.ServerTables.RankRewards.Container.FindAll(row => row.Ranking == (int)Ranking.World);

    static List<GlobalRank> Rows(RequestContext context, RankingWithSimulatedPlayers world, IEnumerable<int> places) =>
        world.CreateRows(
            places,
            (person, place) => Row(context.Find(person.Suid)!, place),
            (simulatedRank, place) =>
                SimulatedRow(context, context.SimulatedPlayers.GetRanking(context.Today).PlayerAt(simulatedRank), place));

    static GlobalRank SimulatedRow(RequestContext context, int number, int rank)
    {
        var suid = SimulatedPlayers.SuidOf(number);
        return PublicProfileFactory.FillIn(context, suid, new GlobalRank
        {
            Rank = rank,
            Trophy = context.SimulatedPlayers.GetRanking(context.Today).Trophies(number),
            Gold = context.SimulatedPlayers.EarnedGoldOf(suid, context.Now),
        });
    }

    static GlobalRank Row(Account account, int rank) => PublicProfileFactory.FillIn(account, new GlobalRank
    {
        Rank = rank,
        Trophy = account.Parks.AllTrophies,
        Gold = account.Profile.EarnedGold,
    });

    /// <summary>Returns the first day of the season that contains a day.</summary>
    public static DateTime SeasonOf(DateTime day) => new(day.Year, day.Month, 1, 0, 0, 0, DateTimeKind.Utc);
}
