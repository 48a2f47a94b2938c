using Engine;
using Swingvale;

/// <summary>Popups, tabs and rewards that the lobby will show later, usually after a match.</summary>
public sealed class LobbyPopupQueue : BaseSingleton<LobbyPopupQueue>
{
    /// <summary>The section with which the shop opens next time, or null if the shop selects it.</summary>
    public ShopItemType? GoShopItem { get; set; }

    /// <summary>The tab with which the cards page opens next time, or null for the tab that was open before.</summary>
    public LobbyCardUI.Tab? GoCardTab { get; set; }

    /// <summary>Popups that open together with the page that the lobby shows next.</summary>
    public List<NextPopup> NextPopups { get; } = [];

    /// <summary>Rewards that arrived late, for example during a match. They are kept until the lobby can show them.</summary>
    public List<ItemData> LateRewards { get; } = [];

    /// <summary>Discards everything. Called when the title screen opens, because another player may log in.</summary>
    public void Clear()
    {
        (GoShopItem, GoCardTab) = (null, null);
        NextPopups.Clear();
        LateRewards.Clear();
    }
}

/// <param name="Back">Whether the screen behind the popup is dimmed.</param>
public readonly record struct NextPopup(string Path, bool Back = true)
{
    public Action<SceneObject>? Opened { get; init; }
}
