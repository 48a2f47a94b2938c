using Swingvale;
using SwingvaleBattle;
using SwingvaleTable;

namespace Server;

/// <summary>Books duels on the accounts.</summary>
sealed class DuelLedger(LobbyHall hall) : IMatchLedger
{
    public UserSlimInfo? FindPlayer(string accountPass, long suid) =>
        hall.Store.FindByPass(accountPass) == suid && hall.Store.Find(suid) is { } account
            ? Faces.Opponent(new(hall, account))
            : null;

    public Purse? PayEntrance(long suid, int stadiumId) => hall.Store.Change<Purse?>(suid, account =>
    {
        if (!account.Parks.Has(stadiumId) || !account.Wallet.Pay(Reason.Entrance, gold: ParkOf(stadiumId).EntranceFee))
            return null;
        account.Parks.Entered = stadiumId;
        return new(account.Wallet.Gold, account.Wallet.FreeGold);
    });

    public void Refund(long suid, int stadiumId) => hall.Store.Change(suid, account =>
    {
        if (account.Parks.Entered == stadiumId)
            account.Wallet.Earn(Reason.EntranceBack, gold: ParkOf(stadiumId).EntranceFee);
        account.Parks.Entered = 0;
        return true;
    });

    /// <summary>Gives the fee back for a duel that was cut short because the servers went down.</summary>
    public void RefundCutShort(long suid)
    {
        if (hall.Store.Find(suid)?.Parks.Entered is > 0 and var stadiumId)
            Refund(suid, stadiumId);
    }

    public GameResultA Settle(long suid, DuelReport report) =>
        hall.Store.Change(suid, account => Settle(new(hall, account), report, ParkOf(report.StadiumId)));

    static GameResultA Settle(Visit visit, DuelReport report, BaseballStadium park)
    {
        var account = visit.Account;
        account.Parks.Entered = 0;
        var prize = report.Outcome switch
        {
            DuelOutcome.Won => park.WinGold,
            DuelOutcome.Draw => park.EntranceFee,
            _ => 0,
        };
        var isWon = report.Outcome == DuelOutcome.Won;
        var bonus = isWon ? Leagues.BonusGold(visit, prize) : 0;
        visit.Wallet.Earn(Reason.Duel, gold: prize + bonus);
        account.Profile.EarnedGold += prize + bonus;
        Leagues.Count(visit, report.Outcome, prize + bonus);
        Records.Add(account.Profile, report);

        var trophies = ParkRules.Score(visit, report.StadiumId, report.Trophies);
        var stars = isWon ? Boxes.AddStars(visit, StarsFor(park, report.Score)) : 0;
        var box = isWon ? Boxes.Drop(visit, report.StadiumId) : null;
        foreach (var (ball, thrown) in report.Balls)
            account.Collection.UseUp(ball, thrown);
        MatchQuests.Count(visit, report, trophies);
        Achievements.Count(visit, report.Statistics?.AchievementCounts);
        Achievements.Count(visit, AchievementType.MatchStar, stars);
        Achievements.Count(visit, AchievementType.RematchSuccess, report.IsRematch ? 1 : 0);
        Achievements.Count(visit, AchievementType.MatchCountWinning, account.Profile.Streak);
        return visit.Balanced(new GameResultA
        {
            PlayerId = account.Suid,
            WinningPrize = prize,
            WinningBonusPrize = bonus,
            EarnedTrophy = trophies,
            OpenedStadiums = ParkRules.Open(visit),
            Stadiums = ParkRules.Describe(account),
            WinBoxStarCount = stars,
            WinBoxStarTotal = account.Boxes.WinBox.Stars,
            RewardBox = box is null ? null : Boxes.Describe(visit, box),
            Achievements = account.Achievements,
            ProfileInfo = Faces.Profile(visit),
        });
    }

    static int StarsFor(BaseballStadium park, int score) =>
        new[] { park.Star1Score, park.Star2Score, park.Star3Score }.Count(needed => score >= needed);

    BaseballStadium ParkOf(int stadiumId) => hall.Tables.BaseballStadiumTable.Get(stadiumId)
        ?? throw new KeyNotFoundException($"There is no ballpark {stadiumId}.");
}
