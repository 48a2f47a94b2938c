/*
 * Defines the tournament messages from loading to the result, and adapts them to the interfaces
 * that the match protocols share. Players have an int RemoteId here, while the interfaces use a
 * long PlayerId, so explicit properties convert between the two. Where the tournament has no field
 * for a property of an interface, the explicit property returns 0 or null and ignores what is
 * assigned. These properties have no keys, so only the public fields define the serialized format.
 */
using MessagePack;
using Swingvale;

namespace SwingvaleTournament;

[MessagePackObject]
public class LoadingEndQ() : Protocol(ProtocolId.LoadingEndQ), ILoadingEndReport;

[MessagePackObject]
public class LoadingEndA() : Protocol(ProtocolId.LoadingEndA), IPlayerLoadedNotification
{
    [Key(1)] public int RemoteId { get; set; }

    /// <summary>
    /// The ID has to fit in an int. In an unchecked context, which is the default in C#, the cast
    /// keeps only the lower 32 bits, so 4294967297 would become 1.
    /// </summary>
    long IPlayerMessage.PlayerId { get => RemoteId; set => RemoteId = (int)value; }
}

[MessagePackObject]
public class LoadingEndAll() : Protocol(ProtocolId.LoadingEndAll), IAllPlayersLoadedNotification;

[MessagePackObject]
public class GameStartQ() : Protocol(ProtocolId.GameStartQ), IGameStartRequest;

[MessagePackObject]
public class GameStartA() : Protocol(ProtocolId.GameStartA), IPlayerReadyNotification
{
    [Key(1)] public int RemoteId { get; set; }
    [Key(2)] public bool BotCheck { get; set; }

    long IPlayerMessage.PlayerId { get => RemoteId; set => RemoteId = (int)value; }
}

[MessagePackObject]
public class GameStartAll() : Protocol(ProtocolId.GameStartAll), IGameStartNotification
{
    [Key(1)] public List<MissionFence>? MissionFences { get; set; }
    [Key(2)] public List<SkillObject>? SkillObjects { get; set; }
}

[MessagePackObject]
public class TurnStartQ() : Protocol(ProtocolId.TurnStartQ), ITurnStartRequest
{
    /// <summary>
    /// The tournament request has no such field. Shared code can assign a value, but it isn't
    /// stored or sent.
    /// </summary>
    int ITurnStartRequest.ConsumableBallBasicId { get => 0; set { } }
}

[MessagePackObject]
public class TurnStartA() : Protocol(ProtocolId.TurnStartA), ITurnStartNotification
{
    [Key(1)] public int RemoteId { get; set; }
    [Key(2)] public int SkillId { get; set; }

    long IPlayerMessage.PlayerId { get => RemoteId; set => RemoteId = (int)value; }
    int ITurnStartNotification.ConsumableBallBasicId { get => 0; set { } }
}

[MessagePackObject]
public class TurnEndQ() : Protocol(ProtocolId.TurnEndQ), ITurnEndRequest;

[MessagePackObject]
public class TurnEndA() : Protocol(ProtocolId.TurnEndA), ITurnEndNotification
{
    [Key(1)] public int RemoteId { get; set; }
    [Key(2)] public bool IsContinue { get; set; }
    [Key(3)] public TimeSpan RemainTime { get; set; }

    long IPlayerMessage.PlayerId { get => RemoteId; set => RemoteId = (int)value; }
}

[MessagePackObject]
public class GameEndQ() : Protocol(ProtocolId.GameEndQ), IGameEndRequest;

[MessagePackObject]
public class GameEndAll() : Protocol(ProtocolId.GameEndAll), IGameEndNotification
{
    [Key(1)] public int WinnerId { get; set; }

    /// <summary>
    /// Hides the difference in type from shared code. The value -1 for a draw stays -1 in both
    /// directions.
    /// </summary>
    long IGameEndNotification.WinnerId { get => WinnerId; set => WinnerId = (int)value; }
}

[MessagePackObject]
public class GameResultQ() : Protocol(ProtocolId.GameResultQ), IGameResultRequest
{
    [Key(1)] public float HitDistance { get; set; }
    [Key(2)] public int Combo { get; set; }
    [Key(3)] public int Critical { get; set; }
    [Key(4)] public Dictionary<AchievementType, int>? AchievementCounts { get; set; }

    /// <summary>
    /// Shared code can fill in quest counts for any protocol, but here they are dropped and read
    /// back as null.
    /// </summary>
    Dictionary<QuestType, int>? IGameResultRequest.QuestCounts { get => null; set { } }
}

/// <summary>
/// Implements no shared interface, so code that reads the result has to use this class.
/// </summary>
[MessagePackObject]
public class GameResultA() : Protocol(ProtocolId.GameResultA)
{
    [Key(1)] public int WinnerId { get; set; }
    [Key(2)] public bool NotPlayDraw { get; set; }
    [Key(3)] public List<AchievementData>? Achievements { get; set; }
    [Key(4)] public ProfileInfo? ProfileInfo { get; set; }
}

[MessagePackObject]
public class EmoticonQ() : Protocol(ProtocolId.EmoticonQ), IEmoticonRequest
{
    [Key(1)] public int EmoticonId { get; set; }
}

[MessagePackObject]
public class EmoticonA() : Protocol(ProtocolId.EmoticonA), IEmoticonNotification
{
    [Key(1)] public int RemoteId { get; set; }
    [Key(2)] public int EmoticonId { get; set; }

    long IPlayerMessage.PlayerId { get => RemoteId; set => RemoteId = (int)value; }
}
