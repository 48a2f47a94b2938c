using MessagePack;
using Swingvale;

namespace SwingvaleGame;

[MessagePackObject]
public class MailBoxListGetReq() : Protocol(ProtocolId.MailBoxListGet), IRequest<MailBoxListGetRes>
{
    [Key(1)] public int Page { get; set; }
}

[MessagePackObject]
public class MailBoxListGetRes() : ProtocolRes(ProtocolId.MailBoxListGet)
{
    [Key(2)] public List<PlayerMail>? Mails { get; set; }
    [Key(3)] public int CurrentPage { get; set; }
    [Key(4)] public int LastPage { get; set; }
}

[MessagePackObject]
public class MailBoxRewardAcceptReq() : Protocol(ProtocolId.MailBoxRewardAccept), IAccountChangeRequest<MailBoxRewardAcceptRes>
{
    [Key(1)] public long Seq { get; set; }
}

[MessagePackObject]
public class MailBoxRewardAcceptRes() : ProtocolRes(ProtocolId.MailBoxRewardAccept), IGrantedItems
{
    [Key(2)] public List<ItemData>? Items { get; set; }
    [Key(3)] public long TotalGold { get; set; }
    [Key(4)] public long TotalCash { get; set; }
    [Key(5)] public long TotalFreeGold { get; set; }
    [Key(6)] public long TotalFreeCash { get; set; }
}
