using System.Text.Json;
using System.Text.Json.Serialization;

namespace Server;

/// <summary>All that the servers know of a player. Each subject of the lobby has its own part.</summary>
sealed class Account
{
    /// <summary>The player's number at all servers.</summary>
    public required long Suid { get; init; }

    public required DateTimeOffset Created { get; init; }

    public Profile Profile { get; set; } = new();

    public Wallet Wallet { get; set; } = new();

    public Collection Collection { get; set; } = new();

    public BoxShelf Boxes { get; set; } = new();

    public Parks Parks { get; set; } = new();

    /// <summary>How far the player is in the tutorial.</summary>
    public TutorialStepServer Tutorial { get; set; }

    public List<Swingvale.AchievementData> Achievements { get; set; } = [];

    public QuestBook Quests { get; set; } = new();

    public AttendanceCard Attendance { get; set; } = new();

    public VideoDay Videos { get; set; } = new();

    /// <summary>The first days' missions, by their number.</summary>
    public Dictionary<int, Swingvale.OpeningMissionState> Missions { get; set; } = [];

    public Customer Customer { get; set; } = new();

    public List<Mail> Mails { get; set; } = [];

    /// <summary>The number of the last mail that came.</summary>
    public long LastMail { get; set; }

    /// <summary>The last of the park's letters that came.</summary>
    public int LastLetter { get; set; }

    public LeagueSeason League { get; set; } = new();

    public WorldSeason World { get; set; } = new();

    /// <summary>Fees that were paid for matches which aren't over.</summary>
    public List<OpenEntrance> Entrances { get; set; } = [];

    public ModeBook Modes { get; set; } = new();

    /// <summary>Players who took this one's invitation, and those whose own this one took after the first.</summary>
    public List<long> Friends { get; set; } = [];

    /// <summary>When neighbours will take the invitations that are on their way.</summary>
    public List<DateTimeOffset> Invitations { get; set; } = [];

    /// <summary>The day on which the last one was sent.</summary>
    public DateTime LastInvitation { get; set; }

    /// <summary>Steps of friends that were rewarded.</summary>
    public List<int> FriendRewards { get; set; } = [];

    /// <summary>Whose invitation this player took first; 0 for nobody's.</summary>
    public long InvitedBy { get; set; }

    /// <summary>Versions of the terms that the player has accepted, by their kind.</summary>
    public Dictionary<int, int> Terms { get; set; } = [];

    /// <summary>Why and how long the player is kept out.</summary>
    public Block? Block { get; set; }

    /// <summary>How often the account had been saved when this copy was read.</summary>
    internal long Version { get; set; }

    internal byte[] SavedState { get; set; } = [];
}

/// <summary>
/// Accounts are kept as JSON. A new property gets its default in old accounts if it has a setter; with "init" it would be null.
/// </summary>
[JsonSourceGenerationOptions(DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull)]
[JsonSerializable(typeof(Account))]
partial class AccountJson : JsonSerializerContext;
