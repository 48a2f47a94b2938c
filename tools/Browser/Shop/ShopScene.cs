/*
 * Builds the lobby at its shop page, filled with the answers of servers that run only for the
 * duration of Visit. Build adjusts these answers, stores them in the game's global objects and
 * only then builds the scene, whose components can thus find them. The state works in two ways: as
 * the name of a ShopItemType it selects a part of the shop, and as a case in Open it opens a
 * window over the page. Opening does the latter shortly after the scene has started.
 */
using Engine;
using Server;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>
/// The shop with what the real servers sell today, at one of its parts or with one of its windows open: "Daily", "Gold",
/// "Purchase", "Card", "Package", "Month", "Rescue", "RescueGems", "Till", "Purse"...
/// </summary>
static class ShopScene
{
    [Scene("Browser/Shop/{state}")]
    static SceneObject Build(string state)
    {
        // Waits here for the answers, because a scene builder has to return its object directly.
        // When this line is done, the servers are already disposed, and only the two responses
        // remain.
        var (player, offers) = Visit(LanguageSettings.Current).GetAwaiter().GetResult();
        player.Player!.TutorialStep = (int)TutorialStepServer.AssignRookieEnd;
        (player.Player.TotalFreeGold, player.Player.TotalFreeCash) = (128_450, 1_260);
        offers.NationalSaleRemainTime = TimeSpan.FromHours(28);
        SwingvaleWebClient.Instance.RequestAble = false; // the servers have gone again
        UserData.Instance.SetUserData(player);
        var shop = Global.Instance.ShopData = new(offers);
        // Find may return nothing, or something other than an IAPProduct, for a code. OfType drops
        // both, so the shop only gets products that the till knows.
        shop.SetStoreProducts([.. shop.GetProductCodes().Select(App.Current.Service<Till>().Find).OfType<IAPProduct>()]);
        // A state that names no part, such as a window's, falls back to the daily offers, which
        // then stand behind the window.
        Global.Instance.GoShopItem = Enum.TryParse<ShopItemType>(state, out var part) ? part : ShopItemType.Daily;
        Global.Instance.LobbyPage = LobbyPage.Shop;
        var root = App.Current.Scenes.Builders.Find("Lobby")!.Builder();
        root.Attach(new Opening { State = state });
        return root;
    }

    static async Task<(UserDataLoadRes Player, ShopProductListGetRes Offers)> Visit(Language language)
    {
        using var servers = new LocalServers(new() { ContentFolder = GameFiles.Folder, Settings = GameFiles.Settings, Seed = 1 });
        // Declared after the servers and therefore disposed before them. The login has to come
        // before the two requests, which ask on behalf of that player.
        using var caller = await Caller.Connect(GameFiles.Settings, servers.GateAddress);
        await caller.LogIn();
        return (
            await caller.Ask<UserDataLoadRes>(new UserDataLoadReq()),
            await caller.Ask<ShopProductListGetRes>(new ShopProductListGetReq { Language = language }));
    }

    /// <summary>Opens a window once the page stands there.</summary>
    sealed class Opening : Component
    {
        static ShopData Shop => Global.Instance.ShopData;

        public required string State { get; init; }

        protected override void OnStarted() => StartRoutine(Open());

        IEnumerator<Wait> Open()
        {
            yield return Wait.Seconds(0.4f);
            var screens = UIManager.Instance;
            switch (State)
            {
                case "Purchase":
                    screens.Create<PurchasePopupUI>(UIPanelName.Popup, PurchasePopupUI.Path)!.Setting(Shop.FindProduct(103)!);
                    break;
                case "Card":
                    screens.Create<CardPurchasePopupUI>(UIPanelName.Popup, CardPurchasePopupUI.Path)!.Setting(Shop.Cards[0]);
                    break;
                case "Month" or "Package1" or "Package2":
                    // The last character gives the index: "Package1" leads to '1' - '0' = 1, the
                    // second package in the list. "Month" takes the last package, wherever the
                    // list ends.
                    PackagePurchasePopupUI.Open(Shop.Packages[State == "Month" ? Shop.Packages.Count - 1 : State[^1] - '0']);
                    break;
                case "Rescue" or "RescueGems":
                    // Leaves 20 gems in the purse, well below the price of 140 set further down,
                    // so that the offer appears to a player who can't pay.
                    UserData.Instance.SetJewel(free: 20, charge: 0);
                    var offer = screens.Create<InducePurchasePopupUI>(UIPanelName.Popup, InducePurchasePopupUI.Path)!;
                    offer.Setting(new InducePurchaseCheckRes
                    {
                        StadiumId = TableManager.Instance.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[0].StadiumId,
                        OriginPrice = 210,
                        Price = 140,
                        ProductValue = 12_000,
                        ProductBonusRate = 50,
                    });
                    offer.SetPurchaseGemPopup(State == "RescueGems");
                    break;
                case "Till":
                    // The callback does nothing, so the outcome of the till has no effect in this
                    // scene.
                    screens.Create<TillPopupUI>(UIPanelName.Popup, TillPopupUI.Path)!.Setting(Shop.FindProduct(202)!.Iap!, 1, _ => { });
                    break;
                case "Purse":
                    screens.Create(UIPanelName.Popup, BuyInfoPopupUI.Path);
                    break;
            }
        }
    }
}
