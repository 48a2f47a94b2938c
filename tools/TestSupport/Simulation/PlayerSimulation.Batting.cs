using Server;
using Swingvale;
using SwingvaleTable;

/// <summary>Simulates matches by the rules of the game, with the player's own cards and accuracy.</summary>
public sealed partial class PlayerSimulation
{
    /// <summary>Time before the end of a match at which to check who leads and by how much, in seconds.</summary>
    const double LastSeconds = 15;

    readonly MatchServices services;
    readonly List<PlayedMatch> matches = [];

    /// <summary>All matches against opponents, in order.</summary>
    public IReadOnlyList<PlayedMatch> Matches => matches;

    /// <summary>Simulates a match and records its result. The first entrant is the player of this simulation.</summary>
    SimulatedMatch Bat(string mode, BaseballStadium park, params IReadOnlyList<Entrant> entrants)
    {
        int? limit = park.LimitStatus > 0 ? park.LimitStatus : null;
        var players = entrants.Select(player => SimulatedMatchPlayer.Of(Tables, player, limit)).ToList();
        players[0] = players[0] with { FixedSkill = Profile.BattingSkill };
        var match = SimulatedMatch.Play(services, park, players, random.Next());
        var late = match.Balls.LastOrDefault(ball => ball.Time <= Server.Match.GameTime.TotalSeconds - LastSeconds).Scores;
        matches.Add(new(
            Day, mode, park.StadiumId, IsAhead(match.Scores), late is not null && IsClose(match, late),
            late is not null && IsAhead(late)));
        return match;
    }

    static bool IsAhead(IReadOnlyList<int> scores) => scores[0] > scores.Skip(1).Max();

    static bool IsClose(SimulatedMatch match, int[] scores)
    {
        var homeruns = match.Balls.Where(ball => ball.Ball.ResultType >= (int)BallResultType.Homerun).ToList();
        if (scores[0] == 0 || scores.Count(score => score > 0) < 2 || homeruns.Count == 0)
            return false;
        // A home run adds its points to the batter's score, and takes the same number from the opponents in equal parts.
        var turns = homeruns.Average(ball => ball.Ball.Points) * (1 + (1.0 / (scores.Length - 1)));
        return Math.Abs(scores[0] - scores.Skip(1).Max()) < turns;
    }
}
