using Engine;

/// <summary>What of the purse was won, and what was paid for.</summary>
public sealed class BuyInfoPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/BuyInfoPopupUI";

    public required Label FreeCash { get; init; }
    public required Label FreeGold { get; init; }
    public required Label ChargeCash { get; init; }
    public required Label ChargeGold { get; init; }

    protected override void OnCreated()
    {
        FreeCash.Show(User.FreeJewel);
        FreeGold.Show(User.FreeGold);
        ChargeCash.Show(User.ChargeJewel);
        ChargeGold.Show(User.ChargeGold);
    }
}

static class BuyInfoPopupLayout
{
    const float GoldX = -136, GemsX = 122, ChipWidth = 214, WonY = -54, PaidY = -130, HeadY = 18, PileY = 100;

    [Template(BuyInfoPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("BuyInfoPopupUI", 760, 444, SysMessageType.Shop_Purse);
        var box = frame.Box;
        frame.AddHost("Wanda");
        box.LocalPosition = new(0, -30, 0); // her hat is high
        AddHead("Gold", GoldX, SysMessageType.Common_Gold, "Thu_Gold4");
        AddHead("Gems", GemsX, SysMessageType.Common_Jewelry, "Thu_Gem4");
        box.Label("Won", -338, WonY, 180, Style.Label with { SmallestShare = 0.6f }, SysMessageType.Shop_Won, TextAlign.Left);
        box.Label("Paid", -338, PaidY, 180, Style.Label with { SmallestShare = 0.6f }, SysMessageType.Shop_Paid, TextAlign.Left);
        frame.Root.Attach(new BuyInfoPopupUI
        {
            FreeGold = box.Chip("FreeGold", GoldX, WonY, ChipWidth, "ico_gold"),
            FreeCash = box.Chip("FreeCash", GemsX, WonY, ChipWidth, "ico_dia"),
            ChargeGold = box.Chip("ChargeGold", GoldX, PaidY, ChipWidth, "ico_gold"),
            ChargeCash = box.Chip("ChargeCash", GemsX, PaidY, ChipWidth, "ico_dia"),
        });
        return frame.Root;

        void AddHead(string name, float x, SysMessageType text, string pile)
        {
            box.Sprite(name + "Pile", "", x + ChipWidth / 2, PileY, 130, 130).SetPicture("Texture/ShopThumnail/" + pile);
            box.Label(name, x + ChipWidth / 2, HeadY, 240, Style.Label, text);
        }
    }
}
