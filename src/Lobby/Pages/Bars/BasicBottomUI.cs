using Engine;
using Swingvale;

/// <summary>The bar below every page: five places, the open one raised, each with a badge of what waits there.</summary>
public sealed class BasicBottomUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/BottomUI";
    const float SlideTime = 0.1f, AwayY = -200, NoticePeriod = 1;

    /// <summary>One for each of the first pages, in their order.</summary>
    public required MenuPlace[] Places { get; init; }

    /// <summary>On the ranking: the player has climbed or sunk in the league.</summary>
    public required Image RankUp { get; init; }
    public required Image RankDown { get; init; }

    /// <summary>The player has seen it, or it says nothing any more.</summary>
    public void HideClimb()
    {
        RankUp.Hide();
        RankDown.Hide();
    }

    /// <summary>Raises a place; pages without one of their own raise none.</summary>
    public void Select(LobbyPage page)
    {
        for (var i = 0; i < Places.Length; i++)
            Places[i].SetOpen(i == (int)page);
    }

    /// <summary>The button of a page; none for pages that have no place here.</summary>
    public Button? GetMenuButton(LobbyPage page) => (int)page < Places.Length ? Places[(int)page].Button : null;

    /// <summary>Counts again what waits at each place. The bar also does it on its own once a second.</summary>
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
        Places[(int)LobbyPage.Home].SetNotice(count, QuestLobbyBtn.KindOf(count));
    }

    /// <summary>
    /// While a gift lies there, or other offers come, only that counts; otherwise it is one for each part with something new.
    /// </summary>
    public void CheckShopNotice()
    {
        var shop = Global.Instance.ShopData;
        var news = Enum.GetValues<ShopItemType>().Count(User.ShopNotice.GetNotice);
        if (shop.RemainTime.IsOver || (shop.HasGift && news > 0))
            Places[(int)LobbyPage.Shop].SetNotice(1);
        else
            Places[(int)LobbyPage.Shop].SetNotice(news, NoticeKind.New);
    }

    /// <summary>New cards and balls come first; without any, the cards that can rise.</summary>
    public void CheckCardNotice()
    {
        var fresh = User.BatterCardNotice.GetNewItemCount() + User.EquipmentCardNotice.GetNewItemCount()
            + User.SkillCardNotice.GetNewItemCount() + User.BallItemNotice.GetNewItemCount();
        if (fresh > 0)
        {
            Places[(int)LobbyPage.Card].SetNotice(fresh, NoticeKind.New);
            return;
        }
        Places[(int)LobbyPage.Card].SetNotice(User.RisingCards, NoticeKind.Raise);
    }

    public void CheckAchievementNotice() =>
        Places[(int)LobbyPage.Achievement].SetNotice(User.Achievements.Count(static achievement => achievement.IsClaimable));

    /// <summary>Another ball is in use.</summary>
    public void SetBallImage() => LobbyController.Current?.Home?.Ball.Setting();

    /// <summary>A mode's reward has come or was taken.</summary>
    public void SetRewardAble() => LobbyController.Current?.Home?.Card.SetRewardAble();

    public void Show() => Widget.SlideTo(0, 0, SlideTime).RealTime();

    public void Hide() => Widget.SlideTo(0, AwayY, SlideTime).RealTime();

    protected override void OnCreated()
    {
        for (var i = 0; i < Places.Length; i++)
        {
            var page = (LobbyPage)i;
            Places[i].Button.Clicked = () => OnClickButton(page);
        }
    }

    protected override void OnShown() => StartRoutine(Watch());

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
