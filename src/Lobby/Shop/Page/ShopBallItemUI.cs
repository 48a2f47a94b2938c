using Engine;

/// <summary>A kind of ball in the shop, with the price of its smallest pack. A click shows its abilities and all packs.</summary>
public sealed class ShopBallItemUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopBallItemUI";

    public required ShopItemView Row { get; init; }

    public void Setting(ShopBallData data)
    {
        const ItemKind ball = ItemKind.Ball;
        Row.Set(
            Common.GetItemName(ball, data.BasicId), Common.GetItemResource(ball, data.BasicId), GradeType.Minor,
            Common.GetItemCount(ball, data.ProductValue));
        var powers = BallItemStatusPopupUI.GetEffects(Tables.ConsumableBallBasicTable.Item(data.BasicId));
        Row.NoteLabel.Text = string.Join('\n', powers.Select(static power => "+ " + TextOf(power.ConsumableBallStatusNameId)));
        if (powers.Count > 1)
            Row.NoteLabel.Style = Row.NoteLabel.Style with { Size = 16, LineHeight = 1.3f };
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
        var item = new Widget("ShopBallItemUI", width: ShopItemView.Width, height: ShopItemView.Height);
        var row = item.ShopItemView();
        row.NoteLabel.Lines = 3;
        row.ItemImage.Size = new(150);
        item.Attach(new ShopBallItemUI { Row = row });
        return item;
    }
}
