using Swingvale;
using SwingvaleGame;

namespace Server;

/// <summary>Small talk between the game and the lobby: signs of life, terms, notices, settings.</summary>
static class News
{
    static readonly DateTime noticeWritten = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public static void Register(Routes routes)
    {
        routes.On<AliveReq>((_, _) => new AliveRes());
        routes.On<EventListReq>((_, _) => new EventListRes { Events = [] });
        routes.On<NoticeReq>(ShowNotice);
        routes.On<GraphicsOptionGetReq>(ChooseGraphics);
        routes.On<GraphicsSettingReq>(RememberGraphics);
        routes.On<TermsListReq>(TermsOfUse.List);
        routes.On<TermsConfirmReq>(TermsOfUse.Accept);
        routes.On<AccessRewardReq>(Welcome);
        routes.On<CouponReq>((_, _) => Routes.Refuse(Result.CouponNotExisted));
        routes.On<FcmRegisterReq>((_, _) => new FcmRegisterRes()); // nobody sends anything to a desktop
    }

    static ProtocolRes ShowNotice(Visit visit, NoticeReq request) => new NoticeRes
    {
        Url = $"{visit.Hall.Settings.Addresses.Help}{Uri.EscapeDataString(request.Lang ?? "")}_Notice.html",
        UpdateTime = noticeWritten,
    };

    /// <summary>What the player chose last; at first the middle.</summary>
    static ProtocolRes ChooseGraphics(Visit visit, GraphicsOptionGetReq request) =>
        new GraphicsOptionGetRes { Level = visit.Account.Profile.Graphics ?? (int)GraphicsOption.Medium };

    static ProtocolRes RememberGraphics(Visit visit, GraphicsSettingReq request)
    {
        visit.Account.Profile.Graphics = Math.Clamp(request.Level, (int)GraphicsOption.High, (int)GraphicsOption.Low);
        return new GraphicsSettingRes();
    }

    /// <summary>Whoever comes back finds what is due to him in the mailbox.</summary>
    static ProtocolRes Welcome(Visit visit, AccessRewardReq request)
    {
        visit.Account.Profile.Language = request.Language;
        Goods.PayAllowances(visit);
        return new AccessRewardRes();
    }
}
