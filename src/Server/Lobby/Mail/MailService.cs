using System.Text.Json.Serialization;
using Swingvale;
using SwingvaleGame;

namespace Server;

sealed class Mail
{
    public required long Seq { get; init; }

    public required MailTitle Kind { get; init; }

    /// <summary>A custom title, for mails whose <see cref="Kind"/> doesn't define one.</summary>
    public string Title { get; set; } = "";

    /// <summary>The package that the item belongs to, or 0. Its name is the title of the mail.</summary>
    public int PackageId { get; init; }

    public required ItemKind Item { get; set; }

    public int ItemId { get; set; }

    public required int Count { get; set; }

    /// <summary>When the mail is deleted, or null for mails from packages, which never expire.</summary>
    public DateTimeOffset? Expires { get; init; }

    /// <summary>Whether the item was paid for with toy money, which replaces real money in the shop.</summary>
    public bool IsBought { get; init; }

    [JsonIgnore] public MailBoxTab Tab => Expires is null ? MailBoxTab.System : MailBoxTab.Normal;
}

static class MailService
{
    public static void Register(RequestRouter routes)
    {
        routes.On<MailBoxListGetReq>(Show);
        routes.On<MailBoxRewardAcceptReq>(Accept);
    }

    public static void Send(
        RequestContext context, MailTitle kind, ItemKind item, int itemId, int count, int packageId = 0, bool isBought = false) =>
        context.Account.Mails.Add(new()
        {
            Seq = ++context.Account.LastMail,
            Kind = kind,
            PackageId = packageId,
            Item = item,
            ItemId = itemId,
            Count = count,
            Expires = kind == MailTitle.Package ? null : context.Now.AddDays(context.Rules.MailDays),
            IsBought = isBought,
        });

    static ProtocolRes Show(RequestContext context, MailBoxListGetReq request)
    {
        context.Account.Mails.RemoveAll(mail => mail.Expires <= context.Now);
        context.Account.Mails.ForEach(mail => RemovedItemReplacer.ReplaceInMail(context, mail));
        return new MailBoxListGetRes
        {
            Mails = [.. context.Account.Mails.Select(mail => new PlayerMail
            {
                Seq = mail.Seq,
                MailBoxTab = mail.Tab,
                MailTitle = mail.Kind,
                Title = context.ServerTables.Packages.Container.Find(row => row.ProductId == mail.PackageId) is { } package
                    ? ShopCatalogue.NameOf(context, package) : mail.Title,
                ItemType = mail.Item,
                ItemId = mail.ItemId,
                ItemCount = mail.Count,
                RemainingTime = mail.Expires is { } end ? context.Until(end) : TimeSpan.Zero,
            })],
        };
    }

    static ProtocolRes Accept(RequestContext context, MailBoxRewardAcceptReq request)
    {
        if (context.Account.Mails.Find(mail => mail.Seq == request.Seq) is not { } mail)
        {
            return RequestRouter.Refuse(
                request.Seq <= context.Account.LastMail ? Result.MailAlreadyAccepted : Result.MailExpired);
        }

        if (mail.Expires <= context.Now)
            return RequestRouter.Refuse(Result.MailExpired);
        context.Account.Mails.Remove(mail);
        var item = new ItemData { ItemType = mail.Item, BesBasicId = mail.ItemId, Count = mail.Count };
        var items = ItemGranter.Give(context, mail.IsBought ? WalletChangeReason.RealMoney : WalletChangeReason.Mail, item);
        return context.WithItems(new MailBoxRewardAcceptRes(), items);
    }
}
