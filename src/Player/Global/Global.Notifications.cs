using System.Globalization;
using Swingvale;
using Tamrik;

/// <summary>Desktop notifications for players who aren't in the game.</summary>
public partial class Global
{
    /// <summary>Kinds of scheduled notifications. The first four are for the reward boxes in the player's four slots.</summary>
    public enum LocalNotificationType
    {
        RewardBoxCooltime1, RewardBoxCooltime2, RewardBoxCooltime3, RewardBoxCooltime4,
        LeagueEnd, FreeboxOpen, RewardBoxUnlock, DailyRewardOpen, DailyRewardInit, GlobalRankEnd,
        Max,
    }

    /// <summary>Kinds of notifications about events on the servers. They are shown at once instead of being scheduled.</summary>
    public enum ServerEvent { Mail = LocalNotificationType.Max, Maintenance }

    readonly record struct NotificationData(LocalNotificationType Id, long Sec);

    /// <summary>Time from the end of a season or day until the player is notified of new rewards, in seconds.</summary>
    const long RewardDelay = 600;

    /// <summary>Time until an absent player is reminded that all reward boxes are still locked, in seconds.</summary>
    const long LockedBoxesDelay = 180;

    static readonly TimeSpan sameTimeTolerance = TimeSpan.FromHours(1);

    /// <summary>Maximum length of a season. A countdown that the server hasn't sent yet is longer than this.</summary>
    static readonly TimeSpan longestSeason = TimeSpan.FromDays(366);

    /// <summary>Whether the window is minimised, so that the player doesn't see the game.</summary>
    public bool IsAway { get; private set; }

    /// <summary>Shows a desktop notification if the window is minimised and the player has enabled notifications.</summary>
    public void NotifyIfAway(ServerEvent news, SysMessageType title, SysMessageType text)
    {
        if (!IsAway || !SaveData.Instance.Push)
            return;
        Notification.SendNotification((int)news, TimeSpan.Zero, TextOf(title), TextOf(text));
    }

    /// <summary>Schedules notifications when the player leaves the game, and cancels them when the player returns.</summary>
    public void SettingNotification(bool paused)
    {
        if (!paused)
            Notification.ClearNotifications();
        if (Scenes.CurrentState == GameState.Title || !LobbyDataLoad || IsPurchase || IsLoginProcess)
            return;
        for (var id = 0; id < (int)LocalNotificationType.Max; id++)
            Notification.CancelUserNotification(id.ToString(CultureInfo.InvariantCulture));
        if (!paused || !SaveData.Instance.Push)
            return;
        foreach (var (type, sec) in RemoveRedundant(GetUpcoming()))
        {
            var (title, text) = TextsOf(type);
            Notification.ScheduleUserNotification(
                ((int)type).ToString(CultureInfo.InvariantCulture), TextOf(title), TextOf(text), sec, static (_, _) => { });
        }
    }

    IEnumerable<NotificationData> GetUpcoming()
    {
        foreach (var box in User.RewardBoxes.Where(box => !box.IsLock && box.RemainTime > TimeSpan.Zero))
            yield return new((LocalNotificationType)box.SlotNum, (long)box.RemainTime.TotalSeconds);
        if (User.RewardBoxes.Count > 0 && User.RewardBoxes.All(box => box.IsLock))
            yield return new(LocalNotificationType.RewardBoxUnlock, LockedBoxesDelay);
        foreach (var gift in User.DailyRewards.Where(gift => gift.State == DailyRewardState.Waiting))
            yield return new(LocalNotificationType.DailyRewardOpen, (long)gift.RemainTime.TotalSeconds);
        if (!User.DailyRewardRemainTime.IsOver)
            yield return new(LocalNotificationType.DailyRewardInit, After(User.DailyRewardRemainTime));
        yield return new(LocalNotificationType.LeagueEnd, After(LeagueRemainTime));
        yield return new(LocalNotificationType.GlobalRankEnd, After(GlobalRankEndRemainTime));

        // Returns the time until the notification in seconds, or 0 if the countdown isn't set yet.
        static long After(RemainTime time) =>
            time.Time < longestSeason ? (long)time.Time.TotalSeconds + RewardDelay : 0;
    }

    /// <summary>Removes notifications that have no remaining time or coincide with a more important one.</summary>
    IEnumerable<NotificationData> RemoveRedundant(IEnumerable<NotificationData> upcoming)
    {
        var left = upcoming.Where(reminder => reminder.Sec > 0).ToList();
        if (AreTogether(User.DailyRewardRemainTime, LeagueRemainTime) && Has(LocalNotificationType.LeagueEnd))
            left.RemoveAll(reminder => reminder.Id == LocalNotificationType.DailyRewardInit);
        if (AreTogether(GlobalRankEndRemainTime, LeagueRemainTime) && Has(LocalNotificationType.GlobalRankEnd))
            left.RemoveAll(reminder => reminder.Id == LocalNotificationType.LeagueEnd);
        return left;

        bool Has(LocalNotificationType type) => left.Exists(reminder => reminder.Id == type);
        static bool AreTogether(RemainTime one, RemainTime other) => (one.Time - other.Time).Duration() <= sameTimeTolerance;
    }

    static (SysMessageType Title, SysMessageType Text) TextsOf(LocalNotificationType type) => type switch
    {
        LocalNotificationType.LeagueEnd => (SysMessageType.LocalPush_Season, SysMessageType.LocalPush_Season_Des),
        LocalNotificationType.RewardBoxUnlock => (SysMessageType.LocalPush_Forgot, SysMessageType.LocalPush_Forgot_Des),
        LocalNotificationType.DailyRewardOpen => (SysMessageType.LocalPush_TimeGift_4, SysMessageType.LocalPush_TimeGift_4_Des),
        LocalNotificationType.DailyRewardInit => (SysMessageType.LocalPush_NewGift_24, SysMessageType.LocalPush_NewGift_24_Des),
        LocalNotificationType.GlobalRankEnd => (SysMessageType.LocalPush_WorldSeason, SysMessageType.LocalPush_WorldSeason_Des),
        _ => (SysMessageType.LocalPush_BoxOpen, SysMessageType.LocalPush_BoxOpen_Des),
    };
}
