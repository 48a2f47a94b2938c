using Engine;

/// <summary>A card of the player in a list. Whenever it is shown, it shows the card as it is now.</summary>
public sealed class UserCardItemUI : Component
{
    public const string Path = "UI/Prefabs/UserCardItemUI";

    public required CardTile Tile { get; init; }

    public UserCardData? Data { get; private set; }

    /// <summary>The current batter is this card, or wears it.</summary>
    public bool IsUsing { get; private set; }

    public void Setting(UserCardData data)
    {
        Data = data;
        IsUsing = data.GetUsing(User.GetCurrentBatterCard());
        var picture = data.GetPicture();
        Tile.IsPortrait = data is UserBatterCard;
        if (data.Lock)
            Tile.SetMissing(picture, (int)data.Grade, data.GetStadium());
        else
            Tile.Set(picture, (int)data.Grade, data.Level, data.Count, data.NextLevelCards, data.GetLevelUpGold());
        Tile.Name.Text = data.GetName();
        Tile.Used.SetActive(IsUsing && !data.Lock);
        Tile.New.SetActive(User.CheckNewItem(data));
    }

    /// <summary>Takes the player's card again: it may have risen, or been put on, since.</summary>
    public void Reset()
    {
        if (Data is { } data)
            Setting(User.FindCard(data.CardType, data.BasicId) ?? data);
    }

    protected override void OnCreated() => Tile.Button.Clicked = OnClickInfo;

    protected override void OnShown() => Reset();

    void OnClickInfo()
    {
        if (Data is not null)
            LobbyCardInfoPopupUI.Open(Data);
    }
}

/// <summary>A card that is worn, small in its place.</summary>
public sealed class UserCardSlotUI : Component
{
    public required GearSlot Slot { get; init; }

    public UserCardData? Data { get; private set; }

    /// <param name="data">None empties the place.</param>
    /// <param name="animated">A card that was not there before comes down onto the place.</param>
    public void SettingSimple(UserCardData? data, bool animated = false)
    {
        var isOther = data?.BasicId != Data?.BasicId;
        Data = data;
        if (data is null)
        {
            Slot.SetEmpty();
            return;
        }
        Slot.Set(data.GetPicture(), (int)data.Grade, data.Level, isTop: data.Level >= data.GetMaxLevel());
        Slot.Up.SetActive(data.CanRise);
        if (animated && isOther)
            Slot.Land();
    }
}

static class UserCardItemLayout
{
    [Template(UserCardItemUI.Path)]
    static SceneObject Build()
    {
        var item = new Widget("UserCardItemUI", width: CardTile.Width, height: CardTile.Height);
        item.Attach(new UserCardItemUI { Tile = item.CardTile("Tile") });
        return item;
    }
}
