using Swingvale;
using SwingvaleTournament;

/// <summary>
/// A cup's bracket as the player sees it. Match 0 is the final, matches 1 and 2 are the semifinals, and 3 to 6 the quarterfinals.
/// The player's half is always on the left.
/// </summary>
public sealed class CupBracketState
{
    const int FirstQuarterfinal = 3;
    readonly TournamentUser?[] places;

    public CupBracketState(IReadOnlyList<TournamentUser?> users, long ownId)
    {
        places = [.. users];
        var half = places.Length / 2;
        if (Array.FindIndex(places, user => user?.RemoteId == ownId) >= half)
            places = [.. places[half..], .. places[..half]];
        LocalPlayer = Array.Find(places, user => user?.RemoteId == ownId);
    }

    public TournamentUser? LocalPlayer { get; }

    public static TournamentStep GetStep(int match) =>
        match >= FirstQuarterfinal ? TournamentStep.Quarter : match > 0 ? TournamentStep.Semi : TournamentStep.Final;

    /// <summary>
    /// Returns a player of a match, or <c>null</c> if no player has reached this place. <c>IsNobody</c> is true if the place
    /// stays empty, because all players who could have reached it were eliminated.
    /// </summary>
    /// <param name="side">0 for the upper player of the match, 1 for the lower one.</param>
    public (TournamentUser? User, bool IsNobody) GetPlayer(int match, int side)
    {
        if (places.Length == 0)
            return default;
        if (match >= FirstQuarterfinal)
            return (places[(match - FirstQuarterfinal) * 2 + side], false);
        var (first, count) = match == 0 ? (side * 4, 4) : ((match - 1) * 4 + side * 2, 2);
        var candidates = places[first..(first + count)];
        var found = Array.Find(candidates, user => user?.TournamentStep >= GetStep(match));
        var areAllOut = Array.TrueForAll(candidates, static user => user?.WinLose is WinLoseType.Lose or WinLoseType.Draw);
        return (found, found is null && areAllOut);
    }

    /// <summary>Returns how a match ended for one of its players, or <see cref="WinLoseType.None"/> if it hasn't ended.</summary>
    public static WinLoseType GetOutcome(TournamentUser user, int match)
    {
        if (user.TournamentStep > GetStep(match))
            return WinLoseType.Win;
        return user.State == TournamentUserState.End ? user.WinLose : WinLoseType.None;
    }
}
