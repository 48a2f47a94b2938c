using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>Gives match servers access to the players' accounts. Each derived class saves the results of one game mode.</summary>
abstract class MatchResultService(LobbyServices services, AccountStore store, EntranceFeeService fees) : IMatchEntryService
{
    protected LobbyServices Services => services;

    protected AccountStore Store => store;

    protected EntranceFeeService Fees => fees;

    public Entrant? FindPlayer(string accountPass, long suid) =>
        store.FindByPass(accountPass) == suid && store.Find(suid) is { } account
            ? new(suid, PublicProfileFactory.Opponent(new(services, account)), account.Collection.Balls.ToDictionary())
            {
                Level = PlayerStatisticsUpdater.GetBattingLevel(account),
                LastOpponents = [.. account.World.Rivals],
            }
            : null;

    public virtual PaidEntranceFee? PayEntrance(long suid, int stadiumId) => store.Change<PaidEntranceFee?>(suid, account =>
    {
        var (park, context) = (ParkOf(stadiumId), new RequestContext(services, account));
        return IsOpen(context, park)
            && fees.Pay(account, WalletChangeReason.Entrance, park.EntranceFee, park: park.StadiumId) is { } id
            ? new(id, new(account.Wallet.Gold, account.Wallet.FreeGold), ParkProgression.GetTrophyLimits(context, stadiumId))
            : null;
    });

    public void Refund(long suid, PaidEntranceFee entrance) =>
        store.Change(suid, account => fees.Refund(account, entrance.Id));

    protected abstract bool IsOpen(RequestContext context, BaseballStadium park);

    /// <summary>Saves the result of a match in the player's account. After that, the entrance fee can't be refunded.</summary>
    protected T SaveResult<T>(
        long suid, PaidEntranceFee entrance, Func<RequestContext, T> settle) => store.Change(suid, account =>
    {
        fees.Close(account, entrance.Id);
        return settle(new(services, account));
    });

    /// <summary>Pays a prize, with a bonus for winners that depends on their league. Returns the bonus.</summary>
    protected static int Pay(RequestContext context, WalletChangeReason reason, int prize, bool isWon)
    {
        var bonus = isWon ? LeagueService.BonusGold(context, prize) : 0;
        context.Wallet.Earn(reason, gold: prize + bonus);
        context.Account.Profile.EarnedGold += prize + bonus;
        return bonus;
    }

    protected BaseballStadium ParkOf(int stadiumId) => services.Tables.BaseballStadiumTable.Get(stadiumId)
        ?? throw new KeyNotFoundException($"There is no ballpark {stadiumId}.");
}
