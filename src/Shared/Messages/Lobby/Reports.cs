using MessagePack;

namespace SwingvaleGame;

/// <summary>Reports that the player has reached a certain point in the game, for statistics.</summary>
[MessagePackObject]
public class KeyCountReq() : Protocol(ProtocolId.KeyCount), IRequest<KeyCountRes>
{
    [Key(1)] public string? Key { get; set; }
}

[MessagePackObject]
public class KeyCountRes() : ProtocolRes(ProtocolId.KeyCount);

[MessagePackObject]
public class GraphicsSettingReq() : Protocol(ProtocolId.GraphicsSetting), IRequest<GraphicsSettingRes>
{
    [Key(1)] public string? DeviceModel { get; set; }
    [Key(2)] public int Level { get; set; } // a value of GraphicsOption
}

[MessagePackObject]
public class GraphicsSettingRes() : ProtocolRes(ProtocolId.GraphicsSetting);
