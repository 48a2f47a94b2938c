using Swingvale;
using SwingvaleChallenge;

namespace Server;

/// <summary>Saves the results of the daily challenge to the players' accounts.</summary>
sealed class ChallengeResultService(LobbyServices services, AccountStore store, EntranceFeeService fees)
    : IChallengeResultService
{
    public ChallengeAttempt? Enter(string accountPass, long suid, PriceType payment) =>
        store.FindByPass(accountPass) != suid ? null : store.Change<ChallengeAttempt?>(suid, account =>
        {
            var context = new RequestContext(services, account);
            return ParkProgression.IsChallengeOpen(context) ? ChallengeService.Enter(context, fees, payment) : null;
        });

    public void Refund(long suid, ChallengeAttempt entry) =>
        store.Change(suid, account => fees.Refund(account, entry.Entrance));

    public GameResultA Settle(long suid, ChallengeAttemptResult report) => store.Change(suid, account =>
    {
        var context = new RequestContext(services, account);
        fees.Close(account, report.Entry.Entrance);
        ChallengeService.SaveRun(context, report);
        context.Wallet.Earn(WalletChangeReason.Challenge, gold: (int)report.Gold, cash: report.Gems);
        account.Profile.EarnedGold += report.Gold;
        PlayerStatisticsUpdater.UpdateBests(account.Profile, report.Statistics);
        MatchQuestUpdater.Count(context, report);
        AchievementService.Count(context, report.Statistics?.AchievementCounts);
        return context.WithBalance(new GameResultA { TotalScore = report.Score, PlayGold = report.Gold, PlayCash = report.Gems });
    });
}
