/// <summary>
/// Which bundle brings which of the game's files. Each file has one; the settings have none, since their keys open them.
/// </summary>
public static class Bundles
{
    /// <summary>Holds <see cref="Manifest"/>.</summary>
    public const string Basic = "Basic";

    /// <summary>Holds all that the servers need, too.</summary>
    public const string Tables = "table";

    /// <summary>A line for each bundle: its name, length and hash.</summary>
    public const string Manifest = "AssetBundleManifest";

    /// <summary>In the order in which they are loaded.</summary>
    public static IReadOnlyList<string> Names { get; } =
        ["texture", "animationcontroller", "character", "prefab", Tables, "scene", "audio", "cutscene", "material"];

    /// <summary>The first that fits holds. Films are written in code: nothing of theirs is a file yet.</summary>
    static readonly (string Start, string Bundle)[] places =
    [
        ("Texture/", "texture"), ("Atlas/", "texture"),
        ("Model/Batter/Clips", "animationcontroller"), ("Model/Pitcher/Clips", "animationcontroller"),
        ("Model/Box/Clips", "animationcontroller"),
        ("Model/Batter/", "character"), ("Model/Pitcher/", "character"), ("Model/Gear/", "character"),
        ("Model/Park/", "scene"), ("Model/", "prefab"),
        ("Data/", Tables), ("BallTypeBezier/", Tables), ("Pages/", Tables),
        ("Sound/", "audio"), ("CutScene/", "cutscene"), ("Font/", "material"),
    ];

    /// <summary>
    /// What a game has to hold from its first start: the title, its windows with those who speak there, letters and the
    /// platform's texts.
    /// </summary>
    static readonly string[] firstSet =
    [
        "Atlas/", "Font/", "Texture/Title/", "Texture/StadiumImage/BG_Windmill", "Sound/BGM_Loading", "Sound/FX/UI_",
        "Data/Table/SysMessage", "Texture/OpponentView/P_Gus", "Texture/Host/",
    ];

    /// <returns>None for the settings, and for what nobody has given a place.</returns>
    public static string? Of(string file) =>
        file == BuildSettings.FileName ? null
        : !file.Contains('/') ? Tables // the platform's texts
        : file.StartsWith("Model/Park/", StringComparison.Ordinal) && file.EndsWith(".json", StringComparison.Ordinal)
        ? Tables // fences: the servers judge hits by them
        : Array.Find(places, place => file.StartsWith(place.Start, StringComparison.Ordinal)).Bundle;

    public static bool IsInFirstSet(string file) =>
        !file.Contains('/') || Array.Exists(firstSet, start => file.StartsWith(start, StringComparison.Ordinal));
}
