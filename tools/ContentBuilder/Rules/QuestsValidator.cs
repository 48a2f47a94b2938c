using Swingvale;

/// <summary>Checks that every quest can be completed and gives stars, and that its text names the right game mode.</summary>
sealed class QuestsValidator : IContentValidator
{
    /// <summary>The game modes, as they are called in the names of quest types (Kinds) and in English texts (Words).</summary>
    static readonly (string[] Kinds, string[] Words)[] modes =
    [
        (["BattleMatch", "BattleRematch", "370ft"], ["duel", "rematch"]),
        (["BattleRoyale"], ["royale"]),
        (["Challenge"], ["challenge"]),
    ];

    public void Check(GameTablesAndTexts content)
    {
        foreach (var quest in content.Tables.QuestTable.Container.Values)
        {
            var (kind, text) = ($"{(QuestType)quest.QuestType}", content.Texts.EnglishOf(quest.QuestNameDesId));
            var goal = content.Server.QuestGoals.Item(quest.QuestId);
            if (goal is null)
                content.Report(quest, "This quest has no goal: add it to content/tables/QuestGoal.json.");
            if (goal is { Goal: 1 } && text.Contains("in a row"))
                content.Report(goal, "\"In a row\" needs a Goal of at least 2: raise it, or change the quest's text.");
            if (text.Length > 0 && !kind.EndsWith("BoxOpen")
                && modes.Any(mode => mode.Kinds.Any(kind.Contains) != mode.Words.Any(text.Contains)))
            {
                content.Report(quest, $"\"{text}\" doesn't say where {kind} counts: name that game mode, and no other, in all "
                    + "languages.");
            }
        }
        foreach (
            var goal in content.Server.QuestGoals.Container.Values.Where(goal => goal is { Goal: < 1 } or { StarPoint: < 1 }))
        {
            content.Report(goal, "Goal and StarPoints must be above 0. Otherwise, the quest is done at once and has no reward.");
        }
    }
}
