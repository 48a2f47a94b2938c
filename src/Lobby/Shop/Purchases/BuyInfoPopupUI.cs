using Engine;

/// <summary>The popup that shows how much of the player's gold and gems was earned, and how much was bought.</summary>
public sealed class BuyInfoPopupUI : Component, IPlayerDataListener
{
    public const string Path = "UI/Prefabs/LobbyUI/BuyInfoPopupUI";

    public required Label FreeCash { get; init; }
    public required Label FreeGold { get; init; }
    public required Label ChargeCash { get; init; }
    public required Label ChargeGold { get; init; }

    public void OnPlayerDataChanged()
    {
        FreeCash.Show(User.FreeJewel);
        FreeGold.Show(User.FreeGold);
        ChargeCash.Show(User.ChargeJewel);
        ChargeGold.Show(User.ChargeGold);
        foreach (var bought in (ReadOnlySpan<Label>)[ChargeCash, ChargeGold])
            bought.Style = bought.Style with { Color = bought.Text == "0" ? Palette.StoneShade : Palette.Ink };
    }

    protected override void OnCreated() => OnPlayerDataChanged();
}

static class BuyInfoPopupLayout
{
    const float Width = 330;

    [Template(BuyInfoPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("BuyInfoPopupUI", 800, 446, SysMessageType.Shop_Purse);
        frame.AddHost("Wanda");
        var (wonGold, paidGold) = Purse(
            frame.Box, -174, SysMessageType.Common_Gold, "allstar", "Gold4", Global.Instance.GoGoldShop);
        var (wonGems, paidGems) = Purse(
            frame.Box, 174, SysMessageType.Common_Jewelry, "major", "Gem4", Global.Instance.GoJewelShop);
        frame.Root.Attach(new BuyInfoPopupUI
        {
            FreeGold = wonGold,
            ChargeGold = paidGold,
            FreeCash = wonGems,
            ChargeCash = paidGems,
        });
        return frame.Root;
    }

    static (Label Won, Label Paid) Purse(
        Widget box, float x, SysMessageType name, string color, string picture, Action more)
    {
        var tile = box.Frame($"{name}", x, -12, Width, 334, "white", hasSeam: false);
        var window = tile.Sprite("Window", "offer_window_" + color, 0, 57, Width - 26, 190);
        window.Sprite("Pile", "", 0, 16, 184, 184).SetPicture("Texture/ShopThumnail/Thu_" + picture);
        window.Label("Name", 0, -72, Width - 50, Style.Outlined(25), name);
        window.RoundButton("More", Width / 2 - 44, 64, "mint", "sign_plus", 50).Clicked = more;
        return (Line(tile, -75, SysMessageType.Shop_Won, 36), Line(tile, -128, SysMessageType.Shop_Paid, 22));
    }

    static Label Line(Widget tile, float y, SysMessageType word, float size)
    {
        const float edge = Width / 2 - 26;
        tile.Label($"{word}", -edge, y, 100, Style.Note with { MinScale = 0.6f }, word, TextAlign.Left);
        return tile.Label(
            $"{word}Amount", edge, y, 170, Style.Bold(size, Palette.Ink) with { MinScale = 0.6f }, "", TextAlign.Right);
    }
}
