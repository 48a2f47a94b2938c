using Engine;

/// <summary>One of the player's kinds of balls in a list.</summary>
public sealed class UserBallItemUI : Component
{
    public const string Path = "UI/Prefabs/UserBallItemUI";

    public required BallTile Tile { get; init; }

    public UserBallItem? Data { get; private set; }

    public void SetData(UserBallItem data)
    {
        Data = data;
        Setting();
    }

    /// <summary>Shows the ball as it is now. Some balls hide while the player has none and the shop doesn't sell them.</summary>
    public void Setting()
    {
        if (Data?.GetData() is not { } ball)
            return;
        var picture = Common.GetItemResource(Swingvale.ItemType.Ball, Data.Id);
        Owner.SetActive(Data.IsListed());
        if (ball.KeepType == UserBallItem.Unlimited)
            Tile.SetEndless(picture);
        else
            Tile.Set(picture, Data.Pack, Data.ShareCount, ball.OnePackCount);
        Tile.Name.Text = TableManager.Instance.SysMessageTable.GetText(ball.ConsumableBallNameId);
        var isUsing = Data.Id == UserData.Instance.CurrentBallItemId;
        Tile.Used.SetActive(isUsing);
        Tile.New.SetActive(!isUsing && UserData.Instance.BallItemNotice.CheckNewItem(Data));
    }

    protected override void OnCreated() => Tile.Button.Clicked = OnClickInfo;

    void OnClickInfo()
    {
        if (Data is not null)
            BallItemBasicPopupUI.Open(Data);
    }
}

static class UserBallItemLayout
{
    [Template(UserBallItemUI.Path)]
    static SceneObject Build()
    {
        var item = new Widget("UserBallItemUI", width: CardTile.Width, height: CardTile.Height);
        item.Attach(new UserBallItemUI { Tile = item.BallTile("Tile") });
        return item;
    }
}
