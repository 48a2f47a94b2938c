using MessagePack;

namespace SwingvaleGame;

[MessagePackObject]
public class EventListReq() : Protocol(ProtocolId.EventList), IRequest<EventListRes>;

[MessagePackObject]
public class EventListRes() : ProtocolRes(ProtocolId.EventList)
{
    [Key(2)] public List<EventItem>? Events { get; set; }
}

[MessagePackObject]
public class NoticeReq() : Protocol(ProtocolId.Notice), IRequest<NoticeRes>
{
    [Key(1)] public string? Lang { get; set; } // English name of the language, such as "Korean"
}

[MessagePackObject]
public class NoticeRes() : ProtocolRes(ProtocolId.Notice)
{
    [Key(2)] public string? Url { get; set; }
    [Key(3)] public DateTime UpdateTime { get; set; }
}

/// <summary>A promotion, displayed as an image that opens a web page.</summary>
[MessagePackObject]
public class EventItem
{
    [Key(0)] public string? Image { get; set; }
    [Key(1)] public string? Uri { get; set; }
    [Key(2)] public DateTime StartTime { get; set; }
    [Key(3)] public DateTime EndTime { get; set; }
}
