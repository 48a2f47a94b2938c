using Engine;

/// <summary>
/// The lobby: one page at a time between two bars, and the ballpark behind it all. Each page is made when it is first asked
/// for and kept for the visit.
/// </summary>
public sealed partial class LobbyController : ControllerBase, ILobby
{
    readonly Dictionary<LobbyPage, LobbyBaseUI> centerUI = [];
    LobbyPage nextPage;

    /// <summary>The lobby, while the player is in it.</summary>
    public static LobbyController? Current => ControllerManager.Instance.Controller as LobbyController;

    /// <summary>The home page is seen, and nothing lies over it.</summary>
    public static bool ShowsHome => Current is { CurrentPage: LobbyPage.Home } && !HasPopup;

    /// <summary>Nothing wants the player's attention: news that nobody has asked for may come.</summary>
    public static bool IsQuiet => Current is { Entry.IsDataCheck: true } && !HasPopup && !Web.IsIndicator();

    public BasicTopUI TopUI { get; private set; } = null!;
    public BasicBottomUI BottomUI { get; private set; } = null!;
    public LobbyBack BackUI { get; private set; } = null!;
    public LobbyEntry Entry { get; private set; } = null!;
    public ParkNews ParkNews { get; private set; } = null!;

    public LobbyPage CurrentPage { get; private set; }

    public bool IsEntering => CurrentPage == LobbyPage.Home && Entry is { IsDataCheck: false };

    public LobbyHomeUI? Home => GetPage<LobbyHomeUI>(LobbyPage.Home);

    /// <summary>A page that was shown in this visit.</summary>
    public T? GetPage<T>(LobbyPage page) where T : LobbyBaseUI => centerUI.GetValueOrDefault(page) as T;

    /// <summary>Goes to another page. The ways to play need the servers first: if these don't answer, the page stays.</summary>
    public void ChangePage(LobbyPage page) => PageNews.Ask(page, () => Leave(page));

    /// <summary>To all ways to play. Players without a batter go to the cards first.</summary>
    public void OpenModes()
    {
        if (User.GetCurrentBatterCard() is not null)
        {
            ChangePage(LobbyPage.GameModeSelect);
            return;
        }
        UIManager.Instance.Tell(SysMessageType.CardManageInfo_Equipment, () => ChangePage(LobbyPage.Card));
    }

    public void GoShop(ShopItemType part)
    {
        LobbyAgenda.Instance.GoShopItem = part;
        if (CurrentPage == LobbyPage.Shop)
            GetPage<LobbyShopUI>(LobbyPage.Shop)!.ShopAutoScroll();
        else
            ChangePage(LobbyPage.Shop);
        UIManager.Instance.ClearPopup();
    }

    /// <summary>
    /// The player has other cards now: the shop shows how many, and fetches new offers when one is of no use to them.
    /// </summary>
    public void CheckShopItem()
    {
        BottomUI.CheckCardNotice();
        BottomUI.CheckHomeNotice();
        if (CurrentPage == LobbyPage.Shop)
            GetPage<LobbyShopUI>(LobbyPage.Shop)?.CheckOffers();
    }

    /// <summary>After a short pause everything that has a clock is shown again.</summary>
    public void OnApplicationResume()
    {
        if (GetPage<LobbyBaseUI>(CurrentPage) is not { } page)
            return; // the lobby is only about to open
        foreach (var part in page.Owner.AllBelow<IResumes>())
            part.OnApplicationResume();
    }

    /// <summary>What the back key does while no popup is open.</summary>
    public void Back()
    {
        if (CurrentPage == LobbyPage.Home)
            AskToQuit();
        else
            ChangePage(LobbyPageInfo.Of(CurrentPage).Back);
    }

    /// <summary>The music of the page that is shown, or of the one that the lobby opens with.</summary>
    public static void PlayLobbyBGM() =>
        AudioManager.Instance.PlayBGM("Sound/BGM/" + LobbyPageInfo.Of(Global.Instance.LobbyPage).Music);

    public override void ControlStart()
    {
        Global.Instance.PreviousGameMode = Match.GameMode;
        if (Match.GameMode == GameMode.PVP && Global.Instance.GlobalRankEndRemainTime.IsOver)
            Global.Instance.ShopData.IsInDoubt = true; // a month's first duel begins the sale of the nations
        Match.End();
        var screens = UIManager.Instance;
        BackUI = screens.Create<LobbyBack>(UIPanelName.Default, LobbyBack.Path)!;
        BottomUI = screens.Create<BasicBottomUI>(UIPanelName.Default, BasicBottomUI.Path)!;
        TopUI = screens.Create<BasicTopUI>(UIPanelName.Default, BasicTopUI.Path)!;
        ParkNews = Owner.Attach(new ParkNews());
        Owner.Attach(new LobbyClocks());
        Entry = Owner.Attach(new LobbyEntry { Lobby = this });
        nextPage = Global.Instance.LobbyPage;
        if (TutorialManager.IsRunning)
            Owner.Attach(new LobbyLessons { Lobby = this });
        ShowNextPage();
        Web.Renewed += ShowAnew;
        Web.Arrived += OnArrived;
        if (CurrentPage == LobbyPage.StadiumSelect)
            LobbyStadiumUI.Renew();
        FigureModels.ReadClipsAhead();
    }

    protected override void GoBack() => Back();

    void Leave(LobbyPage page)
    {
        nextPage = page;
        BottomUI.Select(page);
        var shown = centerUI[CurrentPage];
        shown.HideEnd = ShowNextPage;
        shown.Hide();
    }

    void ShowNextPage()
    {
        CurrentPage = Global.Instance.LobbyPage = nextPage;
        if (!centerUI.TryGetValue(CurrentPage, out var page))
        {
            var path = LobbyPageInfo.Of(CurrentPage).Path;
            page = UIManager.Instance.Create<LobbyBaseUI>(UIPanelName.Default, path)
                ?? throw new InvalidOperationException($"The page \"{path}\" carries no {nameof(LobbyBaseUI)}.");
            centerUI.Add(CurrentPage, page);
        }
        page.ShowEnd = ShowAniEnd;
        page.Show();
        ShowBars();
        TopUI.SetProfileVisible(CurrentPage);
        BottomUI.Select(CurrentPage);
        OpenWaitingPopups();
    }

    /// <summary>The player's data came again. Offers come, too, so that nobody buys twice.</summary>
    void ShowAnew()
    {
        if (CurrentPage != LobbyPage.Shop) // which fetches them at once
            Global.Instance.ShopData.IsInDoubt = true;
        foreach (var part in App.Scenes.ScreenRoot.AllBelow<IShowsPlayer>().ToArray())
        {
            if (part is Component { IsShown: true })
                part.ShowAnew();
        }
        TopUI.SetNickName();
        TopUI.SetPhoto();
        TopUI.SetMailBox();
        BottomUI.CheckNotice();
        if (Entry.IsDataCheck)
            ParkNews.Check();
        CheckGetAni();
    }

    /// <summary>Brings both bars back after something that needed the whole screen.</summary>
    public void ShowBars()
    {
        TopUI.Show();
        BottomUI.Show();
    }

    public void HideBars()
    {
        TopUI.Hide();
        BottomUI.Hide();
    }

    void ShowAniEnd()
    {
        if (!IsMusicElsewhere)
            PlayLobbyBGM();
        BottomUI.CheckNotice();
        CheckGetAni();
    }

    /// <summary>A popup that covers the lobby plays its own music.</summary>
    public static bool IsMusicElsewhere => UIManager.Instance.GetPopupComponent<IOwnMusic>() is not null;

    static void OpenWaitingPopups()
    {
        var waiting = LobbyAgenda.Instance.NextPopups;
        foreach (var popup in waiting)
        {
            if (UIManager.Instance.Create(UIPanelName.Popup, popup.Path, popup.Back) is { } screen)
                popup.Opened?.Invoke(screen);
        }

        waiting.Clear();
    }

    /// <summary>
    /// Opens news that nobody has asked for. Answers take their time: by then the player may look for an opponent, and is told
    /// when nothing lies over the lobby any more. Whoever leaves before hears of it in the next visit.
    /// </summary>
    /// <typeparam name="T">The window of these news. It opens once, however often they came.</typeparam>
    public void OpenWhenFree<T>(Action open) where T : Component => StartRoutine(WaitToOpen<T>(open));

    IEnumerator<Wait> WaitToOpen<T>(Action open) where T : Component
    {
        // What the player has asked for opens first, and a lobby that is about to go tells nothing more.
        while (HasPopup || Web.IsIndicator() || !ControllerManager.Instance.IsSceneLoad)
        {
            if (UIManager.Instance.GetPopupComponent<T>() is not null)
                yield break;
            yield return Wait.Frame;
        }
        if (Current == this) // a match that begins closes all windows, too
            open();
    }

    public static void AskToQuit()
    {
        UIManager.Instance.CreateDefaultPopup(
            TextOf(SysMessageType.Common_End), TextOf(SysMessageType.Common_EndInfo), DefaultPopupUI.ButtonType.YesNo,
            Global.Instance.AppQuit);
    }
}

/// <summary>Marks popups over which the lobby keeps its music to itself.</summary>
public interface IOwnMusic;
