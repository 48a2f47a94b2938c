using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// Gifts of a single thing: gold and gems fly to the purse, cards and balls count up on a window of their own, and what has
/// more in it is opened.
/// </summary>
public static class GainShow
{
    /// <param name="kind">What was promised; the grant tells what came of it.</param>
    /// <param name="from">Where the player has clicked: coins start there.</param>
    /// <param name="next">Runs when the player has seen it.</param>
    public static void Open(IGrant answer, ItemKind kind, int id, int count, Widget from, Action? next = null)
    {
        switch (kind)
        {
            case var _ when Currency.Of(kind) is { } money:
                Fly(money, from);
                next?.Invoke();
                break;
            case ItemKind.Batter or ItemKind.Equipment or ItemKind.Skill when User.FindCard((CardType)kind, id) is not null:
                var popup = UIManager.Instance.Create<CardGetEffectPopupUI>(UIPanelName.Popup, CardGetEffectPopupUI.Path)!;
                popup.Setting(id, kind, count);
                AwaitEnd(popup, next);
                break;
            case ItemKind.Ball when User.BallItems.Find(id) is not null:
                var balls = UIManager.Instance.Create<BallItemGetEffectPopupUI>(
                    UIPanelName.Popup, BallItemGetEffectPopupUI.Path)!;
                balls.Setting(id, count);
                AwaitEnd(balls, next);
                break;
            case ItemKind.Box:
                RewardShow.Open(answer, RewardWrap.Box(id), next);
                break;
            case ItemKind.ShopBox:
                RewardShow.Open(answer, RewardWrap.Product(Global.Instance.ShopData.FindProduct(id)?.Info), next);
                break;
            default:
                RewardShow.Open(answer, RewardWrap.CardPack, next);
                break;
        }
    }

    /// <summary>A day's gift of the calendar.</summary>
    public static void Open(IGrant answer, AttendanceInfo gift, Widget from, Action? next = null) =>
        Open(answer, KindOf(gift), gift.RewardId, gift.Count, from, next);

    /// <summary>None for cards of a grade: which ones they are turns out when they come.</summary>
    public static ItemKind KindOf(AttendanceInfo gift) => gift.AttendanceRewardType switch
    {
        AttendanceRewardType.Gold => ItemKind.Gold,
        AttendanceRewardType.Jewel => ItemKind.Cash,
        AttendanceRewardType.Box => ItemKind.Box,
        AttendanceRewardType.Ball => ItemKind.Ball,
        _ => ItemKind.None,
    };

    /// <summary>The purse has it already, and the top bar shows how it comes.</summary>
    public static void Fly(Currency money, Widget from)
    {
        money.GainOf(User).Burst(CoinBurst.Large, from.Position);
        LobbyController.Current?.TopUI.GoldGemAni(money);
    }

    static void AwaitEnd(Component popup, Action? next)
    {
        var window = popup.Owner.Get<PopupBase>()!;
        window.ShowsGain = true;
        window.SetDestroyCallback(next);
    }
}
