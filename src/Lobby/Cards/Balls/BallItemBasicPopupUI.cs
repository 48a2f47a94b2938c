using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>The common part of the popups with a ball's details: the number owned and the button to use the ball.</summary>
public sealed class BallItemBasicPopupUI : Component, IPlayerDataListener
{
    public const string DefaultPath = "UI/Prefabs/LobbyUI/BallItemDefaluePopupUI";
    public const string KeptPath = "UI/Prefabs/LobbyUI/BallItemPopupUI";
    public const string OnSalePath = "UI/Prefabs/LobbyUI/BallItemPurchargelPopupUI";

    public required Label BallName { get; init; }
    public required BallModelView Ball { get; init; }

    /// <summary>The number of balls owned, or <c>null</c> for the standard ball, which never runs out.</summary>
    public required OwnedBallCountPanel? Count { get; init; }
    public required Button BtnSelect { get; init; }

    /// <summary>The note that the ball is in use, shown instead of <see cref="BtnSelect"/>.</summary>
    public required Widget SelectedObject { get; init; }

    /// <summary>The group with the ball's picture, the number owned and the button.</summary>
    public required Widget LeftBasic { get; init; }

    /// <summary>The ID by which the ball's data is looked up, because the data may be replaced while the popup is open.</summary>
    int id;

    /// <summary>Opens the popup with a ball's details. If the shop sells the ball, the popup also offers packs of it.</summary>
    public static void Open(UserBallItem ball)
    {
        var path = ball.GetData()?.KeepType == BallAvailability.Unlimited ? DefaultPath : ball.BuyAble() ? OnSalePath : KeptPath;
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
        OnPlayerDataChanged();
    }

    public void OnPlayerDataChanged()
    {
        if (User.BallItems.Find(id) is { } ball)
            Count?.Set(ball, ball.TotalCount);
        SetSelectButton();
    }

    /// <summary>Shows the button to use the ball, or a tick if the ball is in use. Hides both if it can't be chosen.</summary>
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
