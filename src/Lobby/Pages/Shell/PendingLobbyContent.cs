using Engine;
using Swingvale;

/// <summary>Popups, tabs and rewards that the lobby will show later, usually after a match.</summary>
public sealed class PendingLobbyContent : BaseSingleton<PendingLobbyContent>
{
    /// <summary>The section that the shop shows when it next opens, or null for the default one.</summary>
    public ShopItemType? GoShopItem { get; set; }

    /// <summary>The tab that the cards page shows when it next opens, or null for the last one.</summary>
    public LobbyCardUI.Tab? GoCardTab { get; set; }

    /// <summary>Popups that open together with the next page.</summary>
    public List<NextPopup> NextPopups { get; } = [];

    /// <summary>Rewards whose response was lost. They are kept here until they have been shown to the player.</summary>
    public List<ItemData> LateRewards { get; } = [];

    /// <summary>Discards everything. Called when the game restarts, because another player may log in.</summary>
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
