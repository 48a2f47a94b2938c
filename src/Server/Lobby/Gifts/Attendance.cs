using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

namespace Server;

/// <summary>A player's progress on the attendance calendar.</summary>
sealed class AttendanceCard
{
    public int Collected { get; set; }

    public DateTime LastDay { get; set; }
}

/// <summary>The attendance calendar, with one gift a day. It starts again on the day after the last gift.</summary>
static class Attendance
{
    public static void Register(Routes routes)
    {
        routes.On<AttendanceRefreshReq>((visit, _) => Show(visit));
        routes.On<AttendanceRewardGetReq>(Take);
    }

    public static void Describe(RequestContext visit, UserDataLoadRes answer)
    {
        var board = Show(visit);
        answer.AttendanceInfos = board.AttendanceInfos;
        answer.AttendanceCount = board.AttendanceCount;
        answer.AttendanceReward = board.AttendanceReward;
        answer.AttendanceRefreshTime = board.AttendanceRefreshTime;
        answer.AttendanceRewardTime = board.AttendanceRewardTime;
    }

    static AttendanceRefreshRes Show(RequestContext visit)
    {
        var card = Renew(visit);
        return new()
        {
            AttendanceInfos = [.. visit.Prizes.AttendanceGifts.Container.Select(gift => new AttendanceInfo
            {
                AttendanceRewardType = (AttendanceRewardType)gift.AttendanceRewardType,
                RewardId = gift.BesbasicId,
                Count = gift.Count,
                NameId = NameOf(visit.Tables, gift),
            })],
            AttendanceCount = card.Collected,
            AttendanceReward = card.LastDay != visit.GiftDay,
            AttendanceRewardTime = visit.UntilGiftDay, // always sent, since the game shows it after the gift is claimed
            AttendanceRefreshTime = card.Collected == visit.Prizes.AttendanceGifts.Count ? visit.UntilGiftDay : TimeSpan.Zero,
        };
    }

    static ProtocolRes Take(RequestContext visit, AttendanceRewardGetReq request)
    {
        var card = Renew(visit);
        if (card.LastDay == visit.GiftDay)
            return Routes.Refuse(Result.DailyPresentCoolTime);
        var gift = visit.Prizes.AttendanceGifts.Container[card.Collected++];
        card.LastDay = visit.GiftDay;
        return visit.Granted(new AttendanceRewardGetRes(), Grants.Give(
            visit, Reason.Attendance,
            Gift.Unwrap(visit, Gift.TypeOf((AttendanceRewardType)gift.AttendanceRewardType), gift.BesbasicId, gift.Count)));
    }

    static AttendanceCard Renew(RequestContext visit)
    {
        var card = visit.Account.Attendance;
        if (card.LastDay != visit.GiftDay && card.Collected >= visit.Prizes.AttendanceGifts.Count)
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
