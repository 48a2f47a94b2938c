using SwingvaleTable;

namespace Server;

/// <summary>Stores the scores for the rankings separately, so that rankings don't load all accounts. Keeps old seasons.</summary>
sealed partial class AccountStore
{
    public List<RankingScore> FindStandings(Ranking ranking, DateTime begin)
    {
        lock (gate)
        {
            return database.Rows(
                "SELECT suid, points, country FROM standing WHERE ranking = $1 AND begin = $2", (long)ranking, begin.Ticks)
                .ConvertAll(static row => new RankingScore((long)row[0], (long)row[1], (string)row[2]));
        }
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
