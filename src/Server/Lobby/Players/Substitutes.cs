using Swingvale;

namespace Server;

/// <summary>
/// A thing may have come with a patch and gone with it, or a later version of the game has dropped it. Then another one takes
/// its place.
/// </summary>
static class Substitutes
{
    public static void Send(Visit visit)
    {
        SendBatter(visit.Tables, visit.Account);
        // What is in a box was drawn when it was won, and stays.
        foreach (var box in visit.Account.Boxes.Held.Where(box => !Grants.Exists(visit.Tables, ItemKind.Box, box.BoxId)))
            box.BoxId = Boxes.IdOf(visit, RewardBoxType.Silver_Box, BoxPlace.Shelf);
    }

    /// <summary>What nobody can take out of a letter any more was won or paid for: a good box comes instead.</summary>
    public static void Enclose(Visit visit, Mail mail)
    {
        if (!Grants.Exists(visit.Tables, mail.Item, mail.ItemId))
            (mail.Item, mail.ItemId, mail.Count) = (ItemKind.Box, Boxes.IdOf(visit, RewardBoxType.Rare_Box, BoxPlace.Shelf), 1);
    }

    /// <summary>The best of the player's others bats: no match begins without a batter.</summary>
    static void SendBatter(TableManager tables, Account account)
    {
        var collection = account.Collection;
        if (CanBat(collection.Find(CardType.Batter, collection.Batter))
            || collection.Of(CardType.Batter).Where(CanBat).MaxBy(static card => card.Level) is not { Id: var next })
        {
            return;
        }
        collection.Batter = next;
        if (account.Profile.PicId != 0 && tables.ProfilePicTable.Get(account.Profile.PicId) is null) // the other one's face
            account.Profile.PicId = tables.ProfilePicTable.FaceOf(next)?.PicId ?? 0;

        bool CanBat(OwnedCard? card) => card is { IsUsable: true }
            && tables.BatterBasicTable.Item(card.Id) is { Enable: true }
            && tables.BatterTable.Get(card.Id, card.Level) is not null;
    }
}
