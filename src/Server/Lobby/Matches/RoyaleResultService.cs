using Swingvale;
using SwingvaleBattleRoyale;
using SwingvaleTable;

namespace Server;

/// <summary>Saves the results of battle royales to the players' accounts.</summary>
sealed class RoyaleResultService(LobbyServices services, AccountStore store, EntranceFeeService fees)
    : MatchResultService(services, store, fees), IRoyaleResultService
{
    public Result CheckEntry(long suid, int stadiumId)
    {
        if (Store.Find(suid) is not { } account)
            return Result.UserNotExist;
        var park = ParkOf(stadiumId);
        return !IsOpen(new(Services, account), park) ? Result.BattleRoyaleConnectFailed
            : account.Wallet.AllGold < park.EntranceFee ? Result.BattleRoyaleInsufficientGold
            : Result.OK;
    }

    public GameResultA Settle(long suid, RoyalePlayerResult report) =>
        SaveResult(suid, report.EntranceFee, context => Settle(context, report));

    protected override bool IsOpen(RequestContext context, BaseballStadium park) => !RoyaleService.IsLocked(context, park);

    GameResultA Settle(RequestContext context, RoyalePlayerResult report)
    {
        var (account, park) = (context.Account, ParkOf(report.StadiumId));
        var isWon = report.Rank == 1;
        var prize = report.Rank switch
        {
            1 => park.WinGold,
            2 => park.EntranceFee, // the player in second place gets the entrance fee back
            _ => 0,
        };
        var bonus = Pay(context, WalletChangeReason.Royale, prize, isWon);
        account.Profile.RoyalesWon += isWon ? 1 : 0;
        PlayerStatisticsUpdater.UpdateBattingLevel(account, report.RatedResult);
        PlayerStatisticsUpdater.UpdateBests(account.Profile, report.Statistics);

        var stars = 4 - report.Rank;
        RoyaleService.AddStars(context, park.StadiumId, stars);
        foreach (var (ball, thrown) in report.Balls)
            account.Collection.UseUp(ball, thrown);
        MatchQuestUpdater.Count(context, report);
        AchievementService.Count(context, report.Statistics?.AchievementCounts);
        AchievementService.Count(context, AchievementType.MatchStar, stars);
        var box = RoyaleService.Describe(context, park);
        return context.WithBalance(new GameResultA
        {
            PlayerId = account.Suid,
            WinningPrize = prize,
            WinningBonusPrize = bonus,
            Achievements = account.Achievements,
            ProfileInfo = PublicProfileFactory.Profile(context),
            StarCount = box.StarCount,
            StarMaxCount = box.StarMaxCount,
            BoxRemainCount = box.BoxRemainCount,
            BoxRemainTime = box.BoxRemainTime,
        });
    }
}
