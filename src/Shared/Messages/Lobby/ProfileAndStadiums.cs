using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class ProfileInfoGetReq() : Protocol(ProtocolId.ProfileInfoGet), IRequest<ProfileInfoGetRes>
{
    [Key(1)] public long Suid { get; set; }
}

[MessagePackObject]
public class ProfileInfoGetRes() : ProtocolRes(ProtocolId.ProfileInfoGet)
{
    [Key(2)] public ProfileInfo? ProfileInfo { get; set; }
}

[MessagePackObject]
public class IncreaseTutorialStepReq() : Protocol(ProtocolId.IncreaseTutorialStep), IAccountChangeRequest<IncreaseTutorialStepRes>
{
    [Key(1)] public int CurrentTutorialStep { get; set; }
}

[MessagePackObject]
public class IncreaseTutorialStepRes() : ProtocolRes(ProtocolId.IncreaseTutorialStep)
{
    [Key(2)] public int TutorialStep { get; set; }
    [Key(3)] public RewardBoxData? RewardBox { get; set; }
}

/// <summary>Requests the lobby's current countdowns, for example after the game was paused.</summary>
[MessagePackObject]
public class RemainTimeGetReq() : Protocol(ProtocolId.RemainTimeGet), IRequest<RemainTimeGetRes>;

[MessagePackObject]
public class RemainTimeGetRes() : ProtocolRes(ProtocolId.RemainTimeGet)
{
    [Key(2)] public TimeSpan TourRemainTime { get; set; }
    [Key(3)] public TimeSpan MegaRemainTime { get; set; }
    [Key(4)] public int HomeAdRewardAbleCount { get; set; }
    [Key(5)] public TimeSpan HomeAdRemainTime { get; set; }
    [Key(6)] public int ShopAdRewardAbleCount { get; set; }
    [Key(7)] public TimeSpan ShopAdRemainTime { get; set; }
    [Key(8)] public int BoxAdRewardAbleCount { get; set; }
    [Key(9)] public TimeSpan BoxAdRemainTime { get; set; }
    [Key(10)] public TimeSpan FreeBoxRemainTime { get; set; }
    [Key(11)] public int FreeBoxCount { get; set; }
    [Key(12)] public int WinBoxStarCount { get; set; }
    [Key(13)] public int WinBoxRemainCount { get; set; }
    [Key(14)] public TimeSpan WinBoxRemainTime { get; set; }
    [Key(15)] public List<RewardBoxData>? RewardBoxes { get; set; }
    [Key(16)] public TimeSpan CurrentLeagueRemainTime { get; set; }
    [Key(17)] public TimeSpan ShopRefreshRemainTime { get; set; }
}

[MessagePackObject]
public class PvpStadiumGetReq() : Protocol(ProtocolId.PvpStadiumGet), IRequest<PvpStadiumGetRes>;

[MessagePackObject]
public class PvpStadiumGetRes() : ProtocolRes(ProtocolId.PvpStadiumGet)
{
    [Key(2)] public List<PvpStadium>? PvpStadiums { get; set; }
}

[MessagePackObject]
public class StadiumMaxTrophyRewardGetReq() : Protocol(
    ProtocolId.StadiumMaxTrophyRewardGet), IAccountChangeRequest<StadiumMaxTrophyRewardGetRes>
{
    [Key(1)] public int StadiumId { get; set; }
    [Key(2)] public string? Language { get; set; } // English name of the language, such as "Korean"
}

[MessagePackObject]
public class StadiumMaxTrophyRewardGetRes() : ProtocolRes(ProtocolId.StadiumMaxTrophyRewardGet);

/// <summary>The server's values for a ballpark in duels. They replace those in the game's own table.</summary>
[MessagePackObject]
public class PvpStadium
{
    [Key(0)] public int StadiumId { get; set; }
    [Key(1)] public int EntranceFeeType { get; set; }
    [Key(2)] public int EntranceFee { get; set; }
    [Key(3)] public int StadiumOpenTrophy { get; set; } // number of trophies that unlock the ballpark
    [Key(4)] public int MaxTrophy { get; set; }
    [Key(5)] public int WinGold { get; set; }
    [Key(6)] public int WinTrophy { get; set; }
    [Key(7)] public int DefeatTrophy { get; set; }
    [Key(8)] public StadiumRewardState RewardState { get; set; }
    [Key(9)] public List<ItemData2>? RewardItems { get; set; } // reward for reaching MaxTrophy
}
