using Swingvale;
using SwingvaleTable;
using SwingvaleTournament;

namespace Server;

/// <summary>Saves the results of tournament cups to the players' accounts.</summary>
sealed class CupResultService(LobbyServices services, AccountStore store, EntranceFeeService fees)
    : MatchResultService(services, store, fees), ICupResultService
{
    public TimeSpan VideoLength => TimeSpan.FromSeconds(Services.ServerTables.Rules.VideoSeconds);

    /// <summary>
    /// Charges the entrance fee. The last round of the Masters Cup costs a ticket, or gems for players without a ticket.
    /// </summary>
    public override PaidEntranceFee? PayEntrance(long suid, int stadiumId)
    {
        if (!CupParks.IsMastersLast(Services.Tables, stadiumId))
            return base.PayEntrance(suid, stadiumId);
        return Store.Change<PaidEntranceFee?>(suid, account =>
        {
            var hasTicket = account.Modes.HasMastersTicket;
            var gems = hasTicket ? 0 : Services.ServerTables.Rules.MastersSkipGems;
            if (Fees.Pay(account, WalletChangeReason.Entrance, gems: gems, isTicket: hasTicket) is not { } id)
                return null;
            account.Modes.HasMastersTicket = false;
            return new(id, new(account.Wallet.Gold, account.Wallet.FreeGold));
        });
    }

    public void ThrowBall(long suid) =>
        Store.Change(suid, static account => account.Collection.UseUp(account.Collection.Ball, 1));

    public GameResultA Count(
        long suid, BattingSkillRating rating, IGameResultRequest? statistics) => Store.Change(suid, account =>
    {
        var context = new RequestContext(Services, account);
        PlayerStatisticsUpdater.UpdateBattingLevel(account, rating);
        PlayerStatisticsUpdater.UpdateBests(account.Profile, statistics);
        AchievementService.Count(context, statistics?.AchievementCounts);
        MatchQuestUpdater.CountCupMatch(context, statistics);
        return new GameResultA { Achievements = account.Achievements, ProfileInfo = PublicProfileFactory.Profile(context) };
    });

    public TournamentResult Settle(long suid, CupResult report) => SaveResult(suid, report.EntranceFee, context =>
    {
        var park = ParkOf(report.StadiumId);
        var prize = (report.Step, report.Outcome) switch
        {
            (TournamentStep.Final, WinLoseType.Win) => park.WinGold,
            (TournamentStep.Final, WinLoseType.Draw) => park.WinGold / 2,
            (TournamentStep.Final, WinLoseType.Lose) => park.EntranceFee, // a losing finalist wins the amount of the entrance fee
            _ => 0,
        };
        var bonus = Pay(context, WalletChangeReason.Tournament, prize, report.IsWon);
        if (report.IsWon)
            CupService.Win(context, park.StadiumId);
        return context.WithBalance(new TournamentResult { WinningPrize = prize, WinningBonusPrize = bonus });
    });

    public DoubleRewardA DoublePrize(long suid, long prize) => Store.Change(suid, account =>
    {
        account.Wallet.Earn(WalletChangeReason.Video, gold: prize);
        account.Profile.EarnedGold += prize;
        return new RequestContext(Services, account).WithBalance(new DoubleRewardA { Gold = prize });
    });

    protected override bool IsOpen(RequestContext context, BaseballStadium park) => park.Enable;
}
