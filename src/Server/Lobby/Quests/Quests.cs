using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>Which quests a player gets, and how they come on.</summary>
static class Quests
{
    public static int MostPlaces => QuestPlaces.Parks.Count + 1;

    /// <summary>Fills every place whose time has come.</summary>
    public static List<QuestPlace> Renew(Visit visit)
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

    public static void Fill(Visit visit, QuestPlace place)
    {
        var known = visit.Account.Quests.Quests.Select(other => other.QuestId).ToHashSet();
        var others = visit.Account.Quests.Quests.FindAll(other => other != place && other.QuestId > 0);
        // Those who leave the other ways to play aside would soon have all places full of them.
        var mayInvite = others.Count > 0 && !others.Exists(other => QuestFit.IsInvitation(visit, other.QuestId));
        var choice = visit.Tables.QuestTable.Container.Values.OfType<Quest>()
            .Where(quest => quest.Enable && !known.Contains(quest.QuestId) && QuestFit.IsFit(visit, quest)
                && (mayInvite || !QuestFit.IsInvitation(visit, quest.QuestId))).ToArray();
        place.QuestId = choice.Length > 0 ? choice[visit.Random.Next(choice.Length)].QuestId : 0;
        place.Value = 0;
        place.Since = choice.Length > 0 ? visit.Now : visit.Now.AddMinutes(visit.Rules.QuestPauseMinutes);
    }

    /// <summary>The last place, which waits for a quest.</summary>
    public static void AddEmpty(Visit visit)
    {
        var book = visit.Account.Quests;
        if (book.Quests.Count >= PlacesOf(visit))
            return; // an account of earlier days had more than it has earned
        book.Quests.Add(new() { Index = ++book.LastIndex, Since = visit.Now.AddMinutes(visit.Rules.QuestPauseMinutes) });
    }

    static int PlacesOf(Visit visit) => 1 + QuestPlaces.Parks.Count(visit.Account.Parks.Has);

    /// <summary>Something that quests ask for has happened.</summary>
    public static void Count(Visit visit, QuestType type, int times = 1) => Progress(visit, type, value => value + times);

    /// <summary>A best that quests ask for.</summary>
    public static void Reach(Visit visit, QuestType type, int best) => Progress(visit, type, value => Math.Max(value, best));

    /// <summary>How long the present row of victories is: it may have ended.</summary>
    public static void ShowRow(Visit visit, QuestType type, int length) => Progress(visit, type, _ => length);

    public static bool IsDone(Visit visit, QuestPlace place) => place.Value >= Find(visit, place)?.Goal;

    public static QuestGoal GoalOf(Visit visit, QuestPlace place) => visit.Prizes.QuestGoals.Item(place.QuestId)
        ?? throw new KeyNotFoundException($"Quest {place.QuestId} has no goal: add it to the table QuestGoal.");

    /// <returns>None for a place without a quest, and for a quest that this version of the game has no longer.</returns>
    static QuestGoal? Find(Visit visit, QuestPlace place) =>
        visit.Tables.QuestTable.Item(place.QuestId) is null ? null : visit.Prizes.QuestGoals.Item(place.QuestId);

    static void Progress(Visit visit, QuestType type, Func<int, int> change)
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
