using Swingvale;
using SwingvaleChallenge;

namespace Server;

/// <summary>Saves the results of challenge runs to the players' accounts.</summary>
sealed class ChallengeAccounts(LobbyServices hall, EntranceFees entrances) : IChallengeAccounts
{
    public ChallengeEntry? Enter(string accountPass, long suid, PriceType way) =>
        hall.Store.FindByPass(accountPass) != suid ? null : hall.Store.Change<ChallengeEntry?>(suid, account =>
        {
            var visit = new RequestContext(hall, account);
            return ParkRules.IsChallengeOpen(visit) ? Challenges.Enter(visit, entrances, way) : null;
        });

    public void GiveBack(long suid, ChallengeEntry entry) => hall.Store.Change(suid, account =>
    {
        entrances.GiveBack(account, entry.Entrance);
        return true;
    });

    public GameResultA Settle(long suid, ChallengeReport report) => hall.Store.Change(suid, account =>
    {
        var visit = new RequestContext(hall, account);
        entrances.Close(account, report.Entry.Entrance);
        Challenges.Book(visit, report);
        visit.Wallet.Earn(Reason.Challenge, gold: (int)report.Gold, cash: report.Gems);
        account.Profile.EarnedGold += report.Gold;
        Records.AddBests(account.Profile, report.Statistics);
        MatchQuests.Count(visit, report);
        Achievements.Count(visit, report.Statistics?.AchievementCounts);
        return visit.Balanced(new GameResultA { TotalScore = report.Score, PlayGold = report.Gold, PlayCash = report.Gems });
    });
}
