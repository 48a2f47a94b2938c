using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// Shows a reward that consists of a single item. Gold and gems fly to the top bar, cards and balls have their
/// own popups, and boxes are opened.
/// </summary>
public static class SingleRewardPresenter
{
    /// <summary>Shows a reward that has already been added to the player's account.</summary>
    /// <param name="kind">The kind of the reward. For boxes and random cards, the response contains the items.</param>
    /// <param name="from">The widget from which gold and gems fly to the top bar.</param>
    /// <param name="next">Called after the player has closed the reward's popup, or immediately for gold and gems.</param>
    public static void Open(IGrantedItems answer, ItemKind kind, int id, int count, Widget from, Action? next = null)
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
                SetClosedCallback(popup, next);
                break;
            case ItemKind.Ball when User.BallItems.Find(id) is not null:
                var balls = UIManager.Instance.Create<BallItemGetEffectPopupUI>(
                    UIPanelName.Popup, BallItemGetEffectPopupUI.Path)!;
                balls.Setting(id, count);
                SetClosedCallback(balls, next);
                break;
            case ItemKind.Box:
                RewardRevealScreen.Open(answer, BoxOrCardPack.Box(id), next);
                break;
            case ItemKind.ShopBox:
                RewardRevealScreen.Open(answer, BoxOrCardPack.Product(Shop.FindProduct(id)?.Info), next);
                break;
            default:
                RewardRevealScreen.Open(answer, BoxOrCardPack.CardPack, next);
                break;
        }
    }

    public static void Open(IGrantedItems answer, AttendanceInfo gift, Widget from, Action? next = null) =>
        Open(answer, GetKind(gift), gift.RewardId, gift.Count, from, next);

    /// <summary>Returns the kind of item, or <see cref="ItemKind.None"/> for random cards of a certain grade.</summary>
    public static ItemKind GetKind(AttendanceInfo gift) => gift.AttendanceRewardType switch
    {
        AttendanceRewardType.Gold => ItemKind.Gold,
        AttendanceRewardType.Jewel => ItemKind.Cash,
        AttendanceRewardType.Box => ItemKind.Box,
        AttendanceRewardType.Ball => ItemKind.Ball,
        _ => ItemKind.None,
    };

    /// <summary>Plays the animation of gold or gems that fly to the top bar.</summary>
    public static void Fly(Currency money, Widget from)
    {
        money.GainOf(User).SetBurst(CoinBurstSize.Large, from.Position);
        LobbyController.Current?.TopUI.GoldGemAni(money);
    }

    static void SetClosedCallback(Component popup, Action? next)
    {
        var window = popup.Owner.Get<PopupBase>()!;
        window.HasRewardOrResult = true;
        window.SetDestroyCallback(next);
    }
}
