using Swingvale;

/// <summary>Checks that every quest can be completed, gives stars and names the mode in which it counts.</summary>
sealed class QuestsRule : IContentRule
{
    /// <summary>Game modes as they are called in quest types and in English texts.</summary>
    static readonly (string[] Kinds, string[] Words)[] modes =
    [
        (["BattleMatch", "BattleRematch", "370ft"], ["duel", "rematch"]),
        (["BattleRoyale"], ["royale"]),
        (["Challenge"], ["challenge"]),
    ];

    public void Check(Content content)
    {
        foreach (var quest in content.Tables.QuestTable.Container.Values)
        {
            var (kind, words) = ($"{(QuestType)quest.QuestType}", content.Texts.EnglishOf(quest.QuestNameDesId));
            var goal = content.Server.QuestGoals.Item(quest.QuestId);
            if (goal is null)
                content.Report(quest, "This quest has no goal: add it to content/tables/QuestGoal.json.");
            if (goal is { Goal: 1 } && words.Contains("in a row"))
                content.Report(goal, "Once is no row: write a Goal of 2 or more, or other words for the quest.");
            if (words.Length > 0 && !kind.EndsWith("BoxOpen")
                && modes.Any(mode => mode.Kinds.Any(kind.Contains) != mode.Words.Any(words.Contains)))
            {
                content.Report(quest, $"\"{words}\" doesn't say where {kind} counts: name that way to play, and no other, in all "
                    + "languages.");
            }
        }
        foreach (
            var goal in content.Server.QuestGoals.Container.Values.Where(goal => goal is { Goal: < 1 } or { StarPoint: < 1 }))
        {
            content.Report(goal, "A quest needs a Goal and StarPoints above 0, or it is done before it begins and fills no box.");
        }
    }
}
