/*
 * Lets the game open the player's reward boxes and start the countdown of a locked one. A box with
 * a sequence number is unlocked first and opened later, or opened immediately for gems, while the
 * win, free and battle royale boxes have their own requests. The requests all change the account,
 * so a missing response doesn't mean that nothing happened: a repeat must keep the Suid and Ticks
 * of its ProtocolReq, or the lobby could grant a box twice.
 */
using MessagePack;
using Swingvale;

namespace SwingvaleGame;

/// <summary>Opens the reward box that players fill by winning duels.</summary>
[MessagePackObject]
public class WinBoxOpenReq() : Protocol(ProtocolId.WinBoxOpen), IAccountChangeRequest<WinBoxOpenRes>;

/// <summary>
/// Keys start at 2 because ProtocolRes uses 1 for Result. MessagePack identifies properties by
/// these numbers, so changing one breaks the exchange with any program that still uses the old
/// number.
/// </summary>
[MessagePackObject]
public class WinBoxOpenRes() : ProtocolRes(ProtocolId.WinBoxOpen), IGrantedItems
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
    [Key(7)] public int WinBoxStarCount { get; set; }
    [Key(8)] public int WinBoxRemainCount { get; set; }
    [Key(9)] public TimeSpan WinBoxRemainTime { get; set; }
}

/// <summary>
/// Needs no fields, because the Suid in the surrounding ProtocolReq already identifies the player.
/// </summary>
[MessagePackObject]
public class FreeBoxOpenReq() : Protocol(ProtocolId.FreeBoxOpen), IAccountChangeRequest<FreeBoxOpenRes>;

[MessagePackObject]
public class FreeBoxOpenRes() : ProtocolRes(ProtocolId.FreeBoxOpen), IGrantedItems
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
    [Key(7)] public int FreeBoxNum { get; set; }
    [Key(8)] public TimeSpan FreeBoxRemainTime { get; set; }
}

/// <summary>Starts the countdown of a locked box.</summary>
[MessagePackObject]
public class RewardBoxUnlockReq() : Protocol(ProtocolId.RewardBoxUnlock), IAccountChangeRequest<RewardBoxUnlockRes>
{
    /// <summary>
    /// Identifies one particular box. Opening it later, with or without gems, takes the same kind
    /// of number.
    /// </summary>
    [Key(1)] public long RewardBoxSeq { get; set; }
    [Key(2)] public int CurrentTutorialStep { get; set; } // last completed step if the tutorial needs this request, otherwise 0
}

/// <summary>
/// Returns only the tutorial step and not the countdown that has just started.
/// </summary>
[MessagePackObject]
public class RewardBoxUnlockRes() : ProtocolRes(ProtocolId.RewardBoxUnlock)
{
    [Key(2)] public int TutorialStep { get; set; }
}

[MessagePackObject]
public class RewardBoxOpenReq() : Protocol(ProtocolId.RewardBoxOpen), IAccountChangeRequest<RewardBoxOpenRes>
{
    [Key(1)] public long RewardBoxSeq { get; set; }
    [Key(2)] public int CurrentTutorialStep { get; set; } // last completed step if the tutorial needs this request, otherwise 0
}

[MessagePackObject]
public class RewardBoxOpenRes() : ProtocolRes(ProtocolId.RewardBoxOpen), IGrantedItems
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
    [Key(7)] public int TutorialStep { get; set; }
}

/// <summary>Opens a box immediately, for gems.</summary>
[MessagePackObject]
public class RewardBoxOpenCashReq() : Protocol(ProtocolId.RewardBoxOpenCash), IAccountChangeRequest<RewardBoxOpenCashRes>
{
    [Key(1)] public long RewardBoxSeq { get; set; }
}

/// <summary>
/// Has no tutorial step, unlike RewardBoxOpenRes, so opening a box for gems doesn't report progress
/// in the tutorial.
/// </summary>
[MessagePackObject]
public class RewardBoxOpenCashRes() : ProtocolRes(ProtocolId.RewardBoxOpenCash), IGrantedItems
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
}

/// <summary>Opens the reward box that players fill by playing battle royales.</summary>
[MessagePackObject]
public class BattleRoyaleStarBoxOpenReq()
    : Protocol(ProtocolId.BattleRoyaleStarBoxOpen), IAccountChangeRequest<BattleRoyaleStarBoxOpenRes>
{
    /// <summary>
    /// This box is chosen by its stadium and not by a sequence number.
    /// </summary>
    [Key(1)] public int StadiumId { get; set; }
}

[MessagePackObject]
public class BattleRoyaleStarBoxOpenRes() : ProtocolRes(ProtocolId.BattleRoyaleStarBoxOpen), IGrantedItems
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
    /// <summary>
    /// This and the next three values also occur in BattleRoyaleInfo, so the progress display can
    /// be updated from this response without another BattleRoyaleInfoGetReq.
    /// </summary>
    [Key(7)] public int StarCount { get; set; }
    [Key(8)] public int StarMaxCount { get; set; }
    [Key(9)] public int BoxRemainCount { get; set; }
    [Key(10)] public TimeSpan BoxRemainTime { get; set; }
}
