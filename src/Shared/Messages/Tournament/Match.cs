using MessagePack;
using Swingvale;

namespace SwingvaleTournament;

[MessagePackObject]
public class LoadingEndQ() : Protocol(ProtocolId.LoadingEndQ), ILoadingEndQ;

[MessagePackObject]
public class LoadingEndA() : Protocol(ProtocolId.LoadingEndA), ILoadingEndA
{
    [Key(1)] public int RemoteId { get; set; }

    long IPlayerMessage.PlayerId { get => RemoteId; set => RemoteId = (int)value; }
}

[MessagePackObject]
public class LoadingEndAll() : Protocol(ProtocolId.LoadingEndAll), ILoadingEndAll;

[MessagePackObject]
public class GameStartQ() : Protocol(ProtocolId.GameStartQ), IGameStartQ;

[MessagePackObject]
public class GameStartA() : Protocol(ProtocolId.GameStartA), IGameStartA
{
    [Key(1)] public int RemoteId { get; set; }
    [Key(2)] public bool BotCheck { get; set; }

    long IPlayerMessage.PlayerId { get => RemoteId; set => RemoteId = (int)value; }
}

[MessagePackObject]
public class GameStartAll() : Protocol(ProtocolId.GameStartAll), IGameStartAll
{
    [Key(1)] public List<MissionFence>? MissionFences { get; set; }
    [Key(2)] public List<SkillObject>? SkillObjects { get; set; }
}

[MessagePackObject]
public class TurnStartQ() : Protocol(ProtocolId.TurnStartQ), ITurnStartQ
{
    int ITurnStartQ.ConsumableBallBasicId { get => 0; set { } }
}

[MessagePackObject]
public class TurnStartA() : Protocol(ProtocolId.TurnStartA), ITurnStartA
{
    [Key(1)] public int RemoteId { get; set; }
    [Key(2)] public int SkillId { get; set; }

    long IPlayerMessage.PlayerId { get => RemoteId; set => RemoteId = (int)value; }
    int ITurnStartA.ConsumableBallBasicId { get => 0; set { } }
}

[MessagePackObject]
public class TurnEndQ() : Protocol(ProtocolId.TurnEndQ), ITurnEndQ;

[MessagePackObject]
public class TurnEndA() : Protocol(ProtocolId.TurnEndA), ITurnEndA
{
    [Key(1)] public int RemoteId { get; set; }
    [Key(2)] public bool IsContinue { get; set; }
    [Key(3)] public TimeSpan RemainTime { get; set; }

    long IPlayerMessage.PlayerId { get => RemoteId; set => RemoteId = (int)value; }
}

[MessagePackObject]
public class GameEndQ() : Protocol(ProtocolId.GameEndQ), IGameEndQ;

[MessagePackObject]
public class GameEndAll() : Protocol(ProtocolId.GameEndAll), IGameEndAll
{
    [Key(1)] public int WinnerId { get; set; }

    long IGameEndAll.WinnerId { get => WinnerId; set => WinnerId = (int)value; }
}

[MessagePackObject]
public class GameResultQ() : Protocol(ProtocolId.GameResultQ), IGameResultQ
{
    [Key(1)] public float HitDistance { get; set; }
    [Key(2)] public int Combo { get; set; }
    [Key(3)] public int Critical { get; set; }
    [Key(4)] public Dictionary<AchievementType, int>? AchievementCounts { get; set; }

    Dictionary<QuestType, int>? IGameResultQ.QuestCounts { get => null; set { } }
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
public class EmoticonQ() : Protocol(ProtocolId.EmoticonQ), IEmoticonQ
{
    [Key(1)] public int EmoticonId { get; set; }
}

[MessagePackObject]
public class EmoticonA() : Protocol(ProtocolId.EmoticonA), IEmoticonA
{
    [Key(1)] public int RemoteId { get; set; }
    [Key(2)] public int EmoticonId { get; set; }

    long IPlayerMessage.PlayerId { get => RemoteId; set => RemoteId = (int)value; }
}
