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

    /// <param name="side">0 for the upper player of the match, 1 for the lower one.</param>
    /// <returns>The player, or <c>null</c> if there is none, and whether the position will stay empty.</returns>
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

    /// <summary>Returns how the given match ended for a player who took part in it.</summary>
    public static WinLoseType GetOutcome(TournamentUser user, int match)
    {
        if (user.TournamentStep > GetStep(match))
            return WinLoseType.Win;
        return user.State == TournamentUserState.End ? user.WinLose : WinLoseType.None;
    }
}
