using Swingvale;
using SwingvaleBattle;
using SwingvaleTable;

namespace Server;

/// <summary>Saves the results of duels to the players' accounts.</summary>
sealed class DuelAccounts(LobbyServices services, AccountStore store, EntranceFees fees)
    : MatchAccounts(services, store, fees), IDuelAccounts
{
    public GameResultA Settle(long suid, DuelReport report) =>
        SaveResult(suid, report.Entrance, context => Settle(context, report, ParkOf(report.StadiumId)));

    protected override bool IsOpen(RequestContext context, BaseballStadium park) => context.Account.Parks.Has(park.StadiumId);

    static GameResultA Settle(RequestContext context, DuelReport report, BaseballStadium park)
    {
        var account = context.Account;
        var prize = report.Outcome switch
        {
            DuelOutcome.Won => park.WinGold,
            DuelOutcome.Draw => park.EntranceFee,
            _ => 0,
        };
        var isWon = report.Outcome == DuelOutcome.Won;
        var bonus = Pay(context, Reason.Duel, prize, isWon);
        Leagues.Count(context, report.Outcome, prize + bonus);
        Records.Add(account.Profile, report);
        Records.UpdateBattingLevel(account, report.RatedResult);
        account.World.AddOpponent(report.OpponentId);

        var trophies = ParkRules.AddTrophies(context, report.StadiumId, report.Trophies);
        var stars = isWon ? park.StarsFor(report.Score) : 0; // the result screen shows them, even if the win box is full
        Boxes.AddStars(context, stars);
        var box = isWon ? Boxes.Drop(context, report.StadiumId) : null;
        foreach (var (ball, thrown) in report.Balls)
            account.Collection.UseUp(ball, thrown);
        MatchQuests.Count(context, report, trophies);
        Achievements.Count(context, report.Statistics?.AchievementCounts);
        Achievements.Count(context, AchievementType.MatchStar, stars);
        Achievements.Count(context, AchievementType.RematchSuccess, report.IsRematch ? 1 : 0);
        Achievements.Count(context, AchievementType.MatchCountWinning, account.Profile.Streak);
        return context.WithBalance(new GameResultA
        {
            PlayerId = account.Suid,
            WinningPrize = prize,
            WinningBonusPrize = bonus,
            EarnedTrophy = trophies,
            OpenedStadiums = ParkRules.Open(context),
            Stadiums = ParkRules.Describe(account),
            WinBoxStarCount = stars,
            WinBoxStarTotal = account.Boxes.WinBox.Stars,
            RewardBox = box is null ? null : Boxes.Describe(context, box),
            Achievements = account.Achievements,
            ProfileInfo = PublicProfiles.Profile(context),
        });
    }
}
