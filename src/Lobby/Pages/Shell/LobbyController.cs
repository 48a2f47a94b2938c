using Engine;

/// <summary>
/// The controller of the lobby, which shows one page at a time between the two bars. Each page is created when it is first
/// opened, and kept until the player leaves the lobby.
/// </summary>
public sealed partial class LobbyController : ControllerBase, ILobby
{
    readonly Dictionary<LobbyPage, LobbyBaseUI> centerUI = [];
    LobbyPage nextPage;

    /// <summary>The lobby, or null while another scene is active.</summary>
    public static LobbyController? Current => ControllerManager.Instance.Controller as LobbyController;

    /// <summary>Whether the home page is visible and not covered by a popup.</summary>
    public static bool IsHomeVisible => Current is { CurrentPage: LobbyPage.Home } && !HasPopup;

    /// <summary>
    /// Whether the lobby can show messages by itself. The checks after entering the lobby must be completed, and no popup or
    /// request may block the screen.
    /// </summary>
    public static bool CanShowMessages => Current is { Entry.IsDataCheck: true } && !HasPopup && !Web.IsIndicator();

    public BasicTopUI TopUI { get; private set; } = null!;
    public BasicBottomUI BottomUI { get; private set; } = null!;
    public LobbyBack BackUI { get; private set; } = null!;
    public LobbyEntryChecks Entry { get; private set; } = null!;
    public UnlockAnnouncements UnlockAnnouncements { get; private set; } = null!;

    public LobbyPage CurrentPage { get; private set; }

    public bool IsEntering => CurrentPage == LobbyPage.Home && Entry is { IsDataCheck: false };

    public LobbyHomeUI? Home => GetPage<LobbyHomeUI>(LobbyPage.Home);

    /// <summary>Returns a page, or null if it hasn't been opened since the player entered the lobby.</summary>
    public T? GetPage<T>(LobbyPage page) where T : LobbyBaseUI => centerUI.GetValueOrDefault(page) as T;

    /// <summary>Opens another page. The pages of game modes only open after the servers have sent current data.</summary>
    public void ChangePage(LobbyPage page) => GameModePageLoader.Load(page, () => SwitchTo(page));

    /// <summary>Opens the page with all game modes. If no batter is selected, a message leads to the cards page.</summary>
    public void OpenModes()
    {
        if (User.GetCurrentBatterCard() is not null)
        {
            ChangePage(LobbyPage.GameModeSelect);
            return;
        }
        UIManager.Instance.ShowMessage(SysMessageType.CardManageInfo_Equipment, () => ChangePage(LobbyPage.Card));
    }

    public void GoShop(ShopItemType part)
    {
        LobbyPopupQueue.Instance.GoShopItem = part;
        if (CurrentPage == LobbyPage.Shop)
            GetPage<LobbyShopUI>(LobbyPage.Shop)!.ShopAutoScroll();
        else
            ChangePage(LobbyPage.Shop);
        UIManager.Instance.ClearPopup();
    }

    /// <summary>
    /// Updates the badges and the shop after the player's cards have changed. The shop fetches new offers if it sells more copies
    /// of a card than the player needs.
    /// </summary>
    public void CheckShopItem()
    {
        BottomUI.CheckCardNotice();
        BottomUI.CheckHomeNotice();
        if (CurrentPage == LobbyPage.Shop)
            GetPage<LobbyShopUI>(LobbyPage.Shop)?.CheckOffers();
    }

    /// <summary>Updates the current page when the servers have sent new countdowns, for example after a pause.</summary>
    public void OnApplicationResume()
    {
        if (GetPage<LobbyBaseUI>(CurrentPage) is not { } page)
            return;
        foreach (var part in page.Owner.GetAllInChildren<IResumeHandler>())
            part.OnApplicationResume();
    }

    /// <summary>Returns to the parent page, or asks to quit the game on the home page.</summary>
    public void Back()
    {
        if (CurrentPage == LobbyPage.Home)
            AskToQuit();
        else
            ChangePage(LobbyPageDefinition.Of(CurrentPage).Back);
    }

    /// <summary>Plays the music of the current page, or of the first page while the lobby opens.</summary>
    public static void PlayLobbyBGM() =>
        AudioManager.Instance.PlayBGM("Sound/BGM/" + LobbyPageDefinition.Of(Global.Instance.LobbyPage).Music);

    public override void ControlStart()
    {
        Global.Instance.PreviousGameMode = Match.GameMode;
        if (Match.GameMode == GameMode.PVP && Global.Instance.GlobalRankEndRemainTime.IsOver)
            Shop.IsOutdated = true; // the new season of the world ranking can start a discount for the player's country
        Match.End();
        var screens = UIManager.Instance;
        BackUI = screens.Create<LobbyBack>(UIPanelName.Default, LobbyBack.Path)!;
        BottomUI = screens.Create<BasicBottomUI>(UIPanelName.Default, BasicBottomUI.Path)!;
        TopUI = screens.Create<BasicTopUI>(UIPanelName.Default, BasicTopUI.Path)!;
        UnlockAnnouncements = Owner.Attach(new UnlockAnnouncements());
        Owner.Attach(new LobbyDataRefresher());
        Entry = Owner.Attach(new LobbyEntryChecks { Lobby = this });
        nextPage = Global.Instance.LobbyPage;
        if (TutorialManager.IsRunning)
            Owner.Attach(new LobbyTutorial { Lobby = this });
        ShowNextPage();
        Web.DataReloaded += OnPlayerDataChanged;
        Web.LateRewardsReceived += OnLateRewardsReceived;
        if (CurrentPage == LobbyPage.StadiumSelect)
            LobbyStadiumUI.Renew();
        CharacterModelLoader.PreloadClips();
    }

    protected override void GoBack() => Back();

    void SwitchTo(LobbyPage page)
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
            var path = LobbyPageDefinition.Of(CurrentPage).Path;
            page = UIManager.Instance.Create<LobbyBaseUI>(UIPanelName.Default, path)
                ?? throw new InvalidOperationException($"The page \"{path}\" has no {nameof(LobbyBaseUI)} component.");
            centerUI.Add(CurrentPage, page);
        }
        page.ShowEnd = ShowAniEnd;
        page.Show();
        ShowBars();
        TopUI.SetProfileVisible(CurrentPage);
        BottomUI.Select(CurrentPage);
        OpenWaitingPopups();
    }

    /// <summary>
    /// Updates everything after the player's data has been reloaded. The shop's offers are loaded again as well, because the
    /// player may have bought one of them although the server's response was lost.
    /// </summary>
    void OnPlayerDataChanged()
    {
        if (CurrentPage != LobbyPage.Shop) // the shop page fetches new offers itself
            Shop.IsOutdated = true;
        foreach (var part in App.Scenes.ScreenRoot.GetAllInChildren<IPlayerDataListener>().ToArray())
        {
            if (part is Component { IsShown: true })
                part.OnPlayerDataChanged();
        }
        TopUI.SetNickName();
        TopUI.SetPhoto();
        TopUI.SetMailBox();
        BottomUI.CheckNotice();
        if (Entry.IsDataCheck)
            UnlockAnnouncements.Check();
        CheckGetAni();
    }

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
        if (!HasPopupWithMusic)
            PlayLobbyBGM();
        BottomUI.CheckNotice();
        CheckGetAni();
    }

    /// <summary>Whether an open popup plays its own music.</summary>
    public static bool HasPopupWithMusic => UIManager.Instance.GetPopupComponent<IPopupWithOwnMusic>() is not null;

    static void OpenWaitingPopups()
    {
        var waiting = LobbyPopupQueue.Instance.NextPopups;
        foreach (var popup in waiting)
        {
            if (UIManager.Instance.Create(UIPanelName.Popup, popup.Path, popup.Back) is { } screen)
                popup.Opened?.Invoke(screen);
        }

        waiting.Clear();
    }

    /// <summary>
    /// Opens a popup with the result of a season as soon as no other popup is open. If the player leaves the lobby before that,
    /// the popup opens on the next visit, when the lobby requests the result again.
    /// </summary>
    /// <typeparam name="T">The component of the popup. No second popup with this component is opened.</typeparam>
    public void OpenWhenFree<T>(Action open) where T : Component => StartCoroutine(WaitToOpen<T>(open));

    IEnumerator<Wait> WaitToOpen<T>(Action open) where T : Component
    {
        while (HasPopup || Web.IsIndicator() || !ControllerManager.Instance.IsSceneLoad)
        {
            if (UIManager.Instance.GetPopupComponent<T>() is not null)
                yield break;
            yield return Wait.Frame;
        }
        if (Current == this) // a match may have started in the meantime
            open();
    }

    public static void AskToQuit()
    {
        UIManager.Instance.CreateDefaultPopup(
            TextOf(SysMessageType.Common_End), TextOf(SysMessageType.Common_EndInfo), DefaultPopupUI.ButtonType.YesNo,
            Global.Instance.AppQuit);
    }
}

/// <summary>Marks popups that play their own music instead of the lobby's music.</summary>
public interface IPopupWithOwnMusic;
