using System.Text.Json;
using System.Text.Json.Serialization;

namespace Server;

/// <summary>A player's saved data. Each feature of the lobby keeps its part in a property of its own.</summary>
sealed class Account
{
    /// <summary>The player's ID, which other players can see.</summary>
    public required long Suid { get; init; }

    public required DateTimeOffset Created { get; init; }

    public Profile Profile { get; set; } = new();

    public Wallet Wallet { get; set; } = new();

    public CardCollection Collection { get; set; } = new();

    public RewardBoxInventory Boxes { get; set; } = new();

    public UnlockedParks Parks { get; set; } = new();

    /// <summary>The last step of the tutorial that the player has completed.</summary>
    public TutorialStepServer Tutorial { get; set; }

    public List<Swingvale.AchievementData> Achievements { get; set; } = [];

    public QuestProgress Quests { get; set; } = new();

    public AttendanceProgress Attendance { get; set; } = new();

    public DailyVideoProgress Videos { get; set; } = new();

    public Dictionary<int, Swingvale.OpeningMissionState> Missions { get; set; } = [];

    public PlayerShopState Customer { get; set; } = new();

    public List<Mail> Mails { get; set; } = [];

    public long LastMail { get; set; }

    /// <summary>The ID of the last gift mail that was delivered to the player. Every player gets all gift mails.</summary>
    public int LastLetter { get; set; }

    public LeagueProgress League { get; set; } = new();

    public WorldRankingResults World { get; set; } = new();

    public List<UnsettledEntranceFee> Entrances { get; set; } = [];

    public GameModeProgress Modes { get; set; } = new();

    /// <summary>IDs of the player's friends, except for <see cref="InvitedBy"/>.</summary>
    public List<long> Friends { get; set; } = [];

    /// <summary>The times at which simulated players will accept the player's friend invitations.</summary>
    public List<DateTimeOffset> Invitations { get; set; } = [];

    /// <summary>
    /// The last day on which the player invited a friend. Only the first invitation of a day leads to a simulated friend.
    /// </summary>
    public DateTime LastInvitation { get; set; }

    /// <summary>IDs of the rewards for invited friends that the player has claimed.</summary>
    public List<int> FriendRewards { get; set; } = [];

    /// <summary>The ID of the player whose invitation this player accepted first, or 0.</summary>
    public long InvitedBy { get; set; }

    /// <summary>The accepted version of each document in the terms of use, by kind of document.</summary>
    public Dictionary<int, int> Terms { get; set; } = [];

    public AccountBan? Block { get; set; }

    /// <summary>The version of the database row from which this account was read. Every save increments the version.</summary>
    internal long Version { get; set; }

    internal byte[] SavedState { get; set; } = [];

    /// <summary>Other players' accounts that are saved in one transaction with this one.</summary>
    internal List<Account> SavedTogether { get; } = [];
}

/// <summary>
/// Converts accounts to and from JSON. New properties of accounts need a setter. If they had "init" instead, accounts from
/// earlier versions would be loaded with null or 0 instead of the default value.
/// </summary>
[JsonSourceGenerationOptions(DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull)]
[JsonSerializable(typeof(Account))]
partial class AccountJsonContext : JsonSerializerContext;
