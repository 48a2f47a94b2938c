using Swingvale;

namespace Server;

/// <summary>What everybody begins with.</summary>
static class NewPlayer
{
    public static Account Make(LobbyHall hall, long suid)
    {
        var account = new Account { Suid = suid, Created = hall.Clock.GetUtcNow() };
        var visit = new Visit(hall, account);
        account.Profile.Country = hall.Country;
        account.Wallet.Earn(Reason.Start, visit.Rules.StartGold, visit.Rules.StartGems);
        ParkRules.Open(visit);

        var batter = BatterIn(hall.Tables);
        account.Collection.Cards.Add(new() { Type = CardType.Batter, Id = batter, Level = 1, Count = 1 });
        account.Collection.Batter = batter;
        StarterGear.Give(hall.Tables, account.Collection);
        account.Profile.PicId = hall.Tables.ProfilePicTable.FaceOf(batter)!.PicId;

        // The first thing that a player does is to open a box: it doesn't wait.
        var welcome = Boxes.IdOf(visit, RewardBoxType.Start_Box, BoxPlace.Shelf);
        Boxes.Add(visit, welcome, ParkRules.Farthest(visit))!.OpensAt = visit.Now;
        return account;
    }

    public static int BatterIn(TableManager tables) => tables.BatterBasicTable.Container.Values
        .First(card => card is { Enable: true, GradeType: (int)GradeType.Normal })!.BatterBasicId;
}
