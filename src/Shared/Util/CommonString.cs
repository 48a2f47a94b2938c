/// <summary>Names and paths that several subjects share.</summary>
public static class CommonString
{
    /// <summary>The pool of objects that live as long as the app.</summary>
    public const string GlobalGoPool = "Prefabs/GlobalGoPool";

    public const string MyHitter = "MyHitter";

    /// <summary>The player's index follows: "OpponentHitter0".</summary>
    public const string OpponentHitter = "OpponentHitter";

    public const string MyPitcher = "MyPitcher";
    public const string OpponentPitcher = "OpponentPitcher";

    /// <summary>The dimmer behind a popup.</summary>
    public const string PopupBack = "UI/Prefabs/PopupBack";
}
