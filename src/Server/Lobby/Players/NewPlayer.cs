/*
 * Builds a complete account in memory: Make fills in the wallet, park, first batter, gear, picture
 * and a welcome box, then returns it without storing it. BatterIn picks the batter that the card,
 * the selection and the picture share.
 */
using Swingvale;

namespace Server;

/// <summary>Creates new accounts, with everything that players start with.</summary>
static class NewPlayer
{
    public static Account Make(LobbyServices hall, long suid)
    {
        var account = new Account { Suid = suid, Created = hall.Clock.GetUtcNow() };
        var visit = new RequestContext(hall, account);
        account.Profile.Country = hall.Country;
        account.Wallet.Earn(Reason.Start, visit.Rules.StartGold, visit.Rules.StartGems);
        ParkRules.Open(visit);

        var batter = BatterIn(hall.Tables);
        account.Collection.Cards.Add(new() { Type = CardType.Batter, Id = batter, Level = 1, Count = 1 });
        account.Collection.Batter = batter;
        StarterGear.Give(hall.Tables, account.Collection);
        // The first batter must have a picture in the table, because a null from FaceOf throws
        // here.
        account.Profile.PicId = hall.Tables.ProfilePicTable.FaceOf(batter)!.PicId;

        // The tutorial starts with opening this box, so it has no countdown.
        var welcome = Boxes.IdOf(visit, RewardBoxType.Start_Box, BoxSource.Shelf);
        Boxes.Add(visit, welcome, ParkRules.Farthest(visit))!.OpensAt = visit.Now;
        return account;
    }

    /// <summary>
    /// Takes the first match in the table's own order, and throws if nothing matches.
    /// </summary>
    public static int BatterIn(TableManager tables) => tables.BatterBasicTable.Container.Values
        .First(card => card is { Enable: true, GradeType: (int)GradeType.Normal })!.BatterBasicId;
}
