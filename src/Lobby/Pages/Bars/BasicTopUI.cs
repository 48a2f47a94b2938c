using Engine;
using Tamrik;

/// <summary>
/// The bar above every page, with the player's gold and gems and the buttons for mail and options. On the home page, it also
/// shows the player's profile and the news button. On other pages, it shows the title and a back button.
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
    public required Button PhotoButton { get; init; }

    public required Widget ObjectProfile { get; init; }

    public required Widget ObjectTitle { get; init; }

    public required Label PageTitleLabel { get; init; }
    public required Label Info { get; init; }
    public required BalanceAnimator BalanceAnimator { get; init; }
    public required MailButton Mail { get; init; }
    public required NewsButton News { get; init; }
    public required Button BtnLeague { get; init; }
    public required Image LeagueIcon { get; init; }
    public required Label LeagueName { get; init; }

    /// <summary>The button that opens the terms of purchase. Only shown in the shop, and only in some languages.</summary>
    public required Button BtnSubscription { get; init; }

    /// <summary>Updates the amounts and the player's profile.</summary>
    public void Init()
    {
        BalanceAnimator.ShowWithoutGains();
        SetNickName();
        SetPhoto();
        SetLeagueIcon();
    }

    public void SetNickName() => Nick.Text = User.NickName;

    public void SetPhoto() => Photo.SettingOwn();

    public void SetLeagueIcon()
    {
        if (Tables.LeagueGradeTable.Get(User.ProfileData.LeagueGrade) is not { } league)
            return;
        LeagueIcon.SetPicture(league.PennantPath);
        LeagueName.Show((SysMessageType)league.LeagueNameId);
    }

    public void SetMailBox() => Mail.SetMailBox();

    public void SetProfileVisible(LobbyPage page)
    {
        ObjectProfile.SetActive(page == LobbyPage.Home);
        ObjectTitle.SetActive(page != LobbyPage.Home);
        if (page == LobbyPage.Home)
        {
            SetPhoto();
            return;
        }
        var info = LobbyPageDefinition.Of(page);
        PageTitleLabel.Show(info.Title);
        Info.Show(info.Info);
        var hasTerms = page == LobbyPage.Shop && LanguageSettings.HasConsumerTerms;
        Info.SetActive(!hasTerms);
        BtnSubscription.SetActive(hasTerms);
        PageTitleLabel.Pop(0.8f);
    }

    /// <summary>Plays the animations of new gains, unless a popup is open.</summary>
    public void CheckGetAni()
    {
        if (UIManager.Instance.GetCurrentPopup() is null)
            GoldGemAni();
    }

    /// <summary>Plays the animations of new gains, even while a popup is open.</summary>
    public void GoldGemAni(Currency? only = null) => BalanceAnimator.Play(only);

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
        BtnProfile.Clicked = PhotoButton.Clicked = ProfilePopupUI.OpenOwn;
        BtnBack.Clicked = () => LobbyController.Current?.Back();
        Init();
    }

    static void GoLeagueRanking()
    {
        if (LobbyController.Current is not { } lobby)
            return;
        lobby.GetPage<LobbyRankingUI>(LobbyPage.Ranking)?.SetTab(0);
        lobby.ChangePage(LobbyPage.Ranking);
    }
}
