using Engine;
using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests collecting the rewards of all completed achievements with one click.</summary>
public sealed class AchievementTests : IDisposable
{
    /// <summary>Number of attempts before a request counts as lost.</summary>
    const int MaxAttempts = 4;

    readonly OnlinePlayer player = new();

    public AchievementTests() => player.GoToLobby();

    static LobbyAchievementUI Page => LobbyController.Current!.GetPage<LobbyAchievementUI>(LobbyPage.Achievement)!;

    public void Dispose() => player.Dispose();

    [Fact]
    public void CollectAllButton_ShowsTotalRewardInOneMessage()
    {
        var expected = CompleteTwoLevelsEach();
        player.Open<LobbyAchievementUI>(LobbyPage.Achievement);
        player.Click(Page.BtnAll);
        player.Click(Page.BtnAll);
        player.Play(static () => UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is not null);
        player.Run(seconds: 1);
        Assert.Equal(1, UIManager.Instance.GetPopupCount());
        var message = UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!;
        var shown = message.Owner.GetInChildren<ItemGrid>()!.Cells.Where(static item => item.Owner.IsActiveSelf);
        Assert.Equal(
            new[] { expected.Gold, expected.Gems }.Where(static sum => sum > 0).Select(static sum => $"+{sum:n0}"),
            shown.Select(static item => item.Amount.Text));
        Assert.False(Page.BtnAll.IsActiveSelf);
    }

    [Theory]
    [InlineData(nameof(InjectedFault.Refused), 1)]
    [InlineData(nameof(InjectedFault.RequestLost), MaxAttempts)]
    [InlineData(nameof(InjectedFault.ResponseLost), 1)]
    [InlineData(nameof(InjectedFault.ResponseLost), MaxAttempts)]
    public void CollectAllButton_PaysRewardsOnceDespiteErrors(string fault, int times)
    {
        var before = player.LoadPlayerInfo();
        var expected = CompleteTwoLevelsEach();
        player.Open<LobbyAchievementUI>(LobbyPage.Achievement);
        var requestCount = 0;
        player.Servers.FaultToInject = request =>
            request is AchievementRewardReq && ++requestCount > 2 && requestCount <= 2 + times ? CreateFault(fault) : null;
        for (var clicks = 0; clicks < 4 && User.Achievements.Exists(static goal => goal.IsClaimable); clicks++)
        {
            player.Click(Page.BtnAll.IsActiveSelf ? Page.BtnAll : Page.Owner.GetInChildren<AchievementItemUI>()!.BtnReward);
            player.Play(static () => Page.BtnAll.IsEnabled && !Web.IsIndicator() && !Web.IsDataOutdated, atMost: 60);
            for (; UIManager.Instance.GetPopupCount() > 0; player.Run(seconds: 0.5f))
                UIManager.Instance.ClearPopup();
            player.WaitUntilIdle();
        }
        var after = player.LoadPlayerInfo();
        Assert.Equal(
            (expected.Gold, expected.Gems),
            (after.TotalFreeGold - before.TotalFreeGold, after.TotalFreeCash - before.TotalFreeCash));
        Assert.Equal((after.TotalFreeGold, after.TotalFreeCash), (User.FreeGold, User.FreeJewel));
    }

    [Fact]
    public void FailedAchievementReloadAfterClaimingRewards_IsRetried()
    {
        CompleteTwoLevelsEach();
        var completed = User.Achievements.Count(static goal => goal.IsClaimable);
        player.Open<LobbyAchievementUI>(LobbyPage.Achievement);
        var requestCount = 0;
        player.Servers.FaultToInject = request =>
            request is AchievementsGetReq && ++requestCount <= MaxAttempts ? new InjectedFault.RequestLost() : null;
        player.Click(Page.BtnAll);
        player.Play(() => requestCount >= MaxAttempts, atMost: 60);
        player.Play(() => User.Achievements.Count(static goal => goal.IsClaimable) == completed, atMost: 90);
    }

    /// <summary>Completes the first two levels of some achievements, and returns their rewards.</summary>
    (long Gold, long Gems) CompleteTwoLevelsEach()
    {
        player.WaitUntilIdle();
        var levels = Tables.AchievementTable.Container.Values.OfType<SwingvaleTable.Achievement>()
            .Where(static row => row.AchievementLevel <= 2).GroupBy(static row => row.AchievementBasicId).Take(10).ToList();
        player.SetGoalCounts(levels.ToDictionary(
            static each => each.Key, static each => each.Sum(static row => row.AchievementCondition)));
        player.Play(() => User.Achievements.Count(static goal => goal.IsClaimable) == levels.Count);
        return (Sum(ItemKind.Gold), Sum(ItemKind.Cash));

        long Sum(ItemKind kind) => levels.SelectMany(static each => each)
            .Where(row => row.RewardType == (int)kind).Sum(static row => (long)row.RewardValue);
    }

    static InjectedFault CreateFault(string fault) => fault switch
    {
        nameof(InjectedFault.Refused) => new InjectedFault.Refused(Result.UnknownError),
        nameof(InjectedFault.RequestLost) => new InjectedFault.RequestLost(),
        _ => new InjectedFault.ResponseLost(),
    };
}
