using Engine;
using Swingvale;
using Tamrik;

/// <summary>Shared state that survives a change of scene, and operations that many screens need.</summary>
public sealed partial class Global : SceneSingleton<Global>
{
    /// <summary>Number of stars needed to fill the reward box for won duels.</summary>
    public const int WinboxStarMax = DuelWinBoxLimits.StarsPerBox;

    /// <summary>Maximum number of reward boxes for won duels that the player can open per period of 24 hours.</summary>
    public const int WinboxBoxMax = DuelWinBoxLimits.MaxBoxes;

    /// <summary>The version of the game as text, as shown on the title screen.</summary>
    public string Version { get; private set; } = "";

    /// <summary>The base URL of the help pages for this version.</summary>
    public string HelpUrl => Addresses.ToAbsoluteUrl(GameConfig.Settings.GetHelpUrl());

    public string UpdateUrl => Addresses.ToAbsoluteUrl(Addresses.Update);

    /// <summary>The URL that the game contacts first, to get the addresses of the other servers.</summary>
    public string MaintenanceUrl => Addresses.Gate;

    public string GameServerUrl { get; set; } = "";
    public string CdnUrl { get; set; } = "";

    public string NoticeUrl { get; set; } = "";

    public DateTime ResNoticeTime { get; set; }

    /// <summary>The current page of the lobby. In other scenes, the page that the lobby will open with.</summary>
    public LobbyPage LobbyPage { get; set; }

    /// <summary>Whether the title screen has loaded the player's data.</summary>
    public bool UserDataLoad { get; set; }

    /// <summary>Whether the lobby has loaded all of its data at least once since the game was started.</summary>
    public bool LobbyDataLoad { get; set; }

    /// <summary>Whether the player has just signed in from the options, so that the title screen doesn't log in again.</summary>
    public bool IsLoginFromOptions { get; set; }

    public bool IsLoginProcess { get; set; }

    /// <summary>The account type that the player last selected in the login popup of the title screen.</summary>
    public TamrikAccountType LogAccount { get; set; }

    /// <summary>Whether the player is buying something with toy money, which the game gives players for free.</summary>
    public bool IsPurchase { get; set; }

    public bool IapInitFlag { get; set; }

    public bool IapInitSuccess { get; set; }

    /// <summary>Whether the servers run in Japan. The options then show how much of the gold and gems was bought.</summary>
    public bool IsJapanIP { get; set; }

    public bool AdShowing { get; set; }

    public GameMode PreviousGameMode { get; set; }

    /// <summary>The current offers of the shop. The lists are empty until the offers are loaded.</summary>
    public ShopData ShopData { get; set; } = new(new() { RefreshRemainTime = TimeSpan.MaxValue });

    public RemainTime LeagueRemainTime { get; } = new();

    public RemainTime GlobalRankEndRemainTime { get; } = new();

    /// <summary>The connections to the match servers, or null if they haven't been created yet.</summary>
    public IMatchServerConnections? MatchClients { private get; set; }

    static ServerAddresses Addresses => GameConfig.Settings.Addresses;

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
        MatchClients?.Process();
        CheckClock();
        RestartIfNeeded();
    }

    protected override void OnQuit()
    {
        SettingNotification(paused: true);
        MatchClients?.AllDisconnect();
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

/// <summary>The sections of the shop.</summary>
public enum ShopItemType { Daily, Chest, Ball, Gem, Gold, Package, End }

/// <summary>The places where players can watch a video for a reward.</summary>
public enum ADShowType { None, Home, Shop, Box }
