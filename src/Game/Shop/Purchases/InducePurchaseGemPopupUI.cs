using Engine;
using Swingvale;
using Tamrik;

/// <summary>The gems that money buys, beside an offer for which the player has too few.</summary>
public sealed class InducePurchaseGemPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/PurchaseGemPopupUI";

    public required Widget Box { get; init; }
    public required Button BtnClose { get; init; }
    public required Grid Grid { get; init; }

    /// <summary>Opens the terms, where buyers have to see them.</summary>
    public required Button BtnConsumerDefence { get; init; }

    protected override void OnCreated()
    {
        var row = App.Scenes.GetTemplate(PurchaseGemItemLayout.Path);
        foreach (var product in Global.Instance.ShopData.Products.Where(product => product.Info.PriceType == PriceType.Cash))
            row.Create(Grid.Owner).Get<ShopGemGoldItemUI>()!.Setting(product);
        Grid.Lay();
        BtnConsumerDefence.SetActive(LanguageSettings.HasBuyersRights);
        BtnConsumerDefence.Clicked = static () =>
            SwingvaleDialogController.Instance.ShowHelpWebview(Global.Instance.HelpUrl, Help.HelpItem.TermsOfService);
    }
}

static class InducePurchaseGemLayout
{
    const float CellWidth = 276, CellHeight = 306;

    [Template(InducePurchaseGemPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("PurchaseGemPopupUI", 908, 700, SysMessageType.Common_Jewelry);
        var places = frame.Box.Group("Grid", -CellWidth, CellHeight / 2);
        frame.Root.Attach(new InducePurchaseGemPopupUI
        {
            Box = frame.Box,
            BtnClose = frame.Close,
            BtnConsumerDefence = frame.Box.Button(
                "Rights", 0, -350, ButtonLook.Plain, SysMessageType.Shop_BuyersRights, ButtonSize.S, width: 300),
            Grid = places.Attach(new Grid { CellWidth = CellWidth, CellHeight = CellHeight, Columns = 3 }),
        });
        return frame.Root;
    }
}

/// <summary>The shop's row, small enough for six of them in a window.</summary>
static class PurchaseGemItemLayout
{
    public const string Path = "UI/Prefabs/LobbyUI/PurchaseGemItemUI";

    const float Width = 256, Height = 280;

    [Template(Path)]
    static SceneObject Build()
    {
        var item = new Widget("PurchaseGemItemUI", width: Width, height: Height);
        var button = item.TileButton("Row", 0, 0, Width, Height, "panel_white");
        var face = button.Content;
        var window = face.Sprite("Window", "offer_window_major", 0, 28, 232, 154);
        var complete = face.Label(
            "Complete", 0, -98, Width - 40, Style.Heavy(24, Palette.StoneShade), SysMessageType.Shop_SoldOut);
        complete.Hide();
        var stamp = face.Stamp("Stamp", 0, 84, 130);
        stamp.Face.Get<Snug>()!.Changed = () => // however long its word is, the bonus beside it stays free
            stamp.Face.LocalPosition = stamp.Face.LocalPosition with { X = Width / 2 - 6 - stamp.Face.Width / 2 };
        item.Attach(new ShopGemGoldItemUI
        {
            Row = button.Attach(new ShopRow
            {
                Button = button,
                ItemName = face.Label("Name", 0, 122, Width - 28, Style.Heavy(20, Palette.Ink) with { SmallestShare = 0.6f }),
                Window = window,
                ItemImage = window.Sprite("Picture", "", 0, 8, 132, 132),
                Amount = window.Label("Amount", 108, -58, 200, Style.Lined(38) with { Drop = 0.12f }, "", TextAlign.Right),
                Note = window.Label("Note", -106, 58, 90, Style.Lined(17), "", TextAlign.Left),
                Price = face.OfferPrice("Price", 0, -98, 230, ButtonSize.S),
                Stamp = stamp,
                Complete = complete,
            }),
        });
        return item;
    }
}
