namespace Swingvale;

// The messages of a match, from loading to the result, except those about turns. Players send requests and reports. The server
// sends notifications. The names of classes for requests and reports end in Q, and those for notifications in A or All.

/// <summary>The data about a match that is about to start.</summary>
public interface IMatchStart : IMessage
{
    /// <summary>The pitcher's ID, or 0 if the game mode has its own pitcher.</summary>
    int PitcherId { get; }

    /// <summary>The pitcher's difficulty, or 0 if the game doesn't show it.</summary>
    int PitcherDifficulty { get; }

    /// <summary>The pitcher's strength, which slows down hits. If 0, the game calculates it from the batter's stats.</summary>
    int BallPower { get; }

    /// <summary>The sequence of pitches, or null if the game chooses them.</summary>
    List<PitchingBallData>? PitchingBalls { get; }

    /// <summary>The time after which no new turns start, or zero if the game mode doesn't use this limit.</summary>
    TimeSpan GameTime { get; }
}

public interface ILoadingEndReport : IMessage;

public interface IPlayerLoadedNotification : IPlayerMessage;

public interface IAllPlayersLoadedNotification : IMessage;

public interface IGameStartRequest : IMessage;

public interface IPlayerReadyNotification : IPlayerMessage
{
    /// <summary>Whether the server plays for this player.</summary>
    bool BotCheck { get; set; }
}

public interface IGameStartNotification : IMessage
{
    List<SkillObject>? SkillObjects { get; set; }
}

public interface IGameEndRequest : IMessage;

public interface IGameEndNotification : IMessage
{
    /// <summary>The winner's ID, or -1 for a draw. Always 0 in a battle royale.</summary>
    long WinnerId { get; set; }
}

/// <summary>The player's statistics from the match. The message also requests the result.</summary>
public interface IGameResultRequest : IMessage
{
    /// <summary>The distance of the longest home run in feet, or 0 if there was none.</summary>
    float HitDistance { get; set; }

    /// <summary>The length of the longest series of home runs.</summary>
    int Combo { get; set; }

    /// <summary>The length of the longest series of critical hits. A hit that isn't a home run ends the series.</summary>
    int Critical { get; set; }

    Dictionary<AchievementType, int>? AchievementCounts { get; set; }

    Dictionary<QuestType, int>? QuestCounts { get; set; }
}

public interface IEmoticonRequest : IMessage
{
    int EmoticonId { get; set; }
}

public interface IEmoticonNotification : IPlayerMessage
{
    int EmoticonId { get; set; }
}
