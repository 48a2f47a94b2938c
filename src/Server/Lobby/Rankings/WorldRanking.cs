using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>The world seasons of a player.</summary>
sealed class WorldSeason
{
    /// <summary>The season's first day.</summary>
    public DateTime Date { get; set; }

    /// <summary>The place in the season before; 0 for none.</summary>
    public int LastRank { get; set; }

    public int LastNationRank { get; set; }
}

/// <summary>All players of the world by their trophies, for a month at a time.</summary>
static class WorldRanking
{
    const int Top = 100;

    /// <summary>Rows above and below the player.</summary>
    const int Around = 2;

    public static void Register(Routes routes)
    {
        routes.On<GlobalRankGetReq>(Show);
        routes.On<FriendRankGetReq>(ShowFriends);
        routes.On<GlobalRankEndCheckReq>(EndSeason);
    }

    public static TimeSpan Left(Visit visit) => SeasonOf(visit).AddMonths(1) - visit.Now.UtcDateTime;

    /// <summary>0 for a player without trophies.</summary>
    public static int RankOf(Account account) =>
        account.Parks.AllTrophies == 0 ? 0 : Neighbours.PlaceOf(account.Parks.AllTrophies);

    static ProtocolRes Show(Visit visit, GlobalRankGetReq request)
    {
        var own = RankOf(visit.Account);
        return new GlobalRankGetRes
        {
            TopRanks = Rows(1, Top),
            MyRanks = own == 0 ? null : Rows(Math.Max(1, own - Around), (2 * Around) + 1),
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

        List<GlobalRank> Rows(int first, int count) => [.. Enumerable.Range(first, count).Select(place => At(visit, place, own))];
    }

    static ProtocolRes ShowFriends(Visit visit, FriendRankGetReq request) => new FriendRankGetRes
    {
        Ranks = [.. visit.Account.Friends.Select(visit.Hall.Store.Find).OfType<Account>().Append(visit.Account)
            .Select(account => Row(account, rank: 0)).Order().Select((row, place) => { row.Rank = place + 1; return row; })],
    };

    /// <summary>The first look after a season's end shows the place, and sends the box for it.</summary>
    static ProtocolRes EndSeason(Visit visit, GlobalRankEndCheckReq request)
    {
        var own = visit.Account.World;
        var answer = new GlobalRankEndCheckRes { RemainTime = Left(visit) };
        if (own.Date == SeasonOf(visit))
            return answer;
        var isFirst = own.Date == default;
        own.Date = SeasonOf(visit);
        if (isFirst)
            return answer;

        own.LastRank = RankOf(visit.Account);
        own.LastNationRank = Nations.RankOf(visit);
        answer.IsEnded = true;
        answer.PreviousGlobalRank = own.LastRank;
        if (Prizes(visit).Find(row => row.RankMin <= own.LastRank && own.LastRank <= row.RankMax) is { } prize)
        {
            (answer.RewardBasicId, answer.RewardCount) = (prize.BoxId, 1);
            Mailbox.Send(visit, MailTitle.GlobalRankReward, ItemKind.Box, prize.BoxId, 1);
        }
        ParkRules.CapEndless(visit);
        return answer;
    }

    static List<SwingvaleTable.RankReward> Prizes(Visit visit) =>
        visit.Prizes.RankRewards.Container.FindAll(row => row.Ranking == (int)Ranking.World);

    /// <summary>Who has a place. The player pushes everybody behind him down by one.</summary>
    static GlobalRank At(Visit visit, int place, int own)
    {
        if (place == own)
            return Row(visit.Account, own);
        var neighbour = own > 0 && place > own ? place - 1 : place;
        var suid = Neighbours.FirstSuid + neighbour - 1;
        return new()
        {
            Rank = place,
            Suid = suid,
            Nickname = Neighbours.NameOf(suid),
            PhotoUrl = visit.Neighbours.PhotoOf(suid),
            Country = Neighbours.CountryOf(suid),
            Trophy = Neighbours.TrophiesAt(neighbour),
            PreviousGlobalRank = Neighbours.LastRankOf(suid),
        };
    }

    static GlobalRank Row(Account account, int rank) => new()
    {
        Rank = rank,
        Suid = account.Suid,
        Nickname = account.Profile.Nickname,
        PhotoUrl = Faces.PhotoOf(account),
        Country = account.Profile.Country,
        Trophy = account.Parks.AllTrophies,
        Gold = account.Profile.EarnedGold,
        PreviousGlobalRank = account.World.LastRank,
    };

    static DateTime SeasonOf(Visit visit) => new(visit.Today.Year, visit.Today.Month, 1, 0, 0, 0, DateTimeKind.Utc);
}
