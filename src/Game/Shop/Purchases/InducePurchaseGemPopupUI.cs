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
    const float CellWidth = 416, CellHeight = 210;

    [Template(InducePurchaseGemPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("PurchaseGemPopupUI", 908, InducePurchaseLayout.Height, SysMessageType.Common_Jewelry);
        var places = frame.Box.Group("Grid", -CellWidth / 2, CellHeight - 8);
        frame.Root.Attach(new InducePurchaseGemPopupUI
        {
            Box = frame.Box,
            BtnClose = frame.Close,
            BtnConsumerDefence = frame.Box.Button(
                "Rights", 0, -InducePurchaseLayout.Height / 2, ButtonLook.Plain, SysMessageType.Shop_BuyersRights, ButtonSize.S,
                width: 300),
            Grid = places.Attach(new Grid { CellWidth = CellWidth, CellHeight = CellHeight, Columns = 2 }),
        });
        return frame.Root;
    }
}

/// <summary>The shop's row, lying: six of them have room in a window.</summary>
static class PurchaseGemItemLayout
{
    public const string Path = "UI/Prefabs/LobbyUI/PurchaseGemItemUI";

    const float Width = 400, Height = 184, TextX = 81, TextWidth = 212;

    [Template(Path)]
    static SceneObject Build()
    {
        var item = new Widget("PurchaseGemItemUI", width: Width, height: Height);
        var button = item.TileButton("Row", 0, 0, Width, Height, "panel_white");
        var face = button.Content;
        var window = face.Sprite("Window", "offer_window_major", -117, 2, 148, 148);
        var stamp = face.Stamp("Stamp", -117, -74, 150, tilt: -4);
        var name = Style.Heavy(16, Palette.Ink) with { SmallestShare = 0.6f };
        item.Attach(new ShopGemGoldItemUI
        {
            Row = button.Attach(new ShopRow
            {
                Button = button,
                ItemName = face.Label("Name", TextX - TextWidth / 2, 64, TextWidth, name, "", TextAlign.Left),
                Window = window,
                ItemImage = window.Sprite("Picture", "", 0, 6, 128, 128),
                Amount = face.Label(
                    "Amount", TextX - TextWidth / 2, 22, 118, Style.Lined(34) with { Drop = 0.12f, SmallestShare = 0.75f }, "",
                    TextAlign.Left),
                Note = face.Label(
                    "Note", TextX + TextWidth / 2, 20, 76, Style.Heavy(18, CardInfoStatUI.Gain), "", TextAlign.Right),
                Price = face.OfferPrice("Price", TextX, -48, TextWidth, ButtonSize.S),
                Stamp = stamp,
            }),
        });
        return item;
    }
}
