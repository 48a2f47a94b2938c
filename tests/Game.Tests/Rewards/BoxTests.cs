using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>Boxes in the player's places, from the duel that won them to what was in them. Screens and servers are the real ones.</summary>
public sealed class BoxTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public BoxTests()
    {
        player.App.Scenes.Load("Title");
        player.Play(() => LobbyController.Current is { Home: not null } && ScreenFadeManager.Instance.IsFadeEnd, atMost: 30);
    }

    static UserData User => UserData.Instance;

    static RewardBoxInfoPopupUI? Popup => UIManager.Instance.GetPopupComponent<RewardBoxInfoPopupUI>();

    static BoxOpenEffectUI? Opening => UIManager.Instance.GetPopupComponent<BoxOpenEffectUI>();

    public void Dispose() => player.Dispose();

    [Fact]
    public void ABoxIsStartedAnotherWaitsAndBothAreOpened()
    {
        OpenWelcomeBox();
        Give(401, 401);

        player.Click(Place(0).Tile.Button);
        player.Play(() => Popup is { BtnMain.ActiveInTree: true });
        player.Click(Popup!.BtnMain);
        player.Play(() => Popup is { BtnOpenCash.ActiveInTree: true });
        Assert.True(OwnBoxes.IsOneOpening);
        player.Click(Popup!.Close);
        player.Play(() => Popup is null);

        // The second one can only be opened at once, for all its gems.
        player.Click(Place(1).Tile.Button);
        player.Play(() => Popup is { BtnOpenCash.ActiveInTree: true, BtnMain.ActiveInTree: false });
        var (gems, price) = (User.Jewel, Place(1).Data!.GetOpenCash());
        player.Click(Popup!.BtnOpenCash);
        SeeItAll();
        Assert.Null(Place(1).Data);
        Assert.Equal(gems - price, Balances().TotalFreeCash);

        // The clock of the first runs on while nobody looks.
        player.Click(Place(0).Tile.Button);
        player.Clock.Advance(TimeSpan.FromHours(3));
        player.Play(() => Popup is { BtnMain.ActiveInTree: true });
        player.Click(Popup!.BtnMain);
        SeeItAll();
        Assert.Empty(User.RewardBoxes);
        Assert.Equal(User.Gold, Balances().TotalFreeGold);
    }

    void OpenWelcomeBox()
    {
        player.Play(() => UIManager.Instance.GetPopupCount() == 0, atMost: 30);
        player.Click(Place(0).Tile.Button);
        SeeItAll();
    }

    void SeeItAll()
    {
        player.Play(() => Opening is not null);
        player.Play(() => UIManager.Instance.GetPopupCount() == 0, atMost: 60, () => Opening?.OnTabToOpen());
    }

    PlayerInfo Balances() => player.Ask<UserDataLoadRes>(new UserDataLoadReq()).Player!;

    static RewardBoxUI Place(int slot) =>
        LobbyController.Current!.Home!.Owner.AllBelow<RewardBoxUI>().First(place => place.Owner.Name == $"{slot}");
}
