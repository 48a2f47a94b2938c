using Swingvale;

namespace Server;

/// <summary>Adds reward boxes to a player's slots and runs their countdowns.</summary>
static class RewardBoxService
{
    /// <summary>Returns the ID of a kind of box for an occasion. <see cref="RewardBoxOccasion"/> lists the occasions.</summary>
    public static int GetBoxId(RequestContext context, RewardBoxType kind, int source) =>
        context.Tables.RewardBasicTable.Get(kind, source)?.RewardBasicId
        ?? throw new KeyNotFoundException($"The table RewardBasic has no {kind} with BoxCondition {source}.");

    /// <summary>Adds a random box for a won duel. Returns null if the player has no free slot.</summary>
    public static OwnedRewardBox? AddRandomBox(RequestContext context, int stadiumId)
    {
        var park = context.Tables.BaseballStadiumTable.Get(stadiumId)!;
        int[] kinds = [park.RewardBasicId1, park.RewardBasicId2, park.RewardBasicId3, park.RewardBasicId4, park.RewardBasicId5];
        float[] shares = [.. kinds.Zip(context.Rules.BoxPercent, static (boxId, share) => boxId > 0 ? share : 0)];
        var kind = Common.GetRandList(context.Random, shares);
        var box = kind < 0 ? null : Add(context, kinds[kind], stadiumId);
        if (box is not null)
            CountForQuests(context, kinds[kind]);
        return box;
    }

    static void CountForQuests(RequestContext context, int boxId)
    {
        QuestType? quest = (RewardBoxType)context.Tables.RewardBasicTable.Item(boxId)!.RewardBoxType switch
        {
            RewardBoxType.Silver_Box => QuestType.BattleMatchSilverBoxGet,
            RewardBoxType.Gold_Box => QuestType.BattleMatchGoldBoxGet,
            RewardBoxType.Rare_Box => QuestType.BattleMatchRareBoxGet,
            _ => null,
        };
        if (quest is { } type)
            QuestService.Count(context, type);
    }

    /// <summary>Puts a locked box into a free slot. Returns null if all slots are taken.</summary>
    public static OwnedRewardBox? Add(RequestContext context, int boxId, int stadiumId)
    {
        var inventory = context.Account.Boxes;
        if (inventory.Held.Count >= RewardBoxInventory.Slots)
            return null;
        var box = new OwnedRewardBox
        {
            Seq = ++inventory.LastSeq,
            Slot = Enumerable.Range(0, RewardBoxInventory.Slots)
                .First(slot => inventory.Held.TrueForAll(other => other.Slot != slot)),
            BoxId = boxId,
            Contents = RewardBoxContents.Draw(context, boxId, stadiumId),
            Came = context.Now,
        };
        inventory.Held.Add(box);
        return box;
    }

    /// <summary>
    /// If a box's countdown has ended, starts the countdown of another box that the player already had at that time. The new
    /// countdown begins at the end of the old one.
    /// </summary>
    static void StartDueCountdowns(RequestContext context)
    {
        var inventory = context.Account.Boxes;
        var held = inventory.Held;
        while (held.Max(static box => box.OpensAt) is { } last && last <= context.Now && last > inventory.ClockStopped
            && held.Find(box => box.OpensAt is null && box.Came < last) is { } next)
        {
            next.OpensAt = last + GetRemainingTime(context, next);
        }
    }

    /// <summary>
    /// Shortens a box's countdown. The new end can lie in the past, but it is later than the time at which the player received
    /// the next locked box. Otherwise, that box's countdown wouldn't start automatically.
    /// </summary>
    public static void ShortenCountdown(RequestContext context, OwnedRewardBox box, TimeSpan time)
    {
        var inventory = context.Account.Boxes;
        var end = box.OpensAt - time;
        if (inventory.Held.Find(static other => other.OpensAt is null) is { } next)
        {
            var earliest = (next.Came > inventory.ClockStopped ? next.Came : inventory.ClockStopped).AddTicks(1);
            end = end < earliest ? earliest : end;
        }
        box.OpensAt = end;
        box.WasQuickened = true;
    }

    /// <summary>
    /// Adds stars to the reward box for won duels. Stars are lost if the box is full, or if the player has already opened the
    /// maximum number of these boxes in the current period of 24 hours.
    /// </summary>
    public static void AddStars(RequestContext context, int stars)
    {
        var box = context.Account.Boxes.WinBox;
        box.Renew(context.Now);
        box.Stars += box.Left > 0 ? Math.Min(stars, DuelWinBoxLimits.StarsPerBox - box.Stars) : 0;
    }

    /// <summary>Returns the time until a box can be opened. For a locked box this is its full countdown.</summary>
    public static TimeSpan GetRemainingTime(RequestContext context, OwnedRewardBox box) => box.OpensAt is { } moment
        ? context.Until(moment)
        : TimeSpan.FromSeconds(context.Tables.RewardBasicTable.Item(box.BoxId)?.BoxCoolTime ?? 0);

    /// <summary>
    /// Returns the player's box with this number, or null. First starts the next box's countdown if it is due, because this may
    /// no longer be possible after the returned box has been opened.
    /// </summary>
    public static OwnedRewardBox? Find(RequestContext context, long seq)
    {
        StartDueCountdowns(context);
        return context.Account.Boxes.Held.Find(box => box.Seq == seq);
    }

    public static List<RewardBoxData> DescribeAll(RequestContext context)
    {
        StartDueCountdowns(context);
        return [.. context.Account.Boxes.Held.Select(box => Describe(context, box))];
    }

    public static RewardBoxData Describe(RequestContext context, OwnedRewardBox box) => box.Contents.FillPreview(new RewardBoxData
    {
        RewardBoxSeq = box.Seq,
        SlotIndex = box.Slot,
        RewardBasicId = box.BoxId,
        IsLocked = box.OpensAt is null,
        RemainTime = GetRemainingTime(context, box),
        AdFlag = box.WasQuickened,
    });
}
