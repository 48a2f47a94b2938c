namespace Server;

/// <summary>Announces the end of a league or world ranking season to all players in its last hour, with a countdown.</summary>
sealed class SeasonAnnouncements(LocalizedServerTexts texts)
{
    /// <summary>The base for the numbers of these announcements. All other announcements have lower numbers.</summary>
    const int FirstNumber = 1_000_000;

    static readonly TimeSpan lastHour = TimeSpan.FromHours(1);

    /// <summary>
    /// Returns the announcement, or null if no season ends within an hour. If both seasons do, only the end of the world ranking
    /// season is announced.
    /// </summary>
    public Announcement? Find(RequestContext context) =>
        WorldRanking.GetTimeLeft(context) is var month && month <= lastHour
            ? Announce(context, month, SysMessageType.Ranking_WorldLastHourTitle, SysMessageType.Ranking_WorldLastHour)
        : LeagueService.GetTimeLeft(context) is var week && week <= lastHour
            ? Announce(context, week, SysMessageType.Ranking_LeagueLastHourTitle, SysMessageType.Ranking_LeagueLastHour)
        : null;

    Announcement Announce(RequestContext context, TimeSpan left, SysMessageType title, SysMessageType message)
    {
        var end = context.Now + left;
        return new(
            FirstNumber + (int)(end - DateTimeOffset.UnixEpoch).TotalDays,
            texts.Find(title), texts.Find(message), end, texts.Find(SysMessageType.Ranking_EndsIn));
    }
}
