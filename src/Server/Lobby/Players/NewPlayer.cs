using Swingvale;

namespace Server;

/// <summary>What everybody begins with.</summary>
static class NewPlayer
{
    const int Gold = 1000;
    const int Gems = 50;

    public static Account Make(LobbyHall hall, long suid)
    {
        var account = new Account { Suid = suid, Created = hall.Clock.GetUtcNow() };
        var visit = new Visit(hall, account);
        account.Wallet.Earn(Reason.Start, Gold, Gems);
        ParkRules.Open(visit);

        var batter = hall.Tables.BatterBasicTable.Container.Values.First(card => card is { Enable: true, GradeType: (int)GradeType.Normal })!;
        account.Collection.Cards.Add(new() { Type = CardType.Batter, Id = batter.BatterBasicId, Level = 1, Count = 1 });
        account.Collection.Batter = batter.BatterBasicId;
        account.Profile.PicId = hall.Tables.ProfilePicTable.Container.First(picture => picture.BatterBasicId == batter.BatterBasicId).PicId;

        // The first thing that a player does is to open a box: it doesn't wait.
        var welcome = hall.Tables.RewardBasicTable.Container.Values.First(box => box!.RewardBoxType == (int)BoxKind.StartBox)!;
        Boxes.Add(visit, welcome.RewardBasicId, ParkRules.Farthest(visit))!.OpensAt = visit.Now;
        return account;
    }
}
