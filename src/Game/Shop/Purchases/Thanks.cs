using Engine;
using Swingvale;

/// <summary>
/// The words after a purchase, with what was bought in the middle of an empty screen: from there it flies to where it belongs.
/// </summary>
public static class Thanks
{
    const float PictureHeight = 330, PackageHeight = 352, FallsFrom = 480, WindowWidth = 640;

    /// <param name="read">Runs when the player has closed it, in whatever way.</param>
    public static void Say(string text, ProductData product, Action read)
    {
        const float belowRibbon = 10;
        var info = product.Info;
        var place = Open(info.ProductName, text, read).AddPicture(PictureHeight);
        var grade = info.ProductType == ProductType.Gold ? GradeType.Allstar : GradeType.Major;
        var isBox = info.ProductType == ProductType.Chest;
        var height = isBox ? 300 : 214;
        var y = (PictureHeight - height) / 2 - belowRibbon;
        var window = place.Sprite("Window", "offer_window_" + Grades.SpriteOf((int)grade), 0, y, WindowWidth, height);
        window.Sprite("Picture", "", 0, 0, height, height).SetPicture(
            isBox ? BoxPromise.Of(info).Picture : "Texture/ShopThumnail/" + info.ProductResource);
        if (!isBox)
            place.Label("Amount", 0, -114, WindowWidth, Style.Cheer with { Size = 60 }, $"+{info.ProductValue:n0}");
        window.Pop(1.2f, 0.25f);
    }

    /// <summary>The same for a package: all that is in it.</summary>
    public static void Say(string text, PackageData package, Action read)
    {
        var place = Open(package.Info.ProductName, text, read).AddPicture(PackageHeight);
        place.Sprite("Package", "", 0, 66, 420, 200).SetPicture("Texture/ShopThumnail/" + package.Info.ProductResource);
        place.PackageThings(-116, 544, 92).Fill(package.Info.PackageItemInfos ?? []);
        place.Pop(1.2f, 0.25f);
    }

    static DefaultPopupUI Open(string? goods, string text, Action read)
    {
        var message = UIManager.Instance.Tell(text, read);
        message.ShowsGain = true;
        var popup = message.Owner;
        var confetti = ((Panel)popup).Confetti("Confetti", 0, FallsFrom);
        confetti.MoveToBack();
        confetti.Play();
        var box = popup.Get<DefaultPopupUI>()!;
        box.SetTitle(goods ?? "");
        return box;
    }
}
