using Swingvale;

namespace Server;

/// <summary>A paid entrance fee. It is stored in the player's account until the match is over or the fee is refunded.</summary>
/// <param name="Launch">A random number that identifies the run of the servers in which the fee was paid.</param>
/// <param name="IsTicket">Whether the fee was a ticket for the Masters Cup.</param>
/// <param name="Run">The attempt at the daily challenge that the player paid for, or null for other matches.</param>
/// <param name="Park">The ID of the ballpark that charged the fee, or 0.</param>
/// <param name="BoughtGold">How much of the gold was bought for money. A refund restores it as bought gold.</param>
/// <param name="BoughtGems">How much of the gems was bought for money.</param>
sealed record UnsettledEntranceFee(
    long Id, int Gold, long Launch, int Gems = 0, bool IsTicket = false, ChallengeEntryPayment? Run = null, int Park = 0,
    long BoughtGold = 0, long BoughtGems = 0);

/// <summary>A player's attempt at the daily challenge.</summary>
/// <param name="Day">The day whose ranking the result counts for.</param>
sealed record ChallengeEntryPayment(DateTime Day, PriceType Way);

/// <summary>
/// Charges and refunds entrance fees. They are stored in the players' accounts until their matches are over. If the servers stop
/// during a match, the player usually gets the fee back at the next login.
/// </summary>
sealed class EntranceFeeService(LobbyServices services, AccountStore store)
{
    readonly long launch = Random.Shared.NextInt64();
    long lastId;

    /// <summary>Charges and stores an entrance fee. Returns its ID, or null if the player can't afford it.</summary>
    public long? Pay(
        Account account, WalletChangeReason reason, int gold = 0, int gems = 0, bool isTicket = false,
        ChallengeEntryPayment? run = null, int park = 0)
    {
        var wallet = account.Wallet;
        var (boughtGold, boughtGems) = (wallet.Gold, wallet.Cash);
        if (!wallet.Pay(reason, gold, gems))
            return null;
        var id = Interlocked.Increment(ref lastId);
        account.Entrances.Add(new(
            id, gold, launch, gems, isTicket, run, park, boughtGold - wallet.Gold, boughtGems - wallet.Cash));
        return id;
    }

    /// <summary>Removes a stored fee because its match is over. It can't be refunded any more.</summary>
    public void Close(Account account, long id) => account.Entrances.RemoveAll(fee => IsCurrent(fee, id));

    /// <summary>Refunds a fee because its match was cancelled. Further calls for the same fee have no effect.</summary>
    public void Refund(Account account, long id) => Refund(account, fee => IsCurrent(fee, id));

    /// <summary>
    /// Refunds the fees of matches that were interrupted when the servers stopped. The host could escape defeats by closing the
    /// game, which stops the servers. So after one refund a day, hosts lose their fees, and interrupted duels count as defeats.
    /// </summary>
    public void RefundInterrupted(long suid, bool isHost)
    {
        if (store.Find(suid)?.Entrances.Exists(IsInterrupted) != true)
            return;
        store.Change(suid, account =>
        {
            var context = new RequestContext(services, account);
            if (isHost && account.Modes.PaidBackOn == context.Today)
            {
                ForfeitInterrupted(context);
            }
            else
            {
                account.Modes.PaidBackOn = context.Today;
                Refund(account, IsInterrupted);
            }
        });
    }

    void ForfeitInterrupted(RequestContext context)
    {
        foreach (var fee in context.Account.Entrances.Where(IsInterrupted))
        {
            var park = services.Tables.BaseballStadiumTable.Get(fee.Park);
            if (park?.StadiumType != (int)StadiumType.Pvp)
                continue;
            var report = new DuelPlayerResult
            {
                StadiumId = park.StadiumId,
                Outcome = DuelOutcome.Lost,
                Score = 0,
                OpponentScore = 0,
                Trophies = -park.DefeatTrophy,
            };
            LeagueService.Count(context, report.Outcome, gold: 0);
            PlayerStatisticsUpdater.AddDuel(context.Account.Profile, report);
            ParkProgression.AddTrophies(context, report.StadiumId, report.Trophies);
        }
        context.Account.Entrances.RemoveAll(IsInterrupted);
    }

    static void Refund(Account account, Predicate<UnsettledEntranceFee> filter)
    {
        var refunded = account.Entrances.FindAll(filter);
        account.Entrances.RemoveAll(filter);
        var (boughtGold, boughtGems) = (refunded.Sum(fee => fee.BoughtGold), refunded.Sum(fee => fee.BoughtGems));
        account.Wallet.AddBought(WalletChangeReason.EntranceBack, boughtGold, boughtGems);
        account.Wallet.Earn(
            WalletChangeReason.EntranceBack,
            gold: refunded.Sum(fee => fee.Gold) - boughtGold, cash: refunded.Sum(fee => fee.Gems) - boughtGems);
        account.Modes.HasMastersTicket |= refunded.Exists(fee => fee.IsTicket);
        foreach (var run in refunded.Select(fee => fee.Run).OfType<ChallengeEntryPayment>())
            ChallengeService.ReturnRun(account.Modes.Challenge, run);
    }

    bool IsCurrent(UnsettledEntranceFee fee, long id) => fee.Id == id && fee.Launch == launch;

    bool IsInterrupted(UnsettledEntranceFee fee) => fee.Launch != launch;
}
