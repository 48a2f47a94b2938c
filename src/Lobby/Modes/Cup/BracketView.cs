using Swingvale;
using SwingvaleTournament;

/// <summary>
/// Who stands where in a bracket. Matches are numbered as they are shown: 0 the final, 1 and 2 the semifinals, 3 to 6 the
/// quarterfinals; the player's own half is always the left one.
/// </summary>
public sealed class BracketView
{
    const int FirstQuarterfinal = 3;
    readonly TournamentUser?[] places;

    public BracketView(IReadOnlyList<TournamentUser?> users, long ownId)
    {
        places = [.. users];
        var half = places.Length / 2;
        if (Array.FindIndex(places, user => user?.RemoteId == ownId) >= half)
            places = [.. places[half..], .. places[..half]];
        Own = Array.Find(places, user => user?.RemoteId == ownId);
    }

    public TournamentUser? Own { get; }

    public static TournamentStep StepOf(int match) =>
        match >= FirstQuarterfinal ? TournamentStep.Quarter : match > 0 ? TournamentStep.Semi : TournamentStep.Final;

    /// <param name="side">0 or 1.</param>
    /// <returns>Who plays there, if that is known; and whether nobody can come any more.</returns>
    public (TournamentUser? User, bool IsNobody) At(int match, int side)
    {
        if (places.Length == 0)
            return default;
        if (match >= FirstQuarterfinal)
            return (places[(match - FirstQuarterfinal) * 2 + side], false);
        var (first, count) = match == 0 ? (side * 4, 4) : ((match - 1) * 4 + side * 2, 2);
        var candidates = places[first..(first + count)];
        var found = Array.Find(candidates, user => user?.TournamentStep >= StepOf(match));
        var areAllOut = Array.TrueForAll(candidates, static user => user?.WinLose is WinLoseType.Lose or WinLoseType.Draw);
        return (found, found is null && areAllOut);
    }

    /// <summary>How a match ended for somebody in it.</summary>
    public static WinLoseType MarkOf(TournamentUser user, int match)
    {
        if (user.TournamentStep > StepOf(match))
            return WinLoseType.Win;
        return user.State == TournamentUserState.End ? user.WinLose : WinLoseType.None;
    }
}
