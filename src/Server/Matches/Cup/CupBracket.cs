using Swingvale;
using SwingvaleTournament;

namespace Server;

/// <summary>
/// The bracket of a cup with eight players. Match 0 is the final, 1 and 2 are the semifinals, and 3 to 6 are the quarterfinals.
/// The winners of matches 2n + 1 and 2n + 2 meet in match n. A draw eliminates both players, so the next match may lack a player.
/// </summary>
public sealed class CupBracket
{
    public const int Places = 8, Matches = 7;

    /// <summary>Stands for a player who is missing in a match, because a draw has eliminated both candidates.</summary>
    public const int NoPlayer = -1;

    const int FirstQuarterfinal = 3;

    readonly int?[] winners = new int?[Matches];
    readonly bool[] started = new bool[Matches];
    readonly TournamentUser?[] users = new TournamentUser?[Places];

    public IReadOnlyList<TournamentUser?> Users => users;

    public static TournamentStep StepOf(int match) =>
        match >= FirstQuarterfinal ? TournamentStep.Quarter : match > 0 ? TournamentStep.Semi : TournamentStep.Final;

    /// <summary>Returns the outcome of a match for the first of its two players.</summary>
    public static WinLoseType OutcomeOf(IReadOnlyList<int> scores) => scores[0].CompareTo(scores[1]) switch
    {
        0 => WinLoseType.Draw,
        > 0 => WinLoseType.Win,
        _ => WinLoseType.Lose,
    };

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

    /// <summary>Returns the current or next match of a player, or null if the player is eliminated or has won the cup.</summary>
    public int? FindNextMatch(int entrant)
    {
        if (users[entrant] is not { State: not TournamentUserState.End } user)
            return null;
        var match = FirstQuarterfinal + entrant / 2;
        for (var step = TournamentStep.Quarter; step < user.TournamentStep; step++)
            match = (match - 1) / 2;
        return match;
    }

    /// <summary>Returns both players of a match, or null if one isn't known yet. Either can be <see cref="NoPlayer"/>.</summary>
    public (int First, int Second)? FindPlayers(int match)
    {
        if (match >= FirstQuarterfinal)
            return ((match - FirstQuarterfinal) * 2, (match - FirstQuarterfinal) * 2 + 1);
        return winners[match * 2 + 1] is { } first && winners[match * 2 + 2] is { } second ? (first, second) : null;
    }

    /// <summary>The matches that can start: both players are known, and the match hasn't been started yet.</summary>
    public IEnumerable<int> ReadyMatches =>
        Enumerable.Range(0, Matches).Where(match => !started[match] && FindPlayers(match) is not null);

    public void Begin(int match)
    {
        started[match] = true;
        foreach (var user in UsersOf(match))
            user.State = TournamentUserState.Battle;
    }

    /// <param name="first">The outcome for the first player of the match.</param>
    public void End(int match, WinLoseType first)
    {
        var (one, other) = FindPlayers(match)!.Value;
        winners[match] = first switch { WinLoseType.Win => one, WinLoseType.Lose => other, _ => NoPlayer };
        SetOutcome(one, match, first);
        SetOutcome(other, match, Opposite(first));
    }

    /// <summary>Skips a match and returns true if a player is missing. The other player, if any, wins without playing.</summary>
    public bool TrySkip(int match)
    {
        var (first, second) = FindPlayers(match)!.Value;
        if (first != NoPlayer && second != NoPlayer)
            return false;
        started[match] = true;
        winners[match] = Math.Max(first, second);
        SetOutcome(winners[match]!.Value, match, WinLoseType.Win);
        return true;
    }

    IEnumerable<TournamentUser> UsersOf(int match)
    {
        var (first, second) = FindPlayers(match)!.Value;
        return new[] { first, second }.Where(static entrant => entrant != NoPlayer).Select(entrant => users[entrant]!);
    }

    void SetOutcome(int entrant, int match, WinLoseType outcome)
    {
        if (entrant == NoPlayer)
            return;
        var user = users[entrant]!;
        var advances = outcome == WinLoseType.Win && match > 0;
        user.WinLose = outcome;
        user.State = advances ? TournamentUserState.Ready : TournamentUserState.End;
        user.TournamentStep = StepOf(match) + (advances ? 1 : 0);
    }
}
