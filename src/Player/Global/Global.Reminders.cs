using System.Globalization;
using Swingvale;
using Tamrik;

/// <summary>Reminders for players who aren't in the game.</summary>
public partial class Global
{
    /// <summary>What a player can be reminded of. The first four are the places of their boxes.</summary>
    public enum LocalNotificationType
    {
        RewardBoxCooltime1, RewardBoxCooltime2, RewardBoxCooltime3, RewardBoxCooltime4,
        LeagueEnd, FreeboxOpen, RewardBoxUnlock, DailyRewardOpen, DailyRewardInit, GlobalRankEnd,
        Max,
    }

    /// <summary>What only the servers know. Its numbers follow those of the reminders.</summary>
    public enum News { Mail = LocalNotificationType.Max, ClosedGate }

    readonly record struct NotificationData(LocalNotificationType Id, long Sec);

    /// <summary>Seconds that a season's prizes, and the next gifts, take to be ready.</summary>
    const long TimeToCount = 600;

    /// <summary>Seconds after which somebody who opens none of their boxes has forgotten them.</summary>
    const long TimeToForget = 180;

    static readonly TimeSpan sameMoment = TimeSpan.FromHours(1);

    /// <summary>The servers haven't announced a longer one yet.</summary>
    static readonly TimeSpan longestSeason = TimeSpan.FromDays(366);

    /// <summary>The window is minimised: the player sees nothing of what happens in it.</summary>
    public bool IsAway { get; private set; }

    /// <summary>Has the desktop tell news to a player who is away.</summary>
    public void TellAway(News news, SysMessageType title, SysMessageType text)
    {
        if (!IsAway || !SaveData.Instance.Push)
            return;
        Notification.SendNotification((int)news, TimeSpan.Zero, TextOf(title), TextOf(text));
    }

    /// <summary>Leaves reminders for the time of the player's absence, or takes them back.</summary>
    public void SettingNotification(bool paused)
    {
        if (!paused)
            Notification.ClearNotifications(); // wherever in the game the player is back: the reminders have done their work
        if (Scenes.CurrentState == GameState.Title || !LobbyDataLoad || IsPurchase || IsLoginProcess)
            return;
        for (var id = 0; id < (int)LocalNotificationType.Max; id++)
            Notification.CancelUserNotification(id.ToString(CultureInfo.InvariantCulture));
        if (!paused || !SaveData.Instance.Push)
            return;
        foreach (var (type, sec) in WorthTelling(Upcoming()))
        {
            var (title, text) = TextsOf(type);
            Notification.ScheduleUserNotification(
                ((int)type).ToString(CultureInfo.InvariantCulture), TextOf(title), TextOf(text), sec, static (_, _) => { });
        }
    }

    IEnumerable<NotificationData> Upcoming()
    {
        foreach (var box in User.RewardBoxes.Where(box => !box.IsLock && box.RemainTime > TimeSpan.Zero))
            yield return new((LocalNotificationType)box.SlotNum, (long)box.RemainTime.TotalSeconds);
        if (User.RewardBoxes.Count > 0 && User.RewardBoxes.All(box => box.IsLock))
            yield return new(LocalNotificationType.RewardBoxUnlock, TimeToForget);
        foreach (var gift in User.DailyRewards.Where(gift => gift.State == DailyRewardState.Waiting))
            yield return new(LocalNotificationType.DailyRewardOpen, (long)gift.RemainTime.TotalSeconds);
        if (!User.DailyRewardRemainTime.IsOver)
            yield return new(LocalNotificationType.DailyRewardInit, After(User.DailyRewardRemainTime));
        yield return new(LocalNotificationType.LeagueEnd, After(LeagueRemainTime));
        yield return new(LocalNotificationType.GlobalRankEnd, After(GlobalRankEndRemainTime));

        // A season that has just ended still has its prizes to announce.
        static long After(RemainTime time) =>
            time.Time < longestSeason ? (long)time.Time.TotalSeconds + TimeToCount : 0;
    }

    /// <summary>Of seasons and gifts that end together only the greatest is announced.</summary>
    IEnumerable<NotificationData> WorthTelling(IEnumerable<NotificationData> upcoming)
    {
        var left = upcoming.Where(reminder => reminder.Sec > 0).ToList();
        if (AreTogether(User.DailyRewardRemainTime, LeagueRemainTime) && Has(LocalNotificationType.LeagueEnd))
            left.RemoveAll(reminder => reminder.Id == LocalNotificationType.DailyRewardInit);
        if (AreTogether(GlobalRankEndRemainTime, LeagueRemainTime) && Has(LocalNotificationType.GlobalRankEnd))
            left.RemoveAll(reminder => reminder.Id == LocalNotificationType.LeagueEnd);
        return left;

        bool Has(LocalNotificationType type) => left.Exists(reminder => reminder.Id == type);
        static bool AreTogether(RemainTime one, RemainTime other) => (one.Time - other.Time).Duration() <= sameMoment;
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
