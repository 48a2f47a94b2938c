using Swingvale;
using SwingvaleBattle;
using SwingvaleTable;

namespace Server;

/// <summary>Saves the results of duels to the players' accounts.</summary>
sealed class DuelAccounts(LobbyServices hall, EntranceFees entrances) : MatchAccounts(hall, entrances), IDuelAccounts
{
    public GameResultA Settle(long suid, DuelReport report) =>
        Book(suid, report.Entrance, visit => Settle(visit, report, ParkOf(report.StadiumId)));

    protected override bool IsOpen(RequestContext visit, BaseballStadium park) => visit.Account.Parks.Has(park.StadiumId);

    static GameResultA Settle(RequestContext visit, DuelReport report, BaseballStadium park)
    {
        var account = visit.Account;
        var prize = report.Outcome switch
        {
            DuelOutcome.Won => park.WinGold,
            DuelOutcome.Draw => park.EntranceFee,
            _ => 0,
        };
        var isWon = report.Outcome == DuelOutcome.Won;
        var bonus = Pay(visit, Reason.Duel, prize, isWon);
        Leagues.Count(visit, report.Outcome, prize + bonus);
        Records.Add(account.Profile, report);
        Records.Learn(account, report.RatedResult);
        account.World.Meet(report.OpponentId);

        var trophies = ParkRules.Score(visit, report.StadiumId, report.Trophies);
        var stars = isWon ? park.StarsFor(report.Score) : 0; // the result screen shows them, even if the win box is full
        Boxes.AddStars(visit, stars);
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
            ProfileInfo = PublicProfiles.Profile(visit),
        });
    }
}
