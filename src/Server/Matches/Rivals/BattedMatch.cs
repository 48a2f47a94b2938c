using SwingvaleTable;

namespace Server;

/// <summary>Somebody in a match that nobody watches.</summary>
/// <param name="Level">How well they bat.</param>
sealed record BattedPlayer(MatchBatter Batter, float Level)
{
    /// <summary>A person's, who bats like this however the match stands; none for a rival.</summary>
    public BattingHand? Hand { get; init; }

    /// <param name="limit">Highest ability that counts in this match.</param>
    public static BattedPlayer Of(TableManager tables, Entrant player, int? limit = null) =>
        new(player.BatterOf(tables, limit), player.Level);
}

/// <summary>A ball of a match that nobody watches.</summary>
/// <param name="Time">Seconds from the first pitch of the match to the end of this ball's turn.</param>
/// <param name="Striker">The number of the player who has batted it.</param>
/// <param name="Scores">Of all players after it.</param>
readonly record struct BattedBall(double Time, int Striker, RivalBall Ball, int[] Scores);

/// <summary>
/// A match between players of the server. All bat by the rules that hold for everybody, and as long as a person's match takes,
/// but at once. The same seed always brings the same balls.
/// </summary>
sealed class BattedMatch
{
    readonly List<BattedBall> balls = [];
    readonly IReadOnlyList<BattedPlayer> players;
    readonly RivalForm[] forms;
    readonly RivalBat[] bats;
    readonly double[] times;
    readonly int[] scores;
    readonly int goalScore;
    readonly Random random;

    BattedMatch(MatchHall hall, BaseballStadium park, IReadOnlyList<BattedPlayer> players, int seed)
    {
        (this.players, goalScore, Seed, random) = (players, park.GoalScore, seed, new Random(seed));
        var (pitcher, _) = park.DrawPitcher(hall.Tables, random.NextSingle());
        var power = Pitchers.PowerAgainst(players.Select(static player => player.Batter.Stats), hall.Tables.GameModifier);
        forms = [.. players.Select(player => new RivalForm(player.Level, random))];
        bats = [.. players.Select(player => new RivalBat(hall, random, park, player.Batter, pitcher, power))];
        times = [.. players.Select(_ => Rival.StartTime + random.NextDouble())];
        scores = [.. players.Select(_ => goalScore)];
    }

    public int Seed { get; }

    public IReadOnlyList<BattedBall> Balls => balls;

    /// <summary>By player, at the end.</summary>
    public IReadOnlyList<int> Scores => scores;

    /// <summary>Seconds until the match was over.</summary>
    public double Length { get; private set; }

    public static BattedMatch Play(MatchHall hall, BaseballStadium park, IReadOnlyList<BattedPlayer> players, int seed)
    {
        var match = new BattedMatch(hall, park, players, seed);
        while (match.FindNext() is { } striker)
            match.Bat(striker);
        return match;
    }

    /// <summary>How many levels better than their own those behind the first have batted, on average.</summary>
    public float Effort => forms.Skip(1).Average(static form => form.Effort);

    /// <returns>Whose turn begins next; null when the match is over.</returns>
    int? FindNext()
    {
        var standing = Enumerable.Range(0, players.Count).Where(player => scores[player] > 0).ToList();
        var next = standing.MinBy(player => times[player]);
        return standing.Count > 1 && times[next] < Match.GameTime.TotalSeconds ? next : null;
    }

    void Bat(int striker)
    {
        var lead = scores[striker] - scores[players[0].Hand is null ? 1 - striker : 0];
        var left = Match.GameTime.TotalSeconds - times[striker];
        var ball = bats[striker].Choose(players[striker].Hand ?? forms[striker].Next(lead, left));
        times[striker] += Rival.TimeOf(ball);
        Length = Math.Max(Length, times[striker]);
        if (ball.Points > 0)
        {
            RoyalePoints.Take(scores, striker, ball.Points, 2 * goalScore, (giver, part) =>
                TugOfWar.Guard(players[giver].Batter.Passives, part, random, []));
        }
        balls.Add(new(times[striker], striker, ball, [.. scores]));
    }
}
