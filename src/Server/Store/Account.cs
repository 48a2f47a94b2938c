using System.Text.Json;
using System.Text.Json.Serialization;

namespace Server;

/// <summary>All that the servers know of a player. Each subject of the lobby has its own part.</summary>
sealed class Account
{
    /// <summary>The player's number at all servers.</summary>
    public required long Suid { get; init; }

    public required DateTimeOffset Created { get; init; }

    public Profile Profile { get; init; } = new();

    public Wallet Wallet { get; init; } = new();

    public Collection Collection { get; init; } = new();

    public BoxShelf Boxes { get; init; } = new();

    public Parks Parks { get; init; } = new();

    /// <summary>How far the player is in the tutorial.</summary>
    public TutorialStepServer Tutorial { get; set; }

    public List<Swingvale.AchievementData> Achievements { get; init; } = [];

    /// <summary>Versions of the terms that the player has accepted, by their kind.</summary>
    public Dictionary<int, int> Terms { get; init; } = [];

    /// <summary>How often the account had been saved when this copy was read.</summary>
    internal long Version { get; set; }

    internal byte[] SavedState { get; set; } = [];
}

/// <summary>Accounts are kept as JSON: a new property gets its default in old accounts.</summary>
[JsonSourceGenerationOptions(DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault)]
[JsonSerializable(typeof(Account))]
partial class AccountJson : JsonSerializerContext;
