using Swingvale;

/// <summary>What a game mode is made of. Play asks here and not for the mode, so that a new mode is a new row.</summary>
public sealed record ModeRules
{
    static readonly ModeRules local = new();

    static readonly ModeRules online = new()
    {
        IsOnline = true,
        TopGauge = "TopGaugePVP",
        Players = 2,
        HasBoostGauge = true,
        FillsBoost = true,
    };

    static readonly Dictionary<GameMode, ModeRules> all = new()
    {
        [GameMode.Single] = new()
        {
            Park = StadiumType.MegaJackpot,
            DrawsPitcher = true,
            Counting = BallCounting.Objects,
            HasFilms = false,
            ObjectsBreakAtOnce = true,
        },
        [GameMode.PVP] = online,
        [GameMode.Tournament] = online with { ThrowsBallInUse = true },
        [GameMode.BattleRoyale] = online with
        {
            TopGauge = "TopGaugeBattleRoyale",
            Players = 4,
            HasStatLimit = true,
            LosersLeave = true,
        },
        [GameMode.SkillTest] = new() { HasBoostGauge = true, FillsBoost = true },
        [GameMode.Tutorial] = new()
        {
            Park = StadiumType.Tutorial,
            DrawsPitcher = true,
            TopGauge = "TopGaugePVP",
            Players = 2,
            HasBoostGauge = true,
            HasBallItems = false,
            HasFilms = false,
            ObjectsBreakAtOnce = true,
            HasMissCalls = false,
            IsTaught = true,
        },
        [GameMode.Opening] = new()
        {
            TopGauge = "TopGaugeOpening",
            Counting = BallCounting.Mission,
            HasBallItems = false,
            HasMissCalls = false,
        },
        [GameMode.Challenge] = new()
        {
            Park = StadiumType.ChallengeMode,
            TopGauge = "TopGaugeChallenge",
            Counting = BallCounting.Run,
            HasBallItems = false,
            HasSkillCards = false,
            LendsBatter = true,
            HasPitchCycles = true,
        },
    };

    /// <summary>Those whose matches a server books on the player's account. What is played elsewhere is just for fun.</summary>
    public static IEnumerable<GameMode> Booked =>
        all.Where(static mode => mode.Value.IsOnline || mode.Value.Counting == BallCounting.Run).Select(static mode => mode.Key);

    public static ModeRules Of(GameMode mode) => all.GetValueOrDefault(mode, local);

    /// <summary>The mode's own kind of park; null where a screen or the mission has chosen one.</summary>
    public StadiumType? Park { get; init; }

    /// <summary>No server names the pitcher.</summary>
    public bool DrawsPitcher { get; init; }

    /// <summary>Pitches come in the table's cycles, one after the other.</summary>
    public bool HasPitchCycles { get; init; }

    /// <summary>The batter belongs to the mode, and is not the player's own.</summary>
    public bool LendsBatter { get; init; }

    /// <summary>The panel at the top of the display.</summary>
    public string TopGauge { get; init; } = "TopGaugeSingle";

    /// <summary>Those who bat, the local player among them.</summary>
    public int Players { get; init; } = 1;

    /// <summary>What one player wins, another loses.</summary>
    public bool HasOpponent => Players > 1;

    /// <summary>An opponent without points is out of the match.</summary>
    public bool LosersLeave { get; init; }

    /// <summary>Every step is reported to a server, which says how the match goes on.</summary>
    public bool IsOnline { get; init; }

    public BallCounting Counting { get; init; } = BallCounting.Match;

    public bool HasBoostGauge { get; init; }

    /// <summary>Good swings fill the gauge, and a full one announces a home run.</summary>
    public bool FillsBoost { get; init; }

    /// <summary>The room holds all batters to one highest ability.</summary>
    public bool HasStatLimit { get; init; }

    /// <summary>The player may throw in balls of their own.</summary>
    public bool HasBallItems { get; init; } = true;

    /// <summary>No message of the match names the ball: its server uses up the one that the account has in use.</summary>
    public bool ThrowsBallInUse { get; init; }

    public bool HasSkillCards { get; init; } = true;

    /// <summary>Great moments are shown as films.</summary>
    public bool HasFilms { get; init; } = true;

    /// <summary>Things in the park break on their own: no server speaks for them.</summary>
    public bool ObjectsBreakAtOnce { get; init; }

    /// <summary>A pitch that was let pass counts as a miss, and says so.</summary>
    public bool HasMissCalls { get; init; } = true;

    /// <summary>The coach says when the next turn comes, the same easy pitches come to all, and all bat by dragging.</summary>
    public bool IsTaught { get; init; }
}

/// <summary>What a batted ball is worth.</summary>
public enum BallCounting
{
    /// <summary>Points for the flight.</summary>
    Match,

    /// <summary>Points for what it strikes.</summary>
    Objects,

    /// <summary>Whether it is what the mission wants.</summary>
    Mission,

    /// <summary>Points at once, and the next ball comes.</summary>
    Run,
}
