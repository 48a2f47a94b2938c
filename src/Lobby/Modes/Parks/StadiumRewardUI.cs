using Engine;
using Swingvale;
using SwingvaleGame;
using SwingvaleTable;

/// <summary>The way to a park's reward for all its trophies: still to come, ready to be taken, or taken.</summary>
public sealed class StadiumRewardUI : Component
{
    const float TickTime = 0.25f;

    /// <summary>How far the reward makes room for the button that takes it.</summary>
    const float BesideButton = 184;

    /// <summary>From the row's beginning to the reward.</summary>
    public const float BeforePrize = 328;

    /// <summary>From there to the bar.</summary>
    const float BeforeWay = 106;

    StadiumRewardData? data;
    BaseballStadium? stadium;
    bool isLast;

    public required Gauge Trophies { get; init; }

    /// <summary>The bar with its sign, once the park is open and until the reward is there.</summary>
    public required Widget Way { get; init; }

    /// <summary>Before it, or in its place: whose reward it is.</summary>
    public required Label Words { get; init; }

    /// <summary>Holds what it brings.</summary>
    public required Widget Prize { get; init; }

    /// <summary>What it brings; for parks without a reward empty.</summary>
    public required Image[] ItemTexture { get; init; }

    public required Label[] ItemCount { get; init; }

    /// <summary>Shown while the reward waits.</summary>
    public required Button RewardReceive { get; init; }

    /// <summary>Flashes around it.</summary>
    public required Twinkle ClearEff { get; init; }

    public required Widget RewardComplete { get; init; }

    /// <summary>The same on the corner of a card aside, whose other button is out of sight.</summary>
    public required Button Gift { get; init; }

    /// <summary>The player has all trophies that this park gives: there is nothing more to count.</summary>
    public required Widget TrophyMax { get; init; }

    /// <param name="isLast">The last park has no end of trophies; the season takes what is above its number.</param>
    public void Setting(BaseballStadium park, bool isLast)
    {
        (stadium, this.isLast) = (park, isLast);
        data = User.StadiumRewards.Find(reward => reward.StadiumId == park.StadiumId);
        var trophies = ParkChoice.TrophiesIn(park);
        Trophies.Set(trophies, park.MaxTrophy);
        TrophyMax.SetActive(!isLast && trophies >= park.MaxTrophy);
        Trophies.Figures!.SetActive(!TrophyMax.ActiveSelf);
        if (trophies > park.MaxTrophy)
            Trophies.Figures.Show(trophies);
        var state = data?.RewardState ?? StadiumRewardState.None;
        var isReady = state == StadiumRewardState.Cleared;
        Way.SetActive(ParkChoice.IsOpen(park) && !isReady);
        var step = isReady ? BesideButton : 0;
        Prize.LocalPosition = new(-step, 0, 0);
        Words.Width = Way.ActiveSelf ? BeforeWay : BeforePrize - step;
        RewardReceive.SetActive(isReady);
        Gift.SetActive(isReady);
        ClearEff.Set((int)GradeType.Legend);
        RewardComplete.SetActive(state == StadiumRewardState.Rewarded);
        for (var i = 0; i < ItemTexture.Length; i++)
        {
            var place = ItemTexture.Length - 1 - i; // the last one first
            var item = state == StadiumRewardState.Rewarded ? null : data?.RewardItems.ElementAtOrDefault(place);
            ItemTexture[i].Parent!.SetActive(item is not null);
            if (item is null)
                continue;
            Common.SetItemResource(ItemTexture[i], ItemCount[i], item);
            ItemCount[i].SetActive(item.ItemCount > 1);
            ItemCount[i].Show(item.ItemCount);
        }
    }

    protected override void OnCreated() => RewardReceive.Clicked = Gift.Clicked = Receive;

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
                LobbyController.Current?.TopUI.Mail.Look();
                LobbyController.Current?.BottomUI.SetRewardAble();
                Setting(stadium!, isLast);
                UIManager.Instance.Tell(SysMessageType.Common_AcquisitionGuide, () => RewardComplete.Appear(TickTime));
            },
            failed: () =>
            {
                RewardReceive.IsEnabled = true;
                LobbyStadiumUI.Renew();
            });
    }
}
