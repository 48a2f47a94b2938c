using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>
/// What a build is made with: versions, keys and addresses. The ContentBuilder, the game and the servers read the same file.
/// </summary>
public sealed record BuildSettings
{
    public const string FileName = "settings.json";

    /// <summary>Names this kind of machine to the servers.</summary>
    public const string PlatformName = "Desktop";

    /// <summary>Begins every address that may start the game.</summary>
    public const string UrlScheme = "swingvale://";

    public required BuildVersions Versions { get; init; }
    public required BuildKeys Keys { get; init; }
    public required BuildAddresses Addresses { get; init; }

    /// <summary>The same build with its files from elsewhere.</summary>
    /// <param name="resources">As <see cref="BuildVersions"/> names it.</param>
    public BuildSettings With(string resources) => this with { Versions = Versions with { Resources = resources } };

    /// <summary>The same build for other players.</summary>
    /// <param name="kind">As <see cref="BuildVersions"/> names it.</param>
    public BuildSettings OfKind(string kind) => this with { Versions = Versions with { Kind = kind } };

    /// <summary>Where this version's help pages begin. Testers read those that are still being written.</summary>
    public string HelpPages() =>
        $"{(Versions.Kind == "QA" ? Addresses.TestHelp : Addresses.Help)}v{string.Join('_', Versions.Client.Take(3))}";

    /// <summary>As <see cref="Read(ReadOnlySpan{byte})"/> takes it.</summary>
    public byte[] ToText() => JsonSerializer.SerializeToUtf8Bytes(this, BuildSettingsJson.Default.BuildSettings);

    public static BuildSettings Read(string file) => Read(File.ReadAllBytes(file));

    public static BuildSettings Read(ReadOnlySpan<byte> text) =>
        JsonSerializer.Deserialize(text, BuildSettingsJson.Default.BuildSettings)
        ?? throw new InvalidDataException($"{FileName} holds no settings.");
}

/// <param name="Protocol">Four numbers, sent in the handshake.</param>
/// <param name="Client">Four numbers; the first three name the help pages.</param>
/// <param name="Kind">Dev, QA or Real: which set of servers the build talks to.</param>
/// <param name="Resources">
/// Resources: all files ship with the game. AssetBundle: patches bring them. OBB: one large file does.
/// </param>
public sealed record BuildVersions(ushort[] Protocol, ushort[] Client, string Kind, int Number, string Resources = "Resources");

/// <summary>Keys are never shown or logged, so this record has no text form.</summary>
/// <param name="Tables">Base-62 text under which the tables are enciphered.</param>
/// <param name="Downloads">Base-62 text for the patch list and the stored account.</param>
/// <param name="Texts">Base-62 text for the platform's texts.</param>
/// <param name="LocalFiles">Eight digits for the small files that the game keeps on the player's disk.</param>
/// <param name="NewAccount">The account id that asks a server for a new account.</param>
public sealed record BuildKeys(string Tables, string Downloads, string Texts, string LocalFiles, string NewAccount)
{
    public override string ToString() => nameof(BuildKeys);
}

/// <param name="Gate">Where the game asks for its servers.</param>
/// <param name="Help">Where the help pages begin. All but the mail's may leave the host out: then it is the gate's.</param>
/// <param name="TestHelp">The same for testers.</param>
/// <param name="Update">Where there is a newer version of the game.</param>
/// <param name="Support">The address for mails.</param>
/// <param name="Store">Where players write what they think of the game; empty for builds that aren't sold anywhere.</param>
/// <param name="Community">A page on where players meet, read in the game; empty for none.</param>
/// <param name="Expansion">Where the large files lie, for builds that need one.</param>
public sealed record BuildAddresses(
    string Gate, string Help, string TestHelp, string Update, string Support, string Store = "", string Expansion = "",
    string Community = "")
{
    /// <summary>The whole address, for one that may leave the host out.</summary>
    public string Complete(string address) => new Uri(new Uri(Gate), address).AbsoluteUri;
}

/// <summary>Reading code made by the compiler: the general one takes a noticeable part of the game's start.</summary>
[JsonSourceGenerationOptions(
    PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase,
    UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    RespectRequiredConstructorParameters = true,
    ReadCommentHandling = JsonCommentHandling.Skip,
    AllowTrailingCommas = true)]
[JsonSerializable(typeof(BuildSettings))]
partial class BuildSettingsJson : JsonSerializerContext;
