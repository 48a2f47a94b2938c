using System.Text.Json.Serialization;
using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>A mail with one item.</summary>
sealed class Mail
{
    public required long Seq { get; init; }

    public required MailTitle Kind { get; init; }

    /// <summary>A custom title, for mails whose <see cref="Kind"/> doesn't define one.</summary>
    public string Title { get; set; } = "";

    /// <summary>
    /// The package that the item belongs to, or 0. The mail shows the package's name in the player's current language.
    /// </summary>
    public int PackageId { get; init; }

    public required ItemKind Item { get; set; }

    public int ItemId { get; set; }

    public required int Count { get; set; }

    /// <summary>When the mail is deleted, or null for mails from packages, which never expire.</summary>
    public DateTimeOffset? Expires { get; init; }

    /// <summary>Whether the item was bought for money.</summary>
    public bool IsBought { get; init; }

    [JsonIgnore] public MailBoxTab Tab => Expires is null ? MailBoxTab.System : MailBoxTab.Normal;
}

static class Mailbox
{
    public static void Register(Routes routes)
    {
        routes.On<MailBoxListGetReq>(Show);
        routes.On<MailBoxRewardAcceptReq>(Accept);
    }

    public static void Send(
        RequestContext visit, MailTitle kind, ItemKind item, int itemId, int count, int packageId = 0, bool isBought = false) =>
        visit.Account.Mails.Add(new()
        {
            Seq = ++visit.Account.LastMail,
            Kind = kind,
            PackageId = packageId,
            Item = item,
            ItemId = itemId,
            Count = count,
            Expires = kind == MailTitle.Package ? null : visit.Now.AddDays(visit.Rules.MailDays),
            IsBought = isBought,
        });

    static ProtocolRes Show(RequestContext visit, MailBoxListGetReq request)
    {
        visit.Account.Mails.RemoveAll(mail => mail.Expires <= visit.Now);
        visit.Account.Mails.ForEach(mail => MissingItemReplacement.Enclose(visit, mail));
        return new MailBoxListGetRes
        {
            Mails = [.. visit.Account.Mails.Select(mail => new PlayerMail
            {
                Seq = mail.Seq,
                MailBoxTab = mail.Tab,
                MailTitle = mail.Kind,
                Title = visit.Prizes.Packages.Container.Find(row => row.ProductId == mail.PackageId) is { } package
                    ? Catalogue.NameOf(visit, package) : mail.Title,
                ItemType = mail.Item,
                ItemId = mail.ItemId,
                ItemCount = mail.Count,
                RemainingTime = mail.Expires is { } end ? visit.Until(end) : TimeSpan.Zero,
            })],
        };
    }

    static ProtocolRes Accept(RequestContext visit, MailBoxRewardAcceptReq request)
    {
        if (visit.Account.Mails.Find(mail => mail.Seq == request.Seq) is not { } mail)
            return Routes.Refuse(request.Seq <= visit.Account.LastMail ? Result.MailAlreadyAccepted : Result.MailExpired);
        if (mail.Expires <= visit.Now)
            return Routes.Refuse(Result.MailExpired);
        visit.Account.Mails.Remove(mail);
        var item = new ItemData { ItemType = mail.Item, BesBasicId = mail.ItemId, Count = mail.Count };
        var items = Grants.Give(visit, mail.IsBought ? Reason.RealMoney : Reason.Mail, item);
        return visit.Granted(new MailBoxRewardAcceptRes(), items);
    }
}
