using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>Assigns quests to players and updates their progress.</summary>
static class Quests
{
    public static int MostPlaces => QuestSlotRules.UnlockingParks.Count + 1;

    /// <summary>Assigns a quest to every slot that is due, and returns all slots.</summary>
    public static List<QuestSlot> Renew(RequestContext visit)
    {
        var book = visit.Account.Quests;
        while (book.Quests.Count < PlacesOf(visit))
            book.Quests.Add(new() { Index = ++book.LastIndex, Since = visit.Now });
        foreach (var place in book.Quests)
        {
            if (place.QuestId == 0 ? place.Since <= visit.Now : Find(visit, place) is null)
                Fill(visit, place);
        }
        return book.Quests;
    }

    public static void Fill(RequestContext visit, QuestSlot place)
    {
        var known = visit.Account.Quests.Quests.Select(other => other.QuestId).ToHashSet();
        var others = visit.Account.Quests.Quests.FindAll(other => other != place && other.QuestId > 0);
        // Offer at most one quest for an unfamiliar mode, and only beside other quests. Players who ignore these
        // quests would soon have no others.
        var mayInvite = others.Count > 0 && !others.Exists(other => QuestFilter.IsInvitation(visit, other.QuestId));
        var choice = visit.Tables.QuestTable.Container.Values.OfType<Quest>()
            .Where(quest => quest.Enable && !known.Contains(quest.QuestId) && QuestFilter.IsFit(visit, quest)
                && (mayInvite || !QuestFilter.IsInvitation(visit, quest.QuestId))).ToArray();
        place.QuestId = choice.Length > 0 ? choice[visit.Random.Next(choice.Length)].QuestId : 0;
        place.Value = 0;
        place.Since = choice.Length > 0 ? visit.Now : visit.Now.AddMinutes(visit.Rules.QuestPauseMinutes);
    }

    /// <summary>Adds an empty slot at the end, which gets a quest after a pause.</summary>
    public static void AddEmpty(RequestContext visit)
    {
        var book = visit.Account.Quests;
        if (book.Quests.Count >= PlacesOf(visit))
            return; // accounts of earlier versions may have more slots than they should
        book.Quests.Add(new() { Index = ++book.LastIndex, Since = visit.Now.AddMinutes(visit.Rules.QuestPauseMinutes) });
    }

    static int PlacesOf(RequestContext visit) => 1 + QuestSlotRules.UnlockingParks.Count(visit.Account.Parks.Has);

    /// <summary>Adds to the progress of all quests of a type.</summary>
    public static void Count(RequestContext visit, QuestType type, int times = 1) =>
        Progress(visit, type, value => value + times);

    /// <summary>Updates the quests that ask for a best result.</summary>
    public static void Reach(RequestContext visit, QuestType type, int best) =>
        Progress(visit, type, value => Math.Max(value, best));

    /// <summary>Updates the quests that ask for a winning streak. Their progress goes back to 0 when the streak ends.</summary>
    public static void ShowRow(RequestContext visit, QuestType type, int length) => Progress(visit, type, _ => length);

    public static bool IsDone(RequestContext visit, QuestSlot place) => place.Value >= Find(visit, place)?.Goal;

    public static QuestGoal GoalOf(RequestContext visit, QuestSlot place) => visit.Prizes.QuestGoals.Item(place.QuestId)
        ?? throw new KeyNotFoundException($"Quest {place.QuestId} has no goal: add it to the table QuestGoal.");

    /// <returns>The goal, or null if the slot has no quest or its quest no longer exists.</returns>
    static QuestGoal? Find(RequestContext visit, QuestSlot place) =>
        visit.Tables.QuestTable.Item(place.QuestId) is null ? null : visit.Prizes.QuestGoals.Item(place.QuestId);

    static void Progress(RequestContext visit, QuestType type, Func<int, int> change)
    {
        foreach (var place in visit.Account.Quests.Quests)
        {
            if (visit.Tables.QuestTable.Item(place.QuestId)?.QuestType == (int)type
                && Find(visit, place) is { } goal && place.Value < goal.Goal)
            {
                place.Value = Math.Clamp(change(place.Value), 0, goal.Goal);
            }
        }
    }
}
