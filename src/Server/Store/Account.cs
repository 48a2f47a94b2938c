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

    public QuestBook Quests { get; init; } = new();

    public AttendanceCard Attendance { get; init; } = new();

    public VideoDay Videos { get; init; } = new();

    /// <summary>The first days' missions, by their number.</summary>
    public Dictionary<int, Swingvale.OpeningMissionState> Missions { get; init; } = [];

    public Customer Customer { get; init; } = new();

    public List<Mail> Mails { get; init; } = [];

    /// <summary>The number of the last mail that came.</summary>
    public long LastMail { get; set; }

    public LeagueSeason League { get; init; } = new();

    public WorldSeason World { get; init; } = new();

    public ModeBook Modes { get; init; } = new();

    /// <summary>Players who came by this one's invitation.</summary>
    public List<long> Friends { get; init; } = [];

    /// <summary>Steps of friends that were rewarded.</summary>
    public List<int> FriendRewards { get; init; } = [];

    /// <summary>Who invited this player; 0 for nobody.</summary>
    public long InvitedBy { get; set; }

    /// <summary>Versions of the terms that the player has accepted, by their kind.</summary>
    public Dictionary<int, int> Terms { get; init; } = [];

    /// <summary>How often the account had been saved when this copy was read.</summary>
    internal long Version { get; set; }

    internal byte[] SavedState { get; set; } = [];
}

/// <summary>Accounts are kept as JSON: a new property gets its default in old accounts.</summary>
[JsonSourceGenerationOptions(DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull)]
[JsonSerializable(typeof(Account))]
partial class AccountJson : JsonSerializerContext;
