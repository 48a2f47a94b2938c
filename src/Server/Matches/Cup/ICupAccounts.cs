using Swingvale;
using SwingvaleTournament;

namespace Server;

/// <summary>What cups ask of the players' accounts.</summary>
public interface ICupAccounts : IAccounts
{
    /// <summary>Uses up one of the balls that the player has in use: a cup's messages can't name them.</summary>
    void ThrowBall(long suid);

    /// <summary>Counts what the player did in a match of the cup.</summary>
    GameResultA Count(long suid, Verdict verdict, IGameResultQ? statistics);

    /// <summary>The cup is over for the player: uses up the fee, and pays the prize.</summary>
    TournamentResult Settle(long suid, CupReport report);

    /// <summary>No film that doubles a prize is over sooner.</summary>
    TimeSpan FilmLength { get; }

    /// <summary>The player has earned the prize a second time.</summary>
    DoubleRewardA Double(long suid, long prize);
}

/// <summary>How a cup ended for its player.</summary>
/// <param name="StadiumId">The cup's ballpark; each round of the masters has its own.</param>
/// <param name="Step">The player's last match.</param>
/// <param name="Outcome">Of that match.</param>
/// <param name="Entrance">The fee that this cup has used up.</param>
public sealed record CupReport(int StadiumId, TournamentStep Step, WinLoseType Outcome, Entrance Entrance)
{
    public bool IsWon => Step == TournamentStep.Final && Outcome == WinLoseType.Win;
}
