using System.Globalization;
using Engine;

namespace Tamrik;

/// <summary>Words to a player who isn't in the game.</summary>
public static class Notification
{
    /// <summary>How loudly the desktop may speak.</summary>
    public enum Importance { None, Min, Low, Default, High, Max }

    public delegate void ScheduleResult(bool result, string id);

    const string DefaultChannel = "default", AddressKey = "PushAddress";

    static IReminders Reminders => App.Current.ServiceOrNull<IReminders>() ?? new NoReminders();

    static Dictionary<string, Importance> Channels => App.Current.Service<ChannelList>().All;

    /// <summary>Notes of one kind share their importance. Those of no importance are never shown.</summary>
    public static void CreateChannel(string identifier, Importance importance) => Channels[identifier] = importance;

    /// <returns>The number by which the note can be cancelled.</returns>
    public static int SendNotification(TimeSpan delay, string title, string message, string channel = DefaultChannel) =>
        SendNotification(Random.Shared.Next(), delay, title, message, channel);

    public static int SendNotification(int id, TimeSpan delay, string title, string message, string channel = DefaultChannel) =>
        SendRepeatingNotification(id, delay, timeout: TimeSpan.Zero, title, message, channel);

    /// <param name="timeout">Between one showing and the next.</param>
    public static int SendRepeatingNotification(
        int id, TimeSpan delay, TimeSpan timeout, string title, string message, string channel = DefaultChannel)
    {
        var importance = Channels.GetValueOrDefault(channel, Importance.Default);
        if (importance != Importance.None)
        {
            Reminders.Schedule(
                new(id, WholeSeconds(delay), title, message) { Every = WholeSeconds(timeout), Importance = importance });
        }
        return id;

        static TimeSpan WholeSeconds(TimeSpan time) => TimeSpan.FromSeconds((long)time.TotalSeconds);
    }

    public static void CancelNotification(int id) => Reminders.Cancel(id);

    /// <summary>Takes back what is shown; what is still to come stays.</summary>
    public static void ClearNotifications() => Reminders.ClearShown();

    /// <summary>How many things wait for the player, on the window's title; 0 takes the number away.</summary>
    public static void SetAppIconBadgeCount(int count) => App.Current.Platform.ShowCount(count);

    /// <param name="id">A number as text.</param>
    /// <param name="callback">Called at once with whether it is kept.</param>
    public static void ScheduleUserNotification(string id, string title, string body, long seconds, ScheduleResult callback)
    {
        var isNumber = int.TryParse(id, CultureInfo.InvariantCulture, out var number);
        if (isNumber)
            SendNotification(number, TimeSpan.FromSeconds(seconds), title, body);
        callback(isNumber, id);
    }

    public static void CancelUserNotification(string id) => CancelNotification(int.Parse(id, CultureInfo.InvariantCulture));

    /// <summary>Tells the servers this computer's address for news, which stays the same.</summary>
    public static void RegisterPushNotificationDevice() => App.Current.Post(static () =>
    {
        var store = App.Current.Surroundings.Preferences;
        if (store.GetText(AddressKey) is not { Length: > 0 } address)
            store.Set(AddressKey, address = Guid.NewGuid().ToString("N"));
        WebClient.GetInstance().RequestFcmRegister(address);
    });

    sealed class ChannelList
    {
        public Dictionary<string, Importance> All { get; } = [];
    }
}
