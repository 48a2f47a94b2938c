using Engine;
using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests reward boxes, from the duel that wins them to their contents.</summary>
public sealed class RewardBoxTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public RewardBoxTests() => player.GoToLobby();

    static RewardBoxInfoPopupUI? Popup => UIManager.Instance.GetPopupComponent<RewardBoxInfoPopupUI>();

    static BoxOpenEffectUI? Opening => UIManager.Instance.GetPopupComponent<BoxOpenEffectUI>();

    public void Dispose() => player.Dispose();

    [Fact]
    public void RewardBox_OpensAfterCountdownOrForGems()
    {
        OpenWelcomeBox();
        WinDuels(2);
        Assert.True(Place(0).LockTimeLabel is { IsActiveInTree: true, Text.Length: > 0 });

        ClickPlace(0);
        player.Play(() => Popup is { MainButton.IsActiveInTree: true });
        player.Click(Popup!.MainButton);
        player.Play(() => Popup is { BtnOpenCash.IsActiveInTree: true });
        Assert.True(RewardBoxRequests.IsOneOpening);
        for (var i = 0; i < 2; i++)
        {
            player.Click(Popup!.BtnOpenCash);
            player.Run(1.6f);
            Assert.NotNull(Place(0).Data);
        }
        UIManager.Instance.ClearPopup();
        player.Play(() => Popup is null);

        // While one box is being unlocked, others can only be opened with gems.
        ClickPlace(1);
        player.Play(() => Popup is { BtnOpenCash.IsActiveInTree: true, MainButton.IsActiveInTree: false });
        var (gems, price) = (User.Jewel, Place(1).Data!.GetOpenCash());
        player.Click(Popup!.BtnOpenCash);
        SeeItAll();
        Assert.Null(Place(1).Data);
        Assert.Equal(gems - price, player.LoadPlayerInfo().TotalFreeCash);

        ClickPlace(0);
        player.AdvanceTime(TimeSpan.FromHours(8));
        player.Play(() => Popup is { MainButton.IsActiveInTree: true });
        player.Click(Popup!.MainButton);
        SeeItAll();
        Assert.Empty(User.RewardBoxes);
        Assert.Equal(User.Gold, player.LoadPlayerInfo().TotalFreeGold);
    }

    /// <summary>An error can close the window before the response arrives.</summary>
    [Fact]
    public void BoxCountdown_StartsEvenIfWindowIsClosed()
    {
        OpenWelcomeBox();
        WinDuels(1);
        ClickPlace(0);
        player.Play(() => Popup is { MainButton.IsActiveInTree: true });
        player.Servers.FaultToInject = static request =>
            request is RewardBoxUnlockReq ? new InjectedFault.Delayed(TimeSpan.FromSeconds(1)) : null;
        player.Click(Popup!.MainButton);
        UIManager.Instance.ClearPopup();
        player.Play(static () => RewardBoxRequests.IsOneOpening);
    }

    /// <summary>The first click opens a window. Its button that costs gems appears at the clicked position.</summary>
    [Fact]
    public void TripleClickOnBox_SpendsNoGems()
    {
        OpenWelcomeBox();
        WinDuels(2);
        RewardBoxRequests.Unlock(Place(0).Data!, static () => { });
        player.Play(static () => RewardBoxRequests.IsOneOpening);
        player.WaitUntilIdle();
        var (place, gems) = (Place(1).Tile.Button.ScreenPosition, User.Jewel);
        player.TripleClick(place);
        player.Run(1);
        Assert.Equal(gems, User.Jewel);
        Assert.True(Popup!.BtnOpenCash.Covers(place));
    }

    /// <summary>The first click closes the offer. The other clicks hit a box behind it that is ready to open.</summary>
    [Fact]
    public void TripleClickOnOffer_DoesNotOpenBoxBehindIt()
    {
        player.AddGems(1000);
        var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[^1];
        player.SetMaxTrophies(park);
        InducePurchasePopupUI.Open(player.Ask(new InducePurchaseCheckReq { StadiumId = park.StadiumId }));
        player.Run(1);
        var place = UIManager.Instance.GetPopupComponent<InducePurchasePopupUI>()!.Price.BuyButton.ScreenPosition;
        Assert.True(Place(0).Tile.Button.Covers(place));
        player.TripleClick(place);
        player.Run(1);
        Assert.Equal(0, UIManager.Instance.GetPopupCount());
        Assert.NotNull(Place(0).Data);
    }

    void OpenWelcomeBox()
    {
        ClickPlace(0);
        SeeItAll();
    }

    /// <summary>Wins duels on the servers and shows the new boxes on the home page.</summary>
    void WinDuels(int count)
    {
        for (var i = 0; i < count; i++)
            player.WinDuel();
        LobbyController.Current!.Home!.Setting();
        LobbyController.Current.Home.CheckGetBoxAni();
        player.Run(seconds: 3);
    }

    void ClickPlace(int slot)
    {
        player.WaitUntilIdle();
        player.Click(Place(slot).Tile.Button);
        // Waits until the next click no longer counts as a double click.
        player.Run(seconds: 0.7f);
    }

    void SeeItAll()
    {
        player.Play(() => Opening is not null);
        player.SkipRewardAnimations(() => UIManager.Instance.GetPopupCount() == 0);
    }

    static RewardBoxUI Place(int slot) =>
        LobbyController.Current!.Home!.Owner.GetAllInChildren<RewardBoxUI>().First(place => place.Owner.Name == $"{slot}");
}
