namespace Swingvale;

// The steps of a match, which all players take together. Q is what a player sends, A what the server answers, All what
// everybody gets.

/// <summary>A match is about to begin, and this is what it is made of. Modes leave out what they don't need.</summary>
public interface IMatchStart : IMessage
{
    /// <summary>0 where the mode has a pitcher of its own.</summary>
    int PitcherId => 0;

    /// <summary>From 1.</summary>
    int PitcherDifficulty => 0;

    /// <summary>The pitcher's strength, which takes speed from hits; 0 for one who is as strong as the batter.</summary>
    int BallPower => 0;

    List<PitchingBallData>? PitchingBalls => null;

    /// <summary>How long the server lets the match last.</summary>
    TimeSpan GameTime => default;
}

public interface ILoadingEndQ : IMessage;

public interface ILoadingEndA : IOfPlayer;

public interface ILoadingEndAll : IMessage;

public interface IGameStartQ : IMessage;

public interface IGameStartA : IOfPlayer
{
    /// <summary>The server plays for this player.</summary>
    bool BotCheck { get; set; }
}

public interface IGameStartAll : IMessage
{
    List<SkillObject>? SkillObjects { get; set; }
}

public interface IGameEndQ : IMessage;

public interface IGameEndAll : IMessage
{
    /// <summary>-1 for a draw.</summary>
    long WinnerId { get; set; }
}

/// <summary>A player's own count of the match; it asks for the result.</summary>
public interface IGameResultQ : IMessage
{
    /// <summary>In feet.</summary>
    float HitDistance { get; set; }

    /// <summary>Home runs in a row.</summary>
    int Combo { get; set; }

    /// <summary>Critical hits in a row.</summary>
    int Critical { get; set; }

    Dictionary<AchievementType, int>? AchievementCounts { get; set; }

    Dictionary<QuestType, int>? QuestCounts { get; set; }
}

public interface IEmoticonQ : IMessage
{
    int EmoticonId { get; set; }
}

public interface IEmoticonA : IOfPlayer
{
    int EmoticonId { get; set; }
}
