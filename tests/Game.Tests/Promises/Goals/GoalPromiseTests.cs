using Swingvale;

/// <summary>Tests that goals and quests count what their descriptions say, in real matches.</summary>
public class GoalPromiseTests(PlayedMatches played) : IClassFixture<PlayedMatches>
{
    [Fact]
    public void EveryKindHasItsPromise()
    {
        Assert.Empty(Enum.GetValues<AchievementType>().Except([AchievementType.None, AchievementType.End])
            .Except(GoalPromises.All.Keys).Select(static type => $"Say in GoalPromises what {type} counts."));
        Assert.Empty(Enum.GetValues<QuestType>().Except([QuestType.None, QuestType.End])
            .Except(QuestPromises.All.Keys).Select(static type => $"Say in QuestPromises what {type} counts."));
    }

    [Fact]
    public void WhatWasDoneCountsOnceAndNothingElseDoes() => Assert.True(!played.Faults.Any(), string.Join('\n', played.Faults));

    [Fact]
    public void EverythingCanBeDoneWhereverItsWordsAllowIt()
    {
        var idle = string.Join('\n', PromiseCheck.FindIdle(played.All));
        Assert.True(idle.Length == 0, idle);
    }
}
