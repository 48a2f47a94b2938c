using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Friends who play on the same servers, and as well as each other.</summary>
public sealed class StandingsTests : IDisposable
{
    readonly LobbyGround ground = new();
    readonly List<Caller> friends = [];

    public void Dispose()
    {
        friends.ForEach(static friend => friend.Dispose());
        ground.Dispose();
    }

    [Fact]
    public async Task FriendsFindEachOtherInAllRankingsAndAgreeOnTheirPlaces()
    {
        for (var i = 0; i < 3; i++)
        {
            friends.Add(await ground.Enter());
            await friends[i].Ask<WorldFlagChangeRes>(new WorldFlagChangeReq { Country = "NZ" });
            await ground.OpenChallenge(friends[i]);
            Run(friends[i], score: 20_000 + (i / 2)); // the third is a little better
        }
        var first = friends.ConvertAll(static friend => friend.Suid);
        await CompareInTheWorld(first);
        long[] runners = [first[2], first[0], first[1]];
        await Compare(async friend =>
        {
            var day = await friend.Ask<ChallengeInfoGetRes>(new ChallengeInfoGetReq());
            return (day.CurrentMyRank!.Rank, day.CurrentRank!.ConvertAll(static row => (row.Rank, row.Suid)));
        }, runners);

        // One after the other, they look at yesterday's places: those who have begun the new day keep theirs.
        ground.Clock.Advance(TimeSpan.FromDays(1));
        await Compare(async friend =>
        {
            var day = await friend.Ask<ChallengeInfoGetRes>(new ChallengeInfoGetReq());
            return (day.BeforeMyRank!.Rank, day.BeforeRank!.ConvertAll(static row => (row.Rank, row.Suid)));
        }, runners);

        // Whoever comes first in a new season finds the others, who are still to come.
        ground.Clock.Advance((await friends[0].Ask<GlobalRankGetRes>(new GlobalRankGetReq())).RemainTime);
        await CompareInTheWorld(first);
    }

    /// <summary>One of them hasn't been here since the season's end, the other looks at their profile.</summary>
    [Fact]
    public async Task AFriendWhoIsAwayIsSeenAsTheyWillFindThemselves()
    {
        for (var i = 0; i < 2; i++)
        {
            friends.Add(await ground.Enter());
            await friends[i].Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
            ground.PlayDuel(friends[i]);
        }
        ground.Clock.Advance((await friends[0].Ask<GlobalRankGetRes>(new GlobalRankGetReq())).RemainTime);
        var seen = await LookFrom(friends[0]);
        var end = await friends[1].Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
        Assert.True(end.IsEnded && end.PreviousGlobalRank > 0);
        Assert.Equal(end.PreviousGlobalRank, seen);
        Assert.Equal(seen, await LookFrom(friends[1]));

        async Task<int> LookFrom(Caller friend) => (await friend.Ask<ProfileInfoGetRes>(
            new ProfileInfoGetReq { Suid = friends[1].Suid })).ProfileInfo!.PreviousGlobalRank;
    }

    /// <summary>The season's end has taken most of what one of them had won, and now they have as many as the other.</summary>
    [Fact]
    public async Task AFriendWhoIsAwayStandsAmongThoseWhoHaveAsManyTrophies()
    {
        var parks = GameFiles.Tables.BaseballStadiumTable;
        var last = parks.Get(parks.GetUnLimitedPvpStadiumId())!;
        foreach (var trophies in new[] { last.MaxTrophy, last.MaxTrophy + 4000 })
        {
            friends.Add(await ground.Enter());
            await friends[^1].Ask<GlobalRankEndCheckRes>(new GlobalRankEndCheckReq());
            ground.Servers.Store.Change(friends[^1].Suid, account => account.Parks.Trophies[last.StadiumId] = trophies);
        }
        ground.Clock.Advance((await friends[0].Ask<GlobalRankGetRes>(new GlobalRankGetReq())).RemainTime);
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

    /// <param name="look">The friend's own place, and the rows that they see.</param>
    /// <param name="order">In which the friends stand, one directly after the other.</param>
    async Task Compare(Func<Caller, Task<(int Own, List<(int Place, long Suid)> Rows)>> look, IReadOnlyList<long> order)
    {
        foreach (var friend in friends)
        {
            var (own, rows) = await look(friend);
            var first = own - order.ToList().IndexOf(friend.Suid);
            Assert.Equal(
                order.Select((suid, place) => (first + place, suid)), rows.Where(row => order.Contains(row.Suid)));
        }
    }

    void Run(Caller friend, int score)
    {
        var accounts = ground.Servers.Matches.ChallengeAccounts;
        var run = accounts.Enter(friend.Pass, friend.Suid, PriceType.None)!;
        accounts.Settle(friend.Suid, new(run, score, Gold: 0, Gems: 0, Statistics: null));
    }
}
