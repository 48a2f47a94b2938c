using Engine;
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>The reward for winning all trophies of a ballpark.</summary>
public sealed class StadiumRewardUI : Component
{
    const float TickTime = 0.25f;

    /// <summary>Distance by which the reward moves to the left to make space for the collect button.</summary>
    const float BesideButton = 184;

    /// <summary>Maximum width of the title, which starts at the left edge and ends at the reward.</summary>
    public const float PrizeX = 328;

    /// <summary>Width of the title if the progress bar follows it.</summary>
    const float BeforeGauge = 106;

    StadiumRewardData? data;
    BaseballStadium? stadium;
    bool isLast;

    public required Gauge Trophies { get; init; }

    public required Widget TrophyProgress { get; init; }

    public required Label Title { get; init; }

    public required Widget Prize { get; init; }

    public required Image[] ItemTexture { get; init; }

    public required Label[] ItemCount { get; init; }

    public required Button RewardReceive { get; init; }

    public required SparkleEffect ClearEff { get; init; }

    public required Widget RewardComplete { get; init; }

    /// <summary>A second button for collecting the reward, shown while the card is not in the middle.</summary>
    public required Button CornerButton { get; init; }

    public required Widget TrophyMax { get; init; }

    /// <param name="isLast">Whether this is the last ballpark. It has no limit on the trophies won in a season.</param>
    public void Setting(BaseballStadium park, bool isLast)
    {
        (stadium, this.isLast) = (park, isLast);
        data = User.StadiumRewards.Find(reward => reward.StadiumId == park.StadiumId);
        var trophies = ParkSelection.GetTrophies(park);
        Trophies.Set(trophies, park.MaxTrophy);
        TrophyMax.SetActive(!isLast && trophies >= park.MaxTrophy);
        Trophies.AmountLabel!.SetActive(!TrophyMax.IsActiveSelf);
        if (trophies > park.MaxTrophy)
            Trophies.AmountLabel.Show(trophies);
        var state = data?.RewardState ?? StadiumRewardState.None;
        var isReady = state == StadiumRewardState.Cleared;
        TrophyProgress.SetActive(ParkSelection.IsOpen(park) && !isReady);
        var step = isReady ? BesideButton : 0;
        Prize.LocalPosition = new(-step, 0, 0);
        Title.Width = TrophyProgress.IsActiveSelf ? BeforeGauge : PrizeX - step;
        RewardReceive.SetActive(isReady);
        CornerButton.SetActive(isReady);
        ClearEff.Set((int)GradeType.Legend);
        RewardComplete.SetActive(state == StadiumRewardState.Rewarded);
        for (var i = 0; i < ItemTexture.Length; i++)
        {
            var index = ItemTexture.Length - 1 - i; // the server lists the rewards in the opposite order
            var item = state == StadiumRewardState.Rewarded ? null : data?.RewardItems.ElementAtOrDefault(index);
            ItemTexture[i].Parent!.SetActive(item is not null);
            if (item is null)
                continue;
            Common.SetItemResource(ItemTexture[i], ItemCount[i], item);
            ItemCount[i].SetActive(item.ItemCount > 1);
            ItemCount[i].Show(item.ItemCount);
        }
    }

    protected override void OnCreated() => RewardReceive.Clicked = CornerButton.Clicked = Receive;

    void Receive()
    {
        if (data is not { RewardState: StadiumRewardState.Cleared } reward)
            return;
        RewardReceive.IsEnabled = false;
        this.Ask(
            new StadiumMaxTrophyRewardGetReq { StadiumId = reward.StadiumId, Language = LanguageSettings.Current.ToString() },
            _ =>
            {
                RewardReceive.IsEnabled = true;
                LobbyController.Current?.TopUI.Mail.CheckMails();
                LobbyController.Current?.BottomUI.SetRewardAble();
                Setting(stadium!, isLast);
                UIManager.Instance.ShowMessage(SysMessageType.Common_AcquisitionGuide, () => RewardComplete.Appear(TickTime));
            },
            failed: () =>
            {
                RewardReceive.IsEnabled = true;
                LobbyStadiumUI.Renew();
            });
    }
}
