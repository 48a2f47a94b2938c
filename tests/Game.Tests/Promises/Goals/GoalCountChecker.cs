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
                $"the goal \"{WordsOf(goal.AchievementNameDesId)}\"",
                ExpectedAchievementCounts.All[(AchievementType)goal.AchievementType],
                (Func<GoalTestAccount, int>)(book => book.CountOf(goal)), int.MaxValue)),
        .. GameFiles.Tables.QuestTable.Container.Values.OfType<Quest>()
            .Where(static quest => ExpectedQuestCounts.All.ContainsKey((QuestType)quest.QuestType)).Select(static quest => (
            $"the quest \"{WordsOf(quest.QuestNameDesId)}\"", ExpectedQuestCounts.All[(QuestType)quest.QuestType],
            (Func<GoalTestAccount, int>)(book => book.CountOf(quest)), GoalTestAccount.MostOf(quest))),
    ];

    /// <returns>A message for each goal or quest with a wrong count.</returns>
    public static IEnumerable<string> Compare(GoalTestAccount book, MatchRecord deeds)
    {
        foreach (var (words, promise, counted, most) in All)
        {
            var (done, booked) = (Math.Min(promise.GetCount(deeds), most), counted(book));
            if (booked != done)
            {
                yield return $"{NameOf(deeds.Mode)} in {deeds.Park.StadiumResource} has counted {booked} for {words}, where its "
                    + $"words make it {done}. Count it where the game sees it (HomerunRecords) and where the servers book it "
                    + "(src/Server/Lobby), or let the words say where it counts.";
            }
        }
    }

    /// <returns>A message if the records are wrong after the player's only match, otherwise null.</returns>
    public static string? CompareBests(ProfileInfo profile, MatchRecord deeds)
    {
        var (done, booked) = ((deeds.Farthest, deeds.LongestRow), ((int)profile.BestHitDistance, profile.BestCombo));
        return booked == done ? null
            : $"After {NameOf(deeds.Mode)} in {deeds.Park.StadiumResource} the profile's longest home run and row of them are "
                + $"{booked}, where the player has hit {done}.";
    }

    /// <returns>A message for each goal or quest that no match has advanced.</returns>
    public static IEnumerable<string> FindNeverAdvanced(IReadOnlyCollection<MatchRecord> all)
    {
        foreach (var (words, promise, _, _) in All)
        {
            if (!all.Any(promise.IsPossible))
                yield return $"Players can't complete {words}: no game mode has what it requires.";
            foreach (var mode in all.GroupBy(static deeds => deeds.Mode))
            {
                if (mode.Any(promise.IsPossible) && mode.All(deeds => promise.GetCount(deeds) == 0))
                {
                    yield return $"{NameOf(mode.Key)} has never brought on {words}. Either it can't be done there, and its "
                        + "promise (ExpectedAchievementCounts, ExpectedQuestCounts) has to say so, or GoalTestMatch needs "
                        + "a scene for it.";
                }
            }
        }
    }

    static string NameOf(GameMode mode) => mode == GameMode.None ? "The lobby" : mode.ToString();

    static string WordsOf(int text) => GameFiles.Tables.SysMessageTable.GetText(text);
}
