using MessagePack;
using Swingvale;

namespace SwingvaleTournament;

[MessagePackObject]
public class LoadingEndQ() : Protocol(ProtocolId.LoadingEndQ);

[MessagePackObject]
public class LoadingEndA() : Protocol(ProtocolId.LoadingEndA)
{
    [Key(1)] public int RemoteId { get; set; }
}

[MessagePackObject]
public class LoadingEndAll() : Protocol(ProtocolId.LoadingEndAll);

[MessagePackObject]
public class GameStartQ() : Protocol(ProtocolId.GameStartQ);

[MessagePackObject]
public class GameStartA() : Protocol(ProtocolId.GameStartA)
{
    [Key(1)] public int RemoteId { get; set; }
    [Key(2)] public bool BotCheck { get; set; }
}

[MessagePackObject]
public class GameStartAll() : Protocol(ProtocolId.GameStartAll)
{
    [Key(1)] public List<MissionFence>? MissionFences { get; set; }
    [Key(2)] public List<SkillObject>? SkillObjects { get; set; }
}

[MessagePackObject]
public class TurnStartQ() : Protocol(ProtocolId.TurnStartQ);

[MessagePackObject]
public class TurnStartA() : Protocol(ProtocolId.TurnStartA)
{
    [Key(1)] public int RemoteId { get; set; }
    [Key(2)] public int SkillId { get; set; }
}

[MessagePackObject]
public class TurnEndQ() : Protocol(ProtocolId.TurnEndQ);

[MessagePackObject]
public class TurnEndA() : Protocol(ProtocolId.TurnEndA)
{
    [Key(1)] public int RemoteId { get; set; }
    [Key(2)] public bool IsContinue { get; set; }
    [Key(3)] public TimeSpan RemainTime { get; set; }
}

[MessagePackObject]
public class GameEndQ() : Protocol(ProtocolId.GameEndQ);

[MessagePackObject]
public class GameEndAll() : Protocol(ProtocolId.GameEndAll)
{
    [Key(1)] public int WinnerId { get; set; }
}

[MessagePackObject]
public class GameResultQ() : Protocol(ProtocolId.GameResultQ)
{
    [Key(1)] public float HitDistance { get; set; }
    [Key(2)] public int Combo { get; set; }
    [Key(3)] public int Critical { get; set; }
    [Key(4)] public Dictionary<AchievementType, int>? AchievementCounts { get; set; }
}

[MessagePackObject]
public class GameResultA() : Protocol(ProtocolId.GameResultA)
{
    [Key(1)] public int WinnerId { get; set; }
    [Key(2)] public bool NotPlayDraw { get; set; }
    [Key(3)] public List<AchievementData>? Achievements { get; set; }
    [Key(4)] public ProfileInfo? ProfileInfo { get; set; }
}

[MessagePackObject]
public class EmoticonQ() : Protocol(ProtocolId.EmoticonQ)
{
    [Key(1)] public int EmoticonId { get; set; }
}

[MessagePackObject]
public class EmoticonA() : Protocol(ProtocolId.EmoticonA)
{
    [Key(1)] public int RemoteId { get; set; }
    [Key(2)] public int EmoticonId { get; set; }
}
