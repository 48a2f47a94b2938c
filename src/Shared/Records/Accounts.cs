using MessagePack;

namespace Swingvale;

public enum OsType { None, iOS, Android, OSX, Windows, Linux, End }
public enum MarketType { None, AppleStore, GooglePlay, Steam, End }
public enum BlockType { None, UnauthorizedProgram, MisusingBug, Abusing, InvalidPurchase, BadManner, End }

/// <summary>
/// What to do if a player signs in with an external account, such as Facebook, that isn't linked to this device's game account.
/// <see cref="None"/> only reports the conflict. <see cref="Local"/> keeps the device's game account and links the external
/// account to it. <see cref="Auth"/> switches to the game account that the external account is linked to. <see cref="Link"/> does
/// the same as <see cref="Local"/>, but only if the external account isn't linked yet.
/// </summary>
public enum LinkOption { None, Local, Auth, Link }

public enum AccountType : sbyte
{
    All = -1,
    None = 0,
    AppleGameCenter = 1,
    GooglePlay = 2,
    Facebook = 3,
    Steam = 4,
    Deprecated = 10,
    DeprecatedAppleGameCenter = 11,
    DeprecatedGooglePlay = 12,
    DeprecatedFacebook = 13,
    DeprecatedSteam = 14,
    End = 15,
}

/// <summary>A summary of an account, for players who have to choose between two.</summary>
[MessagePackObject]
public class AuthInfo
{
    [Key(0)] public AccountType AccountType { get; set; } // type of the linked external account, such as Facebook, or None
    [Key(1)] public string? Nickname { get; set; }
    [Key(2)] public int Trophy { get; set; }
    [Key(3)] public long Gold { get; set; }
    [Key(4)] public long Cash { get; set; }
}

/// <summary>The two accounts that a player has to choose between.</summary>
[MessagePackObject]
public class AuthInfos
{
    [Key(0)] public AuthInfo? Local { get; set; } // the game account that is stored on this device
    [Key(1)] public AuthInfo? Remote { get; set; } // the game account that the player's external account is linked to

    /// <summary>Reads the accounts from the extra data of a login response. Returns null if there are none.</summary>
    public static AuthInfos? GetAuthInfos(byte[]? bytes) =>
        bytes is { Length: > 0 } ? MessageSerializer.Deserialize<AuthInfos?>(bytes) : null;
}

/// <summary>The player's data, as sent after the login.</summary>
[MessagePackObject]
public class PlayerInfo : ICurrencyBalances
{
    [Key(0)] public long PlayerId { get; set; }
    [Key(1)] public List<CardData>? Equipments { get; set; }
    [Key(2)] public List<CardData>? Skills { get; set; }
    [Key(3)] public List<BatterData>? Batters { get; set; }
    [Key(4)] public List<BallItemData>? Balls { get; set; }
    [Key(5)] public int CurrentBatter { get; set; } // card ID of the selected batter
    [Key(6)] public int CurrentBall { get; set; } // ID of the selected ball, or 0 for the plain ball
    [Key(7)] public List<RewardBoxData>? RewardBoxes { get; set; }
    [Key(8)] public int WinBoxStarCount { get; set; }
    [Key(9)] public int WinBoxRemainCount { get; set; } // boxes for won duels that can still be opened in this 24-hour period
    [Key(10)] public TimeSpan WinBoxRemainTime { get; set; } // time until WinBoxRemainCount is reset
    [Key(11)] public string? Nickname { get; set; }
    [Key(12)] public int NicknameChangeCount { get; set; }
    [Key(13)] public string? Country { get; set; } // two-letter ISO code, or empty
    [Key(14)] public int CountryChangeCount { get; set; } // number of past changes. The first one is free
    [Key(15)] public long TotalGold { get; set; }
    [Key(16)] public long TotalCash { get; set; }
    [Key(17)] public long TotalFreeGold { get; set; }
    [Key(18)] public long TotalFreeCash { get; set; }
    [Key(19)] public int Trophy { get; set; } // total number of trophies from all ballparks
    [Key(20)] public int TutorialStep { get; set; } // a value of TutorialStepServer
    [Key(21)] public List<StadiumData>? Stadiums { get; set; }
    [Key(22)] public int PicId { get; set; } // number of the profile picture, or 0 to use the photo at PhotoUrl
    [Key(23)] public string? PhotoUrl { get; set; }
}

/// <summary>A player's public profile, as displayed to the other players in a match.</summary>
[MessagePackObject]
public class UserSlimInfo
{
    [Key(0)] public string? Nickname { get; set; }
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public int Trophy { get; set; }
    [Key(3)] public string? PhotoUrl { get; set; }
    [Key(4)] public BatterData2? Batter { get; set; }
    [Key(5)] public string? Country { get; set; }
    [Key(6)] public LeagueGrade CurrentLeagueGrade { get; set; }
    [Key(7)] public int CurrentBattleContinueWinCount { get; set; } // number of duels won in a row
    [Key(8)] public int PreviousGlobalRank { get; set; } // world rank in the previous season, or 0
    [Key(9)] public bool IsNationalTeam { get; set; }
}

/// <summary>A player's current score in a match.</summary>
[MessagePackObject]
public class UserScore
{
    [Key(0)] public long PlayerId { get; set; }
    [Key(1)] public int Score { get; set; }
    [Key(2)] public List<int>? PassiveIds { get; set; } // IDs of this player's skills that have just reduced a loss of points
}

[MessagePackObject]
public class AliveInfo
{
    [Key(0)] public long PlayerId { get; set; }
    [Key(1)] public bool IsAlive { get; set; }
}
