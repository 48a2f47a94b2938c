using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>The versions, keys and addresses of a build. The tools, the game and the servers read the same file.</summary>
public sealed record BuildSettings
{
    public const string FileName = "settings.json";

    /// <summary>The name of this platform in requests to the servers and in the paths of patches.</summary>
    public const string PlatformName = "Desktop";

    /// <summary>The start of all URLs that can launch the game.</summary>
    public const string UrlScheme = "swingvale://";

    public required BuildVersionInfo Versions { get; init; }
    public required EncryptionKeys Keys { get; init; }
    public required ServerAddresses Addresses { get; init; }

    /// <param name="resources">One of the values of <see cref="BuildVersionInfo.Resources"/>.</param>
    public BuildSettings WithResources(string resources) => this with { Versions = Versions with { Resources = resources } };

    /// <param name="kind">One of the values of <see cref="BuildVersionInfo.Kind"/>.</param>
    public BuildSettings WithKind(string kind) => this with { Versions = Versions with { Kind = kind } };

    /// <summary>Returns the URL of the help pages for this version. QA builds use the test pages.</summary>
    public string GetHelpUrl() =>
        $"{(Versions.Kind == "QA" ? Addresses.TestHelp : Addresses.Help)}v{string.Join('_', Versions.Client.Take(3))}";

    public byte[] ToJson() => JsonSerializer.SerializeToUtf8Bytes(this, BuildSettingsJsonContext.Default.BuildSettings);

    public static BuildSettings Read(string file) => Read(File.ReadAllBytes(file));

    public static BuildSettings Read(ReadOnlySpan<byte> text) =>
        JsonSerializer.Deserialize(text, BuildSettingsJsonContext.Default.BuildSettings)
        ?? throw new InvalidDataException($"{FileName} holds no settings.");
}

/// <param name="Protocol">The protocol version as four numbers. It is sent in the handshake.</param>
/// <param name="Client">The version of the game as four numbers. The first three are part of the help pages' URL.</param>
/// <param name="Kind">The servers that the build connects to: Dev_S, Dev, QA or Real.</param>
/// <param name="Resources">
/// How the game gets its files. "Resources" if all are included, "AssetBundle" if the game downloads missing and updated files,
/// "OBB" if it needs one large additional file.
/// </param>
public sealed record BuildVersionInfo(
    ushort[] Protocol, ushort[] Client, string Kind, int Number, string Resources = "Resources");

/// <summary>The encryption keys of a build. They must not be logged, so <see cref="ToString"/> doesn't contain them.</summary>
/// <param name="Tables">The key for the data tables, in base 62.</param>
/// <param name="Downloads">The key for the patch list and the stored account, in base 62.</param>
/// <param name="Texts">The key for the texts from platform.json, in base 62.</param>
/// <param name="LocalFiles">The key for small local files, as eight characters.</param>
/// <param name="NewAccount">Not a key, but the account ID that the game sends to create a new account.</param>
public sealed record EncryptionKeys(string Tables, string Downloads, string Texts, string LocalFiles, string NewAccount)
{
    public override string ToString() => nameof(EncryptionKeys);
}

/// <summary>The addresses that a build uses. All URLs except <c>Gate</c> can be relative to it.</summary>
/// <param name="Gate">The URL that returns the addresses of the servers.</param>
/// <param name="Help">The base URL of the help pages.</param>
/// <param name="TestHelp">The base URL of the help pages for testers.</param>
/// <param name="Update">The page with the latest version of the game.</param>
/// <param name="Support">The email address for support.</param>
/// <param name="Store">The page on which players can review the game, or an empty string if there is none.</param>
/// <param name="Community">The page about the player community, or an empty string if there is none.</param>
/// <param name="Expansion">The base URL of the large additional file for builds that need it.</param>
public sealed record ServerAddresses(
    string Gate, string Help, string TestHelp, string Update, string Support, string Store = "", string Expansion = "",
    string Community = "")
{
    /// <summary>Returns the absolute URL for an address that can be relative to <see cref="Gate"/>.</summary>
    public string ToAbsoluteUrl(string address) => new Uri(new Uri(Gate), address).AbsoluteUri;
}

/// <summary>Generated code for reading the settings. Reflection would make the game's start noticeably slower.</summary>
[JsonSourceGenerationOptions(
    PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase,
    UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    RespectRequiredConstructorParameters = true,
    ReadCommentHandling = JsonCommentHandling.Skip,
    AllowTrailingCommas = true)]
[JsonSerializable(typeof(BuildSettings))]
partial class BuildSettingsJsonContext : JsonSerializerContext;
