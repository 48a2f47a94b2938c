namespace Tamrik;

/// <summary>Names and IDs that are used to save accounts and to recognise the game's links.</summary>
public static class ProjectSettings
{
    /// <summary>The beginning of the keys under which account IDs are saved in the settings.</summary>
    public const string EditorAccountIdKey = "AccountId";

    /// <summary>The beginning of the links that open the game.</summary>
    public const string UrlScheme = BuildSettings.UrlScheme;

    /// <summary>Sent in place of an account ID if a device has no account yet. The server then creates one.</summary>
    public static string AccountIdToCreate => GameConfig.Settings.Keys.NewAccount;
}
