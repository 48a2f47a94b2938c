using Swingvale;

namespace Server;

/// <summary>The entrance fee of a match that hasn't been settled yet.</summary>
/// <param name="Launch">Identifies the launch of the servers in which the fee was paid.</param>
/// <param name="IsTicket">Whether the fee was a ticket for the Masters Cup.</param>
/// <param name="Run">The challenge run that the fee was for, or null. A refund also gives the run back.</param>
/// <param name="Park">The ballpark that charged the fee, or 0.</param>
/// <param name="BoughtGold">The part of the gold that was bought for money. A refund restores it as bought gold.</param>
/// <param name="BoughtGems">The part of the gems that was bought for money.</param>
sealed record UnsettledFee(
    long Id, int Gold, long Launch, int Gems = 0, bool IsTicket = false, PaidRun? Run = null, int Park = 0,
    long BoughtGold = 0, long BoughtGems = 0);

/// <param name="Day">The day that the run counts for.</param>
sealed record PaidRun(DateTime Day, PriceType Way);

/// <summary>
/// Charges and refunds entrance fees. Open fees are stored in the accounts, so that the next launch can refund them if
/// the servers stop during a match.
/// </summary>
sealed class EntranceFees(LobbyServices hall)
{
    readonly long launch = Random.Shared.NextInt64();
    long last;

    /// <summary>Charges an entrance fee.</summary>
    /// <returns>The ID of the fee, or null if the player can't afford it.</returns>
    public long? Pay(
        Account account, Reason reason, int gold = 0, int gems = 0, bool isTicket = false, PaidRun? run = null, int park = 0)
    {
        var wallet = account.Wallet;
        var (boughtGold, boughtGems) = (wallet.Gold, wallet.Cash);
        if (!wallet.Pay(reason, gold, gems))
            return null;
        var id = Interlocked.Increment(ref last);
        account.Entrances.Add(new(
            id, gold, launch, gems, isTicket, run, park, boughtGold - wallet.Gold, boughtGems - wallet.Cash));
        return id;
    }

    /// <summary>Uses up a fee because its match is over.</summary>
    /// <returns>False if the fee had already been used up or refunded.</returns>
    public bool Close(Account account, long id) => account.Entrances.RemoveAll(entrance => IsOurs(entrance, id)) > 0;

    /// <summary>Refunds a fee because its match didn't take place. Further calls for the same fee have no effect.</summary>
    public void GiveBack(Account account, long id) => GiveBack(account, entrance => IsOurs(entrance, id));

    /// <summary>
    /// Refunds the fees of matches that were interrupted when the servers stopped. The host can stop them by closing
    /// the game to escape a defeat, so hosts get only one such refund a day. After that they lose the fees, and
    /// interrupted duels count as defeats.
    /// </summary>
    public void RefundCutShort(long suid, bool isHost)
    {
        if (hall.Store.Find(suid)?.Entrances.Exists(IsCutShort) != true)
            return;
        hall.Store.Change(suid, account =>
        {
            var visit = new RequestContext(hall, account);
            if (isHost && account.Modes.PaidBackOn == visit.Today)
            {
                LoseCutShort(visit);
            }
            else
            {
                account.Modes.PaidBackOn = visit.Today;
                GiveBack(account, IsCutShort);
            }

            return true;
        });
    }

    void LoseCutShort(RequestContext visit)
    {
        foreach (var entrance in visit.Account.Entrances.Where(IsCutShort))
        {
            var park = hall.Tables.BaseballStadiumTable.Get(entrance.Park);
            if (park?.StadiumType != (int)StadiumType.Pvp)
                continue;
            var report = new DuelReport
            {
                StadiumId = park.StadiumId,
                Outcome = DuelOutcome.Lost,
                Score = 0,
                OpponentScore = 0,
                Trophies = -park.DefeatTrophy,
            };
            Leagues.Count(visit, report.Outcome, gold: 0);
            Records.Add(visit.Account.Profile, report);
            ParkRules.Score(visit, report.StadiumId, report.Trophies);
        }
        visit.Account.Entrances.RemoveAll(IsCutShort);
    }

    static void GiveBack(Account account, Predicate<UnsettledFee> which)
    {
        var back = account.Entrances.FindAll(which);
        account.Entrances.RemoveAll(which);
        var (boughtGold, boughtGems) = (back.Sum(entrance => entrance.BoughtGold), back.Sum(entrance => entrance.BoughtGems));
        account.Wallet.Buy(Reason.EntranceBack, boughtGold, boughtGems);
        account.Wallet.Earn(
            Reason.EntranceBack,
            gold: back.Sum(entrance => entrance.Gold) - boughtGold, cash: back.Sum(entrance => entrance.Gems) - boughtGems);
        account.Modes.HasMastersTicket |= back.Exists(entrance => entrance.IsTicket);
        foreach (var run in back.Select(entrance => entrance.Run).OfType<PaidRun>())
            Challenges.GiveBack(account.Modes.Challenge, run);
    }

    bool IsOurs(UnsettledFee entrance, long id) => entrance.Id == id && entrance.Launch == launch;

    bool IsCutShort(UnsettledFee entrance) => entrance.Launch != launch;
}
