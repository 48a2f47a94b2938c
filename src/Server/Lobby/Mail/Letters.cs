using Swingvale;

namespace Server;

/// <summary>The park writes to all its players: a welcome, or a thank you.</summary>
static class Letters
{
    /// <summary>Puts into the mailbox what the player hasn't got yet.</summary>
    public static void Deliver(Visit visit)
    {
        foreach (var letter in visit.Prizes.Letters.Container.Where(letter => letter.LetterId > visit.Account.LastLetter))
        {
            Mailbox.Send(visit, (MailTitle)letter.MailTitle, (ItemKind)letter.ItemType, letter.BesbasicId, letter.Count);
            visit.Account.LastLetter = letter.LetterId;
        }
    }
}
