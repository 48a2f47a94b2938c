using Swingvale;
using SwingvaleTournament;

namespace Server;

/// <summary>
/// Eight entrants and the seven matches between them: 0 is the final, 1 and 2 the semifinals, 3 to 6 the quarterfinals. The
/// winners of matches 2n + 1 and 2n + 2 meet in match n. A draw puts both out, so that somebody may have nobody to play.
/// </summary>
public sealed class CupBracket
{
    public const int Places = 8, Matches = 7;

    /// <summary>Stands for an entrant where nobody can come any more.</summary>
    public const int Nobody = -1;

    const int FirstQuarterfinal = 3;

    readonly int?[] winners = new int?[Matches];
    readonly bool[] begun = new bool[Matches];
    readonly TournamentUser?[] users = new TournamentUser?[Places];

    public IReadOnlyList<TournamentUser?> Users => users;

    public static TournamentStep StepOf(int match) =>
        match >= FirstQuarterfinal ? TournamentStep.Quarter : match > 0 ? TournamentStep.Semi : TournamentStep.Final;

    /// <summary>For the first of the two who have played.</summary>
    public static WinLoseType OutcomeOf(IReadOnlyList<int> scores) => scores[0].CompareTo(scores[1]) switch
    {
        0 => WinLoseType.Draw,
        > 0 => WinLoseType.Win,
        _ => WinLoseType.Lose,
    };

    /// <summary>The same end for the other side.</summary>
    public static WinLoseType Opposite(WinLoseType outcome) => outcome switch
    {
        WinLoseType.Win => WinLoseType.Lose,
        WinLoseType.Lose => WinLoseType.Win,
        _ => outcome,
    };

    public void Join(int place, UserSlimInfo player) => users[place] = new()
    {
        RemoteId = (int)player.PlayerId,
        Nickname = player.Nickname,
        PhotoUrl = player.PhotoUrl,
        Country = player.Country,
        TournamentStep = TournamentStep.Quarter,
        State = TournamentUserState.Ready,
    };

    /// <summary>The match where this entrant plays next; null for one who is out, or has won the cup.</summary>
    public int? NextOf(int entrant)
    {
        if (users[entrant] is not { State: not TournamentUserState.End } user)
            return null;
        var match = FirstQuarterfinal + entrant / 2;
        for (var step = TournamentStep.Quarter; step < user.TournamentStep; step++)
            match = (match - 1) / 2;
        return match;
    }

    /// <summary>Both sides of a match, <see cref="Nobody"/> among them; null while one is still played for.</summary>
    public (int First, int Second)? PairOf(int match)
    {
        if (match >= FirstQuarterfinal)
            return ((match - FirstQuarterfinal) * 2, (match - FirstQuarterfinal) * 2 + 1);
        return winners[match * 2 + 1] is { } first && winners[match * 2 + 2] is { } second ? (first, second) : null;
    }

    /// <summary>Matches whose sides are known and that nobody has begun.</summary>
    public IEnumerable<int> Ready => Enumerable.Range(0, Matches).Where(match => !begun[match] && PairOf(match) is not null);

    public void Begin(int match)
    {
        begun[match] = true;
        foreach (var user in UsersOf(match))
            user.State = TournamentUserState.Battle;
    }

    /// <param name="first">How the match ended for its first side.</param>
    public void End(int match, WinLoseType first)
    {
        var (one, other) = PairOf(match)!.Value;
        winners[match] = first switch { WinLoseType.Win => one, WinLoseType.Lose => other, _ => Nobody };
        Mark(one, match, first);
        Mark(other, match, Opposite(first));
    }

    /// <summary>Entrants with nobody to play go on without a match.</summary>
    /// <returns>Whether this match is such a one.</returns>
    public bool PassBy(int match)
    {
        var (first, second) = PairOf(match)!.Value;
        if (first != Nobody && second != Nobody)
            return false;
        begun[match] = true;
        winners[match] = Math.Max(first, second);
        Mark(winners[match]!.Value, match, WinLoseType.Win);
        return true;
    }

    IEnumerable<TournamentUser> UsersOf(int match)
    {
        var (first, second) = PairOf(match)!.Value;
        return new[] { first, second }.Where(static entrant => entrant != Nobody).Select(entrant => users[entrant]!);
    }

    void Mark(int entrant, int match, WinLoseType outcome)
    {
        if (entrant == Nobody)
            return;
        var user = users[entrant]!;
        var goesOn = outcome == WinLoseType.Win && match > 0;
        user.WinLose = outcome;
        user.State = goesOn ? TournamentUserState.Ready : TournamentUserState.End;
        user.TournamentStep = StepOf(match) + (goesOn ? 1 : 0);
    }
}
