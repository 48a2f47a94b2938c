using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Handles keep-alive requests, announcements, notices, terms of use and device settings.</summary>
static class News
{
    const int MostComputers = 8, LongestWord = 200;

    public static void Register(Routes routes)
    {
        routes.On<AliveReq>((visit, request) =>
            (visit.Services.Announcement ?? visit.Services.SeasonAnnouncements.Find(visit)) is { } word
                ? Tell(visit, word, request.Language)
                : new AliveRes());
        routes.On<EventListReq>((visit, _) => new EventListRes { Events = [.. visit.Services.Events] });
        routes.On<NoticeReq>(ShowNotice);
        routes.On<GraphicsOptionGetReq>(ChooseGraphics);
        routes.On<GraphicsSettingReq>(RememberGraphics);
        routes.On<TermsListReq>(TermsOfUse.List);
        routes.On<TermsConfirmReq>(TermsOfUse.Accept);
        routes.On<AccessRewardReq>(Welcome);
        routes.On<CouponReq>((_, _) => Routes.Refuse(Result.CouponNotExisted));
        routes.On<FcmRegisterReq>(RegisterForNews);
    }

    static AliveRes Tell(RequestContext visit, Announcement word, string? language) => new()
    {
        Seq = word.Number,
        Type = word.IsUrgent ? BannerType.Urgent : BannerType.Normal,
        Title = word.Title.In(language),
        Message = word.Message.In(language),
        Sub = word.BeforeTime?.In(language),
        RemainedTime = word.End is { } end ? visit.Until(end) : TimeSpan.Zero,
    };

    static ProtocolRes ShowNotice(RequestContext visit, NoticeReq request)
    {
        var (name, page) = visit.Services.Pages.Find(
            Enum.TryParse(request.Lang, out Language language) ? language : default, "_Notice");
        return new NoticeRes
        {
            Url = visit.Services.Settings.Addresses.Help + name,
            UpdateTime = page.Changed ?? default,
        };
    }

    /// <summary>
    /// Returns the graphics quality that the player last chose on this model of computer. If there is
    /// none, a suitable one is suggested.
    /// </summary>
    static ProtocolRes ChooseGraphics(RequestContext visit, GraphicsOptionGetReq request)
    {
        var model = Short(request.DeviceModel);
        var chosen = visit.Account.Profile.ChosenGraphics.Find(choice => choice.Model == model);
        return new GraphicsOptionGetRes { Level = chosen.Model is null ? (int)GraphicsRules.Suggest(model) : chosen.Level };
    }

    static ProtocolRes RememberGraphics(RequestContext visit, GraphicsSettingReq request)
    {
        var (choices, model) = (visit.Account.Profile.ChosenGraphics, Short(request.DeviceModel));
        choices.RemoveAll(choice => choice.Model == model);
        choices.Add(new(model, Math.Clamp(request.Level, (int)GraphicsOption.High, (int)GraphicsOption.Low)));
        if (choices.Count > MostComputers)
            choices.RemoveAt(0);
        return new GraphicsSettingRes();
    }

    /// <summary>
    /// Stores the address for push notifications. None are sent yet, because the game itself checks
    /// for news while it is minimised.
    /// </summary>
    static ProtocolRes RegisterForNews(RequestContext visit, FcmRegisterReq request)
    {
        visit.Account.Profile.PushAddress = Short(request.RegistrationId);
        return new FcmRegisterRes();
    }

    /// <summary>Limits the length of a text from the game, so that the account stays small.</summary>
    static string Short(string? words) => words is null ? "" : words[..Math.Min(words.Length, LongestWord)];

    /// <summary>Puts daily items and letters into the mailbox when a player opens the lobby.</summary>
    static ProtocolRes Welcome(RequestContext visit, AccessRewardReq request)
    {
        visit.Account.Profile.Language = request.Language;
        ProductDelivery.PayAllowances(visit);
        Letters.Deliver(visit);
        return new AccessRewardRes();
    }
}

/// <summary>An announcement to all players, shown over every screen.</summary>
/// <param name="Number">
/// The number of the announcement, which must be higher than the previous one. A player who has closed an
/// announcement doesn't see it again.
/// </param>
/// <param name="End">The end of the countdown in UTC, or null for no countdown.</param>
/// <param name="BeforeTime">The text before the countdown.</param>
/// <param name="IsUrgent">Whether the announcement stays visible and can't be closed.</param>
public sealed record Announcement(
    int Number, LocalizedText Title, LocalizedText Message, DateTimeOffset? End = null,
    LocalizedText? BeforeTime = null, bool IsUrgent = false);
