/// <summary>The paths of sounds that several screens share.</summary>
public static class MenuSounds
{
    public const string Click = "Sound/FX/UI_Common_ButtonAll";

    /// <summary>The click sound of buttons that start a match or choose a game mode.</summary>
    public const string Play = "Sound/FX/UI_Common_PlayButton";

    public const string PopupOpens = "Sound/FX/UI_Common_PopupAll";

    /// <summary>The sound for the results of a season, and for joining a league.</summary>
    public const string LeagueAnnouncement = "Sound/FX/UI_LeaguePopup";

    public const string CardsSlide = "Sound/FX/UI_Common_Sliding";
    public const string GaugeFills = "Sound/FX/Effect_Expup";
    public const string CoinsArrive = "Sound/FX/Effect_Gold";
}
