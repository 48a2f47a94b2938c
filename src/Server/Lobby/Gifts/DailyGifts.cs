using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>The series of gifts for one day. Each gift becomes available some time after the previous one was claimed.</summary>
static class DailyGifts
{
    public static List<DailyReward> Describe(RequestContext context)
    {
        var progress = Renew(context);
        return [.. context.ServerTables.DailyGifts.Container.Select((gift, index) => new DailyReward
        {
            RewardType = (DailyRewardType)gift.DailyRewardType,
            Count = gift.Count,
            Point = context.Rules.DailyGiftPoints,
            State = index < progress.GiftsTaken ? DailyRewardState.AlreadyRewarded
                : index > progress.GiftsTaken ? DailyRewardState.Locked
                : progress.NextGift > context.Now ? DailyRewardState.Waiting
                : DailyRewardState.CanReward,
            RemainTime = index == progress.GiftsTaken ? context.Until(progress.NextGift) : TimeSpan.Zero,
        })];
    }

    /// <summary>Claims the next gift and returns its contents, or returns null if no gift is available now.</summary>
    public static List<ItemData>? Take(RequestContext context)
    {
        var progress = Renew(context);
        var gifts = context.ServerTables.DailyGifts.Container;
        if (progress.GiftsTaken >= gifts.Count || progress.NextGift > context.Now)
            return null;
        var gift = gifts[progress.GiftsTaken++];
        if (progress.GiftsTaken < gifts.Count)
            progress.NextGift = context.Now + WaitFor(context, progress.GiftsTaken);
        progress.Points += context.Rules.DailyGiftPoints;
        var type = RewardToItemConverter.TypeOf((DailyRewardType)gift.DailyRewardType);
        var box = RewardBoxService.GetBoxId(context, RewardBoxType.Daily_Box, RewardBoxOccasion.General);
        return ItemGranter.Give(
            context, WalletChangeReason.DailyGift, RewardToItemConverter.ToItems(context, type, box, gift.Count));
    }

    static QuestProgress Renew(RequestContext context)
    {
        var progress = context.Account.Quests;
        if (progress.GiftDay == context.GiftDay)
            return progress;
        (progress.GiftDay, progress.GiftsTaken) = (context.GiftDay, 0);
        progress.NextGift = context.Now + WaitFor(context, gift: 0);
        return progress;
    }

    /// <summary>
    /// Returns the wait before a gift becomes available. Late in the day the wait is shorter, so that all gifts can still be
    /// claimed.
    /// </summary>
    /// <param name="gift">The index of the gift.</param>
    static TimeSpan WaitFor(RequestContext context, int gift)
    {
        var gifts = context.ServerTables.DailyGifts.Container;
        var (wait, share) = (TimeSpan.FromMinutes(gifts[gift].WaitMinutes), context.UntilGiftDay / (gifts.Count - gift + 1));
        return wait < share ? wait : share;
    }
}
