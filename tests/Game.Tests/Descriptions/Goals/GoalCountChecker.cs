using Swingvale;
using SwingvaleTable;

/// <summary>Compares the counts of accounts with the expected counts of goals and quests.</summary>
static class GoalCountChecker
{
    /// <summary>All goals and quests in the tables. Another test reports those without an expected count.</summary>
    static IEnumerable<(string Words, ExpectedCount Promise, Func<GoalTestAccount, int> Counted, int Most)> All =>
    [
        .. GameFiles.Tables.AchievementTable.Container.Values.OfType<Achievement>()
            .DistinctBy(static goal => goal.AchievementBasicId)
            .Where(static goal => ExpectedAchievementCounts.All.ContainsKey((AchievementType)goal.AchievementType))
            .Select(static goal => (
                $"the goal \"{GetText(goal.AchievementNameDesId)}\"",
                ExpectedAchievementCounts.All[(AchievementType)goal.AchievementType],
                (Func<GoalTestAccount, int>)(account => account.CountOf(goal)), int.MaxValue)),
        .. GameFiles.Tables.QuestTable.Container.Values.OfType<Quest>()
            .Where(static quest => ExpectedQuestCounts.All.ContainsKey((QuestType)quest.QuestType)).Select(static quest => (
            $"the quest \"{GetText(quest.QuestNameDesId)}\"", ExpectedQuestCounts.All[(QuestType)quest.QuestType],
            (Func<GoalTestAccount, int>)(account => account.CountOf(quest)), GoalTestAccount.MostOf(quest))),
    ];

    /// <returns>A message for each goal or quest with a wrong count.</returns>
    public static IEnumerable<string> Compare(GoalTestAccount account, MatchRecord match)
    {
        foreach (var (text, promise, counted, most) in All)
        {
            var (done, booked) = (Math.Min(promise.GetCount(match), most), counted(account));
            if (booked != done)
            {
                yield return $"{NameOf(match.Mode)} in {match.Park.StadiumResource} has counted {booked} for {text}, where its "
                    + $"words make it {done}. Count it where the game sees it (HomerunRecords) and where the servers book it "
                    + "(src/Server/Lobby), or let the words say where it counts.";
            }
        }
    }

    /// <returns>A message if the records are wrong after the player's only match, otherwise null.</returns>
    public static string? CompareBests(ProfileInfo profile, MatchRecord match)
    {
        var (done, booked) = ((match.Farthest, match.LongestRow), ((int)profile.BestHitDistance, profile.BestCombo));
        return booked == done ? null
            : $"After {NameOf(match.Mode)} in {match.Park.StadiumResource} the profile's longest home run and row of them are "
                + $"{booked}, where the player has hit {done}.";
    }

    /// <returns>A message for each goal or quest that no match has advanced.</returns>
    public static IEnumerable<string> FindNeverAdvanced(IReadOnlyCollection<MatchRecord> all)
    {
        foreach (var (text, promise, _, _) in All)
        {
            if (!all.Any(promise.IsPossible))
                yield return $"Players can't complete {text}: no game mode has what it requires.";
            foreach (var mode in all.GroupBy(static match => match.Mode))
            {
                if (mode.Any(promise.IsPossible) && mode.All(match => promise.GetCount(match) == 0))
                {
                    yield return $"{NameOf(mode.Key)} has never brought on {text}. Either it can't be done there, and its "
                        + "promise (ExpectedAchievementCounts, ExpectedQuestCounts) has to say so, or GoalTestMatch needs "
                        + "a scene for it.";
                }
            }
        }
    }

    static string NameOf(GameMode mode) => mode == GameMode.None ? "The lobby" : mode.ToString();

    static string GetText(int textId) => GameFiles.Tables.SysMessageTable.GetText(textId);
}
