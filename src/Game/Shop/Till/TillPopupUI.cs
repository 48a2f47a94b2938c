using Engine;
using SwingvaleGame;
using Tamrik;

/// <summary>Where the player pays with toy money: what, how much, and what is in their piggy bank.</summary>
public sealed class TillPopupUI : Component
{
    public const string Path = "UI/Prefabs/TillPopupUI";

    float thinking;
    string sku = "";
    TillPage page = null!;
    Action<StoreOutcome>? decided;

    /// <summary>The frame around the picture.</summary>
    public required Image Window { get; init; }
    public required Image Picture { get; init; }
    public required Label Product { get; init; }
    public required Label Price { get; init; }

    /// <summary>How much toy money there is.</summary>
    public required Label Has { get; init; }

    /// <summary>What comes next, and when, for those who have too little.</summary>
    public required Label Next { get; init; }
    public required Label Note { get; init; }
    public required Button Pay { get; init; }
    public required Button Cancel { get; init; }
    public required Button Close { get; init; }

    /// <summary>Turns while the payment is checked.</summary>
    public required Widget Wheel { get; init; }

    /// <param name="seconds">How long a payment takes.</param>
    /// <param name="decided">Runs once, even when the window goes without an answer.</param>
    public void Setting(IAPProduct product, TillPage page, float seconds, Action<StoreOutcome> decided)
    {
        (thinking, sku, this.decided) = (seconds, product.ProductId, decided);
        Product.Text = product.Title;
        Price.Text = product.Price;
        ShowPicture(Global.Instance.ShopData.PictureOf(product));
        Show(page);
    }

    protected override void OnCreated()
    {
        Pay.Clicked = () => StartRoutine(TakePayment());
        Cancel.Clicked = Close.Clicked = Owner.Destroy;
    }

    protected override void OnDestroyed() => Decide(StoreOutcome.Cancelled);

    /// <summary>A package's picture is wide, and has a frame of its own.</summary>
    void ShowPicture(string path)
    {
        Picture.SetPicture(path);
        if (Picture.Picture?.Size is not { } size || size.X <= size.Y)
            return;
        Window.SpriteName = "";
        Picture.Size = size * (Window.Size.X / size.X);
    }

    /// <summary>Shows what there is, until more falls into the piggy bank: then the servers tell it anew.</summary>
    void Show(TillPage told)
    {
        page = told;
        Has.Text = Dollars(page.Has);
        Has.Style = Has.Style.In(page.Missing > 0 ? Palette.Coral : Palette.Ink);
        var words = page.Missing == 0 ? SysMessageType.Shop_TillNoMoney
            : page.Has < page.Daily ? SysMessageType.Shop_TillEmpty
            : SysMessageType.Shop_TillMissing;
        Note.Show(words, Dollars(page.Missing));
        Pay.SetOff(page.Missing > 0);
        Next.SetActive(page.Missing > 0);
        if (page.Daily == 0)
            Next.Show(SysMessageType.Shop_TillFull);
        else
            this.CountDown(new(TimeSpan.FromSeconds(page.Wait)), ShowNext, Look);
    }

    void ShowNext(TimeSpan left) =>
        Next.Show(SysMessageType.Shop_TillNext, Dollars(page.Daily), Common.GetRemindTimeStr(left));

    /// <summary>With the day, the offer may have ended. What is being paid for is still sold.</summary>
    void Look() => this.Ask(
        new SteamInitTransactionReq { Sku = sku },
        order =>
        {
            if (order.IsSucceeded)
                Show(TillPage.Read(order.SteamUrl ?? ""));
            else if (!Wheel.ActiveSelf)
                Owner.Destroy();
        },
        showIndicator: false);

    IEnumerator<Wait> TakePayment()
    {
        // a payment that is being checked can't be called off
        Owner.Get<PopupBase>()!.SetBackKeyAction(PopupBase.BackKeyAction.None);
        Pay.Hide();
        Cancel.Hide();
        Close.Hide();
        Wheel.Show();
        yield return Wait.Seconds(thinking);
        Owner.Destroy();
        Decide(page.Missing == 0 ? StoreOutcome.Paid : StoreOutcome.Refused);
    }

    void Decide(StoreOutcome outcome)
    {
        var tell = decided;
        decided = null;
        tell?.Invoke(outcome);
    }

    static string Dollars(int cents) => CurrencyUI.Dollars(cents / 100m);
}

static class TillPopupLayout
{
    const float Width = 584, PictureWidth = 240, PictureHeight = 136, Gap = 24;

    [Template(TillPopupUI.Path)]
    static SceneObject Build()
    {
        const float left = -Width / 2, textX = left + PictureWidth + Gap, textWidth = Width - PictureWidth - Gap;
        const float lineX = Width / 2 - 20;
        var frame = new PopupFrame("TillPopupUI", 680, 590, SysMessageType.Shop_Till);
        var box = frame.Box;
        var window = box.Sprite("Window", "offer_window_major", left + PictureWidth / 2, 178, PictureWidth, PictureHeight);
        var wheel = box.WaitWheel("Wheel", 0, frame.ButtonsY, 96);
        wheel.Hide();
        var pay = box.Button("Pay", 136, frame.ButtonsY, ButtonLook.Confirm, SysMessageType.Shop_TillPay, width: 272);
        pay.Touch.IsCostly = true;
        var pig = box.Strip("PiggyBank", 0, 50, Width, 84);
        var words = Style.Heavy(24, Palette.RivalShade) with { SmallestShare = 0.7f, UnbrokenShare = 1 };
        pig.Label("Name", -lineX, 0, 320, words, SysMessageType.Shop_TillPurse, TextAlign.Left, lines: 2);
        frame.Root.Attach(new TillPopupUI
        {
            Window = window,
            Picture = window.Sprite("Picture", "", 0, 0, PictureHeight, PictureHeight),
            Product = box.Label(
                "Product", textX, 214, textWidth, Style.Heavy(24, Palette.RivalShade) with { SmallestShare = 0.7f }, "",
                TextAlign.Left, lines: 2),
            Price = box.Label("Price", textX, 151, textWidth, Style.Heavy(52, Palette.Ink), "", TextAlign.Left),
            Has = pig.Label(
                "Has", lineX, 0, 204, Style.Heavy(36, Palette.Ink) with { SmallestShare = 0.8f }, "", TextAlign.Right),
            Next = box.Label("Next", 0, -121, Width, Style.Heavy(24, Palette.WallGreen)),
            Note = box.Label("Note", 0, -59, Width, Style.Message with { LineHeight = 1.3f, SmallestShare = 0.7f }, "", lines: 2),
            Cancel = box.Button("Cancel", -164, frame.ButtonsY, ButtonLook.Plain, SysMessageType.Common_Cancel, width: 224),
            Pay = pay,
            Close = frame.Close,
            Wheel = wheel,
        });
        return frame.Root;
    }
}
