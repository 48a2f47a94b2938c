using MessagePack;

namespace Swingvale;

public enum OsType { None, iOS, Android, OSX, Windows, Linux, End }
public enum MarketType { None, AppleStore, GooglePlay, Steam, End }
public enum BlockType { None, UnauthorizedProgram, MisusingBug, Abusing, InvalidPurchase, BadManner, End }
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

[MessagePackObject]
public class AuthInfo
{
    [Key(0)] public AccountType AccountType { get; set; }
    [Key(1)] public string? Nickname { get; set; }
    [Key(2)] public int Trophy { get; set; }
    [Key(3)] public long Gold { get; set; }
    [Key(4)] public long Cash { get; set; }
}

[MessagePackObject]
public class AuthInfos
{
    [Key(0)] public AuthInfo? Local { get; set; }
    [Key(1)] public AuthInfo? Remote { get; set; }
}

[MessagePackObject]
public class PlayerInfo
{
    [Key(0)] public long PlayerId { get; set; }
    [Key(1)] public List<CardData>? Equipments { get; set; }
    [Key(2)] public List<CardData>? Skills { get; set; }
    [Key(3)] public List<BatterData>? Batters { get; set; }
    [Key(4)] public List<BallItemData>? Balls { get; set; }
    [Key(5)] public int CurrentBatter { get; set; }
    [Key(6)] public int CurrentBall { get; set; }
    [Key(7)] public List<RewardBoxData>? RewardBoxes { get; set; }
    [Key(8)] public int WinBoxStarCount { get; set; }
    [Key(9)] public int WinBoxRemainCount { get; set; }
    [Key(10)] public TimeSpan WinBoxRemainTime { get; set; }
    [Key(11)] public string? Nickname { get; set; }
    [Key(12)] public int NicknameChangeCount { get; set; }
    [Key(13)] public string? Country { get; set; }
    [Key(14)] public int CountryChangeCount { get; set; }
    [Key(15)] public long TotalGold { get; set; }
    [Key(16)] public long TotalCash { get; set; }
    [Key(17)] public long TotalFreeGold { get; set; }
    [Key(18)] public long TotalFreeCash { get; set; }
    [Key(19)] public int Trophy { get; set; }
    [Key(20)] public int TutorialStep { get; set; }
    [Key(21)] public List<StadiumData>? Stadiums { get; set; }
    [Key(22)] public int PicId { get; set; }
    [Key(23)] public string? PhotoUrl { get; set; }
}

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
    [Key(7)] public int CurrentBattleContinueWinCount { get; set; }
    [Key(8)] public int PreviousGlobalRank { get; set; }
    [Key(9)] public bool IsNationalTeam { get; set; }
}

[MessagePackObject]
public class UserScore
{
    [Key(0)] public long PlayerId { get; set; }
    [Key(1)] public int Score { get; set; }
    [Key(2)] public List<int>? PassiveIds { get; set; }
}

[MessagePackObject]
public class AliveInfo
{
    [Key(0)] public long PlayerId { get; set; }
    [Key(1)] public bool IsAlive { get; set; }
}
