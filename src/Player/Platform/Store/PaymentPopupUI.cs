using Engine;
using SwingvaleGame;
using Tamrik;

/// <summary>The popup in which players pay for a product with toy money, which the game gives them for free.</summary>
public sealed class PaymentPopupUI : Component
{
    public const string Path = "UI/Prefabs/TillPopupUI";
    public const float CancelX = -164;

    float paymentSeconds;
    string sku = "";
    PaymentPageData page = new(Price: 0, Balance: 0, Daily: 0, Wait: 0);
    Action<PaymentResult>? decided;

    public required Label Product { get; init; }
    public required Image PiggyBank { get; init; }

    /// <summary>The slot of the piggy bank. During the payment, coins fly from here to the items that the player buys.</summary>
    public required Widget Slot { get; init; }

    /// <summary>Shows how much toy money the player has. The shop accepts toy money instead of real money.</summary>
    public required Label BalanceLabel { get; init; }

    public required ItemGrid Items { get; init; }

    public required Label Price { get; init; }

    /// <summary>A label on the piggy bank which says that the player's toy money has reached its maximum.</summary>
    public required Label Full { get; init; }

    /// <summary>Tells players who can't afford the price when they will get more toy money, and how much.</summary>
    public required Label Next { get; init; }
    public required Label NoteLabel { get; init; }
    public required Button PayButton { get; init; }
    public required Button Cancel { get; init; }

    public required Button Close { get; init; }

    public required Widget Spinner { get; init; }

    public required FlyingCoins Coins { get; init; }

    bool CanPay => page.MissingAmount == 0;

    /// <param name="decided">Called once with the result, even if the popup is closed without a decision.</param>
    public void Setting(IAPProduct product, PaymentPageData page, float seconds, Action<PaymentResult> decided)
    {
        (paymentSeconds, sku, this.decided) = (seconds, product.ProductId, decided);
        Product.Text = product.Title;
        Price.Text = product.Price;
        Items.Fill(Shop.GetItems(product));
        Show(page);
    }

    protected override void OnCreated()
    {
        PayButton.Clicked = () => StartCoroutine(TakePayment());
        Cancel.Clicked = Close.Clicked = Owner.Destroy;
    }

    /// <summary>If the player hasn't paid, reports whether they cancelled the payment or couldn't afford the price.</summary>
    protected override void OnDestroyed() => Decide(CanPay ? PaymentResult.Cancelled : PaymentResult.Refused);

    /// <summary>Shows how much toy money the player has, and whether that is enough.</summary>
    void Show(PaymentPageData data)
    {
        page = data;
        BalanceLabel.Text = ToyMoney(page.Balance);
        BalanceLabel.Style = BalanceLabel.Style with { Color = CanPay ? Color.White : Palette.CoralLight };
        var text = CanPay ? SysMessageType.Shop_TillNoMoney
            : page.Balance < page.Daily ? SysMessageType.Shop_TillEmpty
            : SysMessageType.Shop_TillMissing;
        NoteLabel.Show(text, ToyMoney(page.MissingAmount));
        if (!Spinner.IsActiveSelf)
            ShowButtons();
        var isFull = page.Daily == 0;
        var hasNext = !isFull && !CanPay;
        Full.Parent!.SetActive(isFull);
        Next.Parent!.SetActive(hasNext);
        NoteLabel.LocalPosition = NoteLabel.LocalPosition with { Y = hasNext ? -84 : -116 };
        if (!isFull)
            this.CountDown(new(TimeSpan.FromSeconds(page.Wait)), ShowNext, RequestBalance);
    }

    /// <summary>Shows the buttons to pay and to cancel, or a single one if the player can't afford the price.</summary>
    void ShowButtons()
    {
        if (CanPay && !PayButton.IsActiveSelf)
            PayButton.PreventAccidentalClick();
        PayButton.SetActive(CanPay);
        Cancel.SetLook(CanPay ? ButtonLook.Plain : ButtonLook.Main);
        Cancel.Caption.Show(CanPay ? SysMessageType.Common_Cancel : SysMessageType.Common_Confirm);
        Cancel.LocalPosition = Cancel.LocalPosition with { X = CanPay ? CancelX : 0 };
    }

    void ShowNext(TimeSpan left) =>
        Next.Show(SysMessageType.Shop_TillNext, ToyMoney(page.Daily), Common.GetRemindTimeStr(left));

    void RequestBalance() => this.Ask(
        new SteamInitTransactionReq { Sku = sku },
        order =>
        {
            if (order.IsSucceeded)
                Show(PaymentPageData.Read(order.SteamUrl ?? ""));
            else if (!Spinner.IsActiveSelf)
                Owner.Destroy();
        },
        showIndicator: false);

    IEnumerator<Wait> TakePayment()
    {
        // A payment can't be cancelled while it is in progress.
        Owner.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
        PayButton.Hide();
        Cancel.Hide();
        Close.Hide();
        Spinner.Show();
        PiggyBank.Hop(PiggyBank.LocalPosition.Y, height: 22);
        NoteLabel.Show(SysMessageType.Shop_TillPaying);
        Coins.ThrowCoins(Slot, (Widget)Items.Owner);
        yield return Wait.Seconds(paymentSeconds);
        Owner.Destroy();
        Decide(CanPay ? PaymentResult.Paid : PaymentResult.Refused);
    }

    void Decide(PaymentResult outcome)
    {
        var callback = decided;
        decided = null;
        callback?.Invoke(outcome);
    }

    static string ToyMoney(int cents) => CurrencyUI.ToyMoney(cents / 100m);
}

static class PaymentPopupLayout
{
    const float PigX = -176, GoodsX = 148, MoneyY = -110;

    [Template(PaymentPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("TillPopupUI", 740, 680) { IsPopupBelowHidden = true };
        var box = frame.Box;
        var counter = box.Sprite("Counter", "wide_window_major", 0, 130, 660, 320);
        var pig = counter.Sprite("PiggyBank", "", PigX, 48, 200, 200);
        pig.SetPicture("Texture/ShopThumnail/PiggyBank");
        counter.Label("ToyMoney", PigX, -65, 300, Style.Outlined(20), SysMessageType.Shop_ToyMoney);
        var price = counter.FramedLabel("Price", GoodsX, MoneyY, 0, 42, "tag_sun", 250, 30, Style.Bold(29, Palette.Ink));
        price.Parent!.LocalEuler = new(0, 0, 3);
        var wheel = box.Spinner("Wheel", 0, frame.ButtonsY, 80);
        wheel.Hide();
        var pay = box.Button("Pay", 136, frame.ButtonsY, ButtonLook.Confirm, SysMessageType.Shop_TillPay, width: 272);
        pay.Touch.IsCostly = true;
        frame.Root.Attach(new PaymentPopupUI
        {
            Product = frame.Title,
            PiggyBank = pig,
            Slot = pig.Group("Slot", -12, 78),
            Full = counter.Tag("Full", PigX + 92, 118, 130, SysMessageType.Shop_TillFull),
            BalanceLabel = counter.Label("Has", PigX, MoneyY, 300, Style.Outlined(36) with { Shadow = 0.12f }),
            Items = counter.ItemGrid("Goods", GoodsX, 44, 350, 212, letters: 26),
            Price = price,
            NoteLabel = box.Label("Note", 0, 0, 640, Style.Message with { LineHeight = 1.55f, MinScale = 0.7f }, "", lines: 2),
            Next = box.FramedLabel("Next", 0, -156, 0, 36, "timer_night", 440, 40, Style.Bold(19, Color.White)),
            Cancel = box.Button("Cancel", PaymentPopupUI.CancelX, frame.ButtonsY, ButtonLook.Plain, width: 224),
            PayButton = pay,
            Close = frame.Close,
            Spinner = wheel,
            Coins = box.Group("Coins").Attach(new FlyingCoins()),
        });
        return frame.Root;
    }
}
