using Swingvale;
using SwingvaleTable;

/// <summary>Compares the counts of achievements and quests in an account with the expected counts.</summary>
static class AchievementAndQuestChecker
{
    /// <summary>The achievements and quests to check, with functions that return their expected and their actual count.</summary>
    static IEnumerable<(
        string Description, ExpectedProgress Expected, Func<AchievementAndQuestTestAccount, int> Actual, int Max)> All =>
    [
        .. GameFiles.Tables.AchievementTable.Container.Values.OfType<Achievement>()
            .DistinctBy(static goal => goal.AchievementBasicId)
            .Where(static goal => ExpectedAchievementProgress.All.ContainsKey((AchievementType)goal.AchievementType))
            .Select(static goal => (
                $"the goal \"{GetText(goal.AchievementNameDesId)}\"",
                ExpectedAchievementProgress.All[(AchievementType)goal.AchievementType],
                (Func<AchievementAndQuestTestAccount, int>)(account => account.CountOf(goal)), int.MaxValue)),
        .. GameFiles.Tables.QuestTable.Container.Values.OfType<Quest>()
            .Where(static quest => ExpectedQuestProgress.All.ContainsKey((QuestType)quest.QuestType)).Select(static quest => (
            $"the quest \"{GetText(quest.QuestNameDesId)}\"", ExpectedQuestProgress.All[(QuestType)quest.QuestType],
            (Func<AchievementAndQuestTestAccount, int>)(account => account.CountOf(quest)),
            AchievementAndQuestTestAccount.GetTarget(quest))),
    ];

    /// <summary>Returns a message for each achievement or quest with a wrong count.</summary>
    public static IEnumerable<string> Compare(AchievementAndQuestTestAccount account, MatchStatistics match)
    {
        foreach (var (text, count, getActual, max) in All)
        {
            var (expected, actual) = (Math.Min(count.GetCount(match), max), getActual(account));
            if (actual != expected)
            {
                yield return $"{NameOf(match.Mode)} in {match.Park.StadiumResource} has counted {actual} instead of {expected} "
                    + $"for {text}. Correct the count in the game (HomerunRecords) and on the servers (src/Server/Lobby), or "
                    + "the description.";
            }
        }
    }

    /// <summary>Returns a message if the profile's records don't match the player's only match, otherwise null.</summary>
    public static string? CompareBests(ProfileInfo profile, MatchStatistics match)
    {
        var (expected, actual) =
            ((match.LongestHomerunFeet, match.LongestCombo), ((int)profile.BestHitDistance, profile.BestCombo));
        return actual == expected ? null
            : $"After {NameOf(match.Mode)} in {match.Park.StadiumResource}, the profile shows {actual} as the longest home run "
                + $"and the longest combo instead of {expected}.";
    }

    /// <summary>Finds achievements and quests that are impossible, or never advanced in a game mode where they should.</summary>
    public static IEnumerable<string> FindNeverAdvanced(IReadOnlyCollection<MatchStatistics> all)
    {
        foreach (var (text, count, _, _) in All)
        {
            if (!all.Any(count.IsPossible))
                yield return $"Players can't complete {text}: it is impossible in all game modes.";
            foreach (var mode in all.GroupBy(static match => match.Mode))
            {
                if (mode.Any(count.IsPossible) && mode.All(match => count.GetCount(match) == 0))
                {
                    yield return $"{NameOf(mode.Key)} never counted for {text}. If it is impossible there, exclude the mode "
                        + "in ExpectedAchievementProgress or ExpectedQuestProgress. Otherwise, add a scene to "
                        + $"{nameof(ScriptedAchievementMatch)}.";
                }
            }
        }
    }

    static string NameOf(GameMode mode) => mode == GameMode.None ? "The lobby" : mode.ToString();

    static string GetText(int textId) => GameFiles.Tables.SysMessageTable.GetText(textId);
}
