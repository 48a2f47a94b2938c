using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>The series of gifts for one day. Each gift becomes available some time after the previous one was claimed.</summary>
static class DailyGifts
{
    public static List<DailyReward> Describe(RequestContext visit)
    {
        var book = Renew(visit);
        return [.. visit.Prizes.DailyGifts.Container.Select((gift, place) => new DailyReward
        {
            RewardType = (DailyRewardType)gift.DailyRewardType,
            Count = gift.Count,
            Point = visit.Rules.DailyGiftPoints,
            State = place < book.GiftsTaken ? DailyRewardState.AlreadyRewarded
                : place > book.GiftsTaken ? DailyRewardState.Locked
                : book.NextGift > visit.Now ? DailyRewardState.Waiting
                : DailyRewardState.CanReward,
            RemainTime = place == book.GiftsTaken ? visit.Until(book.NextGift) : TimeSpan.Zero,
        })];
    }

    /// <returns>The contents of the gift, or null if none is available yet.</returns>
    public static List<ItemData>? Take(RequestContext visit)
    {
        var book = Renew(visit);
        var gifts = visit.Prizes.DailyGifts.Container;
        if (book.GiftsTaken >= gifts.Count || book.NextGift > visit.Now)
            return null;
        var gift = gifts[book.GiftsTaken++];
        if (book.GiftsTaken < gifts.Count)
            book.NextGift = visit.Now + WaitFor(visit, book.GiftsTaken);
        book.Points += visit.Rules.DailyGiftPoints;
        var type = Gift.TypeOf((DailyRewardType)gift.DailyRewardType);
        var box = Boxes.IdOf(visit, RewardBoxType.Daily_Box, BoxSource.Shelf);
        return Grants.Give(visit, Reason.DailyGift, Gift.Unwrap(visit, type, box, gift.Count));
    }

    static QuestProgress Renew(RequestContext visit)
    {
        var book = visit.Account.Quests;
        if (book.GiftDay == visit.GiftDay)
            return book;
        (book.GiftDay, book.GiftsTaken) = (visit.GiftDay, 0);
        book.NextGift = visit.Now + WaitFor(visit, gift: 0);
        return book;
    }

    /// <summary>
    /// Returns the wait before a gift becomes available. Near the end of the day, the remaining time is divided among the
    /// remaining gifts, so that all of them can still be claimed.
    /// </summary>
    /// <param name="gift">The index of the gift.</param>
    static TimeSpan WaitFor(RequestContext visit, int gift)
    {
        var gifts = visit.Prizes.DailyGifts.Container;
        var (wait, share) = (TimeSpan.FromMinutes(gifts[gift].WaitMinutes), visit.UntilGiftDay / (gifts.Count - gift + 1));
        return wait < share ? wait : share;
    }
}
