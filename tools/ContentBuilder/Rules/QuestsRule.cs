/// <summary>Every quest can be done, and is worth doing.</summary>
sealed class QuestsRule : IContentRule
{
    public void Check(Content content)
    {
        foreach (
            var quest in content.Tables.QuestTable.Container.Values.Where(
                quest => content.Server.QuestGoals.Item(quest.QuestId) is null))
        {
            content.Report(quest, "This quest has no goal: add it to content/tables/QuestGoal.json.");
        }
        foreach (
            var goal in content.Server.QuestGoals.Container.Values.Where(goal => goal is { Goal: < 1 } or { StarPoint: < 1 }))
        {
            content.Report(goal, "A quest needs a Goal and StarPoints above 0, or it is done before it begins and fills no box.");
        }
    }
}
