using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

sealed class AttendanceProgress
{
    public int Collected { get; set; }

    public DateTime LastDay { get; set; }
}

/// <summary>The attendance calendar, with one gift a day. It starts again on the day after the last gift.</summary>
static class AttendanceService
{
    public static void Register(RequestRouter routes)
    {
        routes.On<AttendanceRefreshReq>((context, _) => Show(context));
        routes.On<AttendanceRewardGetReq>(Take);
    }

    public static void Describe(RequestContext context, UserDataLoadRes answer)
    {
        var calendar = Show(context);
        answer.AttendanceInfos = calendar.AttendanceInfos;
        answer.AttendanceCount = calendar.AttendanceCount;
        answer.AttendanceReward = calendar.AttendanceReward;
        answer.AttendanceRefreshTime = calendar.AttendanceRefreshTime;
        answer.AttendanceRewardTime = calendar.AttendanceRewardTime;
    }

    static AttendanceRefreshRes Show(RequestContext context)
    {
        var card = Renew(context);
        return new()
        {
            AttendanceInfos = [.. context.ServerTables.AttendanceGifts.Container.Select(gift => new AttendanceInfo
            {
                AttendanceRewardType = (AttendanceRewardType)gift.AttendanceRewardType,
                RewardId = gift.BesbasicId,
                Count = gift.Count,
                NameId = NameOf(context.Tables, gift),
            })],
            AttendanceCount = card.Collected,
            AttendanceReward = card.LastDay != context.GiftDay,
            AttendanceRewardTime = context.UntilGiftDay,
            AttendanceRefreshTime = card.Collected == context.ServerTables.AttendanceGifts.Count
                ? context.UntilGiftDay : TimeSpan.Zero,
        };
    }

    static ProtocolRes Take(RequestContext context, AttendanceRewardGetReq request)
    {
        var card = Renew(context);
        if (card.LastDay == context.GiftDay)
            return RequestRouter.Refuse(Result.DailyPresentCoolTime);
        var gift = context.ServerTables.AttendanceGifts.Container[card.Collected++];
        card.LastDay = context.GiftDay;
        var type = RewardToItemConverter.TypeOf((AttendanceRewardType)gift.AttendanceRewardType);
        return context.WithItems(new AttendanceRewardGetRes(), ItemGranter.Give(
            context, WalletChangeReason.Attendance,
            RewardToItemConverter.ToItems(context, type, gift.BesbasicId, gift.Count)));
    }

    static AttendanceProgress Renew(RequestContext context)
    {
        var card = context.Account.Attendance;
        if (card.LastDay != context.GiftDay && card.Collected >= context.ServerTables.AttendanceGifts.Count)
            card.Collected = 0;
        return card;
    }

    static int NameOf(TableManager tables, AttendanceGift gift) => (AttendanceRewardType)gift.AttendanceRewardType switch
    {
        AttendanceRewardType.Ball => tables.ConsumableBallBasicTable.Item(gift.BesbasicId)?.ConsumableBallNameId ?? 0,
        AttendanceRewardType.Box => tables.RewardBasicTable.Item(gift.BesbasicId)?.BoxNameId ?? 0,
        var type => tables.QuestDailyRewardBasicTable.Container[(int)type - 1].ItemNameId,
    };
}
