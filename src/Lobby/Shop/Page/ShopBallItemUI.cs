using Engine;

/// <summary>A kind of ball on sale, at the price of its smallest pack. A click shows what it can do, and all packs.</summary>
public sealed class ShopBallItemUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopBallItemUI";

    public required ShopRow Row { get; init; }

    public void Setting(ShopBallData data)
    {
        const ItemKind ball = ItemKind.Ball;
        Row.Set(Common.GetItemName(ball, data.BasicId), Common.GetItemResource(ball, data.BasicId), GradeType.Minor);
        Row.Note.Show(SysMessageType.Shop_BallsInPack, data.ProductValue);
        if (data.PriceDiscountRatio > 0)
            Row.ShowDiscount(data.PriceDiscountRatio, data.PreviousNationalRank);
        else
            Row.Stamp.Show(data.StampType);
        Row.Price.Setting(data.PriceBasicValue, data.PriceValue, data.PriceType, data.PreviousNationalRank);
        Row.SetClicked(Open);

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
        item.Attach(new ShopBallItemUI { Row = item.ShopRow() });
        return item;
    }
}
