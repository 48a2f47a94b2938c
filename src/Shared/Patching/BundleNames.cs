/// <summary>Assigns the game's files to the bundles in which they are downloaded.</summary>
public static class BundleNames
{
    /// <summary>The bundle that contains the <see cref="Manifest"/>.</summary>
    public const string Basic = "Basic";

    /// <summary>The bundle with all files that the servers need.</summary>
    public const string Tables = "table";

    /// <summary>The name of the file that lists the name, length and hash of the other bundles.</summary>
    public const string Manifest = "AssetBundleManifest";

    /// <summary>All bundles except <see cref="Basic"/>, in the order in which they are loaded.</summary>
    public static IReadOnlyList<string> Names { get; } =
        ["texture", "animationcontroller", "character", "prefab", Tables, "scene", "audio", "cutscene", "material"];

    /// <summary>The bundle for each prefix of a file's path. The first match is used.</summary>
    static readonly (string Start, string Bundle)[] bundlesByPath =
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
    /// The path prefixes of the files for the title screen and its popups. A small version of the game comes with these files and
    /// downloads the others.
    /// </summary>
    static readonly string[] firstSet =
    [
        "Atlas/", "Font/", "Texture/Title/", "Texture/StadiumImage/BG_Windmill", "Sound/BGM_Loading", "Sound/FX/UI_",
        "Data/Table/SysMessage", "Texture/OpponentView/P_Gus", "Texture/Host/",
    ];

    /// <summary>Returns the name of the bundle that contains a file, or null if the file doesn't belong to any bundle.</summary>
    public static string? Of(string file) =>
        file == BuildSettings.FileName ? null
        : !file.Contains('/') ? Tables // files without a folder contain texts, which are in the same bundle as the tables
        : file.StartsWith("Model/Park/", StringComparison.Ordinal) && file.EndsWith(".json", StringComparison.Ordinal)
        ? Tables // this bundle also contains the positions of the fences, because the servers need them to check hits
        : Array.Find(bundlesByPath, entry => file.StartsWith(entry.Start, StringComparison.Ordinal)).Bundle;

    public static bool IsNeededForTitle(string file) =>
        !file.Contains('/') || Array.Exists(firstSet, start => file.StartsWith(start, StringComparison.Ordinal));
}
