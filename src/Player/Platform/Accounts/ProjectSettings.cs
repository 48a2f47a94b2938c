namespace Tamrik;

/// <summary>Names and IDs that are used to save accounts and to recognise the game's links.</summary>
public static class ProjectSettings
{
    /// <summary>The prefix of the settings keys that store this device's accounts.</summary>
    public const string EditorAccountIdKey = "AccountId";

    /// <summary>The prefix of links that open the game.</summary>
    public const string UrlScheme = BuildSettings.UrlScheme;

    /// <summary>Sent in place of an account ID if a device has no account yet. The server then creates one.</summary>
    public static string AccountIdToCreate => GameConfig.Settings.Keys.NewAccount;
}
