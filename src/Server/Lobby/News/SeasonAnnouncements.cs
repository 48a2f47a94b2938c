namespace Server;

/// <summary>Announces the end of a season to all players during its last hour, with a countdown.</summary>
sealed class SeasonAnnouncements(ServerTexts texts)
{
    /// <summary>
    /// The base for the numbers of these announcements. It is higher than the numbers of all others, so the two never collide.
    /// </summary>
    const int FirstNumber = 1_000_000;

    static readonly TimeSpan lastHour = TimeSpan.FromHours(1);

    /// <returns>
    /// The announcement, or null if no season is about to end. The monthly season takes precedence over the weekly one.
    /// </returns>
    public Announcement? Find(RequestContext visit) =>
        WorldRanking.Left(visit) is var month && month <= lastHour
            ? Tell(visit, month, SysMessageType.Ranking_WorldLastHourTitle, SysMessageType.Ranking_WorldLastHour)
        : Leagues.Left(visit) is var week && week <= lastHour
            ? Tell(visit, week, SysMessageType.Ranking_LeagueLastHourTitle, SysMessageType.Ranking_LeagueLastHour)
        : null;

    Announcement Tell(RequestContext visit, TimeSpan left, SysMessageType title, SysMessageType message)
    {
        var end = visit.Now + left;
        return new(
            FirstNumber + (int)(end - DateTimeOffset.UnixEpoch).TotalDays,
            texts.Find(title), texts.Find(message), end, texts.Find(SysMessageType.Ranking_EndsIn));
    }
}
