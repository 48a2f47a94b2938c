using Engine;
using Swingvale;

/// <summary>Shows a thank-you message after a purchase, with a picture of the purchased items.</summary>
public static class PurchaseConfirmation
{
    const float PictureHeight = 330, FallsFrom = 480, WindowWidth = 640;

    /// <summary>Thanks the player for buying gold, gems or a box.</summary>
    /// <param name="read">Called when the player has closed the message.</param>
    public static void Show(string text, ProductData product, Action read)
    {
        var info = product.Info;
        var place = Open(info.ProductName, text, read).AddPicture(PictureHeight);
        var isBox = info.ProductType == ProductType.Chest;
        var height = isBox ? 300 : 214;
        var window = ShowWindow(place, Currency.Of(info.ProductType)?.Grade ?? GradeType.Major, height);
        window.Sprite("Picture", "", 0, 0, height, height).SetPicture(
            isBox ? BoxPreview.Of(info).Picture : "Texture/ShopThumnail/" + info.ProductResource);
        if (!isBox)
            place.Label("Amount", 0, -114, WindowWidth, Style.Cheer with { Size = 60 }, $"+{info.ProductValue:n0}");
    }

    /// <summary>Thanks the player for buying a package, and shows all of its contents.</summary>
    public static void Show(string text, PackageData package, Action read)
    {
        var place = Open(package.Info.ProductName, text, read).AddPicture(PictureHeight);
        ShowWindow(place, GradeType.Major, 308).GoodsShelf("Things", 0, 0, WindowWidth - 20, 280, letters: 40)
            .Fill(package.Info.Amounts);
    }

    static Widget ShowWindow(Widget place, GradeType color, float height)
    {
        const float belowRibbon = 10;
        var y = (PictureHeight - height) / 2 - belowRibbon;
        var window = place.Sprite("Window", "wide_window_" + Grades.SpriteOf((int)color), 0, y, WindowWidth, height);
        window.Pop(1.2f, 0.25f);
        return window;
    }

    static DefaultPopupUI Open(string? goods, string text, Action read)
    {
        var message = UIManager.Instance.ShowMessage(text, read);
        message.HasReward = true;
        var popup = message.Owner;
        var confetti = ((Panel)popup).Confetti("Confetti", 0, FallsFrom);
        confetti.MoveToBack();
        confetti.Play();
        var box = popup.Get<DefaultPopupUI>()!;
        box.SetTitle(goods ?? "");
        return box;
    }
}
