using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

public sealed class FirstStartTests : IDisposable
{
    readonly InMemoryPreferences preferences = new();
    readonly OnlinePlayer player;

    public FirstStartTests() => player = new(new() { Preferences = preferences });

    public void Dispose() => player.Dispose();

    /// <summary>Sends the main requests between a player's first start and first duel.</summary>
    [Fact]
    public void FirstStart_LoadsAllDataNeededInLobby()
    {
        player.LogIn();
        AcceptTerms(wantsNews: false);
        Assert.False(SaveData.Instance.Push);
        var data = User;
        data.SetUserData(player.Ask<UserDataLoadRes>(new UserDataLoadReq()));
        Assert.True(TutorialManager.IsRunning);
        Assert.False(data.GetCurrentBatterCard()!.Lock);
        Assert.Contains(data.RewardBoxes, box => box.IsOpenAble());

        data.NickName = "Pip";
        player.Ask<NicknameChangeRes>(new NicknameChangeReq { Nickname = data.NickName });
        data.ProfileData = player.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = data.Suid }).ProfileInfo!;
        Assert.Equal("Pip", data.ProfileData.Nickname);
        data.SetAchievements(player.Ask<AchievementsGetRes>(new AchievementsGetReq()).Achievements);
        var shop = player.Ask<ShopProductListGetRes>(new ShopProductListGetReq { Language = Language.English });
        Assert.True(shop.RefreshRemainTime > TimeSpan.Zero && shop.ProductInfos!.Count > 0);
        player.Ask<NoticeRes>(new NoticeReq { Lang = "English" });
        var leagues = player.Ask<LeagueGradeTableGetRes>(new LeagueGradeTableGetReq()).LeagueGradeInfos;
        Tables.LeagueGradeTable.ReLoad(leagues);
        Assert.Equal(13, Tables.LeagueGradeTable.Count);
        data.FriendInviteRewards = player.Ask<FriendInviteRewardInfoRes>(new FriendInviteRewardInfoReq()).Rewards!;
        data.SetQuestUpdateInfo(player.Ask<QuestUpdateInfoRes>(new QuestUpdateInfoReq()));
        Assert.Equal(GraphicsOption.Medium, (GraphicsOption)player.Ask<GraphicsOptionGetRes>(new GraphicsOptionGetReq()).Level);
        Assert.NotEqual(0, player.Ask<BattleConnectRes>(new BattleConnectReq()).BattlePort);
    }

    [Fact]
    public void AccountId_IsStoredEncryptedWithBackup()
    {
        player.LogIn();
        var (suid, pass) = (User.Suid, Account.AccountId);
        player.LogIn();
        Assert.Equal(suid, User.Suid);
        Assert.DoesNotContain(pass, preferences.GetText("AccountId0") + preferences.GetText("AccountId1"));

        preferences.Delete("AccountId0");
        Assert.Equal(pass, Account.GetAccountId());
        preferences.Set("AccountId1", "damaged");
        Assert.Equal(pass, Account.GetAccountId());
        Account.Delete();
        player.LogIn();
        Assert.NotEqual(suid, User.Suid);
    }

    [Fact]
    public void PlayerWhoseAccountDoesNotExist_CanCreateNewOne()
    {
        Account.SetAccountId("4XunknownToAnybody4X99", TamrikAccountType.Guest);
        player.App.Scenes.Load("Title");
        player.Play(() => UIManager.Instance.GetPopupCount() > 0);
        UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!.ClickCancel();
        player.Play(
            () => ControllerManager.Instance.CurrentState == GameState.Lobby, eachFrame: () => NewPlayerSetup.PressExpectedButton(
                player.App));
        Assert.True(User.Suid > 0);
    }

    void AcceptTerms(bool wantsNews)
    {
        bool? isDone = null;
        var requestCount = 0;
        EULA.CheckEULA((documents, confirm) =>
        {
            requestCount = documents.Count;
            confirm([.. documents.Select(document => document.IsRequired || wantsNews)]);
        }, success => isDone = success);
        player.Play(() => isDone is not null);
        Assert.True(isDone);
        Assert.Equal(3, requestCount);

        isDone = null;
        SaveData.Instance.Push = true;
        preferences.Delete("Push");
        EULA.CheckEULA((_, _) => Assert.Fail("Accepted terms are shown again."), success => isDone = success);
        player.Play(() => isDone is not null);
        Assert.Equal(wantsNews, SaveData.Instance.Push);
    }
}
