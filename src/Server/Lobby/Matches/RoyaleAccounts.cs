using Swingvale;
using SwingvaleBattleRoyale;
using SwingvaleTable;

namespace Server;

/// <summary>Saves the results of battle royales to the players' accounts.</summary>
sealed class RoyaleAccounts(LobbyServices hall, EntranceFees entrances) : MatchAccounts(hall, entrances), IRoyaleAccounts
{
    public Result MayEnter(long suid, int stadiumId)
    {
        if (Services.Store.Find(suid) is not { } account)
            return Result.UserNotExist;
        var park = ParkOf(stadiumId);
        return !IsOpen(new(Services, account), park) ? Result.BattleRoyaleConnectFailed
            : account.Wallet.AllGold < park.EntranceFee ? Result.BattleRoyaleInsufficientGold
            : Result.OK;
    }

    public GameResultA Settle(long suid, RoyaleReport report) => Book(suid, report.Entrance, visit => Settle(visit, report));

    protected override bool IsOpen(RequestContext visit, BaseballStadium park) => !Royales.IsLocked(visit, park);

    GameResultA Settle(RequestContext visit, RoyaleReport report)
    {
        var (account, park) = (visit.Account, ParkOf(report.StadiumId));
        var isWon = report.Rank == 1;
        var prize = report.Rank switch
        {
            1 => park.WinGold,
            2 => park.EntranceFee, // the runner-up of four gets the entrance fee back
            _ => 0,
        };
        var bonus = Pay(visit, Reason.Royale, prize, isWon);
        account.Profile.RoyalesWon += isWon ? 1 : 0;
        Records.Learn(account, report.RatedResult);
        Records.AddBests(account.Profile, report.Statistics);

        var stars = 4 - report.Rank;
        Royales.AddStars(visit, park.StadiumId, stars);
        foreach (var (ball, thrown) in report.Balls)
            account.Collection.UseUp(ball, thrown);
        MatchQuests.Count(visit, report);
        Achievements.Count(visit, report.Statistics?.AchievementCounts);
        Achievements.Count(visit, AchievementType.MatchStar, stars);
        var box = Royales.Describe(visit, park);
        return visit.Balanced(new GameResultA
        {
            PlayerId = account.Suid,
            WinningPrize = prize,
            WinningBonusPrize = bonus,
            Achievements = account.Achievements,
            ProfileInfo = PublicProfiles.Profile(visit),
            StarCount = box.StarCount,
            StarMaxCount = box.StarMaxCount,
            BoxRemainCount = box.BoxRemainCount,
            BoxRemainTime = box.BoxRemainTime,
        });
    }
}
