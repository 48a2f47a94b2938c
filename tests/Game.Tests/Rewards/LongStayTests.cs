using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>The lobby stays open for days: what has its time renews itself, and nothing else happens.</summary>
public sealed class LongStayTests : IDisposable
{
    static readonly ADShowType[] placements = [ADShowType.Home, ADShowType.Shop, ADShowType.Box];

    readonly OnlinePlayer player = new();
    readonly List<(DateTimeOffset Time, Type Kind)> asked = [];

    public LongStayTests() => player.GoToLobby();

    static LobbyHomeUI Home => LobbyController.Current!.Home!;

    static QuestPopup? Quests => UIManager.Instance.GetPopupComponent<QuestPopup>();

    static AttendancePopup? Board => UIManager.Instance.GetPopupComponent<AttendancePopup>();

    public void Dispose() => player.Dispose();

    [Fact]
    public void GiftsRenewThemselvesOnTheHomePageAndBehindAnOpenWindow()
    {
        TakeFirstGift();
        UIManager.Instance.ClearPopup();
        player.Servers.Mishaps = request =>
        {
            lock (asked)
                asked.Add((player.Clock.GetUtcNow(), request.GetType()));
            return null;
        };

        // A night on the home page: the new day brings its board, and after it new gifts.
        Stay(hours: 25);
        player.Click(Board!.RewardBtn);
        player.SeeItAll(() => Board is null);
        player.Play(
            () =>
                Home.Owner.GetBelow<QuestLobbyBtn>()!.Tile.Notice.ActiveInTree
                    && User.DailyRewards[0].State == DailyRewardState.CanReward);

        // And one with the quests open.
        TakeFirstGift();
        Stay(hours: 25);
        Assert.True(Quests!.QuestDaily.QuestDailyRewards[0].ItemBtn.ActiveInTree);

        UIManager.Instance.ClearPopup();
        player.LookTwice();
    }

    [Fact]
    public void ANewDayBringsNewFilms()
    {
        var films = User.HomeAdRewardAbleCount;
        player.SeeAllFilms();
        Assert.DoesNotContain(true, placements.Select(RewardedVideo.IsOpen));
        var tile = Home.Owner.GetBelow<AdRewardVideoHome>()!;
        player.Play(() => tile.Time.ActiveInTree && User.HomeAdRewardedGold > 0);

        player.Pass(User.HomeAdRemainTime.Time + TimeSpan.FromMinutes(1));
        player.Play(() => Board is not null); // the new day's gift comes first
        player.Rest();
        Assert.DoesNotContain(false, placements.Select(RewardedVideo.IsOpen));
        player.Play(() => !tile.Time.ActiveInTree && User.HomeAdRewardedGold == 0);
        player.Click(tile.Tile.Button);
        player.Play(() => UIManager.Instance.GetPopupComponent<VideoOfferUI>() is not null);
        Assert.Equal(films, User.HomeAdRewardAbleCount);
        UIManager.Instance.ClearPopup();
        player.LookTwice();
    }

    /// <summary>The home page counts nothing while another page is open, and the new day's first question gets lost.</summary>
    [Fact]
    public void AMidnightOnAnotherPageBringsTheNextGiftToo()
    {
        player.Open<LobbyCardUI>(LobbyPage.Card);
        Assert.False(User.AttendanceReward);
        player.Pass(User.AttendanceRewardTime.Time + TimeSpan.FromMinutes(1));
        var (asked, lost) = (0, 4);
        player.Servers.Mishaps = request => request is AttendanceRefreshReq && asked++ < lost ? new Mishap.Lost() : null;
        player.Open<LobbyHomeUI>(LobbyPage.Home);
        Assert.True(Home.Owner.GetBelow<AttendanceBtn>()!.Tile.Owner.ActiveInTree);
        player.Play(
            () => Board is { RewardBtn.ActiveInTree: true }, atMost: 90,
            () => UIManager.Instance.GetPopupComponent<DefaultPopupUI>()?.Owner.Destroy());
        Assert.True(asked > lost);
    }

    [Fact]
    public void ALetterThatRunsOutIsNotCountedAnyMore()
    {
        player.Rest();
        player.GetLetters(TimeSpan.FromHours(1), (Swingvale.ItemType.Gold, 0, 5));
        player.Ask(new MailBoxListGetReq());
        var letters = User.Mails.Count;
        player.Pass(TimeSpan.FromHours(1.1));
        Assert.Equal(letters - 1, User.Mails.Count);
    }

    [Fact]
    public void TheNextBoxGoesOnWhicheverPageIsOpen()
    {
        player.WinDuel();
        player.WinDuel();
        var (first, next) = (User.RewardBoxes[^2], User.RewardBoxes[^1]);
        var wait = next.RemainTime;
        player.Ask(new RewardBoxUnlockReq { RewardBoxSeq = first.Seq });
        player.Open<LobbyCardUI>(LobbyPage.Card);
        player.Pass(first.RemainTime + (wait / 2));
        Assert.InRange(OwnBoxes.Find(next.Seq)!.RemainTime, wait / 3, wait / 2);
        player.LookTwice();
    }

    /// <summary>The countdowns have come already, and would stay wrong by as much.</summary>
    [Fact]
    public void ADateThatIsSetRightWhileTheTitleLoadsMakesItBeginAnew()
    {
        var (wait, hasClocks) = (User.HomeAdRemainTime.Time, false);
        player.Servers.Mishaps = request =>
        {
            hasClocks |= request is ProfileInfoGetReq;
            return null;
        };
        Global.Instance.ReturnToTitle();
        player.Play(() => hasClocks);
        player.DateError = TimeSpan.FromHours(-3);
        player.Play(() => LobbyController.Current is not null && User.HomeAdRemainTime.Time <= wait, atMost: 60);
    }

    void TakeFirstGift()
    {
        player.Rest();
        player.Click(Home.Owner.GetBelow<QuestLobbyBtn>()!.Tile.Button);
        player.Play(() => Quests is { QuestDaily.QuestDailyRewards: [{ ItemBtn.ActiveInTree: true }, ..] });
        player.Click(Quests!.QuestDaily.QuestDailyRewards[0].ItemBtn);
        player.SeeItAll(() => User.DailyRewards[0].State == DailyRewardState.AlreadyRewarded);
    }

    /// <summary>
    /// Nobody touches anything. Not more than one window opens, no question is asked twice a minute, and nothing is paid.
    /// </summary>
    void Stay(int hours)
    {
        asked.Clear();
        var purse = (User.Gold, User.Jewel);
        for (var hour = 0; hour < hours; hour++)
        {
            player.Pass(TimeSpan.FromHours(1));
            Assert.InRange(UIManager.Instance.GetPopupCount(), 0, 1);
        }
        Assert.All(asked.GroupBy(question => question.Kind), kind => Assert.All(
            kind.Zip(kind.Skip(1), (earlier, later) => later.Time - earlier.Time), pause =>
                Assert.True(pause > TimeSpan.FromMinutes(1), $"{kind.Key}: {pause}")));
        Assert.Equal(purse, (User.Gold, User.Jewel));
    }
}
