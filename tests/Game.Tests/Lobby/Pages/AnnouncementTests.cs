using Engine;
using Server;

/// <summary>Tests announcements of the servers, which arrive with the keep-alive responses.</summary>
public sealed class AnnouncementTests : IDisposable
{
    const float KeepAliveInterval = 32, ReadTime = 10;

    const float WindowEdge = 1;

    readonly LobbyTestPlayer player = new();

    static UINotice? Notice => App.Current.Scenes.Get<UINotice>();

    static string State => $"{Notice?.State}";

    static bool IsInSight => Notice!.Banner.Owner.Position.Y < WindowEdge;

    public void Dispose() => player.Dispose();

    [Fact]
    public void ClosedAnnouncement_IsNotShownAgain()
    {
        Announce(5, "Mowing");
        Assert.Equal(("Show", "Mowing"), (State, Notice!.Banner.Title.Text));
        Assert.StartsWith("Noon\n1:", Notice.TimeLabel.Text);
        Announce(5, "Siega");
        Assert.Equal("Siega", Notice.Banner.Title.Text);
        player.Game.Click(Notice.OffBtn);
        player.Run(1);
        Assert.Equal("Hide", State);

        player.Run(KeepAliveInterval);
        Assert.Equal("Hide", State);
        Announce(6, "Watering");
        Assert.Equal(("Show", "Watering"), (State, Notice.Banner.Title.Text));

        player.Game.Servers.Announcement = null;
        player.Run(KeepAliveInterval);
        Assert.Equal("Hide", State);
    }

    /// <summary>Season announcements have higher numbers than warnings, but a later warning must still replace them.</summary>
    [Fact]
    public void SeasonEndAnnouncement_IsReplacedByLaterDiskWarning()
    {
        Announce(1_000_000, "Season");
        Announce(1, "Disk", isUrgent: true);
        Assert.Equal(("Show", "Disk"), (State, Notice!.Banner.Title.Text));
    }

    [Fact]
    public void Announcement_IsTranslatedWhenLanguageChanges()
    {
        Announce(1, new(new Dictionary<string, string> { ["English"] = "Mowing", ["Spanish"] = "Siega" }));
        Assert.Equal("Mowing", Notice!.Banner.Title.Text);
        var window = UIManager.Instance.Create<LanguagePopupUI>(UIPanelName.Popup, LanguagePopupUI.Path)!;
        window.LanguageToggle[1].Clicked!();
        window.BtnOK.Clicked!();
        player.Run(1);
        Assert.Equal("Siega", Notice.Banner.Title.Text);
    }

    [Fact]
    public void UrgentAnnouncement_RemainsVisibleOnTitleScreen()
    {
        Announce(1, "Now", isUrgent: true);
        Assert.False(Notice!.OffBtn.IsActiveSelf);
        ControllerManager.Instance.ChangeState(GameState.Title);
        player.Run(3);
        Assert.Equal("Show", State);
    }

    /// <summary>In its usual place, an announcement would cover the match clock.</summary>
    [Fact]
    public void AnnouncementDuringMatch_DoesNotCoverMatchClock()
    {
        Announce(1, "Now");
        var atHome = Notice!.Banner.Owner.Position;
        player.Game.Click(LobbyTestPlayer.Lobby.Home!.Card.StartButton);
        player.Play(static () => ControllerManager.Instance.CurrentState == GameState.InGame, atMost: 60);
        player.Run(2);
        Assert.Equal(("Show", false), (State, IsInSight));

        SetAnnouncement(2, "Later");
        player.Play(static () => Notice!.Banner.Title.Text == "Later" && State == "Show", atMost: KeepAliveInterval + 2);
        Assert.True(Notice!.Banner.Owner.Position.X > atHome.X && Notice.Banner.Owner.Position.Y > atHome.Y);
        player.Run(ReadTime);
        Assert.Equal(("Show", false), (State, IsInSight));
    }

    /// <summary>On other screens, an announcement would cover the titles of windows or the tabs of pages.</summary>
    [Fact]
    public void Announcement_IsHiddenOnOtherPagesAndBehindWindows()
    {
        Announce(1, "Now", isUrgent: true);
        player.Run(ReadTime);
        Assert.True(IsInSight);
        var window = UIManager.Instance.ShowMessage("A window");
        player.Run(1);
        Assert.False(IsInSight);
        window.GoBack();
        player.Run(1);
        Assert.True(IsInSight);

        LobbyTestPlayer.Lobby.ChangePage(LobbyPage.Shop);
        player.Run(3);
        Assert.False(IsInSight);
        LobbyTestPlayer.Lobby.ChangePage(LobbyPage.Home);
        player.Run(3);
        Assert.True(IsInSight);
    }

    [Fact]
    public void ResizingWindow_DoesNotRevealHiddenAnnouncement()
    {
        Announce(1, "Now");
        player.Run(ReadTime);
        LobbyTestPlayer.Lobby.ChangePage(LobbyPage.Shop);
        player.Run(3);
        ((HeadlessPlatform)player.Game.App.Platform).WindowSize = new(800, 1000);
        player.Run(1);
        Assert.False(IsInSight);
        LobbyTestPlayer.Lobby.ChangePage(LobbyPage.Home);
        player.Run(3);
        Assert.True(IsInSight);
    }

    /// <summary>Announcements and news about ballparks use the same place on the home page.</summary>
    [Fact]
    public void ServerAnnouncement_IsHiddenWhileBallparkUnlockIsShown()
    {
        Announce(1, "Now");
        player.Run(ReadTime);
        User.StadiumNotice.AddOpenStadiums([Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[1].StadiumId]);
        LobbyTestPlayer.Lobby.UnlockAnnouncements.Check();
        player.Run(1);
        Assert.False(IsInSight);
        player.Run(5);
        Assert.True(IsInSight);
    }

    void Announce(int number, LocalizedText title, bool isUrgent = false)
    {
        SetAnnouncement(number, title, isUrgent);
        player.Run(KeepAliveInterval);
    }

    /// <summary>Sets the announcement for the next keep-alive response.</summary>
    void SetAnnouncement(int number, LocalizedText title, bool isUrgent = false)
    {
        var noon = player.Game.Clock.GetUtcNow() + TimeSpan.FromMinutes(90) + TimeSpan.FromSeconds(30);
        player.Game.Servers.Announcement = new(number, title, "Back soon.", noon, "Noon", isUrgent);
    }
}
