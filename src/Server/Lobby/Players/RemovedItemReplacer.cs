using Swingvale;

namespace Server;

/// <summary>Replaces items that no longer exist, because a patch was removed or a later version has dropped them.</summary>
static class RemovedItemReplacer
{
    public static void ReplaceAll(RequestContext context)
    {
        ReplaceBatter(context.Tables, context.Account);
        // Turn boxes of a missing kind into silver boxes. Their contents were already drawn and don't change.
        foreach (var box in context.Account.Boxes.Held.Where(box => !ItemGranter.Exists(context.Tables, ItemKind.Box, box.BoxId)))
            box.BoxId = RewardBoxService.GetBoxId(context, RewardBoxType.Silver_Box, RewardBoxOccasion.General);
    }

    /// <summary>Replaces a missing item in a mail with a rare box, so that the player still gets something valuable.</summary>
    public static void ReplaceInMail(RequestContext context, Mail mail)
    {
        if (!ItemGranter.Exists(context.Tables, mail.Item, mail.ItemId))
        {
            (mail.Item, mail.ItemId, mail.Count) =
                (ItemKind.Box, RewardBoxService.GetBoxId(context, RewardBoxType.Rare_Box, RewardBoxOccasion.General), 1);
        }
    }

    /// <summary>Selects the batter with the highest level if the current one no longer exists. Matches need a batter.</summary>
    static void ReplaceBatter(TableManager tables, Account account)
    {
        var collection = account.Collection;
        if (CanBat(collection.Find(CardType.Batter, collection.Batter))
            || collection.Of(CardType.Batter).Where(CanBat).MaxBy(static card => card.Level) is not { Id: var next })
        {
            return;
        }
        collection.Batter = next;
        if (account.Profile.PicId != 0 && tables.ProfilePicTable.Get(account.Profile.PicId) is null)
            account.Profile.PicId = tables.ProfilePicTable.GetForBatter(next)?.PicId ?? 0;

        bool CanBat(OwnedCard? card) => card is { IsUsable: true }
            && tables.BatterBasicTable.Item(card.Id) is { Enable: true }
            && tables.BatterTable.Get(card.Id, card.Level) is not null;
    }
}
