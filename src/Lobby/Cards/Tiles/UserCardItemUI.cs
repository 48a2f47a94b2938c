using Engine;

/// <summary>A card in the player's collection. It updates itself whenever it is shown.</summary>
public sealed class UserCardItemUI : Component
{
    public const string Path = "UI/Prefabs/UserCardItemUI";

    public required CardTile Tile { get; init; }

    public UserCardData? Data { get; private set; }

    /// <summary>Whether this is the current batter, or a card that the current batter uses.</summary>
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
        Tile.InUseMark.SetActive(IsUsing && !data.Lock);
        Tile.NewMark.SetActive(User.CheckNewItem(data));
    }

    /// <summary>Updates the tile from the player's current data.</summary>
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

/// <summary>A slot for a card of the current batter.</summary>
public sealed class EquippedCardSlot : Component
{
    public required CardSlotView Slot { get; init; }

    public UserCardData? Data { get; private set; }

    /// <param name="data">The card, or <c>null</c> for an empty slot.</param>
    /// <param name="animated">Whether to animate the card if it is new in this slot.</param>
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
        Slot.LevelUpMark.SetActive(data.CanLevelUp);
        if (animated && isOther)
            Slot.AnimateNewCard();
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
