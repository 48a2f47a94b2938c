/*
 * Turns the report of a finished duel into lasting changes to one player's account and the
 * response that shows them. The public Settle hands a callback to the inherited SaveResult, which
 * closes the entrance fee and then runs the private Settle inside one store change. That method
 * pays the prize first, then updates league, statistics, trophies, boxes, quests and achievements,
 * as later steps use the results of earlier ones.
 */
using Swingvale;
using SwingvaleBattle;
using SwingvaleTable;

namespace Server;

/// <summary>Saves the results of duels to the players' accounts.</summary>
sealed class DuelResultService(LobbyServices services, AccountStore store, EntranceFeeService fees)
    : MatchResultService(services, store, fees), IDuelResultService
{
    public GameResultA Settle(long suid, DuelPlayerResult report) =>
        SaveResult(suid, report.EntranceFee, context => Settle(context, report, ParkOf(report.StadiumId)));

    protected override bool IsOpen(RequestContext context, BaseballStadium park) => context.Account.Parks.Has(park.StadiumId);

    static GameResultA Settle(RequestContext context, DuelPlayerResult report, BaseballStadium park)
    {
        var account = context.Account;
        // The fee was charged on entry and isn't refunded after a match. A draw therefore pays the
        // same amount back as a prize: with a fee of 100, the player ends at plus or minus 0. A
        // defeat pays nothing.
        var prize = report.Outcome switch
        {
            DuelOutcome.Won => park.WinGold,
            DuelOutcome.Draw => park.EntranceFee,
            _ => 0,
        };
        var isWon = report.Outcome == DuelOutcome.Won;
        var bonus = Pay(context, WalletChangeReason.Duel, prize, isWon);
        LeagueService.Count(context, report.Outcome, prize + bonus);
        PlayerStatisticsUpdater.AddDuel(account.Profile, report);
        // Must follow AddDuel, which updates the streak that this call reads. On the third win in
        // a row, AddDuel raises Streak to 3, so a single victory already counts as two here.
        PlayerStatisticsUpdater.UpdateBattingLevel(account, report.RatedResult);
        account.World.AddOpponent(report.OpponentId);

        var trophies = ParkProgression.AddTrophies(context, report.StadiumId, report.Trophies);
        // The stars won in this duel, which fill a reward box. The result screen shows them all, even if the box is already full.
        var stars = isWon ? park.GetStars(report.Score) : 0;
        RewardBoxService.AddStars(context, stars);
        var box = isWon ? RewardBoxService.AddRandomBox(context, report.StadiumId) : null;
        foreach (var (ball, thrown) in report.Balls)
            account.Collection.UseUp(ball, thrown);
        MatchQuestUpdater.Count(context, report, trophies);
        AchievementService.Count(context, report.Statistics?.AchievementCounts);
        AchievementService.Count(context, AchievementType.MatchStar, stars);
        AchievementService.Count(context, AchievementType.RematchSuccess, report.IsRematch ? 1 : 0);
        AchievementService.Count(context, AchievementType.MatchCountWinning, account.Profile.Streak);
        // The initializers run from top to bottom, so UnlockParks has run before Describe lists
        // the ballparks. WithBalance is called last, after all changes to the wallet.
        return context.WithBalance(new GameResultA
        {
            PlayerId = account.Suid,
            WinningPrize = prize,
            WinningBonusPrize = bonus,
            EarnedTrophy = trophies,
            OpenedStadiums = ParkProgression.UnlockParks(context),
            Stadiums = ParkProgression.Describe(account),
            WinBoxStarCount = stars,
            WinBoxStarTotal = account.Boxes.WinBox.Stars,
            RewardBox = box is null ? null : RewardBoxService.Describe(context, box),
            Achievements = account.Achievements,
            ProfileInfo = PublicProfileFactory.Profile(context),
        });
    }
}
