using Engine;
using Swingvale;
using Tamrik;

/// <summary>A list of all gem packs, shown next to an offer for which the player doesn't have enough gems.</summary>
public sealed class InducePurchaseGemPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/PurchaseGemPopupUI";

    readonly List<(ShopOfferView Row, long Gems)> packs = [];

    public required Widget Box { get; init; }

    /// <summary>The title, which says how many gems are missing.</summary>
    public required Label Title { get; init; }
    public required Button BtnClose { get; init; }
    public required Grid Grid { get; init; }

    /// <summary>The button that opens the terms of service. Only shown in some languages.</summary>
    public required Button BtnConsumerDefence { get; init; }

    /// <summary>Shows the number of missing gems, and highlights the smallest pack that contains enough.</summary>
    public void ShowMissing(long gems)
    {
        Title.Show(SysMessageType.Shop_GemsMissing, $"{gems:n0}");
        var enough = packs.OrderBy(static pack => pack.Gems).FirstOrDefault(pack => pack.Gems >= gems).Row;
        foreach (var (row, _) in packs)
        {
            row.Button.Face.Sprite = row == enough ? "tile_sun" : "panel_white";
            if (row == enough)
                row.Stamp.Show(SysMessageType.Shop_Enough, "coral");
            else
                row.Stamp.Show(StampType.None);
        }
    }

    protected override void OnCreated()
    {
        var row = App.Scenes.GetTemplate(PurchaseGemItemLayout.Path);
        foreach (var product in Shop.Products.Where(product => product.Info.PriceType == PriceType.Cash))
        {
            var pack = row.Create(Grid.Owner).Get<ShopGemGoldItemUI>()!;
            pack.Setting(product);
            if (!pack.View.NoteLabel.IsActiveSelf)
                pack.View.Amount.LocalPosition = pack.View.Amount.LocalPosition with { Y = 0 };
            packs.Add((pack.View, product.Info.ProductValue));
        }
        Grid.Arrange();
        BtnConsumerDefence.SetActive(LanguageSettings.HasConsumerTerms);
        BtnConsumerDefence.Clicked = static () =>
            SwingvaleDialogController.Instance.ShowHelpWebview(Global.Instance.HelpUrl, Help.HelpItem.TermsOfService);
    }
}

static class MissingGemsPopupLayout
{
    const float CellWidth = PurchaseGemItemLayout.Width + 20, CellHeight = PurchaseGemItemLayout.Height + 29;

    [Template(InducePurchaseGemPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("PurchaseGemPopupUI", 1048, DiscountedGoldPopupLayout.Height);
        var places = frame.Box.Group("Grid", -CellWidth, CellHeight / 2 - 1);
        frame.Box.Label("ToyMoney", 0, -327, 700, Style.Note, SysMessageType.MainLobby_ShopInfo);
        frame.Root.Attach(new InducePurchaseGemPopupUI
        {
            Box = frame.Box,
            Title = frame.Title,
            BtnClose = frame.Close,
            BtnConsumerDefence = frame.Box.Button(
                "Rights", 0, -DiscountedGoldPopupLayout.Height / 2, ButtonLook.Plain, SysMessageType.Shop_BuyersRights,
                ButtonSize.S,
                width: 300),
            Grid = places.Attach(new Grid { CellWidth = CellWidth, CellHeight = CellHeight, Columns = 3 }),
        });
        return frame.Root;
    }
}

/// <summary>Builds the tile of a gem pack. It is smaller than in the shop, so that all packs fit into the popup.</summary>
static class PurchaseGemItemLayout
{
    public const string Path = "UI/Prefabs/LobbyUI/PurchaseGemItemUI";

    public const float Width = 304, Height = 270;

    const float Room = Width - 26, NumberX = 58, NumberWidth = 146;

    [Template(Path)]
    static SceneObject Build()
    {
        var item = new Widget("PurchaseGemItemUI", width: Width, height: Height);
        var button = item.TileButton("Row", 0, 0, Width, Height, "panel_white");
        var face = button.Content;
        var pack = face.Group("Pack", 0, 30);
        var amount = Style.Bold(38, Palette.Ink) with { MinScale = 0.6f };
        var bonus = Style.Bold(20, Palette.WallGreen) with { MinScale = 0.6f };
        item.Attach(new ShopGemGoldItemUI
        {
            View = button.Attach(new ShopOfferView
            {
                Button = button,
                ItemName = face.Label(
                    "Name", 0, 104, Room - 20, Style.Bold(19, Palette.Ink) with { MinScale = 0.66f }),
                ItemImage = pack.Sprite("Picture", "", -76, 0, 108, 108),
                Amount = pack.Label("Amount", NumberX, 17, NumberWidth, amount),
                NoteLabel = pack.Label("Note", NumberX, -23, NumberWidth, bonus),
                Price = face.OfferPriceButton("Price", 0, -80, Room),
                Stamp = face.Stamp("Stamp", Width / 2 + 6, Height / 2 + 8, 0.74f),
            }),
        });
        return item;
    }
}
