using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>Assigns quests to players and updates their progress.</summary>
static class QuestService
{
    public static int MaxSlots => QuestSlotRules.UnlockingParks.Count + 1;

    /// <summary>Assigns a quest to every slot that is due or whose quest no longer exists. Returns all slots.</summary>
    public static List<QuestSlot> Renew(RequestContext context)
    {
        var progress = context.Account.Quests;
        while (progress.Quests.Count < GetSlotCount(context))
            progress.Quests.Add(new() { Index = ++progress.LastIndex, Since = context.Now });
        foreach (var slot in progress.Quests)
        {
            if (slot.QuestId == 0 ? slot.Since <= context.Now : FindGoal(context, slot) is null)
                Fill(context, slot);
        }
        return progress.Quests;
    }

    public static void Fill(RequestContext context, QuestSlot slot)
    {
        var known = context.Account.Quests.Quests.Select(other => other.QuestId).ToHashSet();
        var others = context.Account.Quests.Quests.FindAll(other => other != slot && other.QuestId > 0);
        // Offer at most one quest for a mode that the player doesn't usually play, and only in addition to other quests.
        // Otherwise, players who don't want to try a new mode could soon have no other quests.
        var allowsNewMode = others.Count > 0 && !others.Exists(other => QuestEligibility.IsForNewMode(context, other.QuestId));
        var choice = context.Tables.QuestTable.Container.Values.OfType<Quest>()
            .Where(quest => quest.Enable && !known.Contains(quest.QuestId) && QuestEligibility.IsSuitable(context, quest)
                && (allowsNewMode || !QuestEligibility.IsForNewMode(context, quest.QuestId))).ToArray();
        slot.QuestId = choice.Length > 0 ? choice[context.Random.Next(choice.Length)].QuestId : 0;
        slot.Value = 0;
        slot.Since = choice.Length > 0 ? context.Now : context.Now.AddMinutes(context.Rules.QuestPauseMinutes);
    }

    /// <summary>Adds an empty slot at the end, which gets a quest after a pause.</summary>
    public static void AddEmpty(RequestContext context)
    {
        var progress = context.Account.Quests;
        if (progress.Quests.Count >= GetSlotCount(context))
            return; // accounts from earlier versions can have too many slots, so they don't need another one
        progress.Quests.Add(
            new() { Index = ++progress.LastIndex, Since = context.Now.AddMinutes(context.Rules.QuestPauseMinutes) });
    }

    static int GetSlotCount(RequestContext context) => 1 + QuestSlotRules.UnlockingParks.Count(context.Account.Parks.Has);

    /// <summary>Adds to the progress of all quests of a type.</summary>
    public static void Count(RequestContext context, QuestType type, int times = 1) =>
        UpdateProgress(context, type, value => value + times);

    /// <summary>Updates the quests that ask for a best result, such as a number of home runs in a row.</summary>
    public static void UpdateBest(RequestContext context, QuestType type, int best) =>
        UpdateProgress(context, type, value => Math.Max(value, best));

    /// <summary>Updates the quests that ask for a winning streak. When a streak ends, uncompleted quests go back to 0.</summary>
    public static void SetStreak(RequestContext context, QuestType type, int length) =>
        UpdateProgress(context, type, _ => length);

    public static bool IsDone(RequestContext context, QuestSlot slot) => slot.Value >= FindGoal(context, slot)?.Goal;

    public static QuestGoal GoalOf(RequestContext context, QuestSlot slot) => context.ServerTables.QuestGoals.Item(slot.QuestId)
        ?? throw new KeyNotFoundException($"Quest {slot.QuestId} has no goal: add it to the table QuestGoal.");

    /// <summary>Returns the goal of a slot's quest, or null if the slot has no quest or its quest no longer exists.</summary>
    static QuestGoal? FindGoal(RequestContext context, QuestSlot slot) =>
        context.Tables.QuestTable.Item(slot.QuestId) is null ? null : context.ServerTables.QuestGoals.Item(slot.QuestId);

    static void UpdateProgress(RequestContext context, QuestType type, Func<int, int> change)
    {
        foreach (var slot in context.Account.Quests.Quests)
        {
            if (context.Tables.QuestTable.Item(slot.QuestId)?.QuestType == (int)type
                && FindGoal(context, slot) is { } goal && slot.Value < goal.Goal)
            {
                slot.Value = Math.Clamp(change(slot.Value), 0, goal.Goal);
            }
        }
    }
}
