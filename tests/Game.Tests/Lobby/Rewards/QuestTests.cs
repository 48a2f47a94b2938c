using Engine;
using Swingvale;

/// <summary>Tests quests, the quest box and the daily gifts.</summary>
public sealed class QuestTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public QuestTests() => player.GoToLobby();

    static QuestPopup? Popup => UIManager.Instance.GetPopupComponent<QuestPopup>();

    public void Dispose() => player.Dispose();

    [Fact]
    public void CompletedQuest_GivesRewardAndIsReplaced()
    {
        Open();
        Assert.Single(Popup!.QuestItems, item => item.Data is not null);
        UIManager.Instance.ClearPopup();
        player.Play(() => Popup is null);
        CompleteQuest();

        var (gold, points) = (User.Gold, User.QuestBoxPoint);
        var item = Popup!.QuestItems[0];
        player.Click(item.RewardBtn);
        player.SkipRewardAnimations(static () => Popup?.QuestItems.Exists(static place => place.Data is { QuestId: 0 }) == true);
        Assert.True(User.QuestBoxPoint > points);
        Assert.Equal(player.LoadPlayerInfo().TotalFreeGold, User.Gold);
        Assert.True(User.Gold >= gold);

        // A few hours later, the next quest appears and is marked as new.
        player.AdvanceTime(TimeSpan.FromHours(4));
        player.Play(
            static () => Popup!.QuestItems.Exists(static place => place is { Data.QuestId: > 0, New.IsActiveSelf: true }));
        Assert.False(User.IsNewQuest);

        UIManager.Instance.ClearPopup();
        player.FinishQuests();
        Open();
        player.Click(Popup!.QuestItems[0].RewardBtn);
        player.SkipRewardAnimations(static () => Popup?.QuestItems.Exists(static place => place.Data is { QuestId: 0 }) == true);
        UIManager.Instance.ClearPopup();
        player.AdvanceTime(TimeSpan.FromHours(4));
        player.Play(() => User.IsNewQuest);
    }

    [Fact]
    public void ReplacementQuest_IsMarkedAsNewAfterWindowWasClosed()
    {
        Open();
        player.Click(Popup!.QuestItems[0].ResetBtn);
        player.Play(static () => UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is not null);
        UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!.ClickOK();
        UIManager.Instance.ClearPopup();
        player.Play(static () => User.IsNewQuest);
    }

    [Fact]
    public void DailyGifts_UnlockOneByOneAndBecomeAvailableAgainNextDay()
    {
        Open();
        player.Click(Popup!.QuestDaily.QuestDailyRewards[0].ItemBtn);
        player.Play(() => Popup!.QuestDaily.QuestDailyRewards[1].TimeLb.IsActiveInTree);
        var points = GameFiles.Rules.DailyGiftPoints;
        Assert.Equal((points, "0"), (User.QuestBoxPoint, Points()));
        player.Play(() => Points() == $"{points}");
        player.Play(IsGoldCountedInFront);
        player.AdvanceTime(User.DailyRewards[1].RemainTime);
        player.Play(() => Popup!.QuestDaily.QuestDailyRewards[1].ItemBtn.IsActiveInTree);
        player.Click(Popup!.QuestDaily.QuestDailyRewards[1].ItemBtn);
        player.SkipRewardAnimations(() => User.DailyRewards[1].State == DailyRewardState.AlreadyRewarded);
        Assert.Equal(2 * points, User.QuestBoxPoint);

        player.AdvanceTime(TimeSpan.FromDays(1));
        player.Play(() => Popup!.QuestDaily.QuestDailyRewards[0].ItemBtn.IsActiveInTree);
        Assert.Equal(player.LoadPlayerInfo().TotalFreeGold, User.Gold);
    }

    /// <summary>The quest window stays open behind the opened box, so the window must update its progress.</summary>
    [Fact]
    public void CardsFromQuestBox_AdvanceCardQuests()
    {
        player.SetFirstQuest(QuestType.NormalCardGet);
        player.FillQuestBox();
        Open();
        player.Click(Popup!.QuestReward.RewardBtn);
        player.SkipRewardAnimations(static () => !QuestReward.IsFull);
        player.Play(static () => Popup!.QuestItems[0].Data is { Value: > 0 });
    }

    /// <summary>A full quest box must be opened before other rewards are claimed, so only its button is highlighted.</summary>
    [Fact]
    public void QuestBoxReadyToOpen_IsHighlightedInsteadOfOtherRewards()
    {
        player.FinishQuests();
        player.FillQuestBox();
        Open();
        Button[] waiting = [Popup!.QuestItems[0].RewardBtn, Popup.QuestDaily.QuestDailyRewards[0].ItemBtn];
        Assert.All(waiting, static button => Assert.Equal((true, false), (button.IsActiveInTree, button.IsConfirm)));
        player.Click(Popup.QuestReward.RewardBtn);
        player.SkipRewardAnimations(static () => !QuestReward.IsFull);
        player.Play(() => Array.TrueForAll(waiting, static button => button.IsConfirm));
    }

    static string Points() => Popup!.QuestReward.Gauge.AmountLabel!.Text.Split('/')[0];

    /// <summary>Returns whether the new gold amount is drawn in front of the open window.</summary>
    static bool IsGoldCountedInFront() =>
        UIManager.Instance.EffectTopPanel.GetAllInChildren<Label>().Any(label => label.Text == $"{User.Gold:n0}");

    void Open()
    {
        player.WaitUntilIdle();
        player.Click(LobbyController.Current!.Home!.Owner.GetInChildren<QuestLobbyBtn>()!.Tile.Button);
        player.Play(() => Popup is { } popup && popup.QuestItems.Exists(item => item.Data is not null));
    }

    void CompleteQuest()
    {
        Open();
        for (var duels = 0; duels < 40 && !Popup!.QuestItems[0].IsReward; duels++)
        {
            UIManager.Instance.ClearPopup();
            player.Play(() => Popup is null);
            player.WinDuel(
                Enumerable.Range((int)QuestType.BattleMatchPerfectHomerun, 25).ToDictionary(type => (QuestType)type, _ => 9));
            User.RewardBoxes.Clear();
            Open();
        }
        Assert.True(Popup!.QuestItems[0].IsReward, $"Quest {Popup.QuestItems[0].Data!.QuestId} can't be completed.");
    }
}
