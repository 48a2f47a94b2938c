using Engine;
using Swingvale;
using Tamrik;

/// <summary>The shop page, with five tabs of offers. It fetches new offers when the current ones have expired.</summary>
public sealed partial class LobbyShopUI : LobbyBaseUI
{
    public const string Path = "UI/Prefabs/LobbyUI/LobbyShopUI";

    public enum ShopTab { Daily, Chest, Ball, GemAndGold, Package, End }

    /// <summary>The offers that are displayed, or null if there are none, for example while new ones are being fetched.</summary>
    ShopData? shown;

    bool shopRequest;

    /// <summary>Whether this is the first visit to the shop since the player entered the lobby.</summary>
    bool isFirst = true;

    public required RadioButtonGroup Tabs { get; init; }
    public required ShopOfferList[] OfferLists { get; init; }
    public required OfferBadge[] TabStamps { get; init; }
    public required LobbyShopNotice[] Notices { get; init; }
    public required BatterModelView Hitter { get; init; }
    public required Label RefreshTime { get; init; }
    public required Widget NationRankObject { get; init; }
    public required Image NationRankStamp { get; init; }
    public required Label NationRemainTime { get; init; }

    public required Button BtnChestRate { get; init; }

    public required Widget LoadingSpinner { get; init; }

    public required Button Retry { get; init; }

    public override void OnPlayerDataChanged() => ResetShop();

    /// <summary>Fetches the offers again. The selected tab stays open.</summary>
    public void ResetShop()
    {
        if (shopRequest)
            return;
        shopRequest = true;
        shown = null;
        foreach (var strip in OfferLists)
            strip.Clear();
        Retry.Hide();
        LoadingSpinner.Show();
        ShopData.Fetch(OnFetched, OnFailed, showIndicator: false);
    }

    /// <summary>
    /// Opens the section of the shop that another screen has requested. If there is no request, the first visit usually starts
    /// with the packages. Later visits start with new offers, if there are any.
    /// </summary>
    public void ShopAutoScroll()
    {
        var goal = LobbyPopupQueue.Instance.GoShopItem ?? (isFirst ? FirstPart() : FirstNewPart());
        LobbyPopupQueue.Instance.GoShopItem = null;
        isFirst = false;
        if (goal is not { } part)
            return;
        Tabs.Select((int)GetTab(part));
        StartCoroutine(ShopListAutoScroll(part));
    }

    /// <summary>
    /// Updates the page after the player's cards have changed or a popup has closed. Fetches new offers if the shop sells more
    /// copies of a card than the player needs.
    /// </summary>
    public void CheckOffers()
    {
        if (shown is null)
            return;
        if (Shop.CheckShopCardMaxCount())
            ResetShop();
        else if (shown != Shop)
            Setting();
        else
            CardItemProgressReset();
    }

    /// <summary>Updates the number of copies that the player has of the cards on sale.</summary>
    public void CardItemProgressReset()
    {
        foreach (var row in OfferLists[(int)ShopTab.Daily].GetItems<ShopCardItemUI>())
            row.ProgressReset();
    }

    public static ShopTab GetTab(ShopItemType part) => part switch
    {
        ShopItemType.Gem or ShopItemType.Gold => ShopTab.GemAndGold,
        ShopItemType.Package => ShopTab.Package,
        _ => (ShopTab)part,
    };

    protected override void OnCreated()
    {
        Tabs.Changed = OnChangeToggle;
        BtnChestRate.Clicked = OnClickHelp;
        Retry.Clicked = ResetShop;
    }

    protected override void OnShown()
    {
        Hitter.Show(User.GetCurrentBatterCard(), "Lobby_Shop");
        if (Shop.MustReload || Shop.CheckShopCardMaxCount())
            ResetShop();
        else if (shown != Shop)
            Setting();
        else
            ShowNotices();
        ShopAutoScroll();
        OnChangeToggle(Tabs.Selected);
        StartCoroutine(Proc());
        UIManager.Instance.PopupClosed += CheckOffers;
    }

    protected override void OnHidden()
    {
        if (UIManager.IsValidInstance())
            UIManager.Instance.PopupClosed -= CheckOffers;
    }

    void OnFetched()
    {
        shopRequest = false;
        Setting();
    }

    void OnFailed()
    {
        shopRequest = false;
        LoadingSpinner.Hide();
        Retry.Show();
    }

    /// <summary>Scrolls to a section after its items have been created.</summary>
    IEnumerator<Wait> ShopListAutoScroll(ShopItemType part)
    {
        yield return Wait.Until(() => shown is not null);
        yield return Wait.Frame;
        OfferLists[(int)GetTab(part)].ScrollTo(part == ShopItemType.Gold ? firstGold : 0);
    }

    /// <summary>Updates the countdowns, and replaces expired offers.</summary>
    IEnumerator<Wait> Proc()
    {
        while (true)
        {
            RefreshTime.Text = Common.GetRemindTimeStr(Shop.RemainTime.Time);
            NationRankObject.SetActive(nationRank > 0 && !Shop.NationalSaleRemainTime.IsOver);
            NationRemainTime.Show(SysMessageType.Shop_NationSale, Common.GetRemindTimeStr(Shop.NationalSaleRemainTime.Time));
            if (Shop.MustReload && !Retry.IsActiveSelf && UIManager.Instance.GetPopupCount() == 0)
                ResetShop();
            yield return Wait.Seconds(1);
        }
    }

    static ShopItemType FirstPart() =>
        Shop.Packages.Exists(package => package.BuyAble()) ? ShopItemType.Package : ShopItemType.Daily;

    static ShopItemType? FirstNewPart()
    {
        var notices = User.ShopNotice;
        ShopItemType[] order =
            [
                ShopItemType.Package, ShopItemType.Daily, ShopItemType.Chest, ShopItemType.Ball, ShopItemType.Gem,
                ShopItemType.Gold,
            ];
        return order.Where(notices.GetNotice).Cast<ShopItemType?>().FirstOrDefault();
    }

    void OnChangeToggle(int tab)
    {
        for (var i = 0; i < OfferLists.Length; i++)
            OfferLists[i].Owner.SetActive(i == tab);
        foreach (var notice in Notices)
            notice.OnChangeToggle();
        BtnChestRate.SetActive(tab == (int)ShopTab.Chest);
        Hitter.Play("Lobby_Shop");
    }

    static void OnClickHelp()
    {
        UIManager.Instance.CreateDefaultPopup(
            TextOf(SysMessageType.Shop_Chest), TextOf(SysMessageType.Shop_ChestDes), DefaultPopupUI.ButtonType.OK, GoHelp)
            .Get<DefaultPopupUI>()!.SetOkButtonText(TextOf(SysMessageType.Shop_Showme));
    }

    static void GoHelp()
    {
        var page = $"{Global.Instance.HelpUrl.TrimEnd('/')}/{LanguageSettings.Current}_AP.html";
        SwingvaleDialogController.Instance.ShowHelpWebview(page, Help.HelpItem.None);
    }
}
