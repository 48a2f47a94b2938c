using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Tests what friends see of each other, and invitations from another server.</summary>
public sealed class FriendTests : IDisposable
{
    const int FriendsTab = 3;

    readonly LocalProfileList localPlayers = new();
    readonly List<OnlinePlayer> players = [];

    public void Dispose()
    {
        // The first player hosts the servers, so their game is closed last.
        foreach (var player in players.AsEnumerable().Reverse())
            player.Dispose();
    }

    [Fact]
    public void Profile_LooksTheSameToPlayerAndFriends()
    {
        Join("Ann", Language.English, "Ann");
        Join("Béla", Language.Spanish);
        Join("김철수", Language.Korean, "Cho");
        Befriend(players[0], players[1]);
        Befriend(players[1], players[2]);
        foreach (var (number, player) in players.Index())
        {
            player.App.Activate();
            player.EquipAtRandom(new Random(number));
            player.Ask(new WorldFlagChangeReq { Country = "NZ" });
        }
        var seen = players.ConvertAll(Look);
        Assert.All(seen, list => Assert.Equal(seen[0], list));
    }

    /// <summary>The invitation contains a player ID that belongs to a different player on these servers.</summary>
    [Fact]
    public void FriendInvitationFromOtherServer_IsRejected()
    {
        using var far = new OnlinePlayer(new() { Clock = new(new(2026, 3, 1, 12, 0, 0, TimeSpan.Zero)) });
        far.EnterLobby("Ann");
        var link = far.Ask(new FriendInviteReq()).Url!;
        Join("Zoe", Language.English);
        Join("Ben", Language.English);
        foreach (var player in players)
        {
            player.App.Activate();
            var popup = UIManager.Instance.Create<InvitationLinkPopupUI>(UIPanelName.Popup, InvitationLinkPopupUI.Path)!;
            player.Run(0.5f);
            player.App.Platform.Clipboard = $"{link}\n\nSent on the way home";
            player.PressKey(Key.Paste);
            popup.BtnConfirm.Clicked!();
            player.Play(static () => Popup<DefaultPopupUI>() is not null);
            Assert.Equal(TextOf(SysMessageType.Ranking_FriendElsewhere), Popup<DefaultPopupUI>()!.Explain.Text);
        }
    }

    /// <summary>Returns what a player sees on the friends page and in the profiles of the listed players.</summary>
    static string[] Look(OnlinePlayer player)
    {
        player.App.Activate();
        var page = player.Open<LobbyRankingUI>(LobbyPage.Ranking);
        page.SetTab(FriendsTab);
        player.Play(() => Rows().Count() == 3);
        return [.. Rows().ToArray().Select(row =>
        {
            ((Button)row.Owner.Parent!).Clicked!();
            player.Play(static () => Popup<ProfilePopupUI>() is { Batter.Style.Length: > 0 });
            var profile = Popup<ProfilePopupUI>()!;
            UIManager.Instance.ClearPopup();
            return string.Join(
                ' ', row.RankLabel.Text, row.NickName.Text, row.Photo.Photo.Picture?.Name, row.Flag.Picture?.Name, row.Value.Text,
                profile.NickName.Text, profile.Photo.Photo.Picture?.Name, profile.Photo.Ring.SpriteName, profile.Batter.Style,
                profile.Trophies.Value.Text, profile.StadiumTexture.Picture?.Name, profile.GlobalRank.Value.Text);
        })];

        IEnumerable<RankingRow> Rows() => page.Owner.GetAllInChildren<RankingRow>().Where(static row => row.Owner.IsActiveInTree);
    }

    static T? Popup<T>() where T : Component => UIManager.Instance.GetPopupComponent<T>();

    /// <param name="account">The name of the player's linked account, or null for a guest.</param>
    void Join(string name, Language language, string? account = null)
    {
        var player = new OnlinePlayer(
            new() { LocalPlayers = localPlayers, Group = players.FirstOrDefault()?.Group, Seed = players.Count + 1 })
        {
            FrameTiming = FrameTiming.Steady(20),
        };
        players.Add(player);
        LanguageSettings.Current = language;
        player.OpenTitleScreen();
        player.Play(
            static () => LobbyController.Current is { Entry.IsDataCheck: true } && UIManager.Instance.GetPopupCount() == 0,
            atMost: 60, () =>
            {
                if (Popup<PlayerSelectionPopupUI>() is { } players)
                {
                    players.NewName.Text = account!;
                    players.AddButton.Clicked!();
                }
                else if (account is not null && Popup<LoginPopupUI>() is { } login)
                {
                    login.BtnFacebookLogin.Clicked!();
                }
                else
                {
                    NewPlayerSetup.PressExpectedButton(player.App, name);
                }
            });
    }

    static void Befriend(OnlinePlayer host, OnlinePlayer guest)
    {
        host.App.Activate();
        var token = FriendInviteLink.ExtractToken(host.Ask(new FriendInviteReq()).Url!);
        guest.App.Activate();
        Assert.Equal(Result.OK, guest.Ask(new FriendAcceptReq { InvitationToken = token }).ErrorCode);
    }
}
