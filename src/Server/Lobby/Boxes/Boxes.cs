using Swingvale;

namespace Server;

/// <summary>Adds reward boxes to a player's slots and runs their countdowns.</summary>
static class Boxes
{
    /// <summary>Returns the ID of a box for an occasion, which is one of the <see cref="BoxSource"/> constants.</summary>
    public static int IdOf(RequestContext visit, RewardBoxType kind, int place) =>
        visit.Tables.RewardBasicTable.Get(kind, place)?.RewardBasicId
        ?? throw new KeyNotFoundException($"The table RewardBasic has no {kind} with BoxCondition {place}.");

    /// <summary>Adds a random box for a won duel. Returns null if the player has no free slot.</summary>
    public static HeldBox? Drop(RequestContext visit, int stadiumId)
    {
        var park = visit.Tables.BaseballStadiumTable.Get(stadiumId)!;
        int[] kinds = [park.RewardBasicId1, park.RewardBasicId2, park.RewardBasicId3, park.RewardBasicId4, park.RewardBasicId5];
        float[] shares = [.. kinds.Zip(visit.Rules.BoxPercent, static (boxId, share) => boxId > 0 ? share : 0)];
        var kind = Common.GetRandList(visit.Random, shares);
        var box = kind < 0 ? null : Add(visit, kinds[kind], stadiumId);
        if (box is not null)
            CountForQuests(visit, kinds[kind]);
        return box;
    }

    static void CountForQuests(RequestContext visit, int boxId)
    {
        QuestType? quest = (RewardBoxType)visit.Tables.RewardBasicTable.Item(boxId)!.RewardBoxType switch
        {
            RewardBoxType.Silver_Box => QuestType.BattleMatchSilverBoxGet,
            RewardBoxType.Gold_Box => QuestType.BattleMatchGoldBoxGet,
            RewardBoxType.Rare_Box => QuestType.BattleMatchRareBoxGet,
            _ => null,
        };
        if (quest is { } type)
            Quests.Count(visit, type);
    }

    /// <summary>Puts a locked box into a free slot.</summary>
    /// <returns>The box, or null if there is no free slot.</returns>
    public static HeldBox? Add(RequestContext visit, int boxId, int stadiumId)
    {
        var shelf = visit.Account.Boxes;
        if (shelf.Held.Count >= BoxInventory.Slots)
            return null;
        var box = new HeldBox
        {
            Seq = ++shelf.LastSeq,
            Slot = Enumerable.Range(0, BoxInventory.Slots).First(slot => shelf.Held.TrueForAll(other => other.Slot != slot)),
            BoxId = boxId,
            Contents = BoxContents.Draw(visit, boxId, stadiumId),
            Came = visit.Now,
        };
        shelf.Held.Add(box);
        return box;
    }

    /// <summary>
    /// Starts the countdowns that follow those that have ended in the meantime. So a player who comes once a
    /// day finds several boxes ready.
    /// </summary>
    static void StartDueCountdowns(RequestContext visit)
    {
        var shelf = visit.Account.Boxes;
        var held = shelf.Held;
        while (held.Max(static box => box.OpensAt) is { } last && last <= visit.Now && last > shelf.ClockStopped
            && held.Find(box => box.OpensAt is null && box.Came < last) is { } next)
        {
            next.OpensAt = last + Wait(visit, next);
        }
    }

    /// <summary>
    /// Shortens a running countdown, but not to before the arrival of the next locked box. Otherwise that box's
    /// countdown wouldn't start automatically.
    /// </summary>
    public static void ShortenCountdown(RequestContext visit, HeldBox box, TimeSpan time)
    {
        var end = box.OpensAt - time;
        var next = visit.Account.Boxes.Held.Find(static other => other.OpensAt is null);
        box.OpensAt = next?.Came >= end ? next.Came.AddTicks(1) : end;
        box.WasQuickened = true;
    }

    /// <summary>Adds stars to the win box, unless the player has opened all boxes of the period.</summary>
    public static void AddStars(RequestContext visit, int stars)
    {
        var box = visit.Account.Boxes.WinBox;
        box.Renew(visit.Now);
        box.Stars += box.Left > 0 ? Math.Min(stars, WinBoxLimits.Stars - box.Stars) : 0;
    }

    /// <summary>Returns the time until a box can be opened. For a locked box this is its full countdown.</summary>
    public static TimeSpan Wait(RequestContext visit, HeldBox box) => box.OpensAt is { } moment
        ? visit.Until(moment)
        : TimeSpan.FromSeconds(visit.Tables.RewardBasicTable.Item(box.BoxId)?.BoxCoolTime ?? 0);

    /// <summary>
    /// Returns a box, or null. Countdowns that are due are started first, because their start time is lost once
    /// the box before them is opened.
    /// </summary>
    public static HeldBox? Find(RequestContext visit, long seq)
    {
        StartDueCountdowns(visit);
        return visit.Account.Boxes.Held.Find(box => box.Seq == seq);
    }

    /// <summary>Returns the current state of all boxes in the slots.</summary>
    public static List<RewardBoxData> DescribeAll(RequestContext visit)
    {
        StartDueCountdowns(visit);
        return [.. visit.Account.Boxes.Held.Select(box => Describe(visit, box))];
    }

    public static RewardBoxData Describe(RequestContext visit, HeldBox box) => box.Contents.FillPreview(new RewardBoxData
    {
        RewardBoxSeq = box.Seq,
        SlotIndex = box.Slot,
        RewardBasicId = box.BoxId,
        IsLocked = box.OpensAt is null,
        RemainTime = Wait(visit, box),
        AdFlag = box.WasQuickened,
    });
}
