using Swingvale;

namespace Server;

/// <summary>
/// A batter may have come with a patch and gone with it, or a later version of the game has dropped them. Then the best of the
/// player's others takes over: no match begins without a batter.
/// </summary>
static class Substitute
{
    public static void Send(TableManager tables, Account account)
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
