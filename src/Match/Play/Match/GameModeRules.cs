using Swingvale;

/// <summary>The rules of a game mode. Most code checks them instead of the mode itself.</summary>
public sealed record GameModeRules
{
    static readonly GameModeRules local = new();

    static readonly GameModeRules online = new()
    {
        IsOnline = true,
        TopGauge = "TopGaugePVP",
        Players = 2,
        HasBoostGauge = true,
        CanFillBooster = true,
    };

    static readonly Dictionary<GameMode, GameModeRules> all = new()
    {
        [GameMode.Single] = new()
        {
            ParkType = StadiumType.MegaJackpot,
            HasRandomPitcher = true,
            ScoringMode = ScoringMethod.Objects,
            HasCutScenes = false,
            ObjectsBreakAtOnce = true,
        },
        [GameMode.PVP] = online,
        [GameMode.Tournament] = online with { IsSelectedBallUsed = true },
        [GameMode.BattleRoyale] = online with
        {
            TopGauge = "TopGaugeBattleRoyale",
            Players = 4,
            HasStatLimit = true,
            HasElimination = true,
        },
        [GameMode.SkillTest] = new() { HasBoostGauge = true, CanFillBooster = true },
        [GameMode.Tutorial] = new()
        {
            ParkType = StadiumType.Tutorial,
            HasRandomPitcher = true,
            TopGauge = "TopGaugePVP",
            Players = 2,
            HasBoostGauge = true,
            HasBallItems = false,
            HasCutScenes = false,
            ObjectsBreakAtOnce = true,
            HasMissCalls = false,
            IsTutorial = true,
        },
        [GameMode.Opening] = new()
        {
            TopGauge = "TopGaugeOpening",
            ScoringMode = ScoringMethod.Mission,
            HasBallItems = false,
            HasMissCalls = false,
        },
        [GameMode.Challenge] = new()
        {
            ParkType = StadiumType.ChallengeMode,
            TopGauge = "TopGaugeChallenge",
            ScoringMode = ScoringMethod.Challenge,
            HasBallItems = false,
            HasSkillCards = false,
            HasFixedBatter = true,
            HasPitchCycles = true,
        },
    };

    /// <summary>The modes whose results a match server saves to the player's account.</summary>
    public static IEnumerable<GameMode> SavedModes =>
        all.Where(static mode => mode.Value.IsOnline || mode.Value.ScoringMode == ScoringMethod.Challenge)
            .Select(static mode => mode.Key);

    public static GameModeRules Of(GameMode mode) => all.GetValueOrDefault(mode, local);

    /// <summary>The type of ballpark that the mode always uses, or null if the ballpark varies.</summary>
    public StadiumType? ParkType { get; init; }

    public bool HasRandomPitcher { get; init; }

    /// <summary>Whether the pitches follow fixed sequences from a table.</summary>
    public bool HasPitchCycles { get; init; }

    /// <summary>Whether the player must choose one of a few batters, which change daily.</summary>
    public bool HasFixedBatter { get; init; }

    /// <summary>The name of the panel at the top of the HUD.</summary>
    public string TopGauge { get; init; } = "TopGaugeSingle";

    /// <summary>Number of players, including the local one.</summary>
    public int Players { get; init; } = 1;

    /// <summary>Whether the player has opponents, who lose the points that the player wins.</summary>
    public bool HasOpponent => Players > 1;

    /// <summary>Whether opponents without points are out of the match.</summary>
    public bool HasElimination { get; init; }

    /// <summary>Whether each step is reported to a server, which decides how the match continues.</summary>
    public bool IsOnline { get; init; }

    public ScoringMethod ScoringMode { get; init; } = ScoringMethod.Match;

    public bool HasBoostGauge { get; init; }

    public bool CanFillBooster { get; init; }

    public bool HasStatLimit { get; init; }

    public bool HasBallItems { get; init; } = true;

    /// <summary>Whether the game saves each selected ball to the account, because the match server reads it there.</summary>
    public bool IsSelectedBallUsed { get; init; }

    public bool HasSkillCards { get; init; } = true;

    public bool HasCutScenes { get; init; } = true;

    /// <summary>Whether objects break as soon as they are hit. Otherwise, the server must confirm the hit first.</summary>
    public bool ObjectsBreakAtOnce { get; init; }

    /// <summary>Whether the game shows a miss when the batter lets a pitch pass.</summary>
    public bool HasMissCalls { get; init; } = true;

    /// <summary>Whether this is the tutorial, in which the coach explains each step and all pitches are easy.</summary>
    public bool IsTutorial { get; init; }
}

public enum ScoringMethod
{
    /// <summary>A ball earns points for its distance. Home runs earn more, for example for the objects that they hit.</summary>
    Match,

    /// <summary>A ball only earns points for the objects that it hits.</summary>
    Objects,

    /// <summary>A ball earns no points. It either fulfils the goal of the current mission or not.</summary>
    Mission,

    /// <summary>A ball earns points for its distance and for home runs. The next turn starts before the ball lands.</summary>
    Challenge,
}
