using Engine;
using Swingvale;

/// <summary>A box in the shop. A click shows its contents.</summary>
public sealed class ShopChestItemUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopChestItemUI";

    public required ShopOfferView View { get; init; }
    public required OfferBadge Discount { get; init; }

    public void Setting(ProductData data)
    {
        var chest = data.Info;
        View.Set(
            chest.ProductName, chest.Picture, (GradeType)chest.SupremeCardGrade,
            TextOf(SysMessageType.Box_CardsInAll, BoxPreview.Of(chest).Total.ToString("n0")));
        View.NoteLabel.Text = Tables.BaseballStadiumTable.Get(chest.StadiumId) is { } park
            ? TextOf(SysMessageType.Shop_CardsUpTo, TextOf(park.ChannelNameId))
            : "";
        Discount.ShowPercent(SysMessageType.Shop_Discount, chest.PriceDiscountRatio, "coral");
        if (chest is { SupremeCardGrade: >= Swingvale.GradeType.AllStar, ProbabilityType: ProbabilityType.Guarantee })
            View.Stamp.Show(GradeTextsAndSprites.GetText((int)chest.SupremeCardGrade), "tangerine");
        else
            View.Stamp.Show(chest.StampType);
        View.Price.Setting(data);
        View.SetClicked(() => RewardBoxInfoPopupUI.Open(data));
    }
}

static class ShopChestItemLayout
{
    /// <summary>Y position and scale of the labels that advertise the box.</summary>
    const float StampY = 161, StampScale = 0.7f;

    [Template(ShopChestItemUI.Path)]
    static SceneObject Build()
    {
        var item = new Widget("ShopChestItemUI", width: ShopOfferView.Width, height: ShopOfferView.Height);
        var row = item.ShopItemView(StampY, StampScale);
        row.Amount.Style = row.Amount.Style with { Size = 28 };
        row.NoteLabel.Style = row.NoteLabel.Style with { Size = 17, MinSingleLineScale = 0.95f };
        row.NoteLabel.Lines = 2;
        item.Attach(new ShopChestItemUI
        {
            View = row,
            Discount = row.Button.Content.Stamp("Discount", -127, StampY, StampScale, maxWidth: 130, side: -1),
        });
        return item;
    }
}
