using Engine;
using Swingvale;

/// <summary>The box or card pack that contains a reward.</summary>
/// <param name="BoxResource">The name of the box's model, or null for a card pack.</param>
/// <param name="Name">The title above the box.</param>
public readonly record struct BoxOrCardPack(string? BoxResource, string Name)
{
    public static BoxOrCardPack CardPack => default;

    public static BoxOrCardPack Box(int rewardBasicId) => Box(Tables.RewardBasicTable.Item(rewardBasicId));

    public static BoxOrCardPack Box(RewardBoxType type, int condition) =>
        Box(Tables.RewardBasicTable.Get(type, condition));

    /// <summary>Returns a chest from the shop, or a plain box if the chest is no longer sold.</summary>
    public static BoxOrCardPack Product(ProductInfo? chest) =>
        new(chest?.ProductResource?.Replace("Thu_", "") ?? "", chest?.ProductName ?? "");

    static BoxOrCardPack Box(SwingvaleTable.RewardBasic? row) =>
        new(row?.BoxResource ?? "", row is null ? "" : TextOf(row.BoxNameId));
}

/// <summary>Opens the screen that reveals the items of a reward.</summary>
public static class RewardRevealScreen
{
    /// <summary>Reveals the items of a reward, if there are any. They have already been added to the player's data.</summary>
    /// <param name="next">Called after the screen has closed, or immediately if there are no items.</param>
    public static void Open(IGrantedItems answer, BoxOrCardPack container, Action? next = null) =>
        Open(User.GetShownItems(answer.Items), container, next);

    /// <param name="items">The items, as returned by <see cref="UserData.GetShownItems"/>.</param>
    public static void Open(List<ItemData>? items, BoxOrCardPack container, Action? next = null)
    {
        if (items is not { Count: > 0 })
        {
            next?.Invoke();
            return;
        }
        var screen = UIManager.Instance.Create<BoxOpenEffectUI>(UIPanelName.Popup, BoxOpenEffectUI.Path, withBack: false)!;
        screen.Ended = next;
        screen.Owner.Get<PopupBase>()!.HasRewardOrResult = true;
        if (container.BoxResource is { } box)
            screen.Setting(items, box, container.Name);
        else
            screen.SettingCardPack(items);
    }
}
