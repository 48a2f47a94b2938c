/*
 * Checks that the expected progress tables cover the enums, and that the matches of one fixture,
 * shared by the tests, produced no faults and advanced each goal where it is possible.
 */
using Swingvale;

/// <summary>Tests in simulated matches that achievements and quests count what their descriptions say.</summary>
public class AchievementAndQuestTests(PlayedMatchesFixture played) : IClassFixture<PlayedMatchesFixture>
{
    [Fact]
    public void EveryAchievementAndQuestType_IsCoveredByTests()
    {
        // None and End need no entry; each other type without a key becomes a message in the
        // failure.
        Assert.Empty(Enum.GetValues<AchievementType>().Except([AchievementType.None, AchievementType.End])
            .Except(ExpectedAchievementProgress.All.Keys)
            .Select(static type => $"{type} has no entry in ExpectedAchievementProgress."));
        Assert.Empty(Enum.GetValues<QuestType>().Except([QuestType.None, QuestType.End])
            .Except(ExpectedQuestProgress.All.Keys).Select(static type => $"{type} has no entry in ExpectedQuestProgress."));
    }

    [Fact]
    public void AchievementsAndQuests_CountWhatTheirDescriptionsSay() =>
        Assert.True(!played.Faults.Any(), string.Join('\n', played.Faults));

    [Fact]
    public void EveryAchievementAndQuest_AdvancesInAtLeastOneMatch()
    {
        // Joining runs the lazy search once, so a length of zero means no message.
        var faults = string.Join('\n', AchievementAndQuestChecker.FindNeverAdvanced(played.All));
        Assert.True(faults.Length == 0, faults);
    }
}
