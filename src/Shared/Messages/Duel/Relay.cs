using MessagePack;

namespace SwingvaleBattle;

public enum BattleState { None, LoadingEnd, GameStart, GameEnd, GameRetry, End }

[MessagePackObject]
public class EchoQ() : Protocol(ProtocolId.EchoQ)
{
    [Key(1)] public string? Message { get; set; }
}

[MessagePackObject]
public class EchoA() : Protocol(ProtocolId.EchoA)
{
    [Key(1)] public string? Message { get; set; }
}

[MessagePackObject]
public class StringToAllQ() : Protocol(ProtocolId.StringToAllQ)
{
    [Key(1)] public string? Text { get; set; }
}

[MessagePackObject]
public class StringToAllA() : Protocol(ProtocolId.StringToAllA)
{
    [Key(1)] public long FromPlayerId { get; set; }
    [Key(2)] public string? Text { get; set; }
}

[MessagePackObject]
public class StringToQ() : Protocol(ProtocolId.StringToQ)
{
    [Key(1)] public long ToPlayerId { get; set; }
    [Key(2)] public string? Text { get; set; }
}

[MessagePackObject]
public class StringToA() : Protocol(ProtocolId.StringToA)
{
    [Key(1)] public long FromPlayerId { get; set; }
    [Key(2)] public string? Text { get; set; }
}

[MessagePackObject]
public class StringToOthersQ() : Protocol(ProtocolId.StringToOthersQ)
{
    [Key(1)] public string? Text { get; set; }
}

[MessagePackObject]
public class StringToOthersA() : Protocol(ProtocolId.StringToOthersA)
{
    [Key(1)] public long FromPlayerId { get; set; }
    [Key(2)] public string? Text { get; set; }
}

[MessagePackObject]
public class BinaryToAllQ() : Protocol(ProtocolId.BinaryToAllQ)
{
    [Key(1)] public byte[]? Data { get; set; }
}

[MessagePackObject]
public class BinaryToAllA() : Protocol(ProtocolId.BinaryToAllA)
{
    [Key(1)] public long FromPlayerId { get; set; }
    [Key(2)] public byte[]? Data { get; set; }
}

[MessagePackObject]
public class BinaryToQ() : Protocol(ProtocolId.BinaryToQ)
{
    [Key(1)] public long ToPlayerId { get; set; }
    [Key(2)] public byte[]? Data { get; set; }
}

[MessagePackObject]
public class BinaryToA() : Protocol(ProtocolId.BinaryToA)
{
    [Key(1)] public long FromPlayerId { get; set; }
    [Key(2)] public byte[]? Data { get; set; }
}

[MessagePackObject]
public class BinaryToOthersQ() : Protocol(ProtocolId.BinaryToOthersQ)
{
    [Key(1)] public byte[]? Data { get; set; }
}

[MessagePackObject]
public class BinaryToOthersA() : Protocol(ProtocolId.BinaryToOthersA)
{
    [Key(1)] public long FromPlayerId { get; set; }
    [Key(2)] public byte[]? Data { get; set; }
}

[MessagePackObject]
public class BattleStateResetQ() : Protocol(ProtocolId.BattleStateResetQ)
{
    [Key(1)] public BattleState State { get; set; }
}

[MessagePackObject]
public class BattleStateResetA() : Protocol(ProtocolId.BattleStateResetA)
{
    [Key(1)] public BattleState State { get; set; }
}

[MessagePackObject]
public class BattleStateSetQ() : Protocol(ProtocolId.BattleStateSetQ)
{
    [Key(1)] public BattleState State { get; set; }
}

[MessagePackObject]
public class BattleStateSetA() : Protocol(ProtocolId.BattleStateSetA)
{
    [Key(1)] public long PlayerId { get; set; }
    [Key(2)] public BattleState State { get; set; }
}

[MessagePackObject]
public class BattleStateAll() : Protocol(ProtocolId.BattleStateAll)
{
    [Key(1)] public BattleState State { get; set; }
}
