using Engine;
using Swingvale;

/// <summary>Shows a thank-you message after a purchase, with a picture of the purchased items.</summary>
public static class PurchaseConfirmation
{
    const float PictureHeight = 330, ConfettiY = 480, WindowWidth = 640;

    /// <summary>Thanks the player for buying gold, gems or a box.</summary>
    public static void Show(string text, ProductData product, Action closed)
    {
        var info = product.Info;
        var area = Open(info.ProductName, text, closed).AddPicture(PictureHeight);
        var isBox = info.ProductType == ProductType.Chest;
        var height = isBox ? 300 : 214;
        var window = ShowWindow(area, Currency.Of(info.ProductType)?.Grade ?? GradeType.Major, height);
        window.Sprite("Picture", "", 0, 0, height, height).SetPicture(
            isBox ? BoxPreview.Of(info).Picture : "Texture/ShopThumnail/" + info.ProductResource);
        if (!isBox)
            area.Label("Amount", 0, -114, WindowWidth, Style.Cheer with { Size = 60 }, $"+{info.ProductValue:n0}");
    }

    /// <summary>Thanks the player for buying a package, and shows all of its contents.</summary>
    public static void Show(string text, PackageData package, Action closed)
    {
        var area = Open(package.Info.ProductName, text, closed).AddPicture(PictureHeight);
        ShowWindow(area, GradeType.Major, 308).GoodsShelf("Things", 0, 0, WindowWidth - 20, 280, letters: 40)
            .Fill(package.Info.Amounts);
    }

    static Widget ShowWindow(Widget area, GradeType color, float height)
    {
        const float belowRibbon = 10;
        var y = (PictureHeight - height) / 2 - belowRibbon;
        var window = area.Sprite("Window", "wide_window_" + Grades.SpriteOf((int)color), 0, y, WindowWidth, height);
        window.Pop(1.2f, 0.25f);
        return window;
    }

    static DefaultPopupUI Open(string? goods, string text, Action closed)
    {
        var message = UIManager.Instance.ShowMessage(text, closed);
        message.HasReward = true;
        var popup = message.Owner;
        var confetti = ((Panel)popup).Confetti("Confetti", 0, ConfettiY);
        confetti.MoveToBack();
        confetti.Play();
        var box = popup.Get<DefaultPopupUI>()!;
        box.SetTitle(goods ?? "");
        return box;
    }
}
