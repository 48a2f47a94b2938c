using Server;
using Swingvale;
using SwingvaleGame;

public sealed class ChallengeBookingTests
{
    [Fact]
    public async Task RunsThatTheServersCutShortAndTheirFeesComeBack()
    {
        var file = LobbyGround.NewFile();
        string pass;
        long gold;
        using (var before = new LobbyGround(accounts: file))
        {
            using var player = await before.Enter();
            await before.OpenChallenge(player);
            (pass, gold) = (player.Pass, (await player.Load()).Player!.TotalFreeGold);
            var accounts = before.Servers.Matches.ChallengeAccounts;
            foreach (var way in new[] { PriceType.None, PriceType.Gold })
                Assert.NotNull(accounts.Enter(pass, player.Suid, way));
            Assert.Null(accounts.Enter(pass, player.Suid, PriceType.None));
            Assert.True((await player.Load()).Player!.TotalFreeGold < gold);
        }
        using var after = new LobbyGround(accounts: file);
        using var again = await after.Enter(pass);
        Assert.Equal(gold, (await again.Load()).Player!.TotalFreeGold);
        Assert.NotNull(after.Servers.Matches.ChallengeAccounts.Enter(pass, again.Suid, PriceType.None));
    }

    [Fact]
    public async Task EachDayHasItsOwnGems()
    {
        using var ground = new LobbyGround();
        using var player = await ground.Enter();
        await ground.OpenChallenge(player);
        var accounts = ground.Servers.Matches.ChallengeAccounts;
        var first = accounts.Enter(player.Pass, player.Suid, PriceType.None)!;
        accounts.Settle(player.Suid, new(first, Score: 100, Gold: 0, first.Gems, Statistics: null));
        Assert.Equal(0, accounts.Enter(player.Pass, player.Suid, PriceType.Gold)!.Gems);
        ground.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Equal(first.Gems, accounts.Enter(player.Pass, player.Suid, PriceType.None)!.Gems);
    }
}
