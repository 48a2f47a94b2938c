using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class NicknameChangeReq() : Protocol(ProtocolId.NicknameChange), IAccountChangeRequest<NicknameChangeRes>
{
    [Key(1)] public string? Nickname { get; set; }
}

[MessagePackObject]
public class NicknameChangeRes() : ProtocolRes(ProtocolId.NicknameChange), IGemBalances
{
    [Key(2)] public int NicknameChangeCount { get; set; } // number of past changes, not counting the first name
    [Key(3)] public long TotalCash { get; set; }
    [Key(4)] public long TotalFreeCash { get; set; }
}

[MessagePackObject]
public class WorldFlagChangeReq() : Protocol(ProtocolId.WorldFlagChange), IAccountChangeRequest<WorldFlagChangeRes>
{
    [Key(1)] public string? Country { get; set; }
}

[MessagePackObject]
public class WorldFlagChangeRes() : ProtocolRes(ProtocolId.WorldFlagChange), IGemBalances
{
    [Key(2)] public int ChangeCount { get; set; } // number of past changes, which determines the price of the next one
    [Key(3)] public long TotalCash { get; set; }
    [Key(4)] public long TotalFreeCash { get; set; }
}

[MessagePackObject]
public class PhotoChangeReq() : Protocol(ProtocolId.PhotoChange), IAccountChangeRequest<PhotoChangeRes>
{
    [Key(1)] public int PicId { get; set; } // number of the profile picture, or 0 for none
}

[MessagePackObject]
public class PhotoChangeRes() : ProtocolRes(ProtocolId.PhotoChange)
{
    [Key(2)] public string? PhotoUrl { get; set; }
}
