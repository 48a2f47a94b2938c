using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>What every window of a ball has: the ball itself, how many of it there are, and the way to play with it.</summary>
public sealed class BallItemBasicPopupUI : Component, IShowsPlayer
{
    public const string DefaultPath = "UI/Prefabs/LobbyUI/BallItemDefaluePopupUI";
    public const string KeptPath = "UI/Prefabs/LobbyUI/BallItemPopupUI";
    public const string OnSalePath = "UI/Prefabs/LobbyUI/BallItemPurchargelPopupUI";

    public required Label BallName { get; init; }
    public required BallView Ball { get; init; }

    /// <summary>How many there are; none for the ball that never runs out.</summary>
    public required BallCount? Count { get; init; }
    public required Button BtnSelect { get; init; }

    /// <summary>In its place while the ball is in use.</summary>
    public required Widget SelectedObject { get; init; }

    /// <summary>The left side. It stands lower when there is nothing to choose below it.</summary>
    public required Widget LeftBasic { get; init; }

    /// <summary>The player's data may come anew while the window is open: its number leads to the ball as it is now.</summary>
    int id;

    /// <summary>Tells everything about a ball, with its packs if the shop has some now.</summary>
    public static void Open(UserBallItem ball)
    {
        var path = ball.GetData()?.KeepType == BallKeep.Unlimited ? DefaultPath : ball.BuyAble() ? OnSalePath : KeptPath;
        if (UIManager.Instance.Create(UIPanelName.Popup, path) is not { } popup)
            return;
        popup.Get<BallItemBasicPopupUI>()?.Setting(ball);
        popup.Get<BallItemStatusPopupUI>()?.Setting(ball);
        popup.Get<BallItemPurchasePopupUI>()?.Setting(ball);
    }

    public void Setting(UserBallItem ball)
    {
        id = ball.Id;
        BallName.Show((SysMessageType)(ball.GetData()?.ConsumableBallNameId ?? 0));
        Ball.Show(ball.Id);
        ShowAnew();
    }

    public void ShowAnew()
    {
        if (User.BallItems.Find(id) is { } ball)
            Count?.Set(ball, ball.TotalCount);
        SetSelectButton();
    }

    /// <summary>Only what the player has can be played with, and nobody chooses a ball in the shop.</summary>
    public void SetSelectButton()
    {
        var canChoose = Count is null
            || (User.BallItems.Find(id) is { TotalCount: > 0 } && LobbyController.Current?.CurrentPage != LobbyPage.Shop);
        var isUsed = id == User.CurrentBallItemId;
        BtnSelect.SetActive(canChoose && !isUsed);
        SelectedObject.SetActive(canChoose && isUsed);
        LeftBasic.LocalPosition = LeftBasic.LocalPosition with { Y = canChoose ? 0 : -50 };
    }

    protected override void OnCreated()
    {
        BtnSelect.Clicked = OnClickSelect;
    }

    void OnClickSelect()
    {
        this.Ask(new ConsumableEquipReq { ItemType = ItemKind.Ball, BasicId = id }, _ =>
        {
            LobbyController.Current?.GetPage<LobbyCardUI>(LobbyPage.Card)?.ResetBallTab();
            LobbyController.Current?.BottomUI.SetBallImage();
            Owner.Destroy();
        }, failed: Owner.Destroy);
    }
}
