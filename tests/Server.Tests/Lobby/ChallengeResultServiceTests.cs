using Server;
using Swingvale;
using SwingvaleGame;

public sealed class ChallengeResultServiceTests
{
    [Fact]
    public async Task ChallengeInterruptedByServerStop_IsRefundedAfterRestart()
    {
        var file = LobbyFixture.NewFile();
        string pass;
        long gold;
        using (var before = new LobbyFixture(accounts: file))
        {
            using var player = await before.Enter();
            await before.OpenChallenge(player);
            (pass, gold) = (player.Pass, (await player.Load()).Player!.TotalFreeGold);
            var accounts = before.Servers.Matches.ChallengeAccounts;
            foreach (var payment in new[] { PriceType.None, PriceType.Gold })
                Assert.NotNull(accounts.Enter(pass, player.Suid, payment));
            Assert.Null(accounts.Enter(pass, player.Suid, PriceType.None));
            Assert.True((await player.Load()).Player!.TotalFreeGold < gold);
        }
        using var after = new LobbyFixture(accounts: file);
        using var again = await after.Enter(pass);
        Assert.Equal(gold, (await again.Load()).Player!.TotalFreeGold);
        Assert.NotNull(after.Servers.Matches.ChallengeAccounts.Enter(pass, again.Suid, PriceType.None));
    }

    [Fact]
    public async Task DailyGoldAndGems_CanBeWonAgainOnTheNextDay()
    {
        using var fixture = new LobbyFixture();
        using var player = await fixture.Enter();
        await fixture.OpenChallenge(player);
        var accounts = fixture.Servers.Matches.ChallengeAccounts;
        var first = accounts.Enter(player.Pass, player.Suid, PriceType.None)!;
        accounts.Settle(player.Suid, new(first, Score: 100, first.Gold, first.Gems, Statistics: null));
        var second = accounts.Enter(player.Pass, player.Suid, PriceType.Gold)!;
        Assert.Equal((0, 0), (second.Gold, second.Gems));
        fixture.Clock.Advance(TimeSpan.FromDays(1));
        var next = accounts.Enter(player.Pass, player.Suid, PriceType.None)!;
        Assert.Equal((first.Gold, first.Gems), (next.Gold, next.Gems));
    }

    [Fact]
    public async Task TwoChallengesOnOneDay_GiveOneBoxEvenIfResultArrivesLate()
    {
        using var fixture = new LobbyFixture();
        using var player = await fixture.Enter();
        await fixture.OpenChallenge(player);
        var accounts = fixture.Servers.Matches.ChallengeAccounts;
        var first = accounts.Enter(player.Pass, player.Suid, PriceType.None)!;
        accounts.Settle(player.Suid, new(first, Score: 600_000, Gold: 0, Gems: 0, Statistics: null));
        var last = accounts.Enter(player.Pass, player.Suid, PriceType.Gold)!;
        fixture.Clock.Advance(TimeSpan.FromDays(1));
        Assert.True((await player.Ask<ChallengeRewardGetRes>(new ChallengeRewardGetReq())).IsRewarded);
        accounts.Settle(player.Suid, new(last, Score: 650_000, Gold: 0, Gems: 0, Statistics: null));
        Assert.False((await player.Ask<ChallengeRewardGetRes>(new ChallengeRewardGetReq())).IsRewarded);
    }

    [Fact]
    public async Task DailyChallengeRanking_UsesBestScoreOfTheDay()
    {
        using var fixture = new LobbyFixture();
        using var player = await fixture.Enter();
        await fixture.OpenChallenge(player);
        fixture.Servers.Store.Change(player.Suid, static account => account.Parks.Trophies[DuelFixture.Park.StadiumId] = 1000);
        var accounts = fixture.Servers.Matches.ChallengeAccounts;
        foreach (var (payment, score) in new[] { (PriceType.None, 500), (PriceType.Gold, 100) })
        {
            var run = accounts.Enter(player.Pass, player.Suid, payment)!;
            accounts.Settle(player.Suid, new(run, score, Gold: 0, Gems: 0, Statistics: null));
            var day = await player.Ask<ChallengeInfoGetRes>(new ChallengeInfoGetReq());
            Assert.Equal(500, day.CurrentMyRank!.Point);
            Assert.True(run.Buff > 1);
            Assert.Equal(day.GoldBuffs![day.SelectedGoldBuff - 1].Buff, run.Buff);
        }
    }

    [Fact]
    public async Task ChallengeMode_UnlocksAfterEnoughDuelsEvenIfAllAreLost()
    {
        using var fixture = new LobbyFixture();
        using var player = await fixture.Enter();
        var duels = GameFiles.Tables.BaseballStadiumTable.GetStadiumType(StadiumType.ChallengeMode)[0].StadiumOpenPlayCount;
        for (var i = 0; i < duels; i++)
        {
            await player.Refuse(Result.ChallengeNeedToRefresh, new ChallengeInfoGetReq());
            fixture.PlayDuel(player, DuelOutcome.Lost);
        }
        await player.Ask<ChallengeInfoGetRes>(new ChallengeInfoGetReq());
    }
}
