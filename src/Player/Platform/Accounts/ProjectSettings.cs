namespace Tamrik;

/// <summary>Constants for accounts and links.</summary>
public static class ProjectSettings
{
    /// <summary>The prefix of the keys under which the account is stored.</summary>
    public const string EditorAccountIdKey = "AccountId";

    /// <summary>The scheme of the links that start the game.</summary>
    public const string UrlScheme = BuildSettings.UrlScheme;

    /// <summary>The account ID of a device without an account. A login with this ID creates one.</summary>
    public static string AccountIdToCreate => GameConfig.Settings.Keys.NewAccount;
}
