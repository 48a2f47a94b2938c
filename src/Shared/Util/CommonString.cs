/// <summary>The names of batters and pitchers in the scene, and the paths of templates.</summary>
public static class CommonString
{
    /// <summary>The path of the object pool that exists as long as the app.</summary>
    public const string GlobalGoPool = "Prefabs/GlobalGoPool";

    public const string MyHitter = "MyHitter";

    /// <summary>The start of the names of opponents' batters. The opponent's index follows, as in "OpponentHitter0".</summary>
    public const string OpponentHitter = "OpponentHitter";

    public const string MyPitcher = "MyPitcher";
    public const string OpponentPitcher = "OpponentPitcher";

    /// <summary>The path of the template for the dark background behind popups.</summary>
    public const string PopupBack = "UI/Prefabs/PopupBack";
}
