using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Handles small requests, such as keep-alive requests, announcements, terms of use and device settings.</summary>
static class NewsService
{
    const int MaxComputers = 8, MaxTextLength = 200;

    public static void Register(RequestRouter routes)
    {
        routes.On<AliveReq>((context, request) =>
            (context.Services.Announcement ?? context.Services.SeasonAnnouncements.Find(context)) is { } announcement
                ? Describe(context, announcement, request.Language)
                : new AliveRes());
        routes.On<EventListReq>((context, _) => new EventListRes { Events = [.. context.Services.Events] });
        routes.On<NoticeReq>(ShowNotice);
        routes.On<GraphicsOptionGetReq>(ChooseGraphics);
        routes.On<GraphicsSettingReq>(SaveGraphics);
        routes.On<TermsListReq>(TermsOfUseService.List);
        routes.On<TermsConfirmReq>(TermsOfUseService.Accept);
        routes.On<AccessRewardReq>(DeliverMail);
        routes.On<CouponReq>((_, _) => RequestRouter.Refuse(Result.CouponNotExisted));
        routes.On<FcmRegisterReq>(RegisterForPush);
    }

    static AliveRes Describe(RequestContext context, Announcement announcement, string? language) => new()
    {
        Seq = announcement.Number,
        Type = announcement.IsUrgent ? BannerType.Urgent : BannerType.Normal,
        Title = announcement.Title.GetText(language),
        Message = announcement.Message.GetText(language),
        Sub = announcement.BeforeTime?.GetText(language),
        RemainedTime = announcement.End is { } end ? context.Until(end) : TimeSpan.Zero,
    };

    static ProtocolRes ShowNotice(RequestContext context, NoticeReq request)
    {
        var (name, page) = context.Services.Pages.Find(
            Enum.TryParse(request.Lang, out Language language) ? language : default, "_Notice");
        return new NoticeRes
        {
            Url = context.Services.Settings.Addresses.Help + name,
            UpdateTime = page.Changed ?? default,
        };
    }

    /// <summary>Returns the graphics quality last chosen on this model of computer, or a suggestion if there is none.</summary>
    static ProtocolRes ChooseGraphics(RequestContext context, GraphicsOptionGetReq request)
    {
        var model = Truncate(request.DeviceModel);
        var chosen = context.Account.Profile.ChosenGraphics.Find(choice => choice.Model == model);
        return new GraphicsOptionGetRes { Level = chosen.Model is null ? (int)GraphicsDefaults.GetDefault(model) : chosen.Level };
    }

    static ProtocolRes SaveGraphics(RequestContext context, GraphicsSettingReq request)
    {
        var (choices, model) = (context.Account.Profile.ChosenGraphics, Truncate(request.DeviceModel));
        choices.RemoveAll(choice => choice.Model == model);
        choices.Add(new(model, Math.Clamp(request.Level, (int)GraphicsOption.High, (int)GraphicsOption.Low)));
        if (choices.Count > MaxComputers)
            choices.RemoveAt(0);
        return new GraphicsSettingRes();
    }

    /// <summary>Stores the address for push notifications, which these servers don't send.</summary>
    static ProtocolRes RegisterForPush(RequestContext context, FcmRegisterReq request)
    {
        context.Account.Profile.PushAddress = Truncate(request.RegistrationId);
        return new FcmRegisterRes();
    }

    /// <summary>Limits the length of a text from the game, so that the account stays small.</summary>
    static string Truncate(string? text) => text is null ? "" : text[..Math.Min(text.Length, MaxTextLength)];

    /// <summary>Puts daily items that are due and new gifts into the mailbox.</summary>
    static ProtocolRes DeliverMail(RequestContext context, AccessRewardReq request)
    {
        context.Account.Profile.Language = request.Language;
        ProductDelivery.SendDueItems(context);
        GiftMails.Deliver(context);
        return new AccessRewardRes();
    }
}

/// <summary>An announcement that all players see in a banner.</summary>
/// <param name="Number">
/// The number of the announcement. It must differ from the previous one, so that the game shows a new announcement even if the
/// player has closed the previous one.
/// </param>
/// <param name="End">The end of the countdown, or null for no countdown.</param>
/// <param name="BeforeTime">The text before the countdown.</param>
/// <param name="IsUrgent">Whether the announcement is marked as urgent and can't be closed.</param>
public sealed record Announcement(
    int Number, LocalizedText Title, LocalizedText Message, DateTimeOffset? End = null,
    LocalizedText? BeforeTime = null, bool IsUrgent = false);
