using Swingvale;

namespace Server;

/// <summary>Mails with gifts that the game sends to every player, such as a welcome gift.</summary>
static class GiftMails
{
    public static void Deliver(RequestContext context)
    {
        foreach (var letter in context.ServerTables.Letters.Container.Where(row => row.LetterId > context.Account.LastLetter))
        {
            MailService.Send(context, (MailTitle)letter.MailTitle, (ItemKind)letter.ItemType, letter.BesbasicId, letter.Count);
            context.Account.LastLetter = letter.LetterId;
        }
    }
}
