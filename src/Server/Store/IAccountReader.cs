using SwingvaleTable;

namespace Server;

/// <summary>
/// Read access to the players' accounts. Requests change accounts only through their <see cref="RequestContext"/>, so that all
/// their changes are saved together.
/// </summary>
interface IAccountReader
{
    /// <returns>A copy of the account, or null if it doesn't exist.</returns>
    Account? Find(long suid);

    /// <returns>The player's ID, or null if the pass is unknown.</returns>
    long? FindByPass(string pass);

    long? FindByNickname(string nickname);

    /// <returns>The player's ID, or null if the sign-in isn't linked to an account.</returns>
    long? FindBySignIn(ExternalSignIn signIn);

    /// <param name="begin">The first day of the season, or the day of the challenge.</param>
    List<RankingScore> FindStandings(Ranking ranking, DateTime begin);
}
