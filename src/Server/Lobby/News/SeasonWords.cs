namespace Server;

/// <summary>In a season's last hour everybody who plays is told of it, with a countdown.</summary>
sealed class SeasonWords(ServerTexts texts)
{
    /// <summary>Above the numbers of all other words, so that none of them is taken for one of these.</summary>
    const int FirstNumber = 1_000_000;

    static readonly TimeSpan lastHour = TimeSpan.FromHours(1);

    /// <returns>None while no season ends. A month's end weighs more than a week's.</returns>
    public Announcement? Find(Visit visit) =>
        WorldRanking.Left(visit) is var month && month <= lastHour
            ? Tell(visit, month, SysMessageType.Ranking_WorldLastHourTitle, SysMessageType.Ranking_WorldLastHour)
        : Leagues.Left(visit) is var week && week <= lastHour
            ? Tell(visit, week, SysMessageType.Ranking_LeagueLastHourTitle, SysMessageType.Ranking_LeagueLastHour)
        : null;

    Announcement Tell(Visit visit, TimeSpan left, SysMessageType title, SysMessageType message)
    {
        var end = visit.Now + left;
        return new(
            FirstNumber + (int)(end - DateTimeOffset.UnixEpoch).TotalDays,
            texts.Find(title), texts.Find(message), end, texts.Find(SysMessageType.Ranking_EndsIn));
    }
}
