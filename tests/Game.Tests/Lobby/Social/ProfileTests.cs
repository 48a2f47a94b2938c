using Engine;
using Swingvale;
using SwingvaleGame;

public sealed class ProfileTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public ProfileTests()
    {
        player.LogIn();
        User.SetUserData(player.Ask(new UserDataLoadReq()));
        User.ProfileData = player.Ask(new ProfileInfoGetReq { Suid = User.Suid }).ProfileInfo!;
    }

    public void Dispose() => player.Dispose();

    [Fact]
    public void NewProfilePicture_IsShownAndStored()
    {
        ProfilePopupUI.OpenOwn();
        player.Run(seconds: 0.5f);
        var profile = UIManager.Instance.GetPopupComponent<ProfilePopupUI>()!;
        Assert.Contains("Face_", profile.Photo.Photo.Picture!.Name);

        profile.BtnPhotoChange.Clicked!();
        var choice = UIManager.Instance.GetPopupComponent<PhotoChangePopupUI>()!;
        Assert.True(choice.InUseLabel.IsActiveInTree && !choice.BtnConfirm.IsActiveInTree);
        Assert.All(choice.Items, item => Assert.Equal(item.Id != 0 && !Owns(item.Id), item.Button.IsUnavailable));
        var first = choice.Items[0];
        player.Run(seconds: 0.5f);
        Assert.Equal(first.Button, player.App.PointerEvents.FindUnder(first.Name.ScreenPosition));
        first.Button.Clicked!();
        choice.BtnConfirm.Clicked!();
        player.Play(() => UIManager.Instance.GetPopupCount() == 1);

        Assert.Equal((0, ""), (User.PicId, User.PhotoUrl));
        Assert.Contains("char_default", profile.Photo.Photo.Picture!.Name);
        Assert.Equal(0, player.Ask(new UserDataLoadReq()).Player!.PicId);
    }

    [Fact]
    public void OwnProfile_ShowsCurrentBatter()
    {
        var user = User;
        var other = user.BatterCards.First(card => card != user.GetCurrentBatterCard());
        user.CurrentBatterCardId = other.BasicId;

        ProfilePopupUI.OpenOwn();
        player.Run(seconds: 0.5f);
        Assert.Equal(other.GetBasic()!.Style, UIManager.Instance.GetPopupComponent<ProfilePopupUI>()!.Batter.Style);
    }

    [Theory]
    [InlineData(LobbyPage.Home)]
    [InlineData(LobbyPage.Shop)]
    public void NewNameWithoutEnoughGems_StaysInInputField(LobbyPage page)
    {
        player.GoToLobby();
        player.RemoveAllGems();
        LobbyController.Current!.ChangePage(page);
        player.Run(seconds: 0.5f);
        var naming = UIManager.Instance.Create<NicknamePopupUI>(UIPanelName.Popup, NicknamePopupUI.Path)!;
        naming.InputField.Text = "Zebra";
        naming.InputField.Submitted!("Zebra");
        player.Run(seconds: 0.5f);
        UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!.ClickClose();
        player.Run(seconds: 0.5f);
        Assert.Equal("Zebra", UIManager.Instance.GetPopupComponent<NicknamePopupUI>()?.InputField.Text);
    }

    /// <summary>An achievement has five levels, so it never shows more than five stars.</summary>
    [Theory]
    [InlineData(1, 0, false, 0)]
    [InlineData(3, 0, false, 2)]
    [InlineData(3, 1_000_000, false, 3)]
    [InlineData(5, 1_000_000, true, 5)]
    [InlineData(7, 0, true, 5)]
    public void Achievement_HasOneStarPerCompletedLevel(int level, int count, bool isRewarded, int stars)
    {
        var goal = Tables.AchievementBasicTable.Container.Keys.First();
        var progress = new AchievementData { Id = goal, Level = level, Count = count, IsRewarded = isRewarded };
        Assert.Equal(stars, progress.Stars);
    }

    [Fact]
    public void AchievementPage_ShowsSameProgressAsProfile()
    {
        User.SetAchievements([new() { Id = Tables.AchievementBasicTable.Container.Keys.First(), Level = 1, Count = 1_000_000 }]);
        var page = UIManager.Instance.Create<LobbyAchievementUI>(UIPanelName.Default, LobbyAchievementUI.Path)!;
        ProfilePopupUI.OpenOwn();
        player.Run(seconds: 0.5f);
        Assert.StartsWith("1/", page.Steps.Text);
        Assert.Equal(page.Steps.Text, UIManager.Instance.GetPopupComponent<ProfilePopupUI>()!.Record.AchieveNum.Text);
    }

    static bool Owns(int picture) =>
        User.BatterCards.Find(Tables.ProfilePicTable.Get(picture)!.BatterBasicId) is { Lock: false };
}
