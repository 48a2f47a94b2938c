using Swingvale;

namespace Server;

/// <summary>Mails with gifts that the game sends to every player, such as a welcome gift.</summary>
static class Letters
{
    /// <summary>Adds the letters that the player hasn't received yet to the mailbox.</summary>
    public static void Deliver(RequestContext visit)
    {
        foreach (var letter in visit.Prizes.Letters.Container.Where(letter => letter.LetterId > visit.Account.LastLetter))
        {
            Mailbox.Send(visit, (MailTitle)letter.MailTitle, (ItemKind)letter.ItemType, letter.BesbasicId, letter.Count);
            visit.Account.LastLetter = letter.LetterId;
        }
    }
}
