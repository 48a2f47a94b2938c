using SwingvaleTable;

/// <summary>Where the pictures of ballparks and boxes lie.</summary>
public static class CommonPictures
{
    extension(BaseballStadium park)
    {
        public string Picture => "Texture/StadiumImage/Thu_" + park.StadiumResource;
    }

    extension(RewardBasic box)
    {
        public string Picture => "Texture/Box/Thu_" + box.BoxResource;
    }
}
