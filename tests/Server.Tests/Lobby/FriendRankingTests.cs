using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests that friends on the same servers see the same rankings.</summary>
public sealed class FriendRankingTests : IDisposable
{
    readonly LobbyFixture fixture = new();
    readonly List<LobbyClient> friends = [];

    public void Dispose()
    {
        friends.ForEach(static friend => friend.Dispose());
        fixture.Dispose();
    }

    [Fact]
    public async Task Friends_SeeTheSameRankings()
    {
        for (var i = 0; i < 3; i++)
        {
            friends.Add(await fixture.Enter());
            await friends[i].Ask<WorldFlagChangeRes>(new WorldFlagChangeReq { Country = "NZ" });
            await fixture.OpenChallenge(friends[i]);
            Run(friends[i], score: 20_000 + (i / 2));
        }
        var first = friends.ConvertAll(static friend => friend.Suid);
        await CompareInTheWorld(first);
        long[] runners = [first[2], first[0], first[1]];
        await Compare(async friend =>
        {
            var day = await friend.Ask<ChallengeInfoGetRes>(new ChallengeInfoGetReq());
            return (day.CurrentMyRank!.Rank, day.CurrentRank!.ConvertAll(static row => (row.Rank, row.Suid)));
        }, runners);

        // On the next day, all players must see the same ranking of the previous day, whenever they open it.
        fixture.Clock.Advance(TimeSpan.FromDays(1));
        await Compare(async friend =>
        {
            var day = await friend.Ask<ChallengeInfoGetRes>(new ChallengeInfoGetReq());
            return (day.BeforeMyRank!.Rank, day.BeforeRank!.ConvertAll(static row => (row.Rank, row.Suid)));
        }, runners);

        // End the season. The first player who logs in again must also see the friends who haven't logged in again yet.
        fixture.Clock.Advance((await friends[0].Ask<GlobalRankGetRes>(new GlobalRankGetReq())).RemainTime);
        await CompareInTheWorld(first);
    }

    [Fact]
    public async Task FriendWhoIsOffline_IsShownWithLastSeasonsFinalRank()
    {
        for (var i = 0; i < 2; i++)
        {
            friends.Add(await fixture.Enter());
            await friends[i].Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
            fixture.PlayDuel(friends[i]);
        }
        fixture.Clock.Advance((await friends[0].Ask<GlobalRankGetRes>(new GlobalRankGetReq())).RemainTime);
        var seen = await LookFrom(friends[0]);
        var end = await friends[1].Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
        Assert.True(end.IsEnded && end.PreviousGlobalRank > 0);
        Assert.Equal(end.PreviousGlobalRank, seen);
        Assert.Equal(seen, await LookFrom(friends[1]));

        async Task<int> LookFrom(LobbyClient friend) => (await friend.Ask<ProfileInfoGetRes>(
            new ProfileInfoGetReq { Suid = friends[1].Suid })).ProfileInfo!.PreviousGlobalRank;
    }

    [Fact]
    public async Task OfflineFriend_StartsNewSeasonWithCappedTrophies()
    {
        var parks = GameFiles.Tables.BaseballStadiumTable;
        var last = parks.Get(parks.GetUnLimitedPvpStadiumId())!;
        foreach (var trophies in new[] { last.MaxTrophy, last.MaxTrophy + 4000 })
        {
            friends.Add(await fixture.Enter());
            await friends[^1].Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
            fixture.Servers.Store.Change(friends[^1].Suid, account => account.Parks.Trophies[last.StadiumId] = trophies);
        }
        fixture.Clock.Advance((await friends[0].Ask<GlobalRankGetRes>(new GlobalRankGetReq())).RemainTime);
        var around = (await friends[0].Ask<GlobalRankGetRes>(new GlobalRankGetReq())).MyRanks!;
        Assert.Equal(last.MaxTrophy, around.Find(row => row.Suid == friends[1].Suid)?.Trophy);
    }

    async Task CompareInTheWorld(IReadOnlyList<long> order)
    {
        await Compare(async friend =>
        {
            var answer = await friend.Ask<GlobalRankGetRes>(new GlobalRankGetReq());
            return (answer.MyRank, answer.MyRanks!.ConvertAll(static row => (row.Rank, row.Suid)));
        }, order);
        await Compare(async friend =>
        {
            var own = (await friend.Ask<NationalRankGetRes>(new NationalRankGetReq())).MyRanking;
            var team = await friend.Ask<NationalUserRankGetRes>(new NationalUserRankGetReq { Country = "NZ" });
            return (own, team.MyRanks!.ConvertAll(static row => (row.Rank, row.Suid)));
        }, order);
    }

    /// <summary>Tests that all friends see each other in the expected order in a ranking.</summary>
    /// <param name="rankingOf">Returns the friend's own rank and the rows of the ranking.</param>
    /// <param name="order">The IDs of the friends in the expected order, with no other player between them.</param>
    async Task Compare(Func<LobbyClient, Task<(int Own, List<(int Place, long Suid)> Rows)>> rankingOf, IReadOnlyList<long> order)
    {
        foreach (var friend in friends)
        {
            var (own, rows) = await rankingOf(friend);
            var first = own - order.ToList().IndexOf(friend.Suid);
            Assert.Equal(
                order.Select((suid, place) => (first + place, suid)), rows.Where(row => order.Contains(row.Suid)));
        }
    }

    void Run(LobbyClient friend, int score)
    {
        var accounts = fixture.Servers.Matches.ChallengeAccounts;
        var run = accounts.Enter(friend.Pass, friend.Suid, PriceType.None)!;
        accounts.Settle(friend.Suid, new(run, score, Gold: 0, Gems: 0, Statistics: null));
    }
}
