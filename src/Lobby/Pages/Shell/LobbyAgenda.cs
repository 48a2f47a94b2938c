using Engine;
using Swingvale;

/// <summary>What the lobby has still to show. It is noted wherever the player comes from, often in a match.</summary>
public sealed class LobbyAgenda : BaseSingleton<LobbyAgenda>
{
    /// <summary>The part of the shop to show when it next opens; without a wish it chooses itself.</summary>
    public ShopItemType? GoShopItem { get; set; }

    /// <summary>The cards to show when their page next opens; without a wish it shows the last ones again.</summary>
    public LobbyCardUI.Tab? GoCardTab { get; set; }

    /// <summary>Popups that open with the next page.</summary>
    public List<NextPopup> NextPopups { get; } = [];

    /// <summary>What came after its answer had got lost, until the player is told.</summary>
    public List<ItemData> LateGains { get; } = [];

    /// <summary>The game begins anew, perhaps with another player.</summary>
    public void Clear()
    {
        (GoShopItem, GoCardTab) = (null, null);
        NextPopups.Clear();
        LateGains.Clear();
    }
}

/// <param name="Back">With a dimmer behind it.</param>
public readonly record struct NextPopup(string Path, bool Back = true)
{
    public Action<SceneObject>? Opened { get; init; }
}
