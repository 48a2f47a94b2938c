using Swingvale;

namespace Server;

/// <summary>A fee for a match that isn't over.</summary>
/// <param name="Launch">Of the servers that took it.</param>
/// <param name="IsTicket">The masters' ticket was given for it.</param>
/// <param name="Run">Of the challenge, one of the few that a day has.</param>
/// <param name="Park">Whose fee it is, or 0.</param>
/// <param name="BoughtGold">The part of the gold that was bought for money: it comes back as such.</param>
/// <param name="BoughtGems">The same of the gems.</param>
sealed record OpenEntrance(
    long Id, int Gold, long Launch, int Gems = 0, bool IsTicket = false, PaidRun? Run = null, int Park = 0,
    long BoughtGold = 0, long BoughtGems = 0);

/// <param name="Day">On which it counts.</param>
sealed record PaidRun(DateTime Day, PriceType Way);

/// <summary>
/// The fees of running matches are noted on the accounts: when the servers go down in the middle, the next ones give them back.
/// </summary>
sealed class OpenEntrances(LobbyHall hall)
{
    readonly long launch = Random.Shared.NextInt64();
    long last;

    /// <summary>Takes a fee.</summary>
    /// <returns>Its number; none when the purse holds too little.</returns>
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

    /// <summary>The fee is used up.</summary>
    /// <returns>False when it was no longer open.</returns>
    public bool Close(Account account, long id) => account.Entrances.RemoveAll(entrance => IsOurs(entrance, id)) > 0;

    /// <summary>There was no match. A second time it changes nothing.</summary>
    public void GiveBack(Account account, long id) => GiveBack(account, entrance => IsOurs(entrance, id));

    /// <summary>
    /// Gives back what earlier servers took for matches that they could not finish. Whoever plays in their own game may have
    /// closed it because they were about to lose, so that is forgiven once a day. Guests can't have done that.
    /// </summary>
    public void RefundCutShort(long suid, bool isHost)
    {
        if (hall.Store.Find(suid)?.Entrances.Exists(IsCutShort) != true)
            return;
        hall.Store.Change(suid, account =>
        {
            var visit = new Visit(hall, account);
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

    void LoseCutShort(Visit visit)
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

    static void GiveBack(Account account, Predicate<OpenEntrance> which)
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

    bool IsOurs(OpenEntrance entrance, long id) => entrance.Id == id && entrance.Launch == launch;

    bool IsCutShort(OpenEntrance entrance) => entrance.Launch != launch;
}
