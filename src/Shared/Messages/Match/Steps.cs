namespace Swingvale;

// The messages for the steps of a match that all players take together, such as loading. Names end in Q for messages from a
// player, and in A or All for messages from the server.

/// <summary>The data about a match that is about to start.</summary>
public interface IMatchStart : IMessage
{
    /// <summary>The pitcher's ID, or 0 if the game mode has its own pitcher.</summary>
    int PitcherId { get; }

    /// <summary>The pitcher's difficulty, or 0 if the game doesn't show it.</summary>
    int PitcherDifficulty { get; }

    /// <summary>The pitcher's strength, which reduces the speed of hits. If it is 0, it depends on the batter.</summary>
    int BallPower { get; }

    /// <summary>The sequence of pitches, or null if the game chooses them.</summary>
    List<PitchingBallData>? PitchingBalls { get; }

    /// <summary>The maximum duration of the match, or zero if it has no limit.</summary>
    TimeSpan GameTime { get; }
}

public interface ILoadingEndQ : IMessage;

public interface ILoadingEndA : IPlayerMessage;

public interface ILoadingEndAll : IMessage;

public interface IGameStartQ : IMessage;

public interface IGameStartA : IPlayerMessage
{
    /// <summary>Whether the server plays for this player.</summary>
    bool BotCheck { get; set; }
}

public interface IGameStartAll : IMessage
{
    List<SkillObject>? SkillObjects { get; set; }
}

public interface IGameEndQ : IMessage;

public interface IGameEndAll : IMessage
{
    /// <summary>The winner's ID, or -1 for a draw.</summary>
    long WinnerId { get; set; }
}

/// <summary>The player's statistics from the match. The message also requests the result.</summary>
public interface IGameResultQ : IMessage
{
    /// <summary>The distance of the longest hit, in feet.</summary>
    float HitDistance { get; set; }

    /// <summary>The length of the longest series of home runs.</summary>
    int Combo { get; set; }

    /// <summary>The length of the longest series of critical hits.</summary>
    int Critical { get; set; }

    Dictionary<AchievementType, int>? AchievementCounts { get; set; }

    Dictionary<QuestType, int>? QuestCounts { get; set; }
}

public interface IEmoticonQ : IMessage
{
    int EmoticonId { get; set; }
}

public interface IEmoticonA : IPlayerMessage
{
    int EmoticonId { get; set; }
}
