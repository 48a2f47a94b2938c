using MessagePack;

namespace SwingvaleGame;

/// <summary>Counts that the player has come to some point.</summary>
[MessagePackObject]
public class KeyCountReq() : Protocol(ProtocolId.KeyCount), IAsk<KeyCountRes>
{
    [Key(1)] public string? Key { get; set; }
}

[MessagePackObject]
public class KeyCountRes() : ProtocolRes(ProtocolId.KeyCount);

[MessagePackObject]
public class GraphicsSettingReq() : Protocol(ProtocolId.GraphicsSetting), IAsk<GraphicsSettingRes>
{
    [Key(1)] public string? DeviceModel { get; set; }
    [Key(2)] public int Level { get; set; } // a GraphicsOption
}

[MessagePackObject]
public class GraphicsSettingRes() : ProtocolRes(ProtocolId.GraphicsSetting);
