using System.Globalization;
using Microsoft.Extensions.Logging;

namespace Server;

/// <summary>
/// Takes care of the accounts database in the background: makes backups, repairs damage, and announces
/// storage problems to the players.
/// </summary>
sealed class DatabaseMaintenance : IDisposable
{
    static readonly TimeSpan round = TimeSpan.FromMinutes(1);

    readonly LobbyServices hall;
    readonly Sessions sessions;
    readonly MonotonicClock clock;
    readonly ServerTexts texts;
    readonly ILogger log;
    readonly ITimer rounds;
    int failures;

    public DatabaseMaintenance(LobbyServices hall, Sessions sessions, MonotonicClock clock, ServerTexts texts, ILogger log)
    {
        (this.hall, this.sessions, this.clock, this.texts, this.log) = (hall, sessions, clock, texts, log);
        TellOfMended();
        rounds = clock.CreateTimer(_ => GoRound(), null, TimeSpan.Zero, round);
    }

    /// <summary>
    /// Handles an exception from a request: repairs the database if it is damaged, or warns the players if the disk is full.
    /// </summary>
    public void HandleFailure(Exception error)
    {
        try
        {
            if (Database.IsDamage(error) && hall.Store.Repair())
                TellOfMended();
        }
        catch (Exception trouble) when (Database.IsStorageError(trouble))
        {
            error = trouble;
        }
        if (Database.IsStorageError(error) && Interlocked.Increment(ref failures) == 1)
            Tell(SysMessageType.Operation_DiskTrouble, texts.Find(SysMessageType.Operation_SaveFails), isUrgent: true);
    }

    public void Dispose()
    {
        rounds.Dispose();
        GoRound(isLast: true);
    }

    void GoRound(bool isLast = false)
    {
        try
        {
            if (hall.Store.EmptyJournalIfReplaced())
            {
                // The accounts file was replaced by another one, such as a newer copy from another
                // computer. The next start loads it.
                sessions.EndAll();
                return;
            }
            if (hall.Store.IsUnchecked && hall.Store.Repair())
                TellOfMended();
            hall.Store.Save(clock.State);
            hall.Store.Copy(clock.GetUtcNow(), isLast);
            if (failures == 0)
                return;
            failures = 0;
            hall.Announcement = null;
        }
        catch (Exception e)
        {
            HandleFailure(e);
            log.LogWarning("The account database can't be backed up now: {Reason}", e.Message);
        }
    }

    void TellOfMended()
    {
        if (hall.Store.LastRepair is not { } mended)
            return;
        log.LogWarning(
            "The damaged account database was moved aside and replaced with {Copy}.",
            mended.From is { } date ? $"the backup of {date:u}" : "an empty one");
        var words = mended.From is { } day
            ? texts.Find(
                SysMessageType.Operation_SaveMended,
                // The invariant culture uses the Gregorian calendar. Some system cultures, such as Thai and Persian, don't.
                day.LocalDateTime.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture))
            : texts.Find(SysMessageType.Operation_SaveLost);
        Tell(SysMessageType.Operation_SaveDamaged, words, isUrgent: false);
    }

    void Tell(SysMessageType title, LocalizedText words, bool isUrgent) => hall.Announcement = new(
        (hall.Announcement?.Number ?? 0) + 1, texts.Find(title), words, IsUrgent: isUrgent);
}
