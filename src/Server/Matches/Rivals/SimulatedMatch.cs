using SwingvaleTable;

namespace Server;

sealed record SimulatedMatchPlayer(MatchBatter Batter, float Level)
{
    /// <summary>A fixed accuracy, or null for a bot whose accuracy depends on the score.</summary>
    public BattingAccuracy? FixedSkill { get; init; }

    /// <param name="limit">The highest value of each ability in this match, or null for no limit.</param>
    public static SimulatedMatchPlayer Of(TableManager tables, Entrant player, int? limit = null) =>
        new(player.BatterOf(tables, limit), player.Level);
}

/// <summary>A pitch in a simulated match, with its result.</summary>
/// <param name="Time">Seconds from the start of the match to the end of the turn.</param>
/// <param name="Striker">The index of the player who batted.</param>
/// <param name="Scores">The scores of all players after the ball.</param>
readonly record struct SimulatedMatchTurn(double Time, int Striker, BotBattingResult Ball, int[] Scores);

/// <summary>
/// A match between bots that is calculated without waiting. The rules are those of a real match, but there are no objects with
/// skills. With the same players, the same seed always gives the same match.
/// </summary>
sealed class SimulatedMatch
{
    readonly List<SimulatedMatchTurn> balls = [];
    readonly IReadOnlyList<SimulatedMatchPlayer> players;
    readonly BotAccuracyVariation[] accuracies;
    readonly BotBatter[] batters;
    readonly double[] times;
    readonly int[] scores;
    readonly int goalScore;
    readonly Random random;

    SimulatedMatch(MatchServices services, BaseballStadium park, IReadOnlyList<SimulatedMatchPlayer> players, int seed)
    {
        (this.players, goalScore, Seed, random) = (players, park.GoalScore, seed, new Random(seed));
        var (pitcher, _) = park.DrawPitcher(services.Tables, random.NextSingle());
        var power = PitcherExtensions.CalculatePower(
            players.Select(static player => player.Batter.Stats), services.Tables.GameModifier);
        accuracies = [.. players.Select(player => new BotAccuracyVariation(player.Level, random))];
        batters = [.. players.Select(player => new BotBatter(services, random, park, player.Batter, pitcher, power))];
        times = [.. players.Select(_ => BotPlayer.StartTime + random.NextDouble())];
        scores = [.. players.Select(_ => goalScore)];
    }

    public int Seed { get; }

    public IReadOnlyList<SimulatedMatchTurn> Balls => balls;

    /// <summary>The final scores, by index of the player.</summary>
    public IReadOnlyList<int> Scores => scores;

    /// <summary>The time that the match would take if it was played, in seconds.</summary>
    public double Length { get; private set; }

    public static SimulatedMatch Play(
        MatchServices services, BaseballStadium park, IReadOnlyList<SimulatedMatchPlayer> players, int seed)
    {
        var match = new SimulatedMatch(services, park, players, seed);
        while (match.FindNext() is { } striker)
            match.Bat(striker);
        return match;
    }

    /// <summary>How many levels better than their own skill the first player's opponents played on average.</summary>
    public float Effort => accuracies.Skip(1).Average(static form => form.Effort);

    /// <summary>Returns the index of the player whose turn comes next, or null if the match is over.</summary>
    int? FindNext()
    {
        var standing = Enumerable.Range(0, players.Count).Where(player => scores[player] > 0).ToList();
        var next = standing.MinBy(player => times[player]);
        return standing.Count > 1 && times[next] < Match.GameTime.TotalSeconds ? next : null;
    }

    void Bat(int striker)
    {
        var lead = scores[striker] - scores[players[0].FixedSkill is null ? 1 - striker : 0];
        var left = Match.GameTime.TotalSeconds - times[striker];
        var ball = batters[striker].SimulateBall(players[striker].FixedSkill ?? accuracies[striker].Next(lead, left));
        times[striker] += BotPlayer.GetTurnLength(ball);
        Length = Math.Max(Length, times[striker]);
        if (ball.Points > 0)
        {
            RoyaleScoring.Transfer(scores, striker, ball.Points, 2 * goalScore, (giver, part) =>
                TwoPlayerScoring.ProtectPoints(players[giver].Batter.Passives, part, random, []));
        }
        balls.Add(new(times[striker], striker, ball, [.. scores]));
    }
}
