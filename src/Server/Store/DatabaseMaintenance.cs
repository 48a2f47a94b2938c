using System.Globalization;
using Microsoft.Extensions.Logging;

namespace Server;

/// <summary>Backs up and repairs the accounts database in the background, and announces storage problems to players.</summary>
sealed class DatabaseMaintenance : IDisposable
{
    static readonly TimeSpan period = TimeSpan.FromMinutes(1);

    readonly LobbyServices services;
    readonly AccountStore store;
    readonly PlayerSessions sessions;
    readonly MonotonicClock clock;
    readonly LocalizedServerTexts texts;
    readonly ILogger log;
    readonly ITimer timer;
    int failures;
    int lastAnnouncement;
    Announcement? storageWarning;

    public DatabaseMaintenance(
        LobbyServices services, AccountStore store, PlayerSessions sessions, MonotonicClock clock, LocalizedServerTexts texts,
        ILogger log)
    {
        (this.services, this.store, this.sessions) = (services, store, sessions);
        (this.clock, this.texts, this.log) = (clock, texts, log);
        ReportRepair();
        timer = clock.CreateTimer(_ => Run(), null, TimeSpan.Zero, period);
    }

    /// <summary>Repairs the database if it is damaged, or warns the players if changes can't be saved.</summary>
    public void HandleFailure(Exception error)
    {
        try
        {
            if (AccountDatabase.IsDamage(error) && store.Repair())
                ReportRepair();
        }
        catch (Exception storageError) when (AccountDatabase.IsStorageError(storageError))
        {
            error = storageError;
        }
        if (AccountDatabase.IsStorageError(error) && Interlocked.Increment(ref failures) == 1)
        {
            storageWarning = Announce(
                SysMessageType.Operation_DiskTrouble, texts.Find(SysMessageType.Operation_SaveFails), isUrgent: true);
        }
    }

    public void Dispose()
    {
        timer.Dispose();
        Run(isLast: true);
    }

    void Run(bool isLast = false)
    {
        try
        {
            if (store.EmptyJournalIfReplaced())
            {
                // Another file has replaced the database, for example a newer copy from another computer. Log out all players,
                // because further changes would be lost. The next start of the game opens the new file.
                sessions.EndAll();
                return;
            }
            if (store.NeedsCheck && store.Repair())
                ReportRepair();
            store.Save(clock.State);
            store.BackUp(clock.GetUtcNow(), isLast);
            if (failures == 0)
                return;
            failures = 0;
            if (services.Announcement == storageWarning) // keeps a newer announcement, for example about a repair
                services.Announcement = null;
        }
        catch (Exception e)
        {
            HandleFailure(e);
            log.LogWarning("The account database can't be backed up now: {Reason}", e.Message);
        }
    }

    void ReportRepair()
    {
        if (store.LastRepair is not { } repair)
            return;
        log.LogWarning(
            "The damaged account database was moved aside and replaced with {Copy}.",
            repair.From is { } date ? $"the backup of {date:u}" : "an empty one");
        var text = repair.From is { } day
            ? texts.Find(
                SysMessageType.Operation_SaveMended,
                // The invariant culture always uses the Gregorian calendar, unlike some other cultures, such as Thai and Persian.
                day.LocalDateTime.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture))
            : texts.Find(SysMessageType.Operation_SaveLost);
        Announce(SysMessageType.Operation_SaveDamaged, text, isUrgent: false);
    }

    Announcement Announce(SysMessageType title, LocalizedText text, bool isUrgent)
    {
        // Games only show an announcement if its number differs from the last one, so each announcement needs a new number.
        lastAnnouncement = Math.Max(lastAnnouncement, services.Announcement?.Number ?? 0) + 1;
        return services.Announcement = new(lastAnnouncement, texts.Find(title), text, IsUrgent: isUrgent);
    }
}
