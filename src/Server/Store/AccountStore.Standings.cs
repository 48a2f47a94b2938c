using SwingvaleTable;

namespace Server;

/// <summary>
/// What all players have in the rankings, so that nobody has to open every account for it. It is still known when an account has
/// begun its next day or season.
/// </summary>
sealed partial class AccountStore
{
    public List<Standing> FindStandingsInChallenge(DateTime day) => FindStandings(
        "SELECT suid, points, country FROM standing WHERE ranking = $1 AND begin = $2", (long)Ranking.Challenge, day.Ticks);

    /// <summary>
    /// Whoever has played in the season before, and is still to come in this one, has what that one's end has left them.
    /// </summary>
    /// <param name="kept">The trophies that such an end leaves somebody at most.</param>
    public List<Standing> FindStandingsInWorld(DateTime season, int kept) => FindStandings(
        // max() chooses the row that the other columns come from
        """
        SELECT suid, CASE begin WHEN $2 THEN points ELSE min(points, $4) END, country, max(begin) FROM standing
        WHERE ranking = $1 AND begin IN ($2, $3) GROUP BY suid
        """,
        (long)Ranking.World, season.Ticks, season.AddMonths(-1).Ticks, (long)kept);

    List<Standing> FindStandings(string sql, params ReadOnlySpan<object> values)
    {
        lock (gate)
            return database.Rows(sql, values).ConvertAll(static row => new Standing((long)row[0], (long)row[1], (string)row[2]));
    }

    void WriteStandings(Account account)
    {
        Write(Ranking.World, account.World.Date, account.Parks.AllTrophies);
        var challenge = account.Modes.Challenge;
        Write(Ranking.Challenge, challenge.Date, challenge.BestPoint);
        if (challenge.Finished is { } last)
            Write(Ranking.Challenge, last.Date, last.Point);

        void Write(Ranking ranking, DateTime begin, long points) => database.Run(
            """
            INSERT INTO standing (ranking, begin, suid, points, country) VALUES ($1, $2, $3, $4, $5)
            ON CONFLICT DO UPDATE SET points = excluded.points, country = excluded.country
            WHERE points <> excluded.points OR country <> excluded.country
            """,
            (long)ranking, begin.Ticks, account.Suid, points, account.Profile.Country);
    }
}
