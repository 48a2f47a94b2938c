using Engine;
using Swingvale;

/// <summary>
/// The navigation bar below every page, with five tabs. Badges show new items and available rewards, and the tab of the open page
/// is raised.
/// </summary>
public sealed class BasicBottomUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/BottomUI";
    const float SlideTime = 0.1f, AwayY = -200, NoticePeriod = 1;

    /// <summary>The tabs, in the order of the pages in <see cref="LobbyPage"/>.</summary>
    public required NavigationTab[] Tabs { get; init; }

    /// <summary>An arrow on the ranking tab, shown after the player has moved up in the league.</summary>
    public required Image RankUp { get; init; }
    public required Image RankDown { get; init; }

    public void HideRankArrows()
    {
        RankUp.Hide();
        RankDown.Hide();
    }

    /// <summary>Highlights the tab of a page, if there is one.</summary>
    public void Select(LobbyPage page)
    {
        for (var i = 0; i < Tabs.Length; i++)
            Tabs[i].SetOpen(i == (int)page);
    }

    public Button? GetMenuButton(LobbyPage page) => (int)page < Tabs.Length ? Tabs[(int)page].Button : null;

    /// <summary>Updates all badges immediately. They are also updated every second.</summary>
    public void CheckNotice()
    {
        CheckHomeNotice();
        CheckShopNotice();
        CheckCardNotice();
        CheckAchievementNotice();
    }

    public void CheckHomeNotice()
    {
        var count = (User.WinBoxStarCount >= Global.WinboxStarMax ? 1 : 0)
            + User.RewardBoxes.Count(static box => box.IsOpenAble()) + User.QuestNoticeCount;
        Tabs[(int)LobbyPage.Home].SetNotice(count, QuestLobbyBtn.GetBadgeKind(count));
    }

    /// <summary>Updates the badge on the shop tab, which shows that there are new offers.</summary>
    public void CheckShopNotice()
    {
        var newSections = Enum.GetValues<ShopItemType>().Count(User.ShopNotice.GetNotice);
        if (Shop.RemainTime.IsOver || (Shop.HasGift && newSections > 0))
            Tabs[(int)LobbyPage.Shop].SetNotice(1);
        else
            Tabs[(int)LobbyPage.Shop].SetNotice(newSections, NotificationBadgeKind.New);
    }

    /// <summary>
    /// Updates the badge on the cards tab. It shows the number of new cards and balls. If there are none, it shows the number of
    /// cards with enough copies for their next level.
    /// </summary>
    public void CheckCardNotice()
    {
        var newItems = User.BatterCardNotice.GetNewItemCount() + User.EquipmentCardNotice.GetNewItemCount()
            + User.SkillCardNotice.GetNewItemCount() + User.BallItemNotice.GetNewItemCount();
        if (newItems > 0)
        {
            Tabs[(int)LobbyPage.Card].SetNotice(newItems, NotificationBadgeKind.New);
            return;
        }
        Tabs[(int)LobbyPage.Card].SetNotice(User.LevelUpCount, NotificationBadgeKind.Upgrade);
    }

    public void CheckAchievementNotice() =>
        Tabs[(int)LobbyPage.Achievement].SetNotice(User.Achievements.Count(static achievement => achievement.IsClaimable));

    public void SetBallImage() => LobbyController.Current?.Home?.Ball.Setting();

    /// <summary>Updates the home page's mark for unclaimed rewards in the game modes.</summary>
    public void SetRewardAble() => LobbyController.Current?.Home?.Card.SetRewardAble();

    public void Show() => Widget.SlideTo(0, 0, SlideTime).RealTime();

    public void Hide() => Widget.SlideTo(0, AwayY, SlideTime).RealTime();

    protected override void OnCreated()
    {
        for (var i = 0; i < Tabs.Length; i++)
        {
            var page = (LobbyPage)i;
            Tabs[i].Button.Clicked = () => OnClickButton(page);
        }
    }

    protected override void OnShown() => StartCoroutine(Watch());

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            CheckNotice();
            yield return Wait.Seconds(NoticePeriod);
        }
    }

    static void OnClickButton(LobbyPage page)
    {
        if (LobbyController.Current is { } lobby && lobby.CurrentPage != page)
            lobby.ChangePage(page);
    }
}
