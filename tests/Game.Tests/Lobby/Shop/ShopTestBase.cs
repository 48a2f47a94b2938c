using Engine;
using Server;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Base class for tests with a player in the shop, real servers and simulated payments.</summary>
public abstract class ShopTestBase : IDisposable
{
    protected static int StartGems => GameFiles.Rules.StartGems;
    protected static int GemsForToyMoney => GameFiles.FindProduct("Handful of gems").ProductValue;
    protected static int HandfulOfGold => GameFiles.FindProduct("Handful of gold").ProductValue;
    protected static int GemsForAHandful => (int)GameFiles.FindProduct("Handful of gold").PriceValue;

    /// <summary>Timeout for requests that may be repeated, in seconds.</summary>
    protected const float LongWait = 30;

    protected readonly OnlinePlayer player = new();

    protected ShopTestBase()
    {
        player.LogIn();
        User.SetUserData(player.Ask(new UserDataLoadReq()));
        player.Servers.GiveToyMoney(User.Suid);
        IAP.Init(static (_, _) => { });
        Fetch();
    }

    protected static LobbyShopUI Page => LobbyController.Current!.GetPage<LobbyShopUI>(LobbyPage.Shop)!;

    protected static PackageData Month() => Shop.Packages.Find(package => package.Info.PackageType == PackageType.MonthlyFixed)!;

    public void Dispose() => player.Dispose();

    protected void Enter(ShopItemType part)
    {
        LobbyPopupQueue.Instance.GoShopItem = part;
        Global.Instance.LobbyPage = LobbyPage.Shop;
        ControllerManager.Instance.Transition = LoadingManager.Instance;
        ControllerManager.Instance.ChangeState(GameState.Lobby);
        player.Play(() => LobbyController.Current is { CurrentPage: LobbyPage.Shop } && ScreenFadeManager.Instance.IsFadeEnd);
        AdvanceTime();
    }

    protected void BuyGems()
    {
        OpenPayment();
        CloseMessage(SysMessageType.Shop_Store_Complete);
        player.Play(() => UIManager.Instance.GetPopupCount() == 0);
    }

    protected void OpenPayment(bool pays = true)
    {
        ClickOffer("Handful of gems");
        player.Click(Popup<PurchasePopupUI>().Price.BuyButton);
        Pay(pays);
    }

    protected void Pay(bool pays = true)
    {
        player.Play(() => Find<PaymentPopupUI>() is not null, LongWait);
        AdvanceTime();
        player.Click(pays ? Popup<PaymentPopupUI>().PayButton : Popup<PaymentPopupUI>().Cancel);
    }

    protected void ClickOffer(string name)
    {
        AdvanceTime();
        var row = Page.Owner.GetAllInChildren<ShopOfferView>().First(row => row.ItemName.Text == name && !row.Owner.IsDestroyed);
        var strip = Page.OfferLists[Page.Tabs.Selected];
        strip.List.Offset = Math.Clamp(row.Owner.Parent!.LocalPosition.X - 400, 0, strip.List.MaxOffset);
        AdvanceTime();
        player.Click(row.Button);
        AdvanceTime();
    }

    protected void CloseMessage(SysMessageType text) => CloseMessage(TextOf(text));

    protected void CloseMessage(string text)
    {
        player.Play(() => Find<DefaultPopupUI>() is not null, LongWait);
        AdvanceTime();
        Assert.Equal(text, Popup<DefaultPopupUI>().Explain.Text);
        player.Click(Popup<DefaultPopupUI>().OKBtn);
        AdvanceTime();
    }

    protected void AdvanceTime(float seconds = 0.5f)
    {
        var end = player.App.Time.RealNow + seconds;
        player.Play(() => player.App.Time.RealNow >= end);
    }

    protected void SkipDay()
    {
        player.Clock.Advance(TimeSpan.FromDays(1));
        Fetch();
    }

    protected void Fetch()
    {
        Global.Instance.ShopData = new(player.Ask(new ShopProductListGetReq()));
        Shop.SetStoreProducts(IAP.RequestProductData(Shop.GetProductCodes()));
    }

    protected void GiveGold()
    {
        foreach (var code in new[] { "swingvale.starter", "swingvale.gear" })
        {
            var order = player.Ask(new SteamInitTransactionReq { Sku = code });
            player.Ask(new SteamFinalizeTransactionReq { OrderId = order.OrderId });
        }
        foreach (var mail in player.Ask(new MailBoxListGetReq()).Mails!.FindAll(mail => mail.ItemType == ItemKind.Gold))
            player.Ask(new MailBoxRewardAcceptReq { Seq = mail.Seq });
    }

    protected UserData Load()
    {
        User.SetUserData(player.Ask(new UserDataLoadReq()));
        return User;
    }

    protected static T Popup<T>() where T : Component => UIManager.Instance.GetPopupComponent<T>()!;

    protected static T? Find<T>() where T : Component => App.Current.Scenes.Get<T>();
}
