using Engine;

/// <summary>A kind of ball on sale. A click shows what it can do, and its packs.</summary>
public sealed class ShopBallItemUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopBallItemUI";

    public required ShopRow Row { get; init; }
    public required Button Look { get; init; }

    /// <summary>While the balls cost less for the place of the player's country.</summary>
    public required Image NationRank { get; init; }

    public void Setting(ShopBallData data)
    {
        const ItemKind ball = ItemKind.Ball;
        Row.Set(Common.GetItemName(ball, data.BasicId), Common.GetItemResource(ball, data.BasicId), GradeType.Minor);
        Row.Note.Show(SysMessageType.Shop_BallsInPack, data.ProductValue);
        if (data.PriceDiscountRatio > 0)
            Row.Stamp.ShowPercent(SysMessageType.Shop_Discount, data.PriceDiscountRatio, "coral");
        else
            Row.Stamp.Show(data.StampType);
        NationRank.SetActive(data.PreviousNationalRank > 0);
        NationRank.SpriteName = CurrencyDcUI.MedalOf(data.PreviousNationalRank);
        Row.Price.Owner.Hide();
        Row.SetClicked(Open);
        Look.Clicked = Open;

        void Open()
        {
            if (User.BallItems.Find(data.BasicId) is { } own)
                BallItemBasicPopupUI.Open(own);
        }
    }
}

static class ShopBallItemLayout
{
    [Template(ShopBallItemUI.Path)]
    static SceneObject Build()
    {
        var item = new Widget("ShopBallItemUI", width: ShopRow.Width, height: ShopRow.Height);
        var row = item.ShopRow();
        item.Attach(new ShopBallItemUI
        {
            Row = row,
            NationRank = row.Button.Content.Sprite("Nation", "ranking_nation_1st", -118, 146, 46, 46),
            Look = row.Button.Content.Button("Look", 0, -150, ButtonLook.Plain, SysMessageType.Shop_Showme, width: 252),
        });
        return item;
    }
}
