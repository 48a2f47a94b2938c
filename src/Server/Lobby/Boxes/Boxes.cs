using Swingvale;

namespace Server;

/// <summary>How boxes come to the player's shelf and what clocks they run on.</summary>
static class Boxes
{
    /// <summary>The id of a kind of box for an occasion.</summary>
    public static int IdOf(Visit visit, RewardBoxType kind, int place) =>
        visit.Tables.RewardBasicTable.Get(kind, place)?.RewardBasicId
        ?? throw new KeyNotFoundException($"The table RewardBasic lacks a {kind} for occasion {place}.");

    /// <summary>The box for a won duel, or null when the shelf is full.</summary>
    public static HeldBox? Drop(Visit visit, int stadiumId)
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

    static void CountForQuests(Visit visit, int boxId)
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
    /// <returns>Null when there is none.</returns>
    public static HeldBox? Add(Visit visit, int boxId, int stadiumId)
    {
        var shelf = visit.Account.Boxes;
        if (shelf.Held.Count >= BoxShelf.Slots)
            return null;
        var box = new HeldBox
        {
            Seq = ++shelf.LastSeq,
            Slot = Enumerable.Range(0, BoxShelf.Slots).First(slot => shelf.Held.TrueForAll(other => other.Slot != slot)),
            BoxId = boxId,
            Contents = BoxContents.Draw(visit, boxId, stadiumId),
            Came = visit.Now,
        };
        shelf.Held.Add(box);
        return box;
    }

    /// <summary>
    /// Where a clock has run out, the box that waited behind it has gone on by itself: whoever comes once a day finds more than
    /// one open.
    /// </summary>
    static void GoOn(Visit visit)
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
    /// Takes time off a box that is opening. The next one goes on behind it, even if it came in the minutes that are gone now.
    /// </summary>
    public static void Quicken(Visit visit, HeldBox box, TimeSpan time)
    {
        var end = box.OpensAt - time;
        var next = visit.Account.Boxes.Held.Find(static other => other.OpensAt is null);
        box.OpensAt = next?.Came >= end ? next.Came.AddTicks(1) : end;
        box.WasQuickened = true;
    }

    /// <summary>Fills the win box with stars, unless the player has had all boxes of the period.</summary>
    public static void AddStars(Visit visit, int stars)
    {
        var box = visit.Account.Boxes.WinBox;
        box.Renew(visit.Now);
        box.Stars += box.Left > 0 ? Math.Min(stars, WinBoxLimits.Stars - box.Stars) : 0;
    }

    /// <summary>Time until a box opens; the full time for a locked one.</summary>
    public static TimeSpan Wait(Visit visit, HeldBox box) => box.OpensAt is { } moment
        ? visit.Until(moment)
        : TimeSpan.FromSeconds(visit.Tables.RewardBasicTable.Item(box.BoxId)?.BoxCoolTime ?? 0);

    /// <summary>
    /// A box as it stands now. Those behind it go on first: once it is opened, nobody knows any more when its clock ran out.
    /// </summary>
    public static HeldBox? Find(Visit visit, long seq)
    {
        GoOn(visit);
        return visit.Account.Boxes.Held.Find(box => box.Seq == seq);
    }

    /// <summary>The shelf as it stands now.</summary>
    public static List<RewardBoxData> DescribeAll(Visit visit)
    {
        GoOn(visit);
        return [.. visit.Account.Boxes.Held.Select(box => Describe(visit, box))];
    }

    public static RewardBoxData Describe(Visit visit, HeldBox box) => box.Contents.Promise(new RewardBoxData
    {
        RewardBoxSeq = box.Seq,
        SlotIndex = box.Slot,
        RewardBasicId = box.BoxId,
        IsLocked = box.OpensAt is null,
        RemainTime = Wait(visit, box),
        AdFlag = box.WasQuickened,
    });
}
