using Engine;

/// <summary>A kind of ball in the shop, with the price of its cheapest offer. A click shows its effects and all offers.</summary>
public sealed class ShopBallItemUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopBallItemUI";

    public required ShopOfferView View { get; init; }

    public void Setting(ShopBallData data)
    {
        const ItemKind ball = ItemKind.Ball;
        View.Set(
            Common.GetItemName(ball, data.BasicId), Common.GetItemResource(ball, data.BasicId), GradeType.Minor,
            Common.GetItemCount(ball, data.ProductValue));
        var powers = BallItemStatusPopupUI.GetEffects(Tables.ConsumableBallBasicTable.Item(data.BasicId));
        View.NoteLabel.Text = string.Join('\n', powers.Select(static power => "+ " + TextOf(power.ConsumableBallStatusNameId)));
        if (powers.Count > 1)
            View.NoteLabel.Style = View.NoteLabel.Style with { Size = 16, LineHeight = 1.3f };
        View.Stamp.Show(data.StampType);
        View.Price.Setting(data.PriceBasicValue, data.PriceValue, data.PriceType, data.PreviousNationalRank);
        View.SetClicked(Open);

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
        var item = new Widget("ShopBallItemUI", width: ShopOfferView.Width, height: ShopOfferView.Height);
        var row = item.ShopItemView();
        row.NoteLabel.Lines = 3;
        row.ItemImage.Size = new(150);
        item.Attach(new ShopBallItemUI { View = row });
        return item;
    }
}
