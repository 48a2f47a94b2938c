using System.Globalization;
using Engine;

namespace Tamrik;

/// <summary>Schedules desktop notifications for players who aren't in the game.</summary>
public static class Notification
{
    public enum Importance { None, Min, Low, Default, High, Max }

    public delegate void ScheduleResult(bool result, string id);

    const string DefaultChannel = "default", AddressKey = "PushAddress";

    static INotificationScheduler Reminders =>
        App.Current.ServiceOrNull<INotificationScheduler>() ?? new NullNotificationScheduler();

    static Dictionary<string, Importance> Channels => App.Current.Service<ChannelList>().All;

    /// <summary>Sets the importance of a channel's future notifications. <c>None</c> turns them off.</summary>
    public static void CreateChannel(string identifier, Importance importance) => Channels[identifier] = importance;

    /// <summary>Schedules a notification, and returns the ID with which it can be cancelled.</summary>
    public static int SendNotification(TimeSpan delay, string title, string message, string channel = DefaultChannel) =>
        SendNotification(Random.Shared.Next(), delay, title, message, channel);

    public static int SendNotification(int id, TimeSpan delay, string title, string message, string channel = DefaultChannel) =>
        SendRepeatingNotification(id, delay, timeout: TimeSpan.Zero, title, message, channel);

    /// <param name="timeout">The time between two repetitions, or zero to show the notification only once.</param>
    public static int SendRepeatingNotification(
        int id, TimeSpan delay, TimeSpan timeout, string title, string message, string channel = DefaultChannel)
    {
        var importance = Channels.GetValueOrDefault(channel, Importance.Default);
        if (importance != Importance.None)
        {
            Reminders.Schedule(
                new(id, WholeSeconds(delay), title, message) { RepeatInterval = WholeSeconds(timeout), Importance = importance });
        }
        return id;

        static TimeSpan WholeSeconds(TimeSpan time) => TimeSpan.FromSeconds((long)time.TotalSeconds);
    }

    public static void CancelNotification(int id) => Reminders.Cancel(id);

    /// <summary>Removes the notifications that are shown. Scheduled ones are kept.</summary>
    public static void ClearNotifications() => Reminders.ClearShown();

    /// <summary>Shows a number in the window's title, or removes it if the number is 0.</summary>
    public static void SetAppIconBadgeCount(int count) => App.Current.Platform.ShowBadgeCount(count);

    /// <param name="id">The ID of the notification, which must be a number.</param>
    /// <param name="callback">Called immediately. The result is false if the ID isn't a number.</param>
    public static void ScheduleUserNotification(string id, string title, string body, long seconds, ScheduleResult callback)
    {
        var isNumber = int.TryParse(id, CultureInfo.InvariantCulture, out var number);
        if (isNumber)
            SendNotification(number, TimeSpan.FromSeconds(seconds), title, body);
        callback(isNumber, id);
    }

    public static void CancelUserNotification(string id) => CancelNotification(int.Parse(id, CultureInfo.InvariantCulture));

    /// <summary>Registers this computer for push notifications, under a random ID that is created once and then saved.</summary>
    public static void RegisterPushNotificationDevice() => App.Current.Post(static () =>
    {
        var store = App.Current.Options.Preferences;
        if (store.GetText(AddressKey) is not { Length: > 0 } address)
            store.Set(AddressKey, address = Guid.NewGuid().ToString("N"));
        WebClient.GetInstance().RequestFcmRegister(address);
    });

    sealed class ChannelList
    {
        public Dictionary<string, Importance> All { get; } = [];
    }
}
