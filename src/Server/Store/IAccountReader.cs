using SwingvaleTable;

namespace Server;

/// <summary>
/// Read access to the players' accounts. Requests change accounts only through their <see cref="RequestContext"/>, so that all
/// their changes are saved together.
/// </summary>
interface IAccountReader
{
    /// <summary>Returns a copy of the account, or null if it doesn't exist.</summary>
    Account? Find(long suid);

    /// <summary>Returns the ID of the player with this secret login ID, or null if there is none.</summary>
    long? FindByPass(string pass);

    long? FindByNickname(string nickname);

    /// <summary>Returns the ID of the player who uses this sign-in, or null if it isn't linked to an account.</summary>
    long? FindBySignIn(ExternalSignIn signIn);

    /// <summary>Returns the scores of all players in a ranking.</summary>
    /// <param name="begin">The first day of the season, or the day of the challenge.</param>
    List<RankingScore> FindStandings(Ranking ranking, DateTime begin);
}
