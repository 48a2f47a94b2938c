using Engine;
using Swingvale;

/// <summary>Shows a thank-you message after a purchase, with a picture of the purchased items.</summary>
public static class PurchaseSuccessMessage
{
    /// <summary>Shows the message for gold, gems or a box.</summary>
    public static void Show(string text, ProductData product, Action closed)
    {
        var info = product.Info;
        var area = RewardMessage.Open(info.ProductName ?? "", text, closed);
        var isBox = info.ProductType == ProductType.Chest;
        var height = isBox ? 300 : 214;
        var window = RewardMessage.AddWindow(area, Currency.Of(info.ProductType)?.Grade ?? GradeType.Major, height);
        window.Sprite("Picture", "", 0, 0, height, height).SetPicture(info.Picture);
        if (!isBox)
            area.Label("Amount", 0, -114, window.Width, Style.Celebration with { Size = 60 }, $"+{info.ProductValue:n0}");
    }

    public static void Show(string text, PackageData package, Action closed) =>
        RewardMessage.Show(package.Info.ProductName ?? "", text, package.Info.Amounts, closed);
}
