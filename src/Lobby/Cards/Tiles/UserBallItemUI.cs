using Engine;

/// <summary>A kind of ball in the player's collection.</summary>
public sealed class UserBallItemUI : Component
{
    public const string Path = "UI/Prefabs/UserBallItemUI";

    public required BallTile Tile { get; init; }

    public UserBallItem? Data { get; private set; }

    /// <summary>Shows a ball. Rare balls are hidden unless the player owns them or the shop sells them.</summary>
    public void Setting(UserBallItem data)
    {
        Data = data;
        if (data.GetData() is not { } ball)
            return;
        var picture = Common.GetItemResource(ItemKind.Ball, data.Id);
        Owner.SetActive(data.IsListed());
        if (ball.KeepType == BallAvailability.Unlimited)
            Tile.SetEndless(picture);
        else
            Tile.Set(picture, data.TotalCount, ball.OnePackCount);
        Tile.Name.Text = TextOf(ball.ConsumableBallNameId);
        Tile.InUseMark.SetActive(data.Id == User.CurrentBallItemId);
        Tile.NewMark.SetActive(User.BallItemNotice.CheckNewItem(data));
    }

    /// <summary>Updates the tile from the player's current data.</summary>
    public void Reset()
    {
        if (Data is { } data)
            Setting(User.BallItems.Find(data.Id) ?? data);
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
