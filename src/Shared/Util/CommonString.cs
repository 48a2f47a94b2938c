/// <summary>Names and paths that are used in several places.</summary>
public static class CommonString
{
    /// <summary>The pool for objects that exist as long as the app.</summary>
    public const string GlobalGoPool = "Prefabs/GlobalGoPool";

    public const string MyHitter = "MyHitter";

    /// <summary>The start of the names of opponents' batters. The player's index follows, such as in "OpponentHitter0".</summary>
    public const string OpponentHitter = "OpponentHitter";

    public const string MyPitcher = "MyPitcher";
    public const string OpponentPitcher = "OpponentPitcher";

    /// <summary>The dark background behind popups.</summary>
    public const string PopupBack = "UI/Prefabs/PopupBack";
}
