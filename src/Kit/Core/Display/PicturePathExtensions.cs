using Swingvale;
using SwingvaleTable;

public static class PicturePathExtensions
{
    /// <summary>The ballpark in which new players start. Its full-screen picture is available before any download.</summary>
    public const string FirstPark = "Windmill";

    /// <summary>Returns the path of the small picture of a ballpark or game mode.</summary>
    public static string GetPicture(string stadiumResource) => "Texture/StadiumImage/Thu_" + stadiumResource;

    /// <summary>Returns the path of the full-screen picture of a ballpark or game mode.</summary>
    public static string GetBackdrop(string stadiumResource) => "Texture/StadiumImage/BG_" + stadiumResource;

    extension(BaseballStadium park)
    {
        public string Picture => GetPicture(park.StadiumResource);
        public string Backdrop => GetBackdrop(park.StadiumResource);
    }

    extension(RewardBasic box)
    {
        public string Picture => "Texture/Box/Thu_" + box.BoxResource;
    }

    extension(ProductInfo product)
    {
        public string Picture =>
            (product.ProductType == ProductType.Chest ? "Texture/Box/" : "Texture/ShopThumnail/") + product.ProductResource;
    }
}
