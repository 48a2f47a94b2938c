using Engine;
using Tamrik;

/// <summary>
/// The bar above every page: the purse, news, mail and options; at home also the player, elsewhere the page's title and the
/// way back.
/// </summary>
public sealed class BasicTopUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/TopUI";
    const float SlideTime = 0.2f, AwayY = 250;

    public required Label Cash { get; init; }
    public required Label Gold { get; init; }
    public required Label Trophy { get; init; }
    public required Label Nick { get; init; }
    public required PhotoUI Photo { get; init; }
    public required Button BtnGold { get; init; }
    public required Button BtnCash { get; init; }
    public required Button BtnOption { get; init; }
    public required Button BtnBack { get; init; }
    public required Button BtnProfile { get; init; }
    public required Button BtnPhoto { get; init; }

    /// <summary>The player, shown at home.</summary>
    public required Widget ObjectProfile { get; init; }

    /// <summary>Title and way back, shown on all other pages.</summary>
    public required Widget ObjectTitle { get; init; }

    public required Label MenuTitle { get; init; }
    public required Label Info { get; init; }
    public required TopGains Gains { get; init; }
    public required MailButton Mail { get; init; }
    public required NewsButton News { get; init; }
    public required Button BtnLeague { get; init; }
    public required Image LeagueIcon { get; init; }
    public required Label LeagueName { get; init; }

    /// <summary>
    /// On the shop's page, in place of the words below its title: the terms of purchase, where buyers have to find them.
    /// </summary>
    public required Button BtnSubscription { get; init; }

    /// <summary>Writes everything as it is now; what has still to fly in comes later.</summary>
    public void Init()
    {
        Gains.ShowWithout();
        SetNickName();
        SetPhoto();
        SetLeagueIcon();
    }

    public void SetNickName() => Nick.Text = User.NickName;

    public void SetPhoto() => Photo.SettingOwn();

    /// <summary>The pennant of the player's league, and its name.</summary>
    public void SetLeagueIcon()
    {
        if (Tables.LeagueGradeTable.Get(User.ProfileData.LeagueGrade) is not { } league)
            return;
        LeagueIcon.SetPicture(league.PennantPath);
        LeagueName.Show((SysMessageType)league.LeagueNameId);
    }

    /// <summary>The mark of letters that wait.</summary>
    public void SetMailBox() => Mail.SetMailBox();

    public void SetProfileVisible(LobbyPage page)
    {
        ObjectProfile.SetActive(page == LobbyPage.Home);
        ObjectTitle.SetActive(page != LobbyPage.Home);
        if (page == LobbyPage.Home)
        {
            SetPhoto(); // another batter may have brought another face
            return;
        }
        var info = LobbyPageInfo.Of(page);
        MenuTitle.Show(info.Title);
        Info.Show(info.Info);
        var hasTerms = page == LobbyPage.Shop && LanguageSettings.HasBuyersRights;
        Info.SetActive(!hasTerms);
        BtnSubscription.SetActive(hasTerms);
        MenuTitle.Pop(0.8f);
    }

    /// <summary>Lets everything that was won fly in, unless a popup covers the purse.</summary>
    public void CheckGetAni()
    {
        if (UIManager.Instance.GetCurrentPopup() is null)
            GoldGemAni();
    }

    /// <param name="only">Without a word all, and trophies, too.</param>
    public void GoldGemAni(Currency? only = null) => Gains.Play(only);

    public void Show() => Widget.SlideTo(0, 0, SlideTime).RealTime();

    public void Hide() => Widget.SlideTo(0, AwayY, SlideTime).RealTime();

    protected override void OnCreated()
    {
        BtnGold.Clicked = Global.Instance.GoGoldShop;
        BtnCash.Clicked = Global.Instance.GoJewelShop;
        BtnOption.Clicked = () => UIManager.Instance.Create(UIPanelName.Popup, OptionPopupUI.Path);
        BtnLeague.Clicked = GoLeagueRanking;
        BtnSubscription.Clicked = static () =>
            SwingvaleDialogController.Instance.ShowHelpWebview(Global.Instance.HelpUrl, Help.HelpItem.TermsOfService);
        BtnProfile.Clicked = BtnPhoto.Clicked = ProfilePopupUI.OpenOwn;
        BtnBack.Clicked = () => LobbyController.Current?.Back();
        Init();
    }

    /// <summary>The ranking opens at its leagues, whatever was looked at there before.</summary>
    static void GoLeagueRanking()
    {
        if (LobbyController.Current is not { } lobby)
            return;
        lobby.GetPage<LobbyRankingUI>(LobbyPage.Ranking)?.SetTab(0);
        lobby.ChangePage(LobbyPage.Ranking);
    }
}
