using Engine;

/// <summary>Builds the shop page, which looks like a market stall with the player's batter beside it.</summary>
static class LobbyShopLayout
{
    const float PanelLeft = 303, PanelTop = 256, PanelHeight = 566;
    const float TabsLeft = 322, TabsWidth = 1240;
    const float RowsY = -36, LeftMiddle = 150;

    static readonly SysMessageType[] tabs =
        [
            SysMessageType.Shop_Daily, SysMessageType.Shop_Boxes, SysMessageType.Shop_Balls, SysMessageType.Shop_GemsAndGold,
            SysMessageType.Shop_Packages,
        ];

    [Template(LobbyShopUI.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("LobbyShopUI");
        var left = screen.AtEdge("Left", -1, 0);
        left.Sprite("Stage", "stage_tangerine", LeftMiddle, -190, 290, 68);
        var batter = left.Batter("Hitter", 520);
        batter.HasBatOnLeft = true;
        batter.MoveTo(LeftMiddle, -200, 0.56f);
        left.Label("NewGoods", LeftMiddle, -249, 280, Style.NoteOutlined, SysMessageType.Shop_Refresh);

        var panel = left.Frame("Counter", PanelLeft, PanelTop - PanelHeight / 2, TabsWidth, PanelHeight, hasSeam: false);
        var bar = left.Tabs("Tabs", TabsLeft + TabsWidth / 2, PanelTop - 4, TabsWidth, tabs);
        var counter = panel.Attach(new ShopStallBackground
        {
            Panel = panel,
            Awning = left.AddChild(new Awning("Awning", PanelLeft, PanelTop - 18, TabsWidth)),
            Left = PanelLeft,
            MinWidth = TabsLeft + TabsWidth - PanelLeft,
        });
        var strips = Enumerable.Range(0, tabs.Length).Select(tab => BuildStrip(left, counter, bar, tab)).ToArray();
        var wheel = left.SpinnerOnDisc("Wheel", 900, RowsY);
        wheel.Hide();
        var retry = left.Button("Retry", 900, RowsY, ButtonLook.Confirm, SysMessageType.Common_Retry);
        retry.Hide();

        var sale = left.Sprite("NationSale", "ribbon_coral", 676, 392, 392, 54);
        var line = sale.Group("Line", 0, 0, 356, 40);
        line.Attach(new HorizontalStack { Gap = 6 });
        var medal = line.Sprite("Rank", "ranking_nation_1st", 0, 0, 40, 40);
        screen.Attach(new LobbyShopUI
        {
            Tabs = bar,
            OfferLists = strips,
            TabStamps = [.. bar.Buttons.Select(static tab => tab.Stamp("Stamp", 92, 39, maxWidth: 140))],
            Notices = [.. bar.Buttons.Select((button, tab) => BuildNotice(bar, button, tab))],
            Hitter = batter,
            RefreshTime = left.Timer("Refresh", LeftMiddle, -286, maxWidth: 260),
            NationRankObject = sale,
            NationRemainTime = line.Label("Time", 0, 0, 0, Style.Outlined(21)),
            NationRankStamp = medal,
            BtnChestRate = bar.Buttons[(int)LobbyShopUI.ShopTab.Chest].RoundButton(
                "ChestRate", 92, -2, "sun", "sign_question", 40),
            LoadingSpinner = wheel,
            Retry = retry,
        });
        return screen;
    }

    static ShopOfferList BuildStrip(Widget left, ShopStallBackground counter, RadioButtonGroup bar, int tab)
    {
        const float width = UIManager.RESOLUTION_WIDTH - PanelLeft;
        var isPackages = tab == (int)LobbyShopUI.ShopTab.Package;
        var list = left.AddChild(
            new ScrollList($"Strip{tab}", PanelLeft + width / 2, RowsY, width, 514, isHorizontal: true, depth: 2));
        return list.Attach(new ShopOfferList
        {
            List = list,
            Counter = counter,
            Left = PanelLeft + 4,
            Step = isPackages ? ShopPackageItemLayout.Step : ShopOfferView.Step,
            Keeper = (LobbyShopUI.ShopTab)tab switch
            {
                LobbyShopUI.ShopTab.Daily => ShopkeeperPicture.Build(
                    list, SysMessageType.Shop_CardsComplete, ShopTabAdvertisement.Balls,
                    () => bar.Select((int)LobbyShopUI.ShopTab.Ball)),
                LobbyShopUI.ShopTab.Package => ShopkeeperPicture.Build(
                    list, SysMessageType.Shop_MoreInBoxes, ShopTabAdvertisement.Boxes,
                    () => bar.Select((int)LobbyShopUI.ShopTab.Chest)),
                _ => null,
            },
        });
    }

    static LobbyShopNotice BuildNotice(RadioButtonGroup bar, Button button, int tab)
    {
        var mark = button.Group("New", 110, 32);
        var dot = mark.Sprite("Dot", "badge_sun", 0, 0, 30, 30);
        dot.LocalScale = new(0.6f);
        var gift = mark.Badge("Gift", 0, 0);
        gift.Text = "!";
        var parts = Enum.GetValues<ShopItemType>().Where(part => part < ShopItemType.End && (int)LobbyShopUI.GetTab(part) == tab);
        return button.Attach(new LobbyShopNotice
        {
            Parts = [.. parts],
            Icon = mark,
            Dot = dot,
            Gift = (Widget)gift.Parent!,
            Tabs = bar,
            Tab = tab,
        });
    }
}
