using Engine;
using Tamrik;

/// <summary>Where the player pays: what, how much, and that no money is taken.</summary>
public sealed class TillPopupUI : Component
{
    public const string Path = "UI/Prefabs/TillPopupUI";

    float thinking;
    Action<bool>? decided;

    public required Image Picture { get; init; }
    public required Label Product { get; init; }
    public required Label Price { get; init; }
    public required Button Pay { get; init; }
    public required Button Cancel { get; init; }
    public required Button Close { get; init; }

    /// <summary>Turns while the payment is checked.</summary>
    public required Widget Wheel { get; init; }

    /// <param name="seconds">How long a payment takes.</param>
    /// <param name="decided">Runs once, even when the window goes without an answer: true when the player has paid.</param>
    public void Setting(IAPProduct product, float seconds, Action<bool> decided)
    {
        (thinking, this.decided) = (seconds, decided);
        Product.Text = product.Title;
        Price.Text = product.Price;
        Picture.SetPicture(Global.Instance.ShopData.PictureOf(product));
    }

    protected override void OnCreated()
    {
        Pay.Clicked = () => StartRoutine(TakePayment());
        Cancel.Clicked = Close.Clicked = Owner.Destroy;
    }

    protected override void OnDestroyed() => Decide(false);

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
        Decide(true);
    }

    void Decide(bool isPaid)
    {
        var tell = decided;
        decided = null;
        tell?.Invoke(isPaid);
    }
}

static class TillPopupLayout
{
    [Template(TillPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("TillPopupUI", 680, 500, SysMessageType.Shop_Till);
        var box = frame.Box;
        box.Label("Note", 0, -56, 584, Style.Message with { LineHeight = 1.5f }, SysMessageType.Shop_TillNoMoney, lines: 3);
        var window = box.Sprite("Window", "offer_window_major", -192, 96, 200, 180);
        var wheel = box.WaitWheel("Wheel", 0, -162, 96);
        wheel.Hide();
        frame.Root.Attach(new TillPopupUI
        {
            Picture = window.Sprite("Picture", "", 0, 0, 160, 160),
            Product = box.Label(
                "Product", -68, 138, 360, Style.Heavy(24, Palette.RivalShade) with { SmallestShare = 0.7f }, "", TextAlign.Left,
                lines: 2),
            Price = box.Label("Price", -68, 72, 360, Style.Heavy(52, Palette.Ink), "", TextAlign.Left),
            Cancel = box.Button("Cancel", -164, -162, ButtonLook.Plain, SysMessageType.Common_Cancel, width: 224),
            Pay = box.Button("Pay", 136, -162, ButtonLook.Confirm, SysMessageType.Shop_TillPay, width: 272),
            Close = frame.Close,
            Wheel = wheel,
        });
        return frame.Root;
    }
}
