using SwingvaleTable;

/// <summary>Where the pictures of ballparks and boxes lie.</summary>
public static class CommonPictures
{
    /// <summary>Where everybody begins. Its pictures are there before any patch.</summary>
    public const string FirstPark = "Windmill";

    /// <summary>Fills a screen.</summary>
    public static string BackdropOf(string stadiumResource) => "Texture/StadiumImage/BG_" + stadiumResource;

    extension(BaseballStadium park)
    {
        public string Picture => "Texture/StadiumImage/Thu_" + park.StadiumResource;
        public string Backdrop => BackdropOf(park.StadiumResource);
    }

    extension(RewardBasic box)
    {
        public string Picture => "Texture/Box/Thu_" + box.BoxResource;
    }
}
