/*
 * Lets a match server look up players, charge or refund their entrance fees and book results, with
 * each change made inside Store.Change. A match begins with FindPlayer and PayEntrance, and ends
 * with either Refund or a derived class's call to Book. Derived classes decide through IsOpen who
 * may enter a ballpark, and can use Pay for prizes.
 */
using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>Gives match servers access to the players' accounts. Derived classes save the results of one game mode.</summary>
abstract class MatchAccounts(LobbyServices hall, EntranceFees entrances) : IAccounts
{
    protected LobbyServices Services => hall;

    protected EntranceFees Entrances => entrances;

    /// <summary>
    /// The pass must belong to the same player as the given suid. Otherwise, or if the account
    /// doesn't exist, the result is null.
    /// </summary>
    public Entrant? FindPlayer(string accountPass, long suid) =>
        hall.Store.FindByPass(accountPass) == suid && hall.Store.Find(suid) is { } account
            ? new(suid, PublicProfiles.Opponent(new(hall, account)), account.Collection.Balls.ToDictionary())
            {
                Level = Records.LevelOf(account),
                LastOpponents = [.. account.World.Rivals],
            }
            : null;

    public virtual Entrance? PayEntrance(long suid, int stadiumId) => hall.Store.Change<Entrance?>(suid, account =>
    {
        var (park, visit) = (ParkOf(stadiumId), new RequestContext(hall, account));
        // IsOpen is checked first, so a closed ballpark never charges a fee. Null means closed or
        // too little gold. The wallet is read after the payment, so the entrance carries the
        // reduced balance.
        return IsOpen(visit, park) && entrances.Pay(account, Reason.Entrance, park.EntranceFee, park: park.StadiumId) is { } id
            ? new(id, new(account.Wallet.Gold, account.Wallet.FreeGold), ParkRules.RoomOf(visit, stadiumId))
            : null;
    });

    public void Refund(long suid, Entrance entrance) => hall.Store.Change(suid, account =>
    {
        entrances.GiveBack(account, entrance.Id);
        return true;
    });

    protected abstract bool IsOpen(RequestContext visit, BaseballStadium park);

    /// <summary>Changes an account after a match and uses up its entrance fee.</summary>
    protected T Book<T>(long suid, Entrance entrance, Func<RequestContext, T> book) => hall.Store.Change(suid, account =>
    {
        entrances.Close(account, entrance.Id);
        return book(new(hall, account));
    });

    /// <summary>Pays a prize. Winners get a bonus that depends on their league.</summary>
    /// <returns>The bonus.</returns>
    protected static int Pay(RequestContext visit, Reason reason, int prize, bool isWon)
    {
        // With a prize of 100 and a league bonus of 20, a winner earns 120 and the method returns
        // 20. Others get the bare prize and 0 is returned.
        var bonus = isWon ? Leagues.BonusGold(visit, prize) : 0;
        visit.Wallet.Earn(reason, gold: prize + bonus);
        visit.Account.Profile.EarnedGold += prize + bonus;
        return bonus;
    }

    protected BaseballStadium ParkOf(int stadiumId) => hall.Tables.BaseballStadiumTable.Get(stadiumId)
        ?? throw new KeyNotFoundException($"There is no ballpark {stadiumId}.");
}
