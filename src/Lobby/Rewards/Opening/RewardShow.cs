using Engine;
using Swingvale;

/// <summary>What a reward comes out of.</summary>
/// <param name="BoxResource">Names the box's model; none for a card pack.</param>
/// <param name="Name">Stands over the box.</param>
public readonly record struct RewardWrap(string? BoxResource, string Name)
{
    public static RewardWrap CardPack => default;

    /// <summary>A box by its row, as the player's places, quests and leagues name it.</summary>
    public static RewardWrap Box(int rewardBasicId) => Box(Tables.RewardBasicTable.Item(rewardBasicId));

    public static RewardWrap Box(RewardBoxType type, int condition) =>
        Box(Tables.RewardBasicTable.Get(type, condition));

    /// <summary>A chest of the shop; none for one that isn't sold any more.</summary>
    public static RewardWrap Product(ProductInfo? chest) =>
        new(chest?.ProductResource?.Replace("Thu_", "") ?? "", chest?.ProductName ?? "");

    static RewardWrap Box(SwingvaleTable.RewardBasic? row) =>
        new(row?.BoxResource ?? "", row is null ? "" : TextOf(row.BoxNameId));
}

/// <summary>The one way from a grant to its show, and on to whatever comes next.</summary>
public static class RewardShow
{
    /// <summary>Opens a grant before the player's eyes if there is anything to see. The player's data has it already.</summary>
    /// <param name="next">
    /// Runs when the player has seen it all and the screen has gone; at once when there was nothing to see.
    /// </param>
    public static void Open(IGrant answer, RewardWrap wrap, Action? next = null) =>
        Open(User.ToShow(answer.Items), wrap, next);

    /// <param name="items">What <see cref="UserData.ToShow"/> gave.</param>
    public static void Open(List<ItemData>? items, RewardWrap wrap, Action? next = null)
    {
        if (items is not { Count: > 0 })
        {
            next?.Invoke();
            return;
        }
        var screen = UIManager.Instance.Create<BoxOpenEffectUI>(UIPanelName.Popup, BoxOpenEffectUI.Path, withBack: false)!;
        screen.Ended = next;
        screen.Owner.Get<PopupBase>()!.ShowsGain = true;
        if (wrap.BoxResource is { } box)
            screen.Setting(items, box, wrap.Name);
        else
            screen.SettingCardPack(items);
    }
}
