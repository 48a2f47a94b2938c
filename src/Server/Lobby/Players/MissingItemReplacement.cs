using Swingvale;

namespace Server;

/// <summary>Replaces items that no longer exist, because a patch was removed or a later version has dropped them.</summary>
static class MissingItemReplacement
{
    public static void Send(RequestContext visit)
    {
        SendBatter(visit.Tables, visit.Account);
        // The contents were drawn when the box was won, and don't change.
        foreach (var box in visit.Account.Boxes.Held.Where(box => !Grants.Exists(visit.Tables, ItemKind.Box, box.BoxId)))
            box.BoxId = Boxes.IdOf(visit, RewardBoxType.Silver_Box, BoxSource.Shelf);
    }

    /// <summary>Replaces a missing item in a mail with a good box, because the item was won or paid for.</summary>
    public static void Enclose(RequestContext visit, Mail mail)
    {
        if (!Grants.Exists(visit.Tables, mail.Item, mail.ItemId))
            (mail.Item, mail.ItemId, mail.Count) = (ItemKind.Box, Boxes.IdOf(visit, RewardBoxType.Rare_Box, BoxSource.Shelf), 1);
    }

    /// <summary>
    /// Selects the player's best other batter if the current one no longer exists. No match can start without a batter.
    /// </summary>
    static void SendBatter(TableManager tables, Account account)
    {
        var collection = account.Collection;
        if (CanBat(collection.Find(CardType.Batter, collection.Batter))
            || collection.Of(CardType.Batter).Where(CanBat).MaxBy(static card => card.Level) is not { Id: var next })
        {
            return;
        }
        collection.Batter = next;
        if (account.Profile.PicId != 0 && tables.ProfilePicTable.Get(account.Profile.PicId) is null) // the old batter's picture
            account.Profile.PicId = tables.ProfilePicTable.FaceOf(next)?.PicId ?? 0;

        bool CanBat(OwnedCard? card) => card is { IsUsable: true }
            && tables.BatterBasicTable.Item(card.Id) is { Enable: true }
            && tables.BatterTable.Get(card.Id, card.Level) is not null;
    }
}
