namespace Tamrik;

/// <summary>What the platform knows of this game.</summary>
public static class ProjectSettings
{
    /// <summary>Begins the names under which the account is stored.</summary>
    public const string EditorAccountIdKey = "AccountId";

    /// <summary>Begins every address that may start the game.</summary>
    public const string UrlScheme = BuildSettings.UrlScheme;

    /// <summary>Names this game to a sign-in service; there is none on a desktop.</summary>
    public const string WebClientOAuth2ClientId = "";

    /// <summary>The account id of a device without an account: a login with it makes one.</summary>
    public static string AccountIdToCreate => GameConfig.Settings.Keys.NewAccount;
}
