/*
 * Checks the sort order of ranking rows, and how account data is read from a login response. The
 * ranking tests list rows from best to worst, reverse them and expect sorting to restore the list.
 */
using Swingvale;

public class RankingOrderTests
{
    [Fact]
    public void LeagueRanks_AreSortedByGoldThenWins()
    {
        // Gold of 1L << 40 exceeds 32 bits, so the comparison must not narrow it. With equal gold
        // and wins, 2 losses come before 4, but without wins 5 losses come before 1, and 1 before
        // none. The earlier CreateTime decides last.
        LeagueRank[] ranks =
        [
            new() { Gold = 1L << 40 },
            new() { Gold = 5, WinCount = 2, LoseCount = 2 },
            new() { Gold = 5, WinCount = 2, LoseCount = 4 },
            new() { Gold = 5, WinCount = 1 },
            new() { Gold = 5, LoseCount = 5 },
            new() { Gold = 5, LoseCount = 1, CreateTime = new DateTime(2026, 1, 1) },
            new() { Gold = 5, LoseCount = 1, CreateTime = new DateTime(2026, 1, 2) },
            new() { Gold = 5 },
        ];
        Assert.Equal(ranks, ranks.Reverse().Order());
        Assert.Equal(0, new LeagueRank().CompareTo(new LeagueRank()));
    }

    [Fact]
    public void WorldRanks_AreSortedByTrophiesThenGold()
    {
        GlobalRank[] ranks =
        [
            new() { Trophy = 100, Gold = 7 },
            new() { Trophy = 100, Gold = -1 },
            new() { Trophy = 99, Gold = 1_000_000 },
        ];
        Assert.Equal(ranks, ranks.Reverse().Order());
    }

    [Fact]
    public void GetAuthInfos_ReturnsNullIfLoginResponseHasNoAccounts()
    {
        // Missing data, an empty array and 0xC0, the MessagePack nil, give null alike.
        Assert.Null(AuthInfos.GetAuthInfos(null));
        Assert.Null(AuthInfos.GetAuthInfos([]));
        Assert.Null(AuthInfos.GetAuthInfos([0xC0]));
        var extra = MessageSerializer.Serialize(new AuthInfos { Remote = new AuthInfo { Trophy = 3 } });
        Assert.Equal(3, AuthInfos.GetAuthInfos(extra)?.Remote?.Trophy);
    }
}
