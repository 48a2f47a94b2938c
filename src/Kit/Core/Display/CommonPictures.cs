using SwingvaleTable;

/// <summary>Where the pictures of ballparks and boxes lie.</summary>
public static class CommonPictures
{
    /// <summary>Where everybody begins. Its pictures are there before any patch.</summary>
    public const string FirstPark = "Windmill";

    /// <summary>Of a ballpark or a mode, for a window.</summary>
    public static string PictureOf(string stadiumResource) => "Texture/StadiumImage/Thu_" + stadiumResource;

    /// <summary>Fills a screen.</summary>
    public static string BackdropOf(string stadiumResource) => "Texture/StadiumImage/BG_" + stadiumResource;

    extension(BaseballStadium park)
    {
        public string Picture => PictureOf(park.StadiumResource);
        public string Backdrop => BackdropOf(park.StadiumResource);
    }

    extension(RewardBasic box)
    {
        public string Picture => "Texture/Box/Thu_" + box.BoxResource;
    }
}
