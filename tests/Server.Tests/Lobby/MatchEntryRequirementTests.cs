using Server;
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>Tests that the servers only let players enter a match if it's open to them and they can pay for it.</summary>
public sealed class MatchEntryRequirementTests : IDisposable
{
    const int Plenty = 1_000_000;

    readonly LobbyFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    [Fact]
    public async Task PlayerWithoutEnoughMoneyOrTrophies_CannotEnterABallpark()
    {
        using var player = await fixture.Enter();
        var faults = new List<string>();
        foreach (var park in GameFiles.Tables.BaseballStadiumTable.Container)
        {
            if (AccountsOf((StadiumType)park.StadiumType) is not { } accounts)
                continue;
            Check("with all it takes", isLetIn: true, Plenty, Plenty, isOpen: true);
            Check("without the money", isLetIn: false, park.EntranceFee - 1, GameFiles.Rules.MastersSkipGems - 1, isOpen: true);
            if (park.StadiumOpenTrophy > 0 && accounts != fixture.Servers.Matches.CupAccounts)
                Check("before it opens", isLetIn: false, Plenty, Plenty, isOpen: false);

            void Check(string condition, bool isLetIn, int gold, int gems, bool isOpen)
            {
                Prepare(player.Suid, gold, gems, isOpen);
                if (accounts.PayEntrance(player.Suid, park.StadiumId).HasValue != isLetIn)
                    faults.Add($"{park.StadiumResource}, {condition}: {(isLetIn ? "nobody" : "everybody")} is let in");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <param name="runs">Expected number of challenges on one day, including the one for watching a video.</param>
    [Theory]
    [InlineData(Plenty, true, 5)]
    [InlineData(9, true, 2)]
    [InlineData(Plenty, false, 0)]
    public async Task ChallengeMode_CanOnlyBePlayedAFewTimesPerDay(int money, bool isOpen, int runs)
    {
        using var player = await fixture.Enter();
        Prepare(player.Suid, money, money, isOpen);
        var types = Enumerable.Repeat(Enum.GetValues<PriceType>().OrderDescending(), runs + 1).SelectMany(static types => types);
        Assert.Equal(
            runs,
            types.Count(type => fixture.Servers.Matches.ChallengeAccounts.Enter(player.Pass, player.Suid, type) is not null));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task OfferToBuyGold_AppearsAfterLostMatchButNotAfterRefund(bool comesBack)
    {
        using var player = await fixture.Enter();
        var (accounts, park) = (fixture.Servers.Matches.RoyaleAccounts, MatchStarter.ParksOf(GameMode.BattleRoyale)[0]);
        Prepare(player.Suid, park.EntranceFee, gems: 0, isOpen: true);
        var entrance = accounts.PayEntrance(player.Suid, park.StadiumId)!.Value;
        Assert.False(await IsOffered());
        if (comesBack)
            accounts.Refund(player.Suid, entrance);
        else
            accounts.Settle(player.Suid, new() { StadiumId = park.StadiumId, Rank = 4, EntranceFee = entrance });
        Assert.Equal(!comesBack, await IsOffered());

        async Task<bool> IsOffered() =>
            (await player.Ask<InducePurchaseCheckRes>(new InducePurchaseCheckReq { StadiumId = park.StadiumId })).IsOpen;
    }

    IMatchEntryService? AccountsOf(StadiumType type) => type switch
    {
        StadiumType.Pvp => fixture.Servers.Matches.DuelAccounts,
        StadiumType.BattleRoyale => fixture.Servers.Matches.RoyaleAccounts,
        StadiumType.Tournament => fixture.Servers.Matches.CupAccounts,
        _ => null,
    };

    /// <param name="isOpen">Whether to unlock all ballparks for the player. If false, they are locked.</param>
    void Prepare(long suid, int gold, int gems, bool isOpen) => fixture.Servers.Store.Change(suid, account =>
    {
        account.Wallet.Pay(WalletChangeReason.Start, account.Wallet.AllGold, account.Wallet.AllCash);
        account.Wallet.Earn(WalletChangeReason.Start, gold, gems);
        account.Parks.Trophies = isOpen
            ? GameFiles.Tables.BaseballStadiumTable.Container.ToDictionary(static park => park.StadiumId, static _ => 0)
            : [];
    });
}
