using MessagePack;
using Swingvale;

namespace SwingvaleGame;

/// <summary>Asks whether the servers are under maintenance, and requests the addresses of the lobby and of patches.</summary>
[MessagePackObject]
public class MaintenanceCheckReq() : Protocol(ProtocolId.MaintenanceCheck), IRequest<MaintenanceCheckRes>
{
    // The server environment. Released games add their platform and version, separated by dots.
    [Key(1)] public string? ServerName { get; set; }
    [Key(2)] public string? Language { get; set; } // English name of the language, such as "Korean"
}

[MessagePackObject]
public class MaintenanceCheckRes() : ProtocolRes(ProtocolId.MaintenanceCheck)
{
    [Key(2)] public bool IsMaintenance { get; set; }
    [Key(3)] public DateTime StartTime { get; set; }
    [Key(4)] public DateTime EndTime { get; set; }
    [Key(5)] public string? ServerUrl { get; set; }
    [Key(6)] public string? PatchUrl { get; set; }
    [Key(7)] public string? Message { get; set; }
}

/// <summary>Requests the graphics quality that the player last chose on this model of device, or a recommended one.</summary>
[MessagePackObject]
public class GraphicsOptionGetReq() : Protocol(ProtocolId.GraphicsOptionGet), IRequest<GraphicsOptionGetRes>
{
    [Key(1)] public string? DeviceModel { get; set; }
}

[MessagePackObject]
public class GraphicsOptionGetRes() : ProtocolRes(ProtocolId.GraphicsOptionGet)
{
    [Key(2)] public int Level { get; set; } // a value of GraphicsOption
}

/// <summary>Compares the versions of the game and the server, and requests the encryption key for the login.</summary>
[MessagePackObject]
public class HandshakeReq() : Protocol(ProtocolId.Handshake), IRequest<HandshakeRes>
{
    [Key(1)] public ushort[]? ProtocolVersion { get; set; }
    [Key(2)] public ushort[]? ClientVersion { get; set; }
    [Key(3)] public string? Language { get; set; }
    [Key(4)] public MarketType MarketType { get; set; }
}

[MessagePackObject]
public class HandshakeRes() : ProtocolRes(ProtocolId.Handshake)
{
    [Key(2)] public bool ProtocolVersionOK { get; set; }
    [Key(3)] public ushort[]? ProtocolVersion { get; set; }
    [Key(4)] public bool ClientVersionOK { get; set; }
    [Key(5)] public ushort[]? ClientVersion { get; set; }
    [Key(6)] public uint Key1 { get; set; } // first of the four parts of the encryption key for the login
    [Key(7)] public uint Key2 { get; set; }
    [Key(8)] public uint Key3 { get; set; }
    [Key(9)] public uint Key4 { get; set; }
    [Key(10)] public string? ContentsForUpdate { get; set; } // changes in the latest version, with lines separated by "|"
}
