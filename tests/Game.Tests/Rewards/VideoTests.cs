using Engine;

/// <summary>The film pays who has seen it, and nobody else.</summary>
public sealed class VideoTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public VideoTests() => player.GoToLobby();

    static UserData User => UserData.Instance;

    static VideoUI? Cinema => UIManager.Instance.GetPopupComponent<VideoUI>();

    public void Dispose() => player.Dispose();

    [Fact]
    public void TheFilmPaysWhoSeesItsEndAndNotWhoLeaves()
    {
        var gold = User.Gold;
        Enter();
        player.Click(Cinema!.BtnClose);
        player.Play(() => App.Current.Scenes.Get<DefaultPopupUI>() is not null);
        player.Click(App.Current.Scenes.Get<DefaultPopupUI>()!.OKBtn);
        player.Play(() => Cinema is null);
        player.App.Run(seconds: 1);
        Assert.Equal(gold, User.Gold);

        Enter();
        player.Play(() => Cinema is null, atMost: 20);
        player.Play(() => User.Gold > gold);
        Assert.Equal(player.Balances().TotalFreeGold, User.Gold);
        Assert.False(Global.Instance.AdShowing);
    }

    void Enter()
    {
        player.Rest();
        player.Click(LobbyController.Current!.Home!.Owner.GetBelow<AdRewardVideoHome>()!.Tile.Button);
        player.Play(() => Cinema is not null);
        player.App.Run(seconds: 0.5f);
    }
}
