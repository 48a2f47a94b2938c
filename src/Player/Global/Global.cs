using Engine;
using Swingvale;
using Tamrik;

/// <summary>What one screen leaves for another, often across a change of scene.</summary>
public sealed partial class Global : SceneSingleton<Global>
{
    /// <summary>Stars that fill the win box.</summary>
    public const int WinboxStarMax = WinBoxLimits.Stars;

    /// <summary>Win boxes that the player gets for a new period.</summary>
    public const int WinboxBoxMax = WinBoxLimits.Boxes;

    /// <summary>The version as the title shows it.</summary>
    public string Version { get; private set; } = "";

    /// <summary>Where the help pages of this version begin.</summary>
    public string HelpUrl => Addresses.Complete(GameConfig.Settings.HelpPages());

    /// <summary>Where there is a newer version of the game.</summary>
    public string UpdateUrl => Addresses.Complete(Addresses.Update);

    /// <summary>Where the game asks for its servers.</summary>
    public string MaintenanceUrl => Addresses.Gate;

    // What the gate answered.
    public string GameServerUrl { get; set; } = "";
    public string CdnUrl { get; set; } = "";

    public string NoticeUrl { get; set; } = "";

    public DateTime ResNoticeTime { get; set; }

    /// <summary>The page that the lobby opens with, and then the one that it shows.</summary>
    public LobbyPage LobbyPage { get; set; }

    /// <summary>The title has loaded the player's data.</summary>
    public bool UserDataLoad { get; set; }

    /// <summary>The lobby has asked for all that it shows.</summary>
    public bool LobbyDataLoad { get; set; }

    /// <summary>The player logs in again from inside the lobby.</summary>
    public bool OptionLogin { get; set; }

    public bool IsLoginProcess { get; set; }

    /// <summary>How the player signs in now.</summary>
    public TamrikAccountType LogAccount { get; set; }

    /// <summary>A purchase with real money is under way.</summary>
    public bool IsPurchase { get; set; }

    public bool IapInitFlag { get; set; }

    public bool IapInitSuccess { get; set; }

    /// <summary>The player is where the shop must show the terms of purchase.</summary>
    public bool IsJapanIP { get; set; }

    /// <summary>The cinema is open.</summary>
    public bool AdShowing { get; set; }

    /// <summary>The match that was played last.</summary>
    public GameMode PreviousGameMode { get; set; }

    /// <summary>The offers of the shop; none before they are loaded.</summary>
    public ShopData ShopData { get; set; } = new(new() { RefreshRemainTime = TimeSpan.MaxValue });

    public RemainTime LeagueRemainTime { get; } = new();

    public RemainTime GlobalRankEndRemainTime { get; } = new();

    /// <summary>None before the first is needed.</summary>
    public IMatchLines? Lines { private get; set; }

    static BuildAddresses Addresses => GameConfig.Settings.Addresses;

    protected override void Initialize()
    {
        var client = GameConfig.ClientVersion;
        var numbers = string.Join('.', client);
        Version = GameConfig.BuildType == BuildType.Real
            ? $"version.{numbers}"
            : $"version.{GameConfig.BuildType.ToString().ToLowerInvariant()}_{GameConfig.BuildNum}.{numbers}";
        URLScheme.Instance().OnOpenWithURLScheme += OnOpenURLScheme;
    }

    protected override void OnFrame()
    {
        Lines?.Process();
        WatchDate();
        BeginAnewWhenNeeded();
    }

    protected override void OnQuit()
    {
        SettingNotification(paused: true);
        Lines?.AllDisconnect();
    }
}

public enum LobbyPage
{
    Home = 0,
    Shop = 1,
    Card = 2,
    Ranking = 3,
    Achievement = 4,
    GameModeSelect = 5,
    StadiumSelect = 6,
    TournamentSelect = 7,
    BattleRoyaleSelect = 8,
    OpeningMission = 9,
    None = 11,
}

/// <summary>The parts of the shop.</summary>
public enum ShopItemType { Daily, Chest, Ball, Gem, Gold, Package, End }

/// <summary>Places where a video brings a reward.</summary>
public enum ADShowType { None, Home, Shop, Box }
